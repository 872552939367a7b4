#include "engine/drawing/whole_screen.h"

#include "engine/drawing/painter.h"
#include "engine/reflection/register.h"

void WholeScreen::Open(Painter& painter) const { painter.PushWholeScreen(); }
void WholeScreen::Close(Painter& painter) const { painter.PopClip(); }

REGISTER_COMPONENT(WholeScreen);
