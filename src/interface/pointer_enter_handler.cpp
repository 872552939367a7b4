#include "interface/pointer_enter_handler.h"

#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/drawing/particle_system.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace {

Tintable* PictureOf(const SceneObject& focus) {
    if (auto* image = focus.Get<Image>()) return image;
    return focus.Get<SpriteRenderer>();
}

}  // namespace

PointerEnterHandler& PointerEnterHandler::Of(SceneObject& object) {
    auto* handler = object.Get<PointerEnterHandler>();
    return handler ? *handler : object.AddComponent<PointerEnterHandler>();
}

// Its light is only for the pointer. Whoever has disabled this shows something else by it.
void PointerEnterHandler::OnCreated() {
    if (_focusObject && IsEnabled() && PictureOf(*_focusObject)) _focusObject->SetActive(false);
    for (const auto& particles : _focusParticles)
        if (particles) particles->StopAndClear();
}

void PointerEnterHandler::OnPointerEnter(const PointerEvent&) {
    const auto* button = Object().Get<Button>();
    if (button && !button->IsInteractable()) return;
    if (_playSound && AudioSystem::Instance) {
        if (_pointerEnterSound)
            AudioSystem::Instance->PlayEffectSound(_pointerEnterSound);
        else
            AudioSystem::Instance->PlayEffectSound(CommonSounds::guidance);
    }
    ShowCursor(_cursorType, _isInterface);
    if (!_letGo.IsThere()) FadeFocus(true);
    for (const auto& particles : _focusParticles)
        if (particles) particles->Play();
    _isCursorInside = true;
}

void PointerEnterHandler::OnPointerExit(const PointerEvent&) {
    ShowCursor(CURSORTYPE::DEFAULT, false);
    FadeFocus(false);
    _letGo = {};
    for (const auto& particles : _focusParticles)
        if (particles) particles->Stop();
    _isCursorInside = false;
}

void PointerEnterHandler::LetGo() {
    FadeFocus(false);
    _letGo.Remember();
}

void PointerEnterHandler::OnDisabled() {
    if (_focusObject) _focusObject->SetActive(false);
    if (_isCursorInside) ShowCursor(CURSORTYPE::DEFAULT, false);
    _isCursorInside = false;
    for (const auto& particles : _focusParticles)
        if (particles) particles->Stop();
}

void PointerEnterHandler::ShowCursor(CURSORTYPE type, bool isOverInterface) const {
    if (!CursorManager::Instance) return;
    CursorManager::Instance->IsOverInterface = isOverInterface;
    CursorManager::Instance->ShowCursor(type, _isInterface);
}

void PointerEnterHandler::FadeFocus(bool isIn) {
    if (!_focusObject || !IsActiveAndEnabled()) return;
    StopAllRoutines();
    if (auto* image = _focusObject->Get<Image>()) image->SetRaycastTarget(false);  // or the pointer would leave it
    if (Tintable* picture = PictureOf(*_focusObject)) StartRoutine(Fade(picture, isIn));
}

// In a fifth of a second, in a pause, too.
Routine PointerEnterHandler::Fade(Ref<Tintable> picture, bool isIn) {
    const Color color = picture->GetColor();
    if (isIn && _focusObject) _focusObject->SetActive(true);
    for (float way = 0; way < 1 && picture; way += Clock::Get().RealDelta() * 5) {
        picture->SetColor(color.WithAlpha(isIn ? way : 1 - way));
        co_await NextFrame();
    }
    if (picture) picture->SetColor(color.WithAlpha(isIn ? 1 : 0));
    if (!isIn && _focusObject) _focusObject->SetActive(false);
}

REGISTER_COMPONENT(PointerEnterHandler);
[[maybe_unused]] static const bool s_isHandlerMade = MakeWhereWanted<PointerEnterHandler>();
