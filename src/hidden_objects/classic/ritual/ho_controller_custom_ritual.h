#pragma once

#include "hidden_objects/classic/ho_controller.h"

namespace HOSystem::HoRitual {

// A scene that can also be lost. What then happens is up to the stage that lost it; played again for the best time, a
// defeat has none.
class HoControllerCustomRitual final : public HOController {
    BOOST_DESCRIBE_CLASS(HoControllerCustomRitual, (HOController), (), (), ())

public:
    void OnStageFailed();

private:
    void OnHOFailedClose();
};

}  // namespace HOSystem::HoRitual
