#pragma once

#include "core/simple_pool.h"
#include "engine/base/list.h"
#include "interface/fading_window.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <optional>

class Button;

// One entry of a list window. Whoever fills it in listens to it until it goes back.
class AItemsListWindowItemView : public Component {
    BOOST_DESCRIBE_CLASS(AItemsListWindowItemView, (Component), (), (), ())

public:
    virtual void OnPrePooled() {}
};

// A window with a list of whatever somebody has to offer. Its entries are kept for the next list.
class ItemsListWindow final : public FadingWindow {
    BOOST_DESCRIBE_CLASS(ItemsListWindow, (FadingWindow), (Hide), (), (_lotsContainer, _template, _btnClose))

public:
    struct Settings {
        int Count = 0;
        std::function<void(int, AItemsListWindowItemView&)> InitLotView;
        std::function<void()> OnHide;  // at once, not after the fade
    };
    void Show(Settings settings);
    void Refresh();  // fills its entries anew
    void Hide();

protected:
    void OnCreated() override;
    void OnDisabled() override { TakeBack(); }

private:
    void TakeBack();

    Ref<SceneObject> _lotsContainer;
    Ref<AItemsListWindowItemView> _template;
    Ref<Button> _btnClose;  // may also be bound in the scene

    Settings _settings;
    List<Ref<AItemsListWindowItemView>> _lotViews;
    std::optional<SimplePool<AItemsListWindowItemView>> _availableLots;
};
