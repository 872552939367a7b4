#include "minigames/framework/leads_back.h"

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/gate_controllers.h"
#include "scenes/scene_transition.h"

Routine LeadsBack::GoBack() {
    while (InputLock::Get().IsHeld()) co_await NextFrame();  // something still moves
    co_await Seconds(_seconds);
    if (_gate && _gate->IsActiveAndEnabled()) SceneTransition::SwitchToScene(_gate->SceneName());
}

REGISTER_COMPONENT(LeadsBack);
