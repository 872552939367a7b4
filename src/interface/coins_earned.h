#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Shows for a moment what good work was worth.
class CoinsEarned final : public Component {
    BOOST_DESCRIBE_CLASS(CoinsEarned, (Component), (), (), (_label))

protected:
    void OnCreated() override;

private:
    void Show(int coins);
    Routine ComeAndGo();

    Ref<SceneObject> _label;  // with a text `count`
    RoutineHandle _showing;
};
