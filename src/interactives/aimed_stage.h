#pragma once

#include "engine/base/list.h"
#include "engine/input/input.h"
#include "engine/ui/ui_rect.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

#include <algorithm>

struct AimedState : IMgStageState {
    List<int> AreasState;  // 1: hit
};
BOOST_DESCRIBE_STRUCT(AimedState, (), (AreasState))

// Whoever presses aims, and acts by letting go. All areas have to be hit; something is seen of each then.
class AimedStage : public StageShell<AimedState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(AimedStage, (StageShell<AimedState>), (), (), (_areasToClick, _opened, _hitSound, _missSound))

public:
    void Init() override {}
    AimedState GetDefaultState() override { return {.AreasState = std::vector<int>(_areasToClick.size())}; }
    void UpdateState(const AimedState& state) override {
        PutBack();
        for (std::size_t i = 0; i < _opened.size(); ++i) {
            _opened[i]->SetActive(state.AreasState[i] != 0);
            _opened[i]->SetLocalScale({1, 1, 1});
        }
    }
    bool CheckWin() override { return Next() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        if (Next() == -1) return {};
        return {_areasToClick[Next()].Get()};
    }
    void PutBack() override { _isAiming = false; }
    void OnPointerDown(const PointerEvent&) override {
        if (IsActiveStage()) PlayOpen(Aim());
    }

protected:
    virtual void ShowSight(bool /*isShown*/) {}
    virtual void MoveSight(Vec2 /*pointer*/) {}
    virtual Routine Shoot(Vec2 pointer) = 0;

    int Next() const {
        const auto next = std::ranges::find(_state.AreasState, 0);
        return next == _state.AreasState.end() ? -1 : static_cast<int>(next - _state.AreasState.begin());
    }
    int AreaAt(Vec2 place) const {  // one that hasn't been hit; -1: none
        for (std::size_t i = 0; i < _areasToClick.size(); ++i)
            if (_state.AreasState[i] == 0 && _areasToClick[i]->Need<UiRect>().Contains(place))
                return static_cast<int>(i);
        return -1;
    }
    Routine Hit(int area) {
        PlayIfSet(area == -1 ? _missSound : _hitSound);
        if (area == -1) co_return;
        _state.AreasState[area] = 1;
        RaiseStateUpdateEvent();
        _opened[area]->SetActive(true);
        co_await Tween::PunchScale(_opened[area], {0.2f, 0.2f, 0}, 0.4f).TiedTo(Object());
    }

    List<Ref<SceneObject>> _areasToClick, _opened;

private:
    Routine Aim() {
        _isAiming = true;
        ShowSight(true);
        Vec2 sight = Input::Get().Position();
        for (; _isAiming && Input::Get().IsHeld(); co_await NextFrame()) MoveSight(sight = Input::Get().Position());
        ShowSight(false);
        if (_isAiming) co_await Shoot(sight);
        _isAiming = false;
    }

    Asset<AudioClip> _hitSound, _missSound;
    bool _isAiming = false;
};
