#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/lock_sign.h"
#include "interface/ho_panel_controller.h"
#include "interface/tutorial_target.h"

// The list of what is sought, whichever panel shows it.
class SearchListHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(SearchListHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget&) const override {
        const auto lists = World::Get().FindAll<TellsWhyLocked>();
        if (lists.empty()) return {};
        SceneObject& list = lists.front()->Object();
        const auto* panel = list.Get<HOPanelController>();
        return OneOrNone(panel ? panel->Root() : &list);
    }
};

REGISTER_RECORD(SearchListHandler);
