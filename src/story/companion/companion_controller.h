#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "story/companion/companion_activator.h"

#include <functional>

class Button;
class UIController;

namespace Companion {

struct DialogueInfo {
    std::string Name, SaveKey;  // none, and nothing is offered
};

// Somebody who has come along: a button beside the inventory that shows when they have something to say. They only go
// with some of those who can be played.
class CompanionController final : public StaticInstance<CompanionController>, public IGameSystem, public IPointerDown {
    BOOST_DESCRIBE_CLASS(CompanionController, (StaticInstance<CompanionController>), (), (),
                         (_button, _place, _panel, _companionName, _namesWithThisCompanion, _joinsBbtKey,
                          _inactiveBbtKey, _face))

public:
    static constexpr const char* GET_ANIMATION_NAME = "GetCompanion";

    void Initialize() override;
    void Load() override;
    void Unload() override;

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnUpdate() override;
    void OnDisabled() override { _isSeen = false; }

private:
    void Activate(CompanionActivator& activator);
    void ShowUnseen();
    Routine Open(std::string saveKey);

    void SetCompanionActive(bool state);
    void OnPress();
    SceneObject& Looks() const;  // the button

    bool IsReceived() const;
    bool IsWantedBy(const std::string& inventoryName) const;  // here, by whoever carries that
    void Switch(const std::string& name, const std::string& newName);
    void OnChangeActiveScene(const std::string& sceneName);
    void MoveButtonOnYAxis(bool state, float offsetY);

    Ref<Button> _button;       // this very object if left out, and likewise its place
    Ref<SceneObject> _place;   // in which the button lies, at the side of
    Ref<UIController> _panel;  // the inventory, with which it moves
    std::string _companionName;
    List<std::string> _namesWithThisCompanion;
    std::string _joinsBbtKey, _inactiveBbtKey = "CompanionInactiveBbt", _face;

    DialogueInfo _currentDialogue;
    RoutineHandle _joining;
    float _panelOffset = 0;
    bool _isSeen = false;
    Tween _moveTween;
};

}  // namespace Companion
