#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <vector>

// One step of starting an outside service. The next one begins when its routine has ended.
struct ILoading {
    virtual Routine Load() = 0;
    virtual Routine Unload() = 0;

protected:
    ~ILoading() = default;
};

// Starts outside services while the game goes on.
class LoaderBase {
public:
    virtual ~LoaderBase() = default;
    virtual void Load() = 0;
    virtual void Unload() = 0;
};

// One after another, on objects that outlive every scene.
class DefaultLoader final : public LoaderBase {
public:
    DefaultLoader();
    void Load() override;
    void Unload() override;

private:
    void Run(Routine (ILoading::*step)());

    std::vector<Ref<ILoading>> loadings;
};

// Tells the social network that the game has come up: at its start, and whenever the player returns to it.
class FacebookLoading final : public Component, public ILoading {
    BOOST_DESCRIBE_CLASS(FacebookLoading, (Component), (), (), ())

public:
    Routine Load() override;
    Routine Unload() override { co_return; }

protected:
    void OnStarted() override;

private:
    void OnApplicationFocus(bool hasFocus);
    static void Activate();
};
