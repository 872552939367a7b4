#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"

class AudioClip;
class Button;
class CanvasGroup;
class LineLayout;
class ScrollView;
class Slider;

namespace MiniGames::mg_interimresult::Scripts {

// One of a list, from which it is taken and to which it returns.
class MgInterimResultPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgInterimResultPiece, (SlotPiece), (), (), (_image))

public:
    void Init(SceneObject& hand);
    void Remember(const SceneObject& list) { _startPosition = Object().Position() - list.Position(); }
    Vec2 StartPosition(const SceneObject& list) const { return Vec2(list.Position()) + _startPosition; }
    void ReturnToList();

private:
    Ref<SceneObject> _image;  // its picture; what is carried is looked through anyway

    Vec2 _startPosition;  // seen from the list
    int _currentPieceIndex = 0;
};

// Where a photograph is to be stuck in. What is written below it can be read only then.
class MgInterimResultSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MgInterimResultSlot, (Component), (), (), (_text))

public:
    Tween SetTextState(bool isShown, float seconds);

private:
    Ref<SceneObject> _text;
};

struct PuzzlesGroups {
    Ref<MgInterimResultPiece> _piece;
    Ref<MgInterimResultSlot> _slot;
};
BOOST_DESCRIBE_STRUCT(PuzzlesGroups, (), (_piece, _slot))

struct State : IMgStageState {
    int CurrentPhotoIndex = 0, CurrentPageIndex = 0;
    List<int> PiecesIndexes;  // the photographs still in the pile
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentPhotoIndex, CurrentPageIndex, PiecesIndexes))

// Photographs hang one below the other, and a book says something about each of them.
class MgInterimResultStage final : public OwnPlaceStage<State, MgInterimResultPiece, MgInterimResultSlot> {
    using Base = OwnPlaceStage<State, MgInterimResultPiece, MgInterimResultSlot>;
    BOOST_DESCRIBE_CLASS(MgInterimResultStage, (Base), (), (),
                         (_noteBook, _puzzlesGroups, _pages, _photoScroll, _verticalLayout, _slider, _upButton,
                          _downButton, _leftButton, _rightButton, _phoneButtonClickSound, _bookButtonClickSound,
                          _onPiecePlaced))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, 0, 0, InOrder(_puzzlesGroups.size())}; }
    bool HasGrowingLists() const override { return true; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;

protected:
    Fading::Pieces FadingPieces() const override { return _noteBook ? Fading::Pieces{_noteBook} : Fading::Pieces(); }
    float FadeTime() const override { return 0.8f; }
    float SkipFadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {{}, 0, _state.CurrentPageIndex, {}}; }
    const List<Ref<MgInterimResultPiece>>& Pieces() const override { return _pieces; }
    const List<Ref<MgInterimResultSlot>>& Slots() const override { return _slots; }
    bool IsPlaced(int piece) const override { return IndexOf(_state.PiecesIndexes, piece) == -1; }
    void SetPlaced(int piece, bool isPlaced) override;
    int FindSlot(int piece) override { return UnderPointer(piece); }
    bool IsHeldWhereTaken() const override { return false; }
    void OnTaken(MgInterimResultPiece& piece) override;
    void Show(MgInterimResultPiece& piece, int slot) override;
    Routine Settle(MgInterimResultPiece& piece, int slot) override;

private:
    static constexpr float TWEEN_TIME = 0.3f;

    int LastPhoto() const { return std::max(0, static_cast<int>(_state.PiecesIndexes.size()) - 2); }
    void LoadButtons() const;
    float ScrollStep() const;  // from one photograph to the next
    void KeepList(bool isKept) const;
    Tween SetCurrentPhoto(float seconds) const;
    Tween CloseGap(float seconds) const;
    Routine Scroll(int delta);
    void ScrollTo(float photo);
    Routine TurnPage(int delta);

    Ref<SceneObject> _noteBook;  // what fades on a reset and on a skip; else the whole board
    List<PuzzlesGroups> _puzzlesGroups;
    List<Ref<CanvasGroup>> _pages;
    Ref<ScrollView> _photoScroll;     // its content holds the photographs
    Ref<LineLayout> _verticalLayout;  // arranges them
    Ref<Slider> _slider;              // how far they are scrolled; may be missing
    Ref<Button> _upButton, _downButton, _leftButton, _rightButton;
    Asset<AudioClip> _phoneButtonClickSound, _bookButtonClickSound, _onPiecePlaced;

    List<Ref<MgInterimResultPiece>> _pieces;
    List<Ref<MgInterimResultSlot>> _slots;
    List<Subscription> _presses;
};

}  // namespace MiniGames::mg_interimresult::Scripts
