#include "inventory/swith_character_window.h"

#include "core/localization.h"
#include "core/scene_transition.h"
#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "inventory/inventory.h"
#include "kits/acting.h"

#include <algorithm>
#include <utility>

namespace {

std::string Told(const std::string& entry) {
    return LocalizationController::GetLocalizedString("CharacterWindow", entry);
}

}  // namespace

void SwithCharacterWindow::OnStarted() {
    if (Instance != this) return World::Get().Destroy(Object());  // one is enough
    _button->OnClick.Add(this, &SwithCharacterWindow::Hide);
    Inventory::Instance->OnInventoryChange.Add(this, &SwithCharacterWindow::ChangeCharacter);
    SceneTransition::OnSceneLoadBegun.Add(this, &SwithCharacterWindow::OnSceneLoadBegun);
    Object().SetActive(false);
}

const CharacterAvatar* SwithCharacterWindow::Find(const std::string& name) const {
    const auto one = std::find_if(_data.begin(), _data.end(), [&](const auto& data) { return data.Name == name; });
    return one == _data.end() ? nullptr : &*one;
}

bool SwithCharacterWindow::IsPlaceOfOthers(const std::string& sceneName) const {
    return std::find(_placesOfOthers.begin(), _placesOfOthers.end(), sceneName) != _placesOfOthers.end();
}

bool SwithCharacterWindow::IsWithOthersIn(const std::string& sceneName, const std::string& item) const {
    return IsPlaceOfOthers(sceneName) && std::any_of(_data.begin(), _data.end(), [&](const CharacterAvatar& one) {
               return !one.Name.empty() && Inventory::Instance->IsCompleteIn(one.Name, item);
           });
}

// Whoever leaves in the middle finds their own things again, and the others theirs when they come back.
void SwithCharacterWindow::OnSceneLoadBegun(const std::string& sceneName) {
    const std::string& name = Inventory::Instance->CurrentInventoryName();
    const bool isAtHome = _placesOfOthers.empty() || IsPlaceOfOthers(sceneName);
    if (!isAtHome && !name.empty() && Find(name)) Inventory::Instance->ChangeCurrentInventoryName("");
    ShowThingsOf(Inventory::Instance->CurrentInventoryName());
}

// A bag that belongs to nobody is one more of hers.
void SwithCharacterWindow::ShowThingsOf(const std::string& character) const {
    const bool isHeroine = character.empty() || !Find(character);
    for (const auto& thing : _thingsOfHeroine) {
        CanvasGroup& group = CanvasGroup::Of(*thing);
        group.SetAlpha(isHeroine ? 1 : 0);
        group.SetBlocksRaycasts(isHeroine);
    }
}

void SwithCharacterWindow::ChangeCharacter(const std::string& characterName, const std::string& newCharacterName) {
    if (SceneTransition::IsLoadingInProgress()) return;  // on the way, where nobody reads it
    const CharacterAvatar *former = Find(characterName), *next = Find(newCharacterName);
    if (former && next) return Show(*former, *next);
    ShowThingsOf(newCharacterName);
    Report::Warning("CharacterController does not contain character " + (former ? newCharacterName : characterName));
}

void SwithCharacterWindow::Show(const CharacterAvatar& former, const CharacterAvatar& next) {
    const bool isTheSame = former.Avatar == next.Avatar;
    _startPortrait->SetSprite(isTheSame ? _noneCharacterSprite : former.Avatar);
    _endPortrait->SetSprite(next.Avatar);
    _textHeader->SetText(Told(isTheSame ? "WindowHeaderWithTutorial" : "WindowHeader"));
    _textName->SetText(Told(next.Name.empty() ? _heroine : next.Name));
    _textBottom->SetText(Told(next.SpecialtiesKey));
    for (SceneObject* part : {&_startPortrait->Object(), &_endPortrait->Object(), &_textHeader->Object(),
                              &_textName->Object(), &_textBottom->Object()})
        Appear(*part);
    Object().SetActive(true);
    Play(CHANGE_ANIMATION_NAME, [this, name = next.Name] { ShowThingsOf(name); });
}

void SwithCharacterWindow::Hide() {
    if (!IsShown() || InputLock::Get().IsHeldBy(this)) return;
    Play(HIDE_ANIMATION_NAME, [this] {
        Object().Need<Animator>().ResetToDefaults();  // what this clip takes away the other needn't give back
        Object().SetActive(false);
        OnHide();
    });
}

void SwithCharacterWindow::Play(const char* clip, std::function<void()> onEnd) {
    auto& animator = Object().Need<Animator>();
    const auto movement = animator.FindClip(clip);
    _lock = InputLock::Get().Take(this);
    animator.Play(clip);
    Tween::After(this, movement ? movement->length : 0, [this, onEnd = std::move(onEnd)] {
        _lock.Release();
        if (onEnd) onEnd();
    });
}

bool SwithCharacterWindow::IsShown() const { return Object().IsActive(); }

REGISTER_COMPONENT(SwithCharacterWindow);
