#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/ordered_stage.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace {

struct InteractivePhoneState : IMgStageState {
    int NextObjectIndexToClick = 0;
};
BOOST_DESCRIBE_STRUCT(InteractivePhoneState, (), (NextObjectIndexToClick))

// A word is dialled, in which letters may come twice. A wrong one, and all of them go out again, the newest first.
class InteractivePhone final : public OrderedStage<InteractivePhoneState> {
    using Ordered = OrderedStage<InteractivePhoneState>;
    BOOST_DESCRIBE_CLASS(InteractivePhone, (Ordered), (), (),
                         (_allObjectsToClick, _winObjectsToClick, _letters, _dialSound, _wrongSound))

public:
    void Init() override {
        _presses = TellNumbers(_allObjectsToClick, &PointerEventsHandler::OnMouseClick,
                               [this](int key) { Press(*_allObjectsToClick[key]); });
    }
    InteractivePhoneState GetDefaultState() override { return {}; }
    bool IsValid(const InteractivePhoneState& state) const override {
        return state.NextObjectIndexToClick >= 0 && state.NextObjectIndexToClick <= Length();
    }
    void UpdateState(const InteractivePhoneState& state) override {
        for (int i = 0; i < Length(); ++i) _letters[i]->SetActive(i < state.NextObjectIndexToClick);
        for (const auto& key : _allObjectsToClick) key->Object().SetLocalScale({1, 1, 1});
    }
    bool CheckWin() override { return _state.NextObjectIndexToClick == Length(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_winObjectsToClick[_state.NextObjectIndexToClick]->Object()};
    }

protected:
    bool IsNext(const Component& key) const override {
        return &key == _winObjectsToClick[_state.NextObjectIndexToClick].Get();
    }
    Routine DoNext(const Component& key) override {
        _letters[_state.NextObjectIndexToClick++]->SetActive(true);
        RaiseStateUpdateEvent();
        PlayIfSet(_dialSound);
        co_await Sink(key);
    }
    Routine Miss(const Component& key) override {
        const int dialled = _state.NextObjectIndexToClick;
        _state.NextObjectIndexToClick = 0;
        RaiseStateUpdateEvent();
        PlayIfSet(_wrongSound);
        co_await Sink(key);
        for (int i = dialled - 1; i >= 0; --i) {
            _letters[i]->SetActive(false);
            co_await Seconds(0.15f);
        }
    }

private:
    int Length() const { return static_cast<int>(_winObjectsToClick.size()); }
    Routine Sink(const Component& key) {
        co_await Tween::Scale(key.Object(), 0.9f, 0.08f).TiedTo(Object());
        co_await Tween::Scale(key.Object(), 1, 0.12f).TiedTo(Object());
    }

    List<Ref<PointerEventsHandler>> _allObjectsToClick;
    List<Ref<PointerEventsHandler>> _winObjectsToClick;  // in their order
    List<Ref<SceneObject>> _letters;                     // what is shown of each
    Asset<AudioClip> _dialSound, _wrongSound;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractivePhone);

}  // namespace
