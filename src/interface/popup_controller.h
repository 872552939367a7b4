#pragma once

#include "core/simple_pool.h"
#include "engine/animation/tween.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <optional>
#include <string>

class Text;

// A short label that grows out of nothing and shrinks back into it.
class PopupView final : public Component {
    BOOST_DESCRIBE_CLASS(PopupView, (Component), (), (), (_text))

public:
    Tween Show(const std::string& popupText, Vec2 position, std::function<void()> onComplete);
    void Hide(std::function<void()> onComplete);

protected:
    void OnUpdate() override;  // the window may be pulled into another shape

private:
    Vec2 GetCorrectPosition(Vec2 targetPosition) const;  // where all of it can be seen

    Ref<Text> _text;
    Vec2 _place;
    bool _isHiding = false;
    Tween _currentTween;
};

// Shows one label at a time, for two seconds at most, unless it is to be read until the next press.
class PopupController final : public Component {
    BOOST_DESCRIBE_CLASS(PopupController, (Component), (Hide), (), (_popupPrefab))

public:
    void Show(const std::string& popupText, bool waitBeforeShow, Vec2 position, std::function<void()> onShowComplete);
    void Hide();
    void StayUntilPress();
    bool IsPopupVisible() const { return !_popupsUsed.empty(); }

protected:
    void OnUpdate() override;

private:
    SimplePool<PopupView>& Pool();

    Ref<PopupView> _popupPrefab;
    std::optional<SimplePool<PopupView>> _popupPool;
    List<Ref<PopupView>> _popupsUsed;
    std::function<void()> _whenInputIsFree;  // shows what the pointer came to meanwhile
    Tween _timer;
    bool _staysUntilPress = false;
};
