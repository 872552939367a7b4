#include "interface/skip_hint_window_controller.h"

#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

void SkipHintWindowController::Init() { _canvasGroup = Object().Get<CanvasGroup>(); }

void SkipHintWindowController::SetText(const std::string& textType) {
    for (const auto& text : _textObjects)
        if (text) text->SetActive(text->Name() == textType);
}

void SkipHintWindowController::Show() {
    Object().SetActive(true);
    _isShown = true;
    _fade.Kill();
    _fade = Tween::Fade(_canvasGroup, 1, TWEEN_DURATION);
}

void SkipHintWindowController::Hide() {
    if (!std::exchange(_isShown, false)) return;
    _fade.Kill();
    const Ref<SceneObject> window = Object();
    _fade = Tween::Fade(_canvasGroup, 0, TWEEN_DURATION).OnComplete([window] { window->SetActive(false); });
}

void SkipHintWindowController::OnUpdate() {
    if (Input::Get().WasPressed()) Hide();
}

REGISTER_COMPONENT(SkipHintWindowController);
