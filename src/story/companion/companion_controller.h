#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "story/companion/companion_activator.h"

#include <functional>

class Animator;
class Button;
class CanvasGroup;

namespace Companion {

struct DialogueInfo {
    std::string Name, SaveKey;  // none, and nothing is offered
};

// Somebody who has come along: a button that shows when they have something to say. They only go with some of those
// who can be played.
class CompanionController final : public StaticInstance<CompanionController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(CompanionController, (StaticInstance<CompanionController>), (), (),
                         (_button, _offers, _companionName, _namesWithThisCompanion, _joinsBbtKey, _inactiveBbtKey,
                          _face))

public:
    static constexpr const char* GET_ANIMATION_NAME = "GetCompanion";

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    void Activate(CompanionActivator& activator);
    Routine Open(std::string saveKey);

    void SetCompanionActive(bool state);
    void OnPress();

    bool IsReceived() const;
    bool IsWantedBy(const std::string& inventoryName) const;  // here, by whoever carries that
    void Switch(const std::string& name, const std::string& newName);
    void OnChangeActiveScene(const std::string& sceneName);

    Ref<Button> _button;
    Ref<SceneObject> _offers;  // is seen on it while there is something to say
    std::string _companionName;
    List<std::string> _namesWithThisCompanion;
    std::string _joinsBbtKey, _inactiveBbtKey = "CompanionInactiveBbt", _face;

    DialogueInfo _currentDialogue;
    RoutineHandle _joining;
};

}  // namespace Companion
