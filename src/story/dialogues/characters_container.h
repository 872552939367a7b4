#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <map>
#include <string>

class CharacterView;
class DialogueSmallUniversalNoteController;
class InventoryObjectData;
class OnClickEvent;
class OnDropEvent;
struct Sprite;

// The stage of a talk. Its people come from content/prefabs/characters/ and are known by the names of their files. Who
// speaks stands in front, the others a little behind; what they hold out can be taken, given to them or read.
class CharactersContainer final : public Component {
    BOOST_DESCRIBE_CLASS(CharactersContainer, (Component), (), (),
                         (_foregroundRoot, _backgroundRoot, _receivableObject, _dropTarget))

public:
    void AddCharacter(const std::string& characterId, float positionX, bool needFade);
    void RemoveCharacter(const std::string& characterId, bool needFade);
    void SetCharacterActive(const std::string& characterId);  // empty: all stand in front
    void PlayCharacterAnimation(const std::string& characterId, const std::string& animationName,
                                std::function<void()> onComplete, bool isLooped);
    void LoadCharacterAnimation(const std::string& characterId, const std::string& animationName);
    void Clear();  // what is still on its way comes to its end

    // In somebody's hand; none where that isn't possible, which has been reported.
    OnClickEvent* AddCharacterGetEventCommon(const std::string& characterId, int boneIndex,
                                             const Asset<InventoryObjectData>& inventoryObjectData,
                                             int multiInventoryIndex, const Asset<Sprite>& eventSprite, Vec2 size);
    OnClickEvent* AddCharacterGetEventCustom(const std::string& characterId, int boneIndex, const SceneObject& pattern);
    OnDropEvent* AddCharacterUseEventCommon(const std::string& characterId, int boneIndex,
                                            const Asset<InventoryObjectData>& inventoryObjectData, Vec2 size);
    OnDropEvent* AddCharacterUseEventCustom(const std::string& characterId, int boneIndex, const SceneObject& pattern);
    void TakeAway(const std::string& characterId, int boneIndex, const Asset<Sprite>& picture);  // what was given
    OnDropEvent* CreateUseEvent(const Asset<InventoryObjectData>& inventoryObjectData, Vec2 size, SceneObject& parent);
    DialogueSmallUniversalNoteController* AddCharacterNote(const std::string& characterId, int boneIndex,
                                                           const SceneObject& pattern);
    void DestroyAfterDeactivate(SceneObject& object);

private:
    CharacterView* Find(const std::string& characterId) const;  // none, which is reported, if it isn't there
    SceneObject* HangOn(const std::string& characterId, int boneIndex, const SceneObject& pattern);  // a copy
    OnClickEvent* AddCharacterGetEvent(CharacterView& character, int boneIndex, SceneObject& object);
    void LeavePlace(const std::string& characterId);
    void ReturnToPlace(const std::string& characterId);
    static Routine DestroyOnceOff(Ref<CharactersContainer> stage, Ref<SceneObject> object);

    Ref<SceneObject> _foregroundRoot, _backgroundRoot;
    Ref<SceneObject> _receivableObject, _dropTarget;  // patterns

    std::map<std::string, Ref<CharacterView>> _characterInstances;
    List<Ref<SceneObject>> _activeAttachedObjects;                // go once they are switched off
    std::multimap<std::string, Ref<SceneObject>> _awayFromPlace;  // the same people, as they stand in the place behind
};
