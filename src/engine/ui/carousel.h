#pragma once

#include "engine/ui/scroll_view.h"

// Shows the active children of its content one at a time, side by side or below each other. Drag and flick
// turn to the neighbours; each comes to rest in the middle.
class Carousel final : public ScrollView {
    BOOST_DESCRIBE_CLASS(Carousel, (ScrollView), (ShowPage, Next, Previous, OnPageChanged), (), (_secondsPerPage))

public:
    BoundEvent<int> OnPageChanged;

    int Page() const { return _page; }
    int PageCount() const;
    void ShowPage(int page);  // glides there
    void Next() { ShowPage(_page + 1); }
    void Previous() { ShowPage(_page - 1); }

    void OnEndDrag(const PointerEvent& event) override;

protected:
    void Settle(float seconds) override;

private:
    std::vector<SceneObject*> Pages() const;
    Vec2 WayTo(const SceneObject& page) const;  // of the content, until the page is in the middle

    float _secondsPerPage = 0;  // after which it turns by itself; 0: never
    int _page = 0;
    float _rested = 0;
};
