#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/text/text.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

struct MmgAuthordreamState : IMgStageState {
    std::string Letters;  // in the order in which they were pressed
};
BOOST_DESCRIBE_STRUCT(MmgAuthordreamState, (), (Letters))

// Letters are pushed onto a wire like beads: each moves the others on. So the first one ends up farthest away.
class MmgAuthordreamStage final : public StageShell<MmgAuthordreamState> {
    BOOST_DESCRIBE_CLASS(MmgAuthordreamStage, (StageShell<MmgAuthordreamState>), (OnButtonClick), (),
                         (_lettersInPressOrder, _moveDuration, _movingLetters, _movingLettersParentCanvas, _stepsOnFail,
                          _positions, _onButtonClickSounds, _skipSound))

public:
    using State = MmgAuthordreamState;

    struct Position {  // the way to a place on the wire, which is its last point
        List<Ref<SceneObject>> Waypoints;
    };

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Letters == _lettersInPressOrder; }
    Routine Skip(bool isChained) override;

    void OnButtonClick(Text* tmpro);  // the letter that was pressed

protected:
    std::optional<Routine> JourneyTo(const State&) override { return FadeLetters(); }

private:
    int Count() const { return static_cast<int>(_movingLetters.size()); }
    void SetStartCoordinates();
    void SetLetter(int tile, const std::string& letter);
    Tween MoveAlong(int tile, int path);

    Routine PushOn(std::string letter);
    Routine FadeLetters();

    std::string _lettersInPressOrder;
    float _moveDuration = 0.8f;
    List<Ref<SceneObject>> _movingLetters;
    Ref<CanvasGroup> _movingLettersParentCanvas;
    StepList _stepsOnFail;
    List<Position> _positions;
    List<Asset<AudioClip>> _onButtonClickSounds;
    Asset<AudioClip> _skipSound;

    List<Vec3> _startCoordinates;  // of each letter
    std::vector<bool> _areSeen;    // there; others wait until they are pressed
};
BOOST_DESCRIBE_STRUCT(MmgAuthordreamStage::Position, (), (Waypoints))
