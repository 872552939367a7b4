#include "interface/show_tutorial_handler.h"

#include "engine/content/instantiate.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"

std::string ShowTutorialHandler::Execute(UIRequest& request) {
    const Ref<SceneObject> pattern = dynamic_cast<UIRequestGO&>(request).GOparam;
    if (!pattern || !pattern->Get<TutorialController>()) {
        request.Complete();
        return (pattern ? pattern->Name() : "a tutorial") + " has not contain TutorialController";
    }
    _host.StartRoutine(ShowInTurn(pattern, request.Ending()));
    return "";
}

bool ShowTutorialHandler::IsUnwanted(const Ref<SceneObject>& pattern) const {
    return !pattern || !_tutorials || _tutorials->IsTutorialRead(*pattern) || _tutorials->IsTooSoon(*pattern);
}

Routine ShowTutorialHandler::ShowInTurn(Ref<SceneObject> pattern, std::function<void()> end) {
    const std::string name = pattern->Name();
    co_await ::Until([this] { return !_window; });
    // What it is about has to come to rest first.
    if (name.starts_with("ComplexInventoryTutorial") && !IsUnwanted(pattern)) co_await Seconds(1.2f);
    if (IsUnwanted(pattern)) {
        OnDone(name);
        end();
        co_return;
    }
    _window = Instantiate(*pattern, &_tutorials->Object());
    _window->Need<TutorialController>().Show([this, name, end] {
        OnDone(name);
        if (_window) World::Get().Destroy(*_window);
        _window = nullptr;
        end();
    });
}
