#include "story/character_info_window_controller.h"

#include "core/localization.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "scenes/map/map_manager.h"
#include "story/characters_info_controller.h"

#include <algorithm>

namespace {

std::string InfoText(const std::string& entry) {
    return LocalizationController::GetLocalizedString("CharacterInfo", entry);
}

SceneObject* Child(const SceneObject* parent, std::size_t index) {
    return parent && index < parent->Children().size() ? parent->Children()[index] : nullptr;
}

template <class Values, class ShowValue>
void ShowRows(const SceneObject* rows, const Values& values, const CharacterInfoDictionary& texts,
              const ShowValue& showValue) {
    const SceneObject *labels = Child(rows, 0), *bars = Child(rows, 1);
    std::size_t row = 0;
    for (const auto& [key, value] : values) {
        SceneObject *label = Child(labels, row), *bar = Child(bars, row);
        ++row;
        if (!label || !bar) continue;
        const std::string name = reflection::TypeOf<typename Values::key_type>().WriteKey(&key);
        if (auto* text = label->Get<Text>()) text->SetText(InfoText(texts.at(name)));
        label->SetActive(true);
        bar->SetActive(true);
        showValue(*bar, value);
    }
    for (; Child(labels, row); ++row)
        for (SceneObject* unused : {Child(labels, row), Child(bars, row)})
            if (unused) unused->SetActive(false);
}

}  // namespace

void CharacterInfoWindowController::Init(CharactersInfoController& controller) {
    _charactersInfoController = &controller;
    if (auto* group = Object().Get<CanvasGroup>()) group->SetAlpha(0);
    const SceneObject* bar = Child(Child(_traits.Get(), 1), 0);
    if (const SceneObject* mark = Child(bar, 0))
        _traitSliderStep = (UiRect::BoxOf(*bar).Size().x - UiRect::BoxOf(*mark).Size().x) / 10;
    const SceneObject* button = InterfaceController::GetButton("characterInfoButton");
    _buttonCanvas = button ? button->Get<Canvas>() : nullptr;
    if (auto* opens = button ? button->Get<Button>() : nullptr)
        opens->OnClick.Add(this, &CharacterInfoWindowController::ShowWindow);
    _controllerCanvas = Object().GetInParents<Canvas>();
    Object().SetActive(false);
}

void CharacterInfoWindowController::ShowWindow() {
    if (_performingCoroutine.IsRunning()) return;
    if (_isShown) return Hide();
    const auto* map = MapManager::Instance.Get();
    const int level = map ? map->CurrentLevelIndex() : -1;
    const CharacterController* character =
        _charactersInfoController ? _charactersInfoController->GetCharacter(level) : nullptr;
    if (!character) return Report::Warning("CharacterInfoWindowController: nobody is known on this level");
    if (_buttonCanvas && _controllerCanvas) {
        _buttonCanvas->SetOverridesSorting(true);
        _buttonCanvas->SetSortingOrder(_controllerCanvas->SortingOrder() + 1);
    }
    SetTextInWindow(*character, level);
    ShowPicture(level);
    TimeManager::SetPause(true);
    UIController::Show({});
}

void CharacterInfoWindowController::SetTextInWindow(const CharacterController& character, int mapLevel) {
    const CharactersInfoCreator& texts = _charactersInfoController->Texts();
    const CharacterInfoDictionary& names = texts.Characters();
    auto name = names.find(character.Name());
    if (name == names.end() && mapLevel < std::ssize(names)) name = std::next(names.begin(), mapLevel);
    if (_characterName && name != names.end()) {
        _characterName->SetText(InfoText(name->second));
        _characterName->Object().SetActive(true);
    }
    for (const auto& rows : {_traits, _relationships})
        if (rows) rows->SetActive(true);
    ShowRows(_traits.Get(), character.TraitsValues(), texts.Traits(), [this](const SceneObject& bar, int value) {
        auto* mark = bar.Children().empty() ? nullptr : bar.Children().front()->Get<UiRect>();
        if (!mark) return;
        mark->Object().SetActive(true);
        mark->SetAnchors({0, 0.5f}, {0, 0.5f});  // wherever the scene has left it
        mark->SetAnchoredPosition({mark->Size().x / 2 + static_cast<float>(value) * _traitSliderStep, 0});
    });
    ShowRows(_relationships.Get(), character.RelationshipsValues(), texts.Relationships(),
             [](const SceneObject& bar, int value) {
                 for (std::size_t i = 0; i < bar.Children().size(); ++i)
                     bar.Children()[i]->SetActive(static_cast<int>(i) < value);
             });
}

void CharacterInfoWindowController::ShowPicture(int mapLevel) {
    for (const auto& image : _charactersImages)
        if (image) image->SetActive(false);
    if (mapLevel < static_cast<int>(_charactersImages.size()) && _charactersImages[mapLevel])
        _charactersImages[mapLevel]->SetActive(true);
    else
        Report::Warning("CharacterInfoWindowController: no image for current level character.");
}

// The game stands still meanwhile.
Routine CharacterInfoWindowController::Show(bool state, std::function<void()> onComplete) {
    constexpr float Speed = 3;
    InputLock::Token lock = InputLock::Get().Take(this);
    _aboveLock.reset();
    auto* const group = Object().Get<CanvasGroup>();
    for (float way = 0; group && way < 1; way = std::min(way + Speed * Clock::Get().RealDelta(), 1.0f)) {
        group->SetAlpha(state ? way : 1 - way);
        co_await NextFrame();
    }
    if (group) group->SetAlpha(state ? 1 : 0);
    _isShown = state;
    if (state) {
        _aboveLock.emplace(Object());
        InterfaceController::ShowTutorialRequest("InsideCharacterInfoTutorial");
    } else {
        if (_buttonCanvas) _buttonCanvas->SetOverridesSorting(false);
        TimeManager::SetPause(false);
    }
    lock.Release();
    Object().SetActive(state);
    if (onComplete) onComplete();
}

REGISTER_COMPONENT(CharacterInfoWindowController);
