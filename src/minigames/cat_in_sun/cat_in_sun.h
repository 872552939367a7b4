#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/hold_stage.h"

class Tintable;
class LineRenderer;

// A mirror on a bent rail.
class MirrorController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MirrorController, (Component), (), (), (point0, point1, point2, point3, _t, _winPositionT))

public:
    Event<MirrorController&> OnTaken;

    float StartT() const { return _t; }
    float WinPositionT() const { return _winPositionT; }
    void SetT(float t);
    float TNear(Vec2 pointer) const;  // by how far that is from both ends

    void OnPointerDown(const PointerEvent&) override { OnTaken(*this); }

private:
    Ref<SceneObject> point0, point1, point2, point3;  // a curve
    float _t = 0, _winPositionT = 0;
};

// Casts a ray upwards, which mirrors send on. What bears the tag "Respawn" is a mirror, "Finish" the target; anything
// else stops the ray.
class Raycaster final : public Component {
    BOOST_DESCRIBE_CLASS(Raycaster, (Component), (OnOpen, OnPreClose), (),
                         (_reflections, _length, _layerDetection, _board))

public:
    bool Cast();  // draws it; whether it comes to the target
    void SetVisible(bool isVisible);

    // For a close-up whose ray is only to be seen while it is open.
    void OnOpen() { SetVisible(true); }
    void OnPreClose() { SetVisible(false); }

protected:
    void OnCreated() override;
    void OnEnabled() override { SetVisible(true); }
    void OnLateUpdate() override { Cast(); }  // mirrors move, and so does the whole board on other screens

private:
    bool IsMet(const SceneObject& object) const;

    int _reflections = 4;               // at most
    float _length = 1000;               // all in all
    List<std::string> _layerDetection;  // the tags of what it meets; without the target's: whatever has a collider
    Ref<SceneObject> _board;            // and lies below this, if it is set
};

struct MmgDirectrayState : IMgStageState {
    List<float> MirrorCoordinates;  // 0 to 1
};
BOOST_DESCRIBE_STRUCT(MmgDirectrayState, (), (MirrorCoordinates))

// Mirrors are led along their rails until the ray comes to its target.
class MmgDirectray final : public HoldStage<MmgDirectrayState> {
    BOOST_DESCRIBE_CLASS(MmgDirectray, (HoldStage<MmgDirectrayState>), (), (),
                         (_mirrors, _raycaster, _reached, _takeSound, _reachedSound))

public:
    using State = MmgDirectrayState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _isWon || _raycaster->Cast(); }

    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    float FadeTime() const override { return 0.3f; }
    void Follow(int mirror, Vec2 pointer) override;
    bool HidesPointer() const override { return true; }
    Routine LetGo(int mirror) override;

private:
    void Take(MirrorController& mirror);
    Routine GlideToWin();

    List<Ref<MirrorController>> _mirrors;
    Ref<Raycaster> _raycaster;
    Ref<Tintable> _reached;  // what the light does there; none is needed
    Asset<AudioClip> _takeSound, _reachedSound;

    bool _isWon = false;  // it has been there, wherever the mirrors glide then
};
