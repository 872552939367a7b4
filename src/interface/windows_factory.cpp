#include "interface/windows_factory.h"

#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

void WindowsContainer::Add(WindowBase& window, const Ref<SceneObject>& holder) {
    if (TryGetWindow(typeid(window))) return;
    window.SetContainer(*this);
    window.Initialize();
    window.Object().SetParent(holder ? holder.Get() : &Object(), Keep::LocalPlace);
    window.Object().SetLocalScale({1, 1, 1});
    if (auto* rect = window.Object().Get<UiRect>()) rect->Stretch();
    _windows[typeid(window)] = window;
}

WindowBase* WindowsContainer::TryGetWindow(std::type_index type) const {
    const auto window = _windows.find(type);
    return window == _windows.end() ? nullptr : window->second.Get();
}

WindowBase* WindowsFactory::Show(const std::type_info& type, const Ref<SceneObject>& holder) const {
    WindowBase* window = _container->TryGetWindow(type);
    if (!window) {
        const std::string name = NamedTypes::Components().Find(type)->name;
        const SceneObject* pattern = Prefabs::Get().Find("ui/windows/" + name);
        if (!pattern) return nullptr;
        SceneObject& copy = Instantiate(*pattern);
        window = copy.Get<WindowBase>();
        if (!window || typeid(*window) != type) {
            Report::Error("Couldn't cast " + copy.Name() + " as " + name);
            World::Get().Destroy(copy);
            return nullptr;
        }
        _container->Add(*window, holder);
    }
    window->Show();
    return window;
}

REGISTER_COMPONENT(WindowsContainer);
