/*
 * Puts the figures of a talk on the stage, moves them between a front and a back root, and hangs
 * on them what the player takes, gives or reads. AddCharacter must come first, for the other calls
 * on a character look it up by id and give up with a report if it is missing. While a figure is on
 * the stage its double in the location is hidden, and it is shown again when the figure is
 * removed. Hung objects that have been handed to DestroyAfterDeactivate live until they are
 * switched off, even if Clear takes away the figure that held them.
 */
#include "story/dialogues/characters_container.h"

#include "core/own_size.h"
#include "engine/animation/bone_follower.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/person.h"
#include "kits/acting.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "story/character_on_location.h"
#include "story/dialogues/character_view.h"
#include "story/dialogues/dialogue_notes.h"

namespace {

constexpr float PersonFadeTime = 0.25f, ScaleTime = 0.25f, ScaleBehind = 0.9f;

// The target is a factor of OwnSize: a size of 2 gives 1.8 behind and 2 in front. Without a root
// the figure only changes its size.
void Step(const CharacterView& character, const Ref<SceneObject>& root, float scale) {
    Tween::Scale(character.Object(), OwnSize(character.Object()) * scale, ScaleTime);
    if (root) character.Object().SetParent(root.Get());
}

}  // namespace

CharacterView* CharactersContainer::Find(const std::string& characterId) const {
    const auto character = _characterInstances.find(characterId);
    // An entry whose figure has been destroyed counts as missing.
    if (character != _characterInstances.end() && character->second) return character->second.Get();
    Report::Error("Requested character (" + characterId + ") was not instantiated yet");
    return nullptr;
}

// ---- coming, going, speaking

void CharactersContainer::AddCharacter(const std::string& characterId, float positionX, bool needFade) {
    // Somebody already here keeps their place and their transparency, even if the new call asks
    // for another position.
    if (_characterInstances.contains(characterId)) return;
    if (!Assets::Get().Exists("prefabs/characters/" + characterId))
        return Report::Error("the character '" + characterId + "' is missing in content/prefabs/characters");
    const SceneObject* pattern = Prefabs::Get().Find("characters/" + characterId);
    if (!pattern) return;
    for (const auto& root : {_backgroundRoot, _foregroundRoot}) Appear(root);
    SceneObject& object = Instantiate(*pattern, _backgroundRoot.Get());
    auto* const character = object.Get<CharacterView>();
    if (!character) return Report::Error("the character '" + characterId + "' has no CharacterView");
    _characterInstances[characterId] = character;
    LeavePlace(characterId);
    if (auto* rect = object.Get<UiRect>())
        rect->SetAnchoredPosition({positionX, 0});
    else
        object.SetLocalPosition({positionX, 0, 0});
    object.SetLocalScale(OwnSize(object) * ScaleBehind);
    object.SetActive(true);
    character->LookToTheMiddle(positionX);
    if (!character->CanvasGroup()) return;
    character->CanvasGroup()->SetAlpha(needFade ? 0 : 1);
    if (needFade) Tween::Fade(character->CanvasGroup(), 1, PersonFadeTime);
}

void CharactersContainer::RemoveCharacter(const std::string& characterId, bool needFade) {
    // The Ref is kept by the closing step as well, and is empty by then if something else
    // destroyed the figure in the meantime.
    const Ref<CharacterView> character = Find(characterId);
    if (!character) return;
    // The id is free before the fade ends, so the same character can be added again while the old
    // figure is still vanishing.
    _characterInstances.erase(characterId);
    ReturnToPlace(characterId);
    const auto go = [character] {
        if (character) World::Get().Destroy(character->Object());
    };
    if (!needFade || !character->CanvasGroup()) return go();
    // A fade-in that is still running would pull the alpha back towards 1.
    Tween::KillAllOf(character->CanvasGroup());
    Tween::Fade(character->CanvasGroup(), 0, PersonFadeTime).OnComplete(go);
}

// Nobody is seen twice. They stay switched on: the place may let them go while they talk.
void CharactersContainer::LeavePlace(const std::string& characterId) {
    const auto leave = [&](SceneObject& object) {
        if (World::Get().IsKept(object)) return;
        CanvasGroup::Of(object).SetAlpha(0);
        // One id may hide several objects, hence the multimap.
        _awayFromPlace.emplace(characterId, object);
    };
    // Two kinds of doubles are sought: persons by the name of their object, characters of the
    // location by their id.
    for (const Person* person : World::Get().FindAll<Person>())
        if (person->Object().Name() == characterId) leave(person->Object());
    for (const CharacterOnLocation* character : World::Get().FindAll<CharacterOnLocation>())
        if (character->CharacterId() == characterId) leave(character->Object());
}

void CharactersContainer::ReturnToPlace(const std::string& characterId) {
    const auto [first, last] = _awayFromPlace.equal_range(characterId);
    for (auto away = first; away != last; ++away)
        if (away->second) CanvasGroup::Of(*away->second).Restore();
    _awayFromPlace.erase(first, last);
}

void CharactersContainer::SetCharacterActive(const std::string& characterId) {
    // The empty id is no error here but means everybody; an unknown one returns before anybody has
    // moved.
    if (!characterId.empty() && !Find(characterId)) return;
    for (const auto& [id, character] : _characterInstances) {
        if (!character) continue;
        const bool isInFront = characterId.empty() || id == characterId;
        Step(*character, isInFront ? _foregroundRoot : _backgroundRoot, isInFront ? 1 : ScaleBehind);
    }
}

// Who isn't there holds nothing up.
void CharactersContainer::PlayCharacterAnimation(const std::string& characterId, const std::string& animationName,
                                                 std::function<void()> onComplete, bool isLooped) {
    if (CharacterView* character = Find(characterId))
        character->PlayAnimation(animationName, std::move(onComplete), isLooped);
    else if (onComplete)
        onComplete();
}

void CharactersContainer::LoadCharacterAnimation(const std::string& characterId, const std::string& animationName) {
    if (CharacterView* character = Find(characterId)) character->LoadAnimation(animationName, false);
}

void CharactersContainer::Clear() {
    // Attached objects are moved to the stage before the figures go, or they would be destroyed
    // with them; DestroyOnceOff still waits for each. Their followers stop, for the skeletons they
    // follow are about to vanish.
    for (const auto& object : _activeAttachedObjects) {
        if (!object) continue;
        object->SetParent(&Object());
        if (auto* follower = object->Get<BoneFollower>()) follower->SetEnabled(false);
    }
    // RemoveCharacter erases the entry itself, so the loop takes the first one anew each time. The
    // id is copied because erasing would destroy the key while it is still needed for
    // ReturnToPlace.
    while (!_characterInstances.empty()) {
        const std::string id = _characterInstances.begin()->first;
        // For an empty Ref RemoveCharacter would return without erasing, and the loop would never
        // end.
        if (_characterInstances.begin()->second)
            RemoveCharacter(id, false);
        else
            _characterInstances.erase(id);
    }
}

// ---- what the player takes

OnClickEvent* CharactersContainer::AddCharacterGetEventCommon(const std::string& characterId, int boneIndex,
                                                              const Asset<InventoryObjectData>& inventoryObjectData,
                                                              int multiInventoryIndex, const Asset<Sprite>& eventSprite,
                                                              Vec2 size) {
    CharacterView* const character = Find(characterId);
    if (!character || !_receivableObject) return nullptr;
    SceneObject& object = Instantiate(*_receivableObject, &character->Object());
    // Only the first step of the pattern is filled in; it is the one that puts the object into the
    // inventory, and later steps stay as the pattern has them.
    if (auto* click = object.Get<OnClickEvent>(); click && !click->ActionSteps().empty()) {
        ActionStep& taking = click->ActionSteps().front();
        taking.InvObj = inventoryObjectData;
        taking.Int = multiInventoryIndex;
        // A missing asset gives a null pointer here and so counts as an object without parts.
        const bool hasParts = dynamic_cast<const DefaultMultiInventoryObjectData*>(inventoryObjectData.get());
        taking.Steptype = hasParts ? STEPTYPE::ADDMULTITOINVENTORY : STEPTYPE::ADDTOINVENTORY;
    }
    if (auto* image = object.Get<Image>()) {
        image->SetSprite(eventSprite);
        image->SetPreserveAspect(true);
        // Without a sprite the image becomes transparent, but the object stays in place and keeps
        // its size and its click event.
        image->SetColor(image->GetColor().WithAlpha(eventSprite ? 1 : 0));
    }
    if (auto* rect = object.Get<UiRect>()) rect->SetSize(size);
    return AddCharacterGetEvent(*character, boneIndex, object);
}

OnClickEvent* CharactersContainer::AddCharacterGetEventCustom(const std::string& characterId, int boneIndex,
                                                              const SceneObject& pattern) {
    CharacterView* const character = Find(characterId);
    return character ? AddCharacterGetEvent(*character, boneIndex, Instantiate(pattern, &character->Object()))
                     : nullptr;
}

OnClickEvent* CharactersContainer::AddCharacterGetEvent(CharacterView& character, int boneIndex, SceneObject& object) {
    // The result isn't needed: without a bone or container the object is still a child of the
    // character and is offered all the same.
    character.CreateBoneFollowerContainer(object, boneIndex);
    auto* const click = object.Get<OnClickEvent>();
    if (!click) {
        Report::Error(object.Name() + " can't be taken: it has no OnClickEvent");
        World::Get().Destroy(object);
        return nullptr;
    }
    DestroyAfterDeactivate(object);
    object.SetActive(true);
    return click;
}

// ---- what the player gives

SceneObject* CharactersContainer::HangOn(const std::string& characterId, int boneIndex, const SceneObject& pattern) {
    // The copy isn't handed to DestroyAfterDeactivate; who wants it gone once it is switched off
    // must do that.
    CharacterView* const character = Find(characterId);
    if (!character) return nullptr;
    SceneObject& object = Instantiate(pattern, &character->Object());
    character->CreateBoneFollowerContainer(object, boneIndex);
    object.SetActive(true);
    return &object;
}

OnDropEvent* CharactersContainer::CreateUseEvent(const Asset<InventoryObjectData>& inventoryObjectData, Vec2 size,
                                                 SceneObject& parent) {
    if (!_dropTarget) return nullptr;
    SceneObject& object = Instantiate(*_dropTarget, &parent);
    auto* const drop = object.Get<OnDropEvent>();
    if (!drop) return nullptr;
    drop->SetInvObj(inventoryObjectData);
    if (auto* rect = object.Get<UiRect>()) rect->SetSize(size);
    if (auto* collider = object.Get<BoxCollider2D>()) collider->SetSize(size);
    // A copy that starts switched off must be switched on by the caller before the next frame, or
    // the watch begun here destroys it.
    DestroyAfterDeactivate(object);
    return drop;
}

OnDropEvent* CharactersContainer::AddCharacterUseEventCommon(const std::string& characterId, int boneIndex,
                                                             const Asset<InventoryObjectData>& inventoryObjectData,
                                                             Vec2 size) {
    CharacterView* const character = Find(characterId);
    OnDropEvent* const drop = character ? CreateUseEvent(inventoryObjectData, size, character->Object()) : nullptr;
    if (!drop) return nullptr;
    character->CreateBoneFollowerContainer(drop->Object(), boneIndex);
    drop->Object().SetActive(true);
    return drop;
}

OnDropEvent* CharactersContainer::AddCharacterUseEventCustom(const std::string& characterId, int boneIndex,
                                                             const SceneObject& pattern) {
    SceneObject* const object = HangOn(characterId, boneIndex, pattern);
    return object ? object->Get<OnDropEvent>() : nullptr;
}

void CharactersContainer::TakeAway(const std::string& characterId, int boneIndex, const Asset<Sprite>& picture) {
    CharacterView* const character = Find(characterId);
    if (!character || !_receivableObject || !picture) return;
    SceneObject& object = Instantiate(*_receivableObject, &character->Object(), Copied::OnlyLooks);
    character->CreateBoneFollowerContainer(object, boneIndex);
    object.SetActive(true);
    auto* const image = object.Get<Image>();
    if (!image) return World::Get().Destroy(object);
    image->SetSprite(picture);
    // The picture stays for 0.3 seconds and fades for 0.25, so it is destroyed after about 0.55.
    // The character may go sooner and take it along, hence the Ref.
    Tween::Fade(image, 0, PersonFadeTime).Delay(0.3f).OnComplete([image = Ref<Image>(image)] {
        if (image) World::Get().Destroy(image->Object());
    });
}

// ---- what the player reads

DialogueSmallUniversalNoteController* CharactersContainer::AddCharacterNote(const std::string& characterId,
                                                                            int boneIndex, const SceneObject& pattern) {
    SceneObject* const object = HangOn(characterId, boneIndex, pattern);
    return object ? object->Get<DialogueSmallUniversalNoteController>() : nullptr;
}

// ---- when it isn't needed any more

void CharactersContainer::DestroyAfterDeactivate(SceneObject& object) {
    // The list lets Clear find what still hangs on a figure.
    _activeAttachedObjects.emplace_back(object);
    Executor::Host(DestroyOnceOff(this, object));  // the stage may be gone before
}

// Static and with its Refs by value: the coroutine outlives the call and perhaps the stage, so it
// may hold no this and no reference.
Routine CharactersContainer::DestroyOnceOff(Ref<CharactersContainer> stage, Ref<SceneObject> object) {
    // Waits a frame before the first look, which gives the callers time to switch the object on.
    do co_await NextFrame();
    while (object && object->IsActive());
    if (stage) std::erase(stage->_activeAttachedObjects, object);
    if (object) World::Get().Destroy(*object);
}

REGISTER_COMPONENT(CharactersContainer);
