#pragma once

#include "engine/base/list.h"
#include "kits/figure_stage.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

class AudioClip;
class ParticleSystem;

namespace MiniGames::mmg_improvealtar {

enum class FigureType { Green, Blue, Orange, LightBlue, None };
BOOST_DESCRIBE_ENUM(FigureType, Green, Blue, Orange, LightBlue, None)

struct CornerInfo {
    FigureType CorrectFigureType = FigureType::None;  // none: it has to be left free
    FigureType StartFigureType = FigureType::None;
    FigureType CurrentFigureType = FigureType::None;
};
BOOST_DESCRIBE_STRUCT(CornerInfo, (), (CorrectFigureType, StartFigureType, CurrentFigureType))

class Corner final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(Corner, (OpenPlace), (), (), (_cornerInfo, _endCorners))

public:
    const CornerInfo& Info() const { return _cornerInfo; }
    const List<Ref<Corner>>& GetEndCorners() const { return _endCorners; }

private:
    CornerInfo _cornerInfo;         // what stands there now is in the state
    List<Ref<Corner>> _endCorners;  // to which one can slide from here
};

class Figure final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(Figure, (PointerEventsHandler), (), (), (_figureType, _outline, _particle, _fears, _onFright))

public:
    FigureType GetFigureType() const { return _figureType; }
    FigureType Fears() const { return _fears; }
    const StepList& OnFright() const { return _onFright; }
    void SetHighlightState(bool isHome);
    Vec2 Pull() const { return Input::Get().Position() - _takenAt; }  // wherever on it the pointer took it

    void OnBeginDrag(const PointerEvent& event) override {
        _takenAt = event.position - event.delta;
        PointerEventsHandler::OnBeginDrag(event);
    }

private:
    FigureType _figureType = FigureType::Green;
    Ref<SceneObject> _outline;
    Ref<ParticleSystem> _particle;
    FigureType _fears = FigureType::None;  // when that one stands next door, unless at home itself
    StepList _onFright;
    Vec2 _takenAt;
};

// The board, and how figures go on it.
class FiguresController final : public Component {
    BOOST_DESCRIBE_CLASS(FiguresController, (Component), (), (),
                         (_corners, _figures, _speed, _moveDuration, _maxDistance, _minDistance, _beginMoveAudio,
                          _endMoveAudio, _correctMoveAudio, _clinkAudio))

public:
    List<Ref<Corner>> _corners;
    List<Ref<Figure>> _figures;
    float _speed = 1;  // that share of its way each second, while it is pulled
    float _moveDuration = 0.8f;
    float _maxDistance = 350;  // from a corner, where one goes on by oneself
    float _minDistance = 50;   // from a taken corner, where one turns back
    Asset<AudioClip> _beginMoveAudio, _endMoveAudio, _clinkAudio;
    Asset<AudioClip> _correctMoveAudio;  // unless the stage has one
};

struct State : IMgStageState {
    List<CornerInfo> CornerInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (CornerInfos))

// Figures on lines from corner to corner. A pull moves one along a line, at last it slides on by itself. What stands in
// its way sends it back.
class MmgImproveAltarStageController final : public FigureStage<State> {
    BOOST_DESCRIBE_CLASS(MmgImproveAltarStageController, (FigureStage<State>), (), (),
                         (_figures, _crystal, _correctMoveAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    bool IsLost() override { return false; }
    void SkipFarewell() override {
        if (_crystal) _crystal->SetAlpha(0);
    }

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int figure) const override;
    void Carry(int figure, Vec2 pointer) override;
    int PlaceToDropAt(Vec2 pointer) const override;
    float GlideTime() const override { return _figures->_moveDuration; }
    Routine GoTo(int figure, int corner) override;
    Routine Farewell() override;

private:
    const Corner& CornerAt(int corner) const { return *_figures->_corners[corner]; }
    const Figure& FigureAt(int figure) const { return *_figures->_figures[figure]; }
    int CornerOf(const State& state, int figure) const;
    int CornerTowards(int figure, Vec2 pull) const;
    bool IsHome(int figure) const;
    bool IsNextDoor(int figure, FigureType other) const;
    void Frighten(int moved);
    Routine Travel(State state);

    Ref<FiguresController> _figures;
    Ref<CanvasGroup> _crystal;  // goes at the end
    Asset<AudioClip> _correctMoveAudio;

    int _currentEndCorner = -1;  // to which one is pulled
};

}  // namespace MiniGames::mmg_improvealtar
