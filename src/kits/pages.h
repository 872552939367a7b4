#pragma once

#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"

#include <vector>

// Pages of which one is seen, and the two buttons that turn them: each takes presses while it leads somewhere.
namespace pages {

using Pages = std::vector<Ref<CanvasGroup>>;

void Show(const Pages& pages, int current);  // at once
void ShowButtons(Button& back, Button& on, int current, std::size_t count);
Routine Turn(Ref<CanvasGroup> former, Ref<CanvasGroup> next, float seconds);  // for each of the two

}  // namespace pages
