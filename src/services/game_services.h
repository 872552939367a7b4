#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// The services that talk to the world outside: whether they have started.
class GameServices {
public:
    static inline Event<> OnInitialized;

    static bool IsInitialized() { return s_isInitialized; }
    static void Construct();

private:
    static inline bool s_isInitialized = false;  // once in a run of the game
};

// Starts the services as soon as the player has agreed. One that doesn't answer keeps nobody waiting.
class GameServicesInitializerComponent final : public Component {
    BOOST_DESCRIBE_CLASS(GameServicesInitializerComponent, (Component), (), (), (_longestWait))

public:
    void InitializeServices();
    void ConstructGameServices();

protected:
    void OnStarted() override;

private:
    static bool CanExpectAnswer();
    Routine ConstructAfterWait();

    float _longestWait = 3;  // real seconds
};
