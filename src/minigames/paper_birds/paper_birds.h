#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/swap_stage.h"

class Tintable;

namespace MG::Secretorder {

class MgSecretorderItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgSecretorderItem, (PointerEventsHandler), (), (), (_additionalImage, _partnerLight))

public:
    void SetCurrent(bool isCurrent, float seconds = LightTime);
    void LightAsPartner(bool isPartner) const { ShowIfSet(_partnerLight, {}, isPartner); }

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

private:
    static constexpr float LightTime = 0.2f;

    Ref<Tintable> _additionalImage;  // shown while the pointer is over it, and while it is picked
    Ref<SceneObject> _partnerLight;  // may show that it could trade places with the picked one

    bool _isCurrent = false;
};

// Two positions between which one can fly, in both directions.
struct Relation {
    Ref<SceneObject> WayPoint1, WayPoint2;  // on the way from First, and from Second
    int First = 0, Second = 0;
};
BOOST_DESCRIBE_STRUCT(Relation, (), (WayPoint1, WayPoint2, First, Second))

struct State : IMgStageState {
    List<int> CurrentState;  // the position of each item
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentState))

// Items fly to each other's places, where a way leads. In the scene each stands on its own.
class MgSecretorderStage final : public SwapStage<State, MgSecretorderItem> {
    using Swapping = SwapStage<State, MgSecretorderItem>;
    BOOST_DESCRIBE_CLASS(MgSecretorderStage, (Swapping), (), (),
                         (_relations, _items, _defaultState, _clickSound, _swapSound))

public:
    State GetDefaultState() override { return {.CurrentState = _defaultState}; }
    bool IsValid(const State& state) const override {
        return state.CurrentState.size() == _items.size() && IsArrangement(state.CurrentState);
    }
    Routine Skip(bool isChained) override { return ShowSolved(!isChained, 0.5f); }

protected:
    State GetSolvedState() const override { return {.CurrentState = InOrder(_items.size())}; }
    const List<Ref<MgSecretorderItem>>& Pieces() const override { return _items; }
    int PlaceIn(const State& state, int piece) const override { return state.CurrentState[piece]; }
    void Put(int piece, int place) override { _state.CurrentState[piece] = place; }
    bool MayExchange(int first, int second) const override { return GetRelation(PlaceOf(first), PlaceOf(second)); }
    bool MovesPick() const override { return true; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }

    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    const Relation* GetRelation(int id1, int id2) const;
    void Light(int piece, bool isPicked);

    List<Relation> _relations;
    List<Ref<MgSecretorderItem>> _items;
    List<int> _defaultState;
    SoundList _clickSound, _swapSound;
};

}  // namespace MG::Secretorder
