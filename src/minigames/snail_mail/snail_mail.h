#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/figure_stage.h"

class AudioClip;

// A sheet of coloured paper. Letter boxes are no paper: nothing colours them.
class MgFightwithkelpieHex final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MgFightwithkelpieHex, (OpenPlace), (), (),
                         (_currentSpriteIndex, _isWinHex, _floor, _keepsFloor))

public:
    int CurrentSpriteIndex() const { return _currentSpriteIndex; }
    bool IsWinHex() const { return _isWinHex; }
    void ChangeSprite(const Asset<Sprite>& sprite, float seconds);
    void SetOccupied(bool isOccupied, float seconds);
    void SetOpen(bool isOpen, float seconds) override;

private:
    int _currentSpriteIndex = 0;  // its colour at first
    bool _isWinHex = false;
    Ref<SceneObject> _floor;   // else that of its first child
    bool _keepsFloor = false;  // in sight, also while a snail sits there

    bool _isOccupied = false;  // pressed for the snail then, whose own picture may be deaf
};

// A snail. It crawls over paper of one colour and leaves another one behind.
class MgFightwithkelpieMovingObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgFightwithkelpieMovingObject, (PointerEventsHandler), (), (),
                         (_currentSpriteIndex, _indexOfSpriteLeftBehind, _targetHex, _defaultHex))

public:
    int CurrentSpriteIndex() const { return _currentSpriteIndex; }
    int IndexOfSpriteLeftBehind() const { return _indexOfSpriteLeftBehind; }
    const MgFightwithkelpieHex* TargetHex() const { return _targetHex.Get(); }
    const MgFightwithkelpieHex* DefaultHex() const { return _defaultHex.Get(); }

private:
    int _currentSpriteIndex = 0, _indexOfSpriteLeftBehind = 0;
    Ref<MgFightwithkelpieHex> _targetHex, _defaultHex;
};

struct MgFightwithkelpieState : IMgStageState {
    List<int> SpriteIndexes;     // the colour of each hex
    List<int> ObjectsPositions;  // the hex of each snail
    int MovesCounter = 0;
};
BOOST_DESCRIBE_STRUCT(MgFightwithkelpieState, (), (SpriteIndexes, ObjectsPositions, MovesCounter))

// Snails carry the mail. Where one has been the next one may go, or no longer. And the ink is limited.
class MgFightwithkelpieStage final : public FigureStage<MgFightwithkelpieState> {
    BOOST_DESCRIBE_CLASS(MgFightwithkelpieStage, (FigureStage<MgFightwithkelpieState>), (OnHexClick), (),
                         (_redIndicator, _numberOfMovesAllowed, _changingSprites, _movingObjects, _hexes, _redFilter,
                          _blackFilter, _onSelectAudio, _onMoveAudio, _onResetAudio))

public:
    using State = MgFightwithkelpieState;

    void OnHexClick(MgFightwithkelpieHex& hex);  // by its own press, or by whatever else the scene has for it

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    bool IsLost() override { return IsUsedUp() || (!_adjacentHexes.empty() && FigureStage::IsLost()); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    float FadeTime() const override { return 0.3f; }
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int object) const override;
    bool KeepsPick() const override { return true; }
    void ShowPicked(int object, bool isPicked) override;
    Routine GoTo(int object, int hex) override;
    Routine Run() override;
    void Lose() override;

private:
    bool IsUsedUp() const { return _state.MovesCounter >= _numberOfMovesAllowed; }
    void FindAdjacentHexes();
    void MoveProgressBar(float seconds);
    Routine Fail();

    Ref<Fillable> _redIndicator;           // fills as the ink is used up
    int _numberOfMovesAllowed = 1;         // the last of them is one too many
    List<Asset<Sprite>> _changingSprites;  // by colour
    List<Ref<MgFightwithkelpieMovingObject>> _movingObjects;
    List<Ref<MgFightwithkelpieHex>> _hexes;
    Ref<Tintable> _redFilter, _blackFilter;  // cover the board when the ink is used up, and while it changes
    Asset<AudioClip> _onSelectAudio, _onMoveAudio, _onResetAudio;

    List<List<int>> _adjacentHexes;
    List<Subscription> _presses;
};
