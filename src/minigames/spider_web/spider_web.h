#pragma once

#include "engine/base/list.h"
#include "kits/target_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Tintable;
class Strand;

// A thread of the web, torn or whole.
class MmgMushroomsLine final : public Component {
    BOOST_DESCRIBE_CLASS(MmgMushroomsLine, (Component), (), (), (_complete, _unComplete))

public:
    void Span(Vec2 from, Vec2 to);
    void SetLine(bool isComplete, float duration);

private:
    Ref<Tintable> _complete, _unComplete;
};

struct DotRelation {
    List<Ref<PointerEventsHandler>> Dots;  // two; no way round is the first one
    Ref<MmgMushroomsLine> Line;            // laid out in the scene; else the common one is copied, if there is any
};
BOOST_DESCRIBE_STRUCT(DotRelation, (), (Dots, Line))

// A figure walks from dot to dot, in one line. What it may not do twice is up to the stage.
template <class T>
class DotPathStage : public TargetStage<T> {
    BOOST_DESCRIBE_CLASS(DotPathStage, (TargetStage<T>), (), (),
                         (_dots, _relations, _defaultDot, _speed, _character, _facesItsWay, _line, _onClickSound))

public:
    void Init() override;
    void UpdateState(const T& state) override;
    bool IsValid(const T& state) const override;

protected:
    int OtherEnd(int relation) const;                // seen from the dot where the figure is; -1: it doesn't lead there
    virtual bool IsAllowed(int relation) const = 0;  // from that dot
    virtual void ShowMarks(float seconds) = 0;
    virtual void BeginWalk(int /*relation*/) {}
    virtual void EndWalk(int relation) = 0;
    void ShowLine(int relation, bool isComplete, float seconds) {
        if (_lines[relation]) _lines[relation]->SetLine(isComplete, seconds);
    }

    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& dots, float seconds) override;
    Routine GoTo(int dot) override;
    void Lose() override;

    List<Ref<PointerEventsHandler>> _dots;
    List<DotRelation> _relations;
    int _defaultDot = 0;
    float _speed = 100;  // a second
    Ref<SceneObject> _character;
    bool _facesItsWay = false;    // it is seen from above then, and looks up
    Ref<MmgMushroomsLine> _line;  // is copied for each relation without one of its own
    Asset<AudioClip> _onClickSound;

    List<Ref<MmgMushroomsLine>> _lines;

private:
    List<Subscription> _presses;
    float _characterAngle = 0;
};

struct MmgMushroomsState : IMgStageState {
    List<bool> CompleteRelations;
    int CurrentDot = 0;
};
BOOST_DESCRIBE_STRUCT(MmgMushroomsState, (), (CompleteRelations, CurrentDot))

// Each thread is mended by walking over it, and none is walked twice.
class MmgMushroomsStage final : public DotPathStage<MmgMushroomsState> {
    BOOST_DESCRIBE_CLASS(MmgMushroomsStage, (DotPathStage<MmgMushroomsState>), (), (), ())

public:
    using State = MmgMushroomsState;

    State GetDefaultState() override { return {{}, std::vector<bool>(_relations.size()), _defaultDot}; }
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    bool IsAllowed(int relation) const override { return !_state.CompleteRelations[relation]; }
    void ShowMarks(float seconds) override;
    void BeginWalk(int relation) override { ShowLine(relation, true, 0); }
    void EndWalk(int relation) override { _state.CompleteRelations[relation] = true; }
};

struct MgKnotsState : IMgStageState {
    List<bool> CompleteDots;
    int CurrentDot = 0;
};
BOOST_DESCRIBE_STRUCT(MgKnotsState, (), (CompleteDots, CurrentDot))

// Each knot is walked over once. Behind the figure something stays that closes it.
class MgKnotsStage final : public DotPathStage<MgKnotsState> {
    BOOST_DESCRIBE_CLASS(MgKnotsStage, (DotPathStage<MgKnotsState>), (), (), (_dotsAdd))

public:
    using State = MgKnotsState;

    State GetDefaultState() override { return {{}, std::vector<bool>(_dots.size()), _defaultDot}; }
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    bool IsAllowed(int relation) const override;
    void ShowMarks(float seconds) override;
    void EndWalk(int relation) override;

private:
    List<Ref<Tintable>> _dotsAdd;  // what closes each dot, or none at all
};
