#include "cheater/buttons.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/toggle.h"

namespace Cheater {

// ---- a button with a name

void CheaterButtonSetter::SetName(const std::string& name) {
    if (_tooltip) _tooltip->SetText(name);
    Object().SetName(name);
}

bool CheaterButtonSetter::TryGetButton(Ref<Button>& button) const {
    button = _batton ? _batton : Ref<Button>(Object().Get<Button>());
    return bool(button);
}

void CheaterButtonSetter::SetListener(std::function<void()> listener) {
    if (Ref<Button> button; TryGetButton(button)) _listeners.push_back(button->OnClick.Listen(std::move(listener)));
}

void CheaterButtonSetter::RemoveListener() { _listeners.clear(); }

// ---- an event

void SceneInfo::UpdateParams(const std::vector<std::string>& info) {
    EventName = info.at(0);
    SceneName = info.at(1);
    BackScene = SceneTransition::CurrentSceneName();
}

void CheaterEventButtonSetter::SetParams(const ColorTable& table, const Ref<Toggle>& singleOption,
                                         const Ref<CheaterEventButtonSetter>& previosSetter) {
    _table = table;
    _singleOption = singleOption;
    _previosSetter = previosSetter;
}

void CheaterEventButtonSetter::SetName(const std::string& name) {
    const std::size_t line = std::min(name.find('/'), name.size());
    Event = name.substr(0, line);
    Location = name.substr(std::min(line + 1, name.size()));
    CheaterButtonSetter::SetName(Event);
    _image = Object().Get<Image>();
    if (_image) SetColor();
}

void CheaterEventButtonSetter::SetColor() {
    const bool isDone = PlayerInfo::IsEventDone(Location, Event);
    _image->SetColor(isDone                      ? _table.DoneColor
                     : Event.starts_with("get_") ? _table.GetColor
                     : Event.starts_with("use_") ? _table.UseColor
                     : Event.starts_with("clk_") ? _table.ClkColor
                                                 : _table.EnableColor);
    if (isDone) Object().SetActive(false);
    _normalColor = _image->GetColor();
    _selectedColor = _normalColor.WithAlpha(0.5f);
}

void CheaterEventButtonSetter::SetSelected(bool state) {
    if (_image) _image->SetColor(state ? _selectedColor : _normalColor);
    if (_previosSetter && !(_singleOption && _singleOption->IsOn())) _previosSetter->SetSelected(state);
}

// ---- other buttons

void QuickSaveView::SetUp(const std::string& name, Listener load, Listener remove) {
    _name->SetText(name);
    _listeners.clear();
    _listeners.push_back(_loadButton->OnClick.Listen([this, load = std::move(load)] { load(*this); }));
    _listeners.push_back(_deleteButton->OnClick.Listen([this, remove = std::move(remove)] { remove(*this); }));
}

std::string QuickSaveView::Name() const { return _name->GetText(); }

void CrossPromoCheatButton::Initialize(const std::string& placement) {
    _placement = placement;
    text->SetText(placement);
    button->OnClick.Add(this, &CrossPromoCheatButton::Click);
}

void CrossPromoCheatButton::Dispose() { button->OnClick.Remove(this, &CrossPromoCheatButton::Click); }

void SetIconButton::OnEnabled() { _button->OnClick.Add(this, &SetIconButton::OnClick); }

void SetIconButton::Init(const std::string& iconName) {
    _iconName = iconName;
    _text->SetText(iconName.empty() ? "Default" : iconName);
}

void SetIconButton::Highlight(bool isHighlight) {
    _highlightImage->SetColor(isHighlight ? Color{0, 1, 0, 1} : Color{1, 1, 1, 1});
}

REGISTER_COMPONENT(CheaterButtonSetter);
REGISTER_COMPONENT(CheaterEventButtonSetter);
REGISTER_COMPONENT(QuickSaveView);
REGISTER_COMPONENT(CrossPromoCheatButton);
REGISTER_COMPONENT(SetIconButton);
REGISTER_RECORD(AlternativeIconsNamesHandler);

}  // namespace Cheater
