#include "minigames/pillow_fight/sides.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MG::Fightwithsorcerer {

// ---- health

void HealthBar::Init(int healthLimit) {
    if (!_view.empty()) return;
    PutAway(_healthPointPrefab);
    for (int i = 0; i < healthLimit; ++i) {
        _view.emplace_back(&Instantiate(*_healthPointPrefab, &Object()));
        _view.back()->Object().SetLocalPosition({});
        _view.back()->Object().SetActive(true);
    }
}

void HealthBar::Load(int health) {
    _health = health;
    ShowIfSet(Object(), {}, true);  // it may have waited for this
    for (int i = 0; i < static_cast<int>(_view.size()); ++i) _view[i]->SetLit(i < health);
}

// ---- plans

void ActionController::Reset() {
    Tween::Tint(OwnPicture(Picture()), _faded, 0);
    Tween::Tint(_hideAction, _faded, 0);
}

void ActionController::Show(const Asset<Sprite>& action, bool isShown) {
    Picture().Need<Pictured>().SetSprite(action);
    if (isShown)
        Reveal();
    else
        Tween::Fade(_hideAction, 1, 0);
    Tween::PunchAngle(Object(), 20, 0.5f, {4, 0.5f}).TiedTo(Object());
}

void ActionController::Reveal() {
    Tween::Fade(OwnPicture(Picture()), 1, 0.3f).TiedTo(Object());
    Tween::Fade(_hideAction, 0, 0.3f).TiedTo(Object());
}

// ---- who makes them

void HealthPointController::SetLit(bool isLit) {
    Appear(ObjectWith(*_point));
    Tween::Tint(_point, isLit ? Color() : _lostColor, 0.3f).TiedTo(Object());
}

void PlayerInputController::OnCreated() {
    for (int i = 0; i < static_cast<int>(_buttons.size()); ++i)
        if (_buttons[i])
            _presses.push_back(PointerEventsHandler::Of(*_buttons[i]).OnMouseClick.Listen([this, i](auto&) {
                EndOfMove(_actions[i], true);
            }));
}

void PlayerInputController::MakeAMove() {
    for (const auto& button : _buttons) Appear(button);
}

void EnemyInputController::MakeAMove() {
    for (const Plan& plan : MakePlans(_actions->ListSize(), _hp->Health(), _habits))
        EndOfMove(plan.action, plan.isShown);
}

}  // namespace MG::Fightwithsorcerer

REGISTER_COMPONENT(MG::Fightwithsorcerer::HealthPointController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::HealthBar);
REGISTER_COMPONENT(MG::Fightwithsorcerer::ActionController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::ActionQueueController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::PlayerInputController);
REGISTER_COMPONENT(MG::Fightwithsorcerer::EnemyInputController);
