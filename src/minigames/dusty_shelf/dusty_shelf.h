#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/loose_stage.h"
#include "kits/sounds.h"

class Text;

// Shows one thing large, with a line about it. A press closes it, and one beside it also counts for what lies there.
class AccidentPictureZoomImage final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(AccidentPictureZoomImage, (Component), (), (), (_zoomedImage, _textField, _backCollider))

public:
    void ZoomImage(const Asset<Sprite>& sprite, const std::string& key);
    void Close();
    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnCreated() override;

private:
    void ShowBack(bool isThere);

    Ref<SceneObject> _zoomedImage;
    Ref<Text> _textField;
    Ref<SceneObject> _backCollider;  // catches the press, by a collider or a shade over the rest; may be missing

    float _shade = 0;  // how dark the scene has it
    Sequence _sequence;
};

class AccidentPicturePiece final : public LoosePiece {
    BOOST_DESCRIBE_CLASS(AccidentPicturePiece, (LoosePiece), (), (),
                         (_setStage, _setSlot, _initialPoint, _distanceToSlot, _minOpenPosition, _zoomController,
                          _zoomedImage, _zoomImageKey, _takeSound, _placeSound, _openImage))

public:
    SceneObject* SetSlot() const { return _setSlot.Get(); }
    const SceneObject& InitialPoint() const { return *_initialPoint; }
    bool IsAtSlot() const { return _setSlot && IsNear(*_setSlot, _distanceToSlot); }
    bool IsAtRest() const { return IsNear(*_initialPoint, _minOpenPosition); }
    void Take();
    Tween FlyTo(const SceneObject& place);
    void LieOn(const SceneObject& place);
    void PlayPlace() const { PlayIfSet(_placeSound); }
    void Zoom() const;
    void CloseZoom() const;

private:
    bool IsNear(const SceneObject& place, float reach) const;

    Ref<SceneObject> _setStage;  // which lists it
    Ref<SceneObject> _setSlot;   // where it belongs; none: nowhere
    Ref<SceneObject> _initialPoint;
    float _distanceToSlot = 70, _minOpenPosition = 30;
    Ref<AccidentPictureZoomImage> _zoomController;
    Asset<Sprite> _zoomedImage;
    std::string _zoomImageKey;  // of a line about it, in the table "Additional"
    Asset<AudioClip> _takeSound, _placeSound, _openImage;

    Tween _flight;
};

struct AccidentPictureState : IMgStageState {
    List<bool> piecesState;  // who is in its slot
};
BOOST_DESCRIBE_STRUCT(AccidentPictureState, (), (piecesState))

// Things are brought back to their places. A tap shows one from near.
class AccidentPictureSecondStage final : public LooseStage<AccidentPictureState, AccidentPicturePiece> {
    using Base = LooseStage<AccidentPictureState, AccidentPicturePiece>;
    BOOST_DESCRIBE_CLASS(AccidentPictureSecondStage, (Base), (), (), (_setPieces))

public:
    using State = AccidentPictureState;

    State GetDefaultState() override { return {.piecesState = std::vector<bool>(_setPieces.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void PutBack() override { UpdateState(_state); }
    bool CheckWin() override;
    Routine Skip(bool) override;
    void SkipFarewell() override { Object().SetActive(false); }

protected:
    Routine Farewell() override;
    std::optional<Routine> JourneyTo(const State& state) override { return FlyAll(state); }
    bool LocksInput() const override { return false; }
    const List<Ref<AccidentPicturePiece>>& Pieces() const override { return _setPieces; }
    bool IsPlaced(int piece) const override { return _state.piecesState[piece]; }
    void Tap(int piece) override { _setPieces[piece]->Zoom(); }
    void OnTaken(int piece) override { _setPieces[piece]->Take(); }
    void Drop(int piece) override;

private:
    void CloseZoom() const;
    Routine FlyAll(State state);
    Routine WaitForLast();

    List<Ref<AccidentPicturePiece>> _setPieces;
};
