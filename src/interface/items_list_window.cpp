/*
 * Fills a window with entries taken from a pool, which copies the template when it needs more.
 * Show takes the former entries back, stores the new settings and lets their InitLotView fill each
 * entry by its index; Refresh does only the filling. Entries go back to the pool when the window
 * is disabled or shown anew, not when Hide begins its fade.
 */
#include "interface/items_list_window.h"

#include "engine/content/instantiate.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/closable.h"

void ItemsListWindow::OnCreated() {
    if (_btnClose) _btnClose->OnClick.Add(this, &ItemsListWindow::Hide);
    PressedByBackKey::AddTo(_btnClose);
    if (_template && &_template->Object().GetScene() != &World::Get().Workshop())  // it may stand in the place itself
        _template->Object().SetActive(false);
}

void ItemsListWindow::Show(Settings settings) {
    TakeBack();
    if (_lotsContainer != &Object()) _lotsContainer->SetActive(true);  // it may have waited for that
    _settings = std::move(settings);
    if (!_availableLots)
        _availableLots.emplace(
            [this]() -> AItemsListWindowItemView& { return Instantiate(*_template, _lotsContainer.Get()); });
    for (int i = 0; i < _settings.Count; ++i) {
        AItemsListWindowItemView& view = _availableLots->Pop();
        // A pooled entry may stand anywhere among its siblings; moving each to the end in turn
        // makes their order follow the index.
        view.Object().SetAsLastSibling();
        view.Object().SetName(_template->Object().Name() + "_" + std::to_string(i + 1));
        _lotViews.emplace_back(view);
    }
    Refresh();
    Fade(true);
}

void ItemsListWindow::Refresh() {
    for (int i = 0; i < std::ssize(_lotViews); ++i) _settings.InitLotView(i, *_lotViews[i]);
}

void ItemsListWindow::Hide() {
    // Emptied before the call, so a second Hide during the fade tells nobody again.
    if (const auto onHide = std::exchange(_settings.OnHide, {})) onHide();
    Fade(false);
}

void ItemsListWindow::TakeBack() {
    for (const auto& view : std::exchange(_lotViews, {})) {
        if (!view) continue;
        view->OnPrePooled();
        _availableLots->Push(*view);
    }
}

REGISTER_COMPONENT(ItemsListWindow);
