#pragma once

#include "minigames/bath_war/duel.h"
#include "minigames/framework/whole_game.h"

#include <map>

class ParticleSystem;
class SkeletonAnimator;

namespace MG::GhostFight {

// The window before the board. One side spatters it, the other wipes that off.
class SpatteredGlass final : public Component {
    BOOST_DESCRIBE_CLASS(SpatteredGlass, (Component), (), (), (_blots, _isWipedByHand, _letter, _wipeSound))

public:
    void Clean();
    void Spatter(Vec2 place);
    void Wipe(Vec2 place);  // the nearest blot

protected:
    void OnCreated() override;

private:
    void Remove(int blot);
    void Read(int line);
    void Dab(PointerEventsHandler& blot);
    void BeginToRub(PointerEventsHandler& blot);
    void Rub(PointerEventsHandler& first);
    void Thin(int blot, float share);

    List<Ref<CanvasGroup>> _blots;   // so many at most
    bool _isWipedByHand = false;     // too, wherever something in a blot can be pressed
    List<Ref<CanvasGroup>> _letter;  // each blot wiped by hand was another line; may be left out
    Asset<AudioClip> _wipeSound;     // of a hand
    List<bool> _isSeen;
    int _line = -1;
    Vec2 _hand;
};

struct MgGhostFightController : IMgStageState {
    std::map<std::string, float> Player, Enemy;  // how full the glasses of each kind are: "Piece_1"…
};
BOOST_DESCRIBE_STRUCT(MgGhostFightController, (), (Player, Enemy))

// A duel between two figures that are seen to fight. A burst fills every glass of its kind, and three kinds of the
// other side are enough to lose.
class MgGhostFightManager final : public WholeGame<GhostDuel<MgGhostFightController>> {
    BOOST_DESCRIBE_CLASS(MgGhostFightManager, (WholeGame<GhostDuel<MgGhostFightController>>), (), (),
                         (_playerAnimation, _playerAttackName, _playerAttackedName, _playerStaticName, _enemyAnimation,
                          _enemyAttackName, _enemyAttackedName, _enemyStaticName, _failSkeleton, _failAttackName,
                          _failStaticName, _playerParticle, _enemyParticle, _playerAttackSound, _enemyAttackSound,
                          _window))

public:
    using State = MgGhostFightController;

    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool IsLost() override;
    bool CheckWin() override;

protected:
    void OnPiecePopped(GamePiece& piece) override;
    void FillPlayersGlasses() override;
    Routine ShowReset(bool isVisible, Callback onComplete) override;
    bool ShowsItsLoss() const override { return true; }

private:
    bool Fill(GhostFightPanel& panel, std::map<std::string, float>& values, int kind);
    bool TryToPlay(const Ref<SkeletonAnimator>& skeleton, const std::string& name, const std::string& staticName,
                   float seconds);
    Routine PlayOnce(Ref<SkeletonAnimator> skeleton, std::string name, std::string staticName, float seconds);
    Routine ShowEffect(Ref<ParticleSystem> effect);
    void PlayFailure();

    Ref<SkeletonAnimator> _playerAnimation, _enemyAnimation, _failSkeleton;
    std::string _playerAttackName, _playerAttackedName, _playerStaticName;
    std::string _enemyAttackName, _enemyAttackedName, _enemyStaticName;
    std::string _failAttackName, _failStaticName;
    Ref<ParticleSystem> _playerParticle, _enemyParticle;
    Asset<AudioClip> _playerAttackSound, _enemyAttackSound;
    Ref<SpatteredGlass> _window;  // may be missing

    bool _isAnimationPlaying = false, _hasFailed = false;
};

}  // namespace MG::GhostFight
