#include "kits/pages.h"

#include "engine/animation/tween.h"
#include "kits/acting.h"

void pages::Show(const Pages& pages, int current) {
    for (int page = 0; page < static_cast<int>(pages.size()); ++page) {
        pages[page]->Object().SetActive(page == current);
        pages[page]->SetAlpha(page == current ? 1 : 0);
    }
}

void pages::ShowButtons(Button& back, Button& on, int current, std::size_t count) {
    for (Button* button : {&back, &on}) Appear(button->Object());
    back.SetInteractable(current > 0);
    on.SetInteractable(current + 1 < static_cast<int>(count));
}

Routine pages::Turn(Ref<CanvasGroup> former, Ref<CanvasGroup> next, float seconds) {
    co_await Tween::Fade(former, 0, seconds).TiedTo(former->Object());
    former->Object().SetActive(false);
    next->Object().SetActive(true);
    co_await Tween::Fade(next, 1, seconds).TiedTo(next->Object());
}
