#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/figure_stage.h"
#include "kits/sounds.h"
#include "scenes/actions/action_step.h"

namespace {

// An item, and where it goes.
struct ClickGroup {
    Ref<PointerEventsHandler> _item;
    Ref<SceneObject> _itemFocus;  // shown while it is picked
    int _correctPositionIndex = 0;
    StepList _correctClickSteps;
};
BOOST_DESCRIBE_STRUCT(ClickGroup, (), (_item, _itemFocus, _correctPositionIndex, _correctClickSteps))

struct RequiredFlaskState : IMgStageState {
    List<int> SetGroupsIndices;  // those that stand right, as they came there
};
BOOST_DESCRIBE_STRUCT(RequiredFlaskState, (), (SetGroupsIndices))

// An item is picked, and then the place that suits it. What is seen of it there are its own steps.
class InteractiveRequiredFlask final : public FigureStage<RequiredFlaskState> {
    BOOST_DESCRIBE_CLASS(InteractiveRequiredFlask, (FigureStage<RequiredFlaskState>), (CheckPositionClick), (),
                         (_clickGroups, _positions, _wrongClickSteps, _itemClickSound))

public:
    void Init() override {
        List<Ref<PointerEventsHandler>> items;
        for (const ClickGroup& group : _clickGroups) {
            items.push_back(group._item);
            _homes.push_back(PlaceOf(group._item->Object()));
        }
        const auto play = [this](int) { PlayIfSet(_itemClickSound); };
        Keep(_hears, TellNumbers(items, &PointerEventsHandler::OnMouseClick, play));
        Keep(_hears, TellNumbers(items, &PointerEventsHandler::OnBeginMouseDrag, play));
        Gather(items, _positions);
    }
    RequiredFlaskState GetDefaultState() override { return {}; }
    bool IsValid(const RequiredFlaskState& state) const override {
        return IsArrangement(state.SetGroupsIndices, static_cast<int>(_clickGroups.size()));
    }
    bool CheckWin() override { return _state.SetGroupsIndices.size() == _clickGroups.size(); }
    bool IsLost() override { return false; }

    // An item, and then its place.
    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() != -1) return {&_positions[_clickGroups[Picked()]._correctPositionIndex]->Object()};
        for (int i = 0; i < std::ssize(_clickGroups); ++i)
            if (!IsSet(i)) return {&_clickGroups[i]._item->Object()};
        return {};
    }

    void CheckPositionClick(SceneObject& position) {
        for (int i = 0; i < std::ssize(_positions); ++i)
            if (&_positions[i]->Object() == &position) Press(i);
    }

protected:
    bool HasGrowingLists() const override { return true; }
    bool KeepsPick() const override { return true; }
    void ShowState(const RequiredFlaskState& state) override {
        for (int i = 0; i < std::ssize(_clickGroups); ++i) {
            PutOn(_clickGroups[i]._item->Object(), _homes[i]);
            _clickGroups[i]._item->Object().SetActive(true);
            if (!IsSet(i)) _clickGroups[i]._correctClickSteps.Undo();
        }
        for (const int set : state.SetGroupsIndices) {
            _clickGroups[set]._item->Object().SetActive(false);
            _clickGroups[set]._correctClickSteps.Show();
        }
    }
    void ShowPicked(int item, bool isPicked) override { _clickGroups[item]._itemFocus->SetActive(isPicked); }
    std::vector<int> TargetsOf(int) const override {  // what is taken is shut
        std::vector<int> open = InOrder(_positions.size());
        for (const int set : _state.SetGroupsIndices) std::erase(open, _clickGroups[set]._correctPositionIndex);
        return open;
    }

    Routine GoTo(int item, int position) override {
        LetGo();
        const ClickGroup& group = _clickGroups[item];
        if (position == group._correctPositionIndex) {
            _state.SetGroupsIndices.push_back(item);
            RaiseStateUpdateEvent();
            co_await RunSteps(group._correctClickSteps);
            co_return;
        }
        RunSteps(_wrongClickSteps);
        SceneObject& object = group._item->Object();
        if (object.LocalPosition() != _homes[item].position) co_await SendTo(object, _homes[item], 0.25f);
        co_await Tween::PunchAngle(object, 14, 0.5f).TiedTo(Object());
    }

private:
    bool IsSet(int item) const { return IndexOf(_state.SetGroupsIndices, item) != -1; }

    List<ClickGroup> _clickGroups;
    List<Ref<OpenPlace>> _positions;
    StepList _wrongClickSteps;
    Asset<AudioClip> _itemClickSound;

    List<Place> _homes;
    List<Subscription> _hears;
};

REGISTER_COMPONENT(InteractiveRequiredFlask);

}  // namespace
