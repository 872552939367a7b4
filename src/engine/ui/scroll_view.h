#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/reflection/bound_event.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"

#include <boost/describe/class.hpp>

// Moves its content behind its object's rectangle, by drag, wheel, slider or code, as phones do: thrown
// content glides on, and what is pulled over the edge comes back. Add a RectMask to cut the content off.
class ScrollView : public Component, public IPointerDrag, public IPointerScroll {
    BOOST_DESCRIBE_CLASS(ScrollView, (Component), (OnScrolled, ScrollToStart, ScrollToEnd), (),
                         (_content, _horizontal, _vertical, _verticalBar))

public:
    BoundEvent<Vec2> OnScrolled;  // with Part()

    const Ref<UiRect>& Content() const { return _content; }
    void SetContent(UiRect* content);
    void SetDirections(bool horizontal, bool vertical);

    // How far it is scrolled: 0 at the left and upper end, 1 at the others.
    Vec2 Part() const;
    void SetPart(Vec2 part);
    void ScrollToStart() { SetPart({0, 0}); }
    void ScrollToEnd() { SetPart({1, 1}); }
    void ScrollBy(Vec2 way);          // of the content, in units; stops at the edges
    void Reveal(const UiRect& item);  // as short a way as possible
    void Stop() { _speed = {}; }
    bool IsDragged() const { return _isDragged; }

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnPointerScroll(const PointerEvent& event) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;
    virtual void Settle(float seconds);  // moves the content while nobody holds it
    void MoveContent(Vec2 way);
    Vec2 Allowed(Vec2 way) const;  // the part of it in which this scrolls
    Vec2 Speed() const { return _speed; }

    // Lengths that the content must move by to lie within its edges, and how far it can move at all.
    Vec2 Excess() const;
    Vec2 Range() const;

private:
    Box View() const;
    Box ContentBox() const;  // as the view sees it
    void Spring(float excess, float seconds, float Vec2::*axis);
    void FollowBar();
    void TellOthers();

    Ref<UiRect> _content;
    bool _horizontal = false, _vertical = true;
    Ref<Slider> _verticalBar;  // from 0 at the start to 1; seen where something lies beyond the edges

    bool _isDragged = false;
    Vec2 _speed;
    Vec2 _lastPart;
    Subscription _barMoves;
};
