#pragma once

#include "interface/window_base.h"

#include <map>
#include <typeindex>

// Has the windows that were opened by their types, one of each.
class WindowsContainer final : public Component {
    BOOST_DESCRIBE_CLASS(WindowsContainer, (Component), (), (), ())

public:
    void Add(WindowBase& window, const Ref<SceneObject>& holder = {});  // it fills that, or the container
    void Remove(const WindowBase& window) { _windows.erase(typeid(window)); }
    WindowBase* TryGetWindow(std::type_index type) const;

private:
    std::map<std::type_index, Ref<WindowBase>> _windows;
};

// Opens windows by their types: of the prefab that is called so, or once more the one that is there already.
class WindowsFactory {
public:
    explicit WindowsFactory(WindowsContainer& container) : _container(container) {}

    template <std::derived_from<WindowBase> T>
    T* Show(const Ref<SceneObject>& holder = {}) {  // none if there is no such window, which has been reported
        return static_cast<T*>(Show(typeid(T), holder));
    }
    template <std::derived_from<WindowBase> T>
    void TryClose() {
        if (WindowBase* window = _container->TryGetWindow(typeid(T))) window->Close();
    }

private:
    WindowBase* Show(const std::type_info& type, const Ref<SceneObject>& holder) const;

    Ref<WindowsContainer> _container;
};
