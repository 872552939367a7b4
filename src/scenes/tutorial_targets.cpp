#include "engine/reflection/register.h"
#include "interface/tutorial_target.h"
#include "scenes/location_controller.h"

class locationHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(locationHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        SceneObject* object =
            LocationController::Current ? LocationController::Current->GetObject(target.ObjectName()) : nullptr;
        const auto* other = object ? object->Get<ITutorialPlace>() : nullptr;
        return OneOrNone(other ? other->TutorialPlace() : object);
    }
};

REGISTER_RECORD(locationHandler);
