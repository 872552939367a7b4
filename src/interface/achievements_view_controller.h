#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/achievement_data.h"
#include "interface/bonus_room_door.h"
#include "interface/ui_request.h"

#include <deque>
#include <memory>

class CanvasGroup;
class Image;
class Text;
class ZoneControllerBase;

// A small message that slides in at the edge, stays while the pointer rests on it, and leads to the bonus room.
class AchievementsViewSlot final : public Component,
                                   public IPointerEnter,
                                   public IPointerExit,
                                   public IPointerDown,
                                   public IHitFilter {
    BOOST_DESCRIBE_CLASS(AchievementsViewSlot, (Component), (), (), (_icon, _name, _description))

public:
    void Init();
    bool IsShown() const { return _isShown; }
    bool WasShown(double time) const { return time > _shownSince; }  // to whoever pressed then
    void Show(const std::shared_ptr<const AchievementDataSlot>& data);
    void HideImmediately();

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent&) override { _isPause = false; }
    void OnPointerDown(const PointerEvent&) override;
    bool TakesHit(Vec2) const override;

private:
    void Write(const AchievementDataSlot& data);
    Routine Display();
    Routine Slide(float toX);
    bool IsOutOfPlace() const;
    void SetOpen(bool isOpen);
    void AskForTutorial();
    void OnTutorialDone(const std::string& name);

    Ref<Image> _icon;
    Ref<Text> _name, _description;

    std::string _scene;                // where it came
    Ref<ZoneControllerBase> _closeUp;  // that was open then
    bool _isShown = false, _isPause = false;
    double _shownSince = 0, _standsSince = 0;
    bool _waitingForTutorial = false;
    UIRequests _tutorial;                          // that explains awards; it comes when one can be seen
    BONUSROOMMODE _mode = BONUSROOMMODE::DEFAULT;  // where it leads
    float _startXposition = 0, _width = 0;
};

// Tells the player what they have won or found, as many at a time as there are slots, once nothing else is told: so a
// win is seen first. Whoever hurries on from one thing to the next is told with their second press.
class AchievementsViewController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(AchievementsViewController, (Component), (), (), (_canvasGroup, _slots))

public:
    void Init();
    void ShowAchievement(const std::shared_ptr<const AchievementDataSlot>& data);
    void HideImmediately();
    void SetSearching(bool isSearching);                     // a press in haste is meant for what lies below
    void OnPointerDown(const PointerEvent& event) override;  // from the tip that explains the first one

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Earned {
        std::shared_ptr<const AchievementDataSlot> data;
        std::string scene;
        Ref<ZoneControllerBase> closeUp;  // that was open
        double time;
    };

    Routine Distribute();
    bool IsAnyShown() const;
    bool FindPlace();  // whether there is one now
    static bool IsOldNews(const Earned& earned);
    bool IsHeldUp(const Earned& earned) const;
    bool IsCovered() const;
    void HoldTaskBack(bool& isHeldBack);
    void OnTalkBegan() { SetTalking(true); }
    void OnTalkEnded() { SetTalking(false); }
    void SetTalking(bool isTalking);
    void UpdateInput();

    Ref<CanvasGroup> _canvasGroup;
    List<Ref<AchievementsViewSlot>> _slots;
    std::deque<Earned> _queue;
    RoutineHandle _distribution;
    Vec3 _usualPlace;
    int _pressesSince = 0;                          // the first of them was earned
    bool _isTalking = false, _isSearching = false;  // they take no presses then
};
