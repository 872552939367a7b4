#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/figure_stage.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/action_step.h"

namespace {

// An item, and where it goes.
struct ClickGroup {
    Ref<SceneObject> _item, _itemFocus;  // the latter is shown while it is picked, if there is one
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
    BOOST_DESCRIBE_CLASS(InteractiveRequiredFlask, (FigureStage<RequiredFlaskState>),
                         (CheckItemClick, CheckPositionClick), (),
                         (_clickGroups, _positions, _wrongClickSteps, _itemClickSound))

public:
    void Init() override {
        List<Ref<PointerEventsHandler>> items;
        for (const ClickGroup& group : _clickGroups) {
            items.emplace_back(PointerEventsHandler::Of(*group._item));
            _homes.push_back(PlaceOf(*group._item));
        }
        List<Ref<OpenPlace>> places;
        for (const auto& position : _positions) places.emplace_back(OpenPlace::Of(*position));
        Gather(items, places);
    }
    RequiredFlaskState GetDefaultState() override { return {}; }
    bool IsValid(const RequiredFlaskState& state) const override {
        return IsArrangement(state.SetGroupsIndices, static_cast<int>(_clickGroups.size()));
    }
    bool CheckWin() override { return _state.SetGroupsIndices.size() == _clickGroups.size(); }
    bool IsLost() override { return false; }

    // An item, and then its place.
    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() != -1) return {_positions[_clickGroups[Picked()]._correctPositionIndex].Get()};
        for (int i = 0; i < std::ssize(_clickGroups); ++i)
            if (!IsSet(i)) return {_clickGroups[i]._item.Get()};
        return {};
    }

    void CheckItemClick(SceneObject& item) {
        for (int i = 0; i < std::ssize(_clickGroups); ++i)
            if (_clickGroups[i]._item.Get() == &item) PressFigure(i);
    }
    void CheckPositionClick(SceneObject& position) {
        if (const int clicked = IndexOf(_positions, &position); clicked != -1) Press(clicked);
    }

protected:
    bool HasGrowingLists() const override { return true; }
    bool KeepsPick() const override { return true; }
    bool MayPick(int item) const override { return !IsSet(item); }  // it may still be seen where it lay
    Asset<AudioClip> ClickSound(int) const override { return _itemClickSound; }
    void ShowState(const RequiredFlaskState& state) override {
        for (int i = 0; i < std::ssize(_clickGroups); ++i) {
            PutOn(*_clickGroups[i]._item, _homes[i]);
            ShowPicked(i, false);
            _clickGroups[i]._item->SetActive(true);
            if (!IsSet(i)) _clickGroups[i]._correctClickSteps.Undo();
        }
        for (const int set : state.SetGroupsIndices) {
            _clickGroups[set]._item->SetActive(false);
            _clickGroups[set]._correctClickSteps.Show();
        }
    }
    void ShowPicked(int item, bool isPicked) override { ShowIfSet(_clickGroups[item]._itemFocus, nullptr, isPicked); }
    std::vector<int> TargetsOf(int) const override {
        std::vector<int> open = InOrder(_positions.size());
        std::erase_if(open, [this](int position) { return IsFull(position); });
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
        SceneObject& object = *group._item;  // tries the place, and doesn't like it there
        co_await SendTo(object, {PlaceOn(*_positions[position], object).position, _homes[item].angle}, 0.25f);
        co_await Tween::PunchAngle(object, 14, 0.4f).TiedTo(Object());
        co_await SendTo(object, _homes[item], 0.25f);
    }

private:
    bool IsSet(int item) const { return IndexOf(_state.SetGroupsIndices, item) != -1; }
    bool IsFull(int position) const {  // all that belongs there has come
        int come = 0, missing = 0;
        for (int i = 0; i < std::ssize(_clickGroups); ++i)
            if (_clickGroups[i]._correctPositionIndex == position) ++(IsSet(i) ? come : missing);
        return come > 0 && missing == 0;
    }

    List<ClickGroup> _clickGroups;
    List<Ref<SceneObject>> _positions;
    StepList _wrongClickSteps;
    Asset<AudioClip> _itemClickSound;

    List<Place> _homes;
};

REGISTER_COMPONENT(InteractiveRequiredFlask);

}  // namespace
