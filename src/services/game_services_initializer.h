#pragma once

#include "services/loading.h"

#include <memory>

// Starts the services as soon as the player has agreed. One that doesn't answer keeps nobody waiting.
class GameServicesInitializerComponent final : public Component {
    BOOST_DESCRIBE_CLASS(GameServicesInitializerComponent, (Component), (), (), ())

public:
    void InitializeServices();
    void ConstructGameServices();

protected:
    void OnStarted() override;

private:
    static bool CanExpectAnswer();
    Routine ConstructAfterWait();

    std::unique_ptr<LoaderBase> _loader;
};
