#pragma once

#include "core/simple_pool.h"
#include "core/singleton.h"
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
    void KeepOff(const Box& area);
    void Hide(std::function<void()> onComplete);

protected:
    void OnUpdate() override;  // the window may be pulled into another shape

private:
    Vec2 GetCorrectPosition(Vec2 targetPosition) const;  // where all of it can be seen
    Vec2 Beside(const Box& area) const;

    Ref<Text> _text;
    Vec2 _place;
    std::optional<Box> _area;  // must not be covered
    bool _isHiding = false;
    Tween _currentTween;
};

// Shows one label at a time, for two seconds at most, unless it is to be read until the next press.
class PopupController final : public StaticInstance<PopupController> {
    BOOST_DESCRIBE_CLASS(PopupController, (StaticInstance<PopupController>), (Hide), (), (_popupPrefab))

public:
    void Show(const std::string& popupText, bool waitBeforeShow, Vec2 position, std::function<void()> onShowComplete);
    // Something to be read: it lies beside that area until the next press.
    void ShowBeside(const std::string& popupText, const Box& area, Vec2 about);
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
    bool _staysUntilPress = false, _isNew = false;
};
