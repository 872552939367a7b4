#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/achievement_data.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class Animator;
class CanvasGroup;
class PointerEnterHandler;
class SpriteRenderer;
class Text;

// Tells beside the pointer what an award is for.
class AchievementsPopupWindow final : public Component {
    BOOST_DESCRIBE_CLASS(AchievementsPopupWindow, (Component), (), (), (_title, _description))

public:
    void Init();
    void Show(const std::string& titleID, const std::string& descriptionID);
    void Hide();
    void StayUntilPress() { _staysUntilPress = true; }

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    Routine ShowHide();
    Vec3 GetMousePos() const;  // where the window has room

    Ref<Text> _title, _description;
    Ref<CanvasGroup> _cGroup;
    float dest = 0;  // how visible it is meant to be
    bool _isFading = false, _staysUntilPress = false;
};

// An award's place on the wall.
class AchievementSlotController final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(AchievementSlotController, (Component), (), (),
                         (_achievementID, _sprites, _achievementToBeReplaced, _objectsToTurnOffWhenReplaced,
                          _effectsAndAnimation, _popup))

public:
    ACHIEVEMENTTYPE AchievementID() const { return _achievementID; }
    AchievementSlotController* AchievementToBeReplaced() const { return _achievementToBeReplaced.Get(); }
    void SetPopup(const Ref<AchievementsPopupWindow>& popup) { _popup = popup; }

    void Init();
    void SetEarned(bool toSetReplaced);
    void PlayAnimation();

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

private:
    ACHIEVEMENTTYPE _achievementID = ACHIEVEMENTTYPE::ONEMGNOSKIP;
    List<Ref<SpriteRenderer>> _sprites;
    Ref<AchievementSlotController> _achievementToBeReplaced;  // a lesser award of the same kind
    List<Ref<SceneObject>> _objectsToTurnOffWhenReplaced;
    Ref<SceneObject> _effectsAndAnimation;
    Ref<AchievementsPopupWindow> _popup;

    Ref<PointerEnterHandler> _focus;
    Ref<Animator> _animator;
};

// The wall. Awards for more games and searches than there are in this version have no place on it yet.
class AchievementsRoomManager final : public Component {
    BOOST_DESCRIBE_CLASS(AchievementsRoomManager, (Component), (), (), (_popup, _exitButton, _rows, _wall))

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void HangUp();
    void ShowEarned();

    Ref<AchievementsPopupWindow> _popup;
    Ref<SceneObject> _exitButton;
    int _rows = 1;
    Vec2 _wall;  // on which they are hung up in rows; without it they hang where the scene has them
    std::vector<Ref<AchievementSlotController>> _achievements;
};
