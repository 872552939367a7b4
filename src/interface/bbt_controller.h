#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class CanvasGroup;
class Text;

// The bubble that tells what the player's character thinks. It goes with the next press anywhere.
class BbtController final : public Component {
    BOOST_DESCRIBE_CLASS(BbtController, (Component), (HideBbt), (), (_text))

public:
    Event<> OnClickAfterShow;
    static const std::vector<std::string>& BbtTables();  // searched in this order

    void Init();
    void ShowBbt(const std::string& key, const std::string& table, bool isVoiceBbt);
    void HideBbt();
    bool IsShown() const { return _isShown; }

protected:
    void OnUpdate() override;

private:
    void AnimateBbt(bool toShow);

    Ref<Text> _text;
    Ref<CanvasGroup> _canvasGroup;
    Tween _fade;
    float _widest = 0;  // that the text may be
    bool _isShown = false;
    bool _isBreak = false;  // another line has just come, which the present press doesn't mean
};
