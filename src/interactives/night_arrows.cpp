#include "core/drag_drop_help_methods.h"
#include "core/hidden_pointer.h"
#include "core/time_manager.h"
#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/ordered_stage.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/strand.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

struct DarknessChange {
    float newLightValue = 0;  // how dark it is, from 0 to 1
    float speed = 0;          // in how many seconds
    bool toLockInput = false;
};
BOOST_DESCRIBE_STRUCT(DarknessChange, (), (newLightValue, speed, toLockInput))

// The dark, and a hole in it in the shape of another picture, which isn't seen itself.
class PiercedDark final : public Drawable {
    BOOST_DESCRIBE_CLASS(PiercedDark, (Drawable), (), (), ())

public:
    void Pierce(Drawable& dark, Drawable& hole) {
        _dark = &dark;
        _hole = &hole;
        dark.SetEnabled(false);
        hole.SetEnabled(false);
    }
    void Draw(Painter& painter) override {
        if (!_dark || !_hole) return;
        painter.BeginLayer();
        _dark->Draw(painter);
        painter.BeginLayer();
        _hole->Draw(painter);
        painter.EndLayer(1, Blend::Erase);
        painter.EndLayer();
    }

private:
    Ref<Drawable> _dark, _hole;
};

// A lamp that follows the pointer through the dark. Some things may glow, but only where it doesn't shine.
class TorchController final : public Component {
    BOOST_DESCRIBE_CLASS(TorchController, (Component), (SwitchDarknessSlowly), (),
                         (_mask, _darkness, _darknessHole, _light, _hideCursor, _glowing))

public:
    void SwitchDarknessSlowly(const DarknessChange& change) {
        const auto lock = std::make_shared<InputLock::Token>();
        if (change.toLockInput) *lock = InputLock::Get().Take(this);
        for (const auto& picture : {_darknessHole, _light})
            if (picture && !IsCutBy(picture)) Tween::Fade(picture, change.newLightValue, change.speed);
        Tween::Fade(_darkness, change.newLightValue, change.speed).OnComplete([lock] { lock->Release(); });
    }

protected:
    void OnEnabled() override {
        for (const auto& picture : {_darkness, _darknessHole, _light})
            if (picture) LeavePresses(ObjectWith(*picture));  // to a whole room, where no board sees to that
        CutHole();
        Appear(_mask);
        StartRoutine(Follow());
    }

private:
    // A scene may have cut it itself, with a mask around the dark.
    void CutHole() {
        auto* const dark = dynamic_cast<Drawable*>(_darkness.Get());
        auto* const hole = dynamic_cast<Drawable*>(_darknessHole.Get());
        if (_pierced || !dark || !hole || dark->Object().IsWithin(hole->Object())) return;
        _pierced = dark->Object().AddComponent<PiercedDark>();
        _pierced->Pierce(*dark, *hole);
        _darknessHole->SetColor(_darknessHole->GetColor().WithAlpha(1));
    }
    bool IsCutBy(const Ref<Tintable>& picture) const { return _pierced && picture == _darknessHole; }

    Routine Follow() {
        constexpr float Reach = 150, Edge = 50;
        std::optional<HiddenPointer> hidden;
        if (_hideCursor) hidden.emplace();
        for (;; co_await NextFrame()) {
            if (!TimeManager::Pause()) _mask->SetPosition(Vec2(DragDropHelpMethods::GetPointerPosition()));
            for (const auto& thing : _glowing) {
                const Vec2 way = ObjectWith(*thing).Position() - _mask->Position();
                const float distance = way.Length() / std::max(Object().Scale().y, 0.01f);
                thing->SetColor(thing->GetColor().WithAlpha(std::clamp((distance - Reach) / Edge, 0.0f, 1.0f)));
            }
        }
    }

    Ref<SceneObject> _mask;  // what follows: the darkness with its hole, and the light
    Ref<Tintable> _darkness, _darknessHole, _light;
    Ref<PiercedDark> _pierced;
    bool _hideCursor = false;
    List<Ref<Tintable>> _glowing;  // in the dark
};

struct NightArrowsState : IMgStageState {
    int Steps = 0;
};
BOOST_DESCRIBE_STRUCT(NightArrowsState, (), (Steps))

// From stone to stone, each of which says in the dark where to go next. A thread is unrolled on the way; a wrong step,
// and one is back where it begins.
class NightArrowsPuzzle final : public OrderedStage<NightArrowsState> {
    using Ordered = OrderedStage<NightArrowsState>;
    BOOST_DESCRIBE_CLASS(NightArrowsPuzzle, (Ordered), (), (),
                         (_way, _stones, _corners, _threads, _ball, _torch, _stepSound, _missSound))

public:
    void Init() override {
        _presses = TellNumbers(_stones, &PointerEventsHandler::OnMouseClick, [this](int stone) {
            const int step = IndexOf(_way, stone);
            if (step == -1 || step > _state.Steps) Press(*_stones[stone]);  // one may go back and put the lamp there
        });
    }
    NightArrowsState GetDefaultState() override { return {}; }
    bool IsValid(const NightArrowsState& state) const override {
        return state.Steps >= 0 && state.Steps < static_cast<int>(_way.size());
    }
    void UpdateState(const NightArrowsState&) override {
        for (int i = 0; i < static_cast<int>(_threads.size()); ++i) {
            _threads[i]->Tie(*_corners[_way[i]], *_corners[_way[i + 1]]);
            _threads[i]->Object().SetActive(i < _state.Steps);
        }
        _ball->SetLocalPosition(PlaceOn(*_corners[_way[_state.Steps]], *_ball).position);
        _torch->SwitchDarknessSlowly({CheckWin() ? 0.0f : 1.0f});
    }
    bool CheckWin() override { return _state.Steps + 1 == static_cast<int>(_way.size()); }
    std::vector<SceneObject*> GetHintObject() override {
        return CheckWin() ? std::vector<SceneObject*>()
                          : std::vector<SceneObject*>{&_stones[_way[_state.Steps + 1]]->Object()};
    }

protected:
    bool IsNext(const Component& stone) const override { return &stone == _stones[_way[_state.Steps + 1]].Get(); }
    Routine DoNext(const Component&) override {
        PlayIfSet(_stepSound);
        SceneObject &from = *_corners[_way[_state.Steps]], &onto = *_corners[_way[_state.Steps + 1]];
        Strand& thread = *_threads[_state.Steps];
        thread.Tie(from, *_ball);
        thread.Object().SetActive(true);
        co_await Tween::MoveLocal(*_ball, PlaceOn(onto, *_ball).position, 0.35f).TiedTo(Object());
        thread.Tie(from, onto);
        ++_state.Steps;
        RaiseStateUpdateEvent();
        if (!CheckWin()) co_return;
        _torch->SwitchDarknessSlowly({0, 0.8f});
        co_await Seconds(0.8f);
    }
    Routine Miss(const Component& stone) override {
        PlayIfSet(_missSound);
        Tween::PunchAngle(stone.Object(), 5, 0.4f).TiedTo(Object());
        co_await Tween::PunchPosition(*_ball, {14, 0, 0}, 0.4f).TiedTo(Object());
        _state.Steps = 0;
        RaiseStateUpdateEvent();
        UpdateState(_state);
    }

private:
    List<int> _way;  // the stones in their order; the first is where it begins
    List<Ref<PointerEventsHandler>> _stones;
    List<Ref<SceneObject>> _corners;  // of each stone, where the thread lies
    List<Ref<Strand>> _threads;       // from each step to the next
    Ref<SceneObject> _ball;
    Ref<TorchController> _torch;
    Asset<AudioClip> _stepSound, _missSound;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(PiercedDark);
REGISTER_COMPONENT(TorchController);
REGISTER_COMPONENT(NightArrowsPuzzle);

}  // namespace
