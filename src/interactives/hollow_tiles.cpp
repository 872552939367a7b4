#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "kits/strand.h"

#include <algorithm>

namespace {

struct InteractiveShootingState : IMgStageState {
    std::vector<int> AreasState;  // 1: hit
};
BOOST_DESCRIBE_STRUCT(InteractiveShootingState, (), (AreasState))

// Whoever presses aims, and shoots by letting go. The marksman below slides after the pointer. All areas have to be
// hit; something comes to light in each.
class InteractiveShooting final : public StageShell<InteractiveShootingState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveShooting, (StageShell<InteractiveShootingState>), (), (),
                         (_dragObject, _bottomDragObject, _muzzle, _reach, _jet, _splash, _areasToClick, _opened,
                          _shotSound, _hitSound, _missSound))

public:
    void Init() override {}
    InteractiveShootingState GetDefaultState() override {
        return {.AreasState = std::vector<int>(_areasToClick.size())};
    }
    void UpdateState(const InteractiveShootingState& state) override {
        PutBack();
        for (SceneObject* shown : {_dragObject.Get(), &_jet->Object(), _splash.Get()}) shown->SetActive(false);
        for (std::size_t i = 0; i < _opened.size(); ++i) {
            _opened[i]->SetActive(state.AreasState[i] != 0);
            _opened[i]->SetLocalScale({1, 1, 1});
        }
    }
    bool CheckWin() override { return std::ranges::count(_state.AreasState, 0) == 0; }
    std::vector<SceneObject*> GetHintObject() override {
        const auto next = std::ranges::find(_state.AreasState, 0);
        if (next == _state.AreasState.end()) return {};
        return {_areasToClick[next - _state.AreasState.begin()].Get()};
    }
    void PutBack() override { _isAiming = false; }
    void OnPointerDown(const PointerEvent&) override {
        if (IsActiveStage()) PlayOpen(Aim());
    }

protected:
    Routine Run() override {
        for (;; co_await NextFrame()) {
            const Vec2 pointer = _bottomDragObject->Parent()->ToWorld().InversePoint(Input::Get().Position());
            const Vec2 place = _bottomDragObject->LocalPosition();
            const float x = std::clamp(pointer.x, -_reach, _reach);
            _bottomDragObject->SetLocalPosition(Vec2{place.x + (x - place.x) * 0.12f, place.y});
        }
    }

private:
    Routine Aim() {
        _isAiming = true;
        _dragObject->SetActive(true);
        Vec2 sight = Input::Get().Position();
        for (; _isAiming && Input::Get().IsHeld(); co_await NextFrame())
            _dragObject->SetPosition(sight = Input::Get().Position());
        _dragObject->SetActive(false);
        if (_isAiming) co_await Shoot(sight);
        _isAiming = false;
    }

    Routine Shoot(Vec2 target) {
        PlayIfSet(_shotSound);
        _jet->Object().SetActive(true);
        _jet->Stretch(_muzzle->Position(), target);
        _splash->SetActive(true);
        _splash->SetPosition(target);
        _splash->SetLocalScale({0.5f, 0.5f, 1});
        co_await Tween::Scale(_splash, 1.1f, 0.2f).TiedTo(Object());
        _jet->Object().SetActive(false);
        _splash->SetActive(false);
        for (std::size_t i = 0; i < _areasToClick.size(); ++i) {
            if (_state.AreasState[i] != 0 || !_areasToClick[i]->Get<UiRect>()->Contains(target)) continue;
            PlayIfSet(_hitSound);
            _state.AreasState[i] = 1;
            RaiseStateUpdateEvent();
            _opened[i]->SetActive(true);
            co_await Tween::PunchScale(_opened[i], {0.2f, 0.2f, 0}, 0.4f).TiedTo(Object());
            co_return;
        }
        PlayIfSet(_missSound);
    }

    Ref<SceneObject> _dragObject, _bottomDragObject, _muzzle;  // the sight, the marksman, and where it comes from
    float _reach = 0;                                          // how far it slides to either side
    Ref<Strand> _jet;
    Ref<SceneObject> _splash;
    std::vector<Ref<SceneObject>> _areasToClick, _opened;
    Asset<AudioClip> _shotSound, _hitSound, _missSound;

    bool _isAiming = false;
};

REGISTER_COMPONENT(InteractiveShooting);

}  // namespace
