#include "interface/window_base.h"

#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interface/windows_factory.h"

void WindowBase::Initialize() { _transition = GetWindowTransition(); }

std::unique_ptr<IWindowTransition> WindowBase::GetWindowTransition() {
    return std::make_unique<FadeWindowTransition>(CurrentRectTransform(), Object().Get<CanvasGroup>(),
                                                  fadeTransitionConfig);
}

void WindowBase::SetInteractable(bool isInteractable) const {
    if (auto* group = Object().Get<CanvasGroup>()) group->SetInteractable(isInteractable);
}

void WindowBase::Show() {
    if (!_transition) Initialize();
    Object().SetActive(true);
    _transition->Show([self = Ref<WindowBase>(this)] {
        if (self) self->SetInteractable(true);
    });
}

void WindowBase::Hide() {
    if (!_transition) Initialize();
    SetInteractable(false);
    _transition->Hide([self = Ref<WindowBase>(this)] {
        if (self) self->Object().SetActive(false);
    });
}

void WindowBase::Close() {
    if (!_transition) Initialize();
    SetInteractable(false);
    _transition->Hide([self = Ref<WindowBase>(this)] {
        if (self) World::Get().Destroy(self->Object());
    });
    if (_container) _container->Remove(*this);
}

REGISTER_COMPONENT(WindowBase);
REGISTER_COMPONENT(SomeWindow);
