#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

namespace MG::Lockfitting {

struct State : IMgStageState {
    List<int> ClicksCount;  // what each part has been given
    bool IsLockerTryingToOpen = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (ClicksCount, IsLockerTryingToOpen))

// Guests are given slippers, and then somebody rings. If only one of them has too many or too few, all give theirs
// back.
class MmgLockfittingStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgLockfittingStage, (StageShell<State>),
                         (OnRightButtonClick, OnLeftButtonClick, OnTryOpenClick), (),
                         (_bulbsParents, _guests, _greenBulbSprite, _redBulbSprite, _checkwinWaitTime, _winState,
                          _arrowRightAudio, _arrowLeftAudio, _ringAudio, _rightAudio, _wrongAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_winState.size()), false}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsLockerTryingToOpen && _state.ClicksCount == _winState; }
    Routine Skip(bool isChained) override;

    void OnRightButtonClick(int index) { Turn(index, 1, _arrowRightAudio); }
    void OnLeftButtonClick(int index) { Turn(index, -1, _arrowLeftAudio); }
    void OnTryOpenClick();

protected:
    void Judge() override {}  // only whoever rings is answered

private:
    static constexpr float BULB_FADE_DURATION = 0.3f;

    int Count() const { return static_cast<int>(_winState.size()); }
    bool IsRight(int index) const { return _state.ClicksCount[index] == _winState[index]; }
    void Turn(int index, int step, const Asset<AudioClip>& sound);
    void ShowBulbs(float seconds);
    void PaintBulbs(int index, const Asset<Sprite>& sprite);
    Routine TryOpen();

    List<Ref<SceneObject>> _bulbsParents;  // their children are the slippers
    List<Ref<SceneObject>> _guests;
    Asset<Sprite> _greenBulbSprite, _redBulbSprite;  // as given, and as given wrongly
    float _checkwinWaitTime = 1;
    List<int> _winState;
    Asset<AudioClip> _arrowRightAudio, _arrowLeftAudio, _ringAudio, _rightAudio, _wrongAudio;

    List<List<Ref<Image>>> _bulbImages;
    List<Vec3> _homes;  // of the guests
};

}  // namespace MG::Lockfitting
