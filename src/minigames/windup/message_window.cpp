#include "minigames/windup/message_window.h"

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

namespace MG::PastTwo {

namespace {
constexpr float FadeTime = 0.3f, ReadingTime = 2;
}

void MessageWindowController::Show(bool isLock, std::function<void()> onClose) {
    Object().SetActive(true);
    _onClose = std::move(onClose);
    Tween::Fade(_alpha, 1, FadeTime).TiedTo(Object()).OnComplete([this] { SetOpen(true); });
    if (isLock) Tween::After(*this, FadeTime + ReadingTime, [this] { Hide(); }).TiedTo(Object());
}

void MessageWindowController::Hide() {
    SetOpen(false);
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
    Tween::Fade(_alpha, 0, FadeTime).TiedTo(Object()).OnComplete([this, lock] {
        lock->Release();
        std::exchange(_onClose, [] {})();
    });
}

void MessageWindowController::SetOpen(bool isOpen) {
    _alpha->SetInteractable(isOpen);
    _alpha->SetBlocksRaycasts(isOpen);
}

void MessageWindowController::OnDisabled() {  // it may have been on its way
    _onClose = [] {};
    _alpha->SetAlpha(0);
    SetOpen(false);
}

}  // namespace MG::PastTwo

REGISTER_COMPONENT(MG::PastTwo::MessageWindowController);
