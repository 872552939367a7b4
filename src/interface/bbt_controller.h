#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/closable.h"

#include <boost/describe/class.hpp>

#include <deque>
#include <functional>
#include <string>

class CanvasGroup;
class Speaker;
class Text;
class UiRect;

// The bubble that tells what the player's character thinks. It goes with the next press anywhere. Buttons and the bag
// lie above it and hear that press themselves. A thing behind it answers, too, unless the press was on the bubble or
// where the one before was; while steps play, it answers after them (`LateAnswers`). The bubble keeps out of the way of
// what it talks about: what the player has just pressed, if nothing else is named.
class BbtController final : public Component, public IHitFilter, public Closable {
    BOOST_DESCRIBE_CLASS(BbtController, (Component), (HideBbt), (), (_text, _speaker, _highestY, _notices))

public:
    Event<> OnClickAfterShow;
    static const List<std::string>& BbtTables();  // searched in this order

    void Init();
    // Whoever gives an `onGone` waits for the line: it stays until the player has read it, and others come after it.
    // They are told in any case, also when it is hidden or lost.
    // Who says it is seen by a face, like "tobias/worried"; what the player's character thinks has none.
    void ShowBbt(const std::string& key, const std::string& table, bool isVoiceBbt, std::function<void()> onGone = {},
                 const std::string& face = "", const Ref<SceneObject>& about = {});
    void HideBbt();  // with all that still waits for its turn
    bool IsShown() const { return _isShown; }
    bool IsToBeRead() const { return _isShown && !_isGoing; }  // the next press closes it

    bool TakesHit(Vec2 position) const override;

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    struct Line {
        std::string key, table;
        bool isVoice;
        std::function<void()> onGone;
        std::string face;
    };
    void Write(const std::string& text, bool isSeen);
    void FindPlace(const Box& subject);
    const UiRect& Room() const;
    void StayInRoom();
    void GoOn();
    bool IsUnread() const;
    bool CanBeClosed() const override { return IsToBeRead(); }
    void CloseByKey() override;
    void AnimateBbt(bool toShow);
    void TellThatAllAreGone();

    Ref<Text> _text;
    Ref<Speaker> _speaker;
    Ref<CanvasGroup> _canvasGroup;
    Tween _fade;
    Subscription _leaving;
    float _highestY = 0;   // of its upper edge, where it lies above what it talks about
    Ref<UiRect> _notices;  // which may slide in at the top; it stays below them
    float _lowestY = 0, _widest = 0;
    std::function<void()> _onGone;    // of the present line
    std::function<void()> _sayAgain;  // once what has been opened since is read
    int _papersBefore = 0;
    std::deque<Line> _next;
    bool _isShown = false, _isGoing = false;
    bool _isBreak = false;  // another line has just come, which the present press doesn't mean
    double _saidSince = -1;
    double _goesSince = -1;
};
