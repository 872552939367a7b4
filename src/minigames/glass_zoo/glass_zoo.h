#pragma once

#include "engine/base/list.h"
#include "kits/figure_stage.h"

#include <boost/describe/enum.hpp>

class AudioClip;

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
    BOOST_DESCRIBE_CLASS(Figure, (PointerEventsHandler), (), (), (_figureType, _outline))

public:
    FigureType GetFigureType() const { return _figureType; }
    void SetHighlightState(bool isHome, float seconds);

private:
    FigureType _figureType = FigureType::None;
    Ref<CanvasGroup> _outline;
};

struct State : IMgStageState {
    List<CornerInfo> CornerInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (CornerInfos))

// Glass figures on a star of mirrors. One pull, and they slide on by themselves; what stands in their way sends them
// back.
class MmgImproveAltarStageController final : public FigureStage<State> {
    BOOST_DESCRIBE_CLASS(MmgImproveAltarStageController, (FigureStage<State>), (), (),
                         (_corners, _figures, _moveDuration, _minDistance, _beginMoveAudio, _endMoveAudio,
                          _correctMoveAudio, _clinkAudio))

public:
    void Init() override { Gather(_figures, _corners); }
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    bool IsLost() override { return false; }

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int figure) const override;
    void Carry(int figure, Vec2 pointer) override;
    Routine GoTo(int figure, int corner) override;

private:
    int CornerOf(const State& state, int figure) const;
    bool IsHome(int figure) const;
    Routine Travel(State state);

    List<Ref<Corner>> _corners;
    List<Ref<Figure>> _figures;
    float _moveDuration = 0.8f;
    float _minDistance = 80;  // from a taken corner, where one turns back
    Asset<AudioClip> _beginMoveAudio, _endMoveAudio, _correctMoveAudio, _clinkAudio;
};

}  // namespace MiniGames::mmg_improvealtar
