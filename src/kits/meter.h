#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

// Shows how many of several steps are done: by the fill of its object's picture, by marks that light up one after
// another, or by both.
class Meter : public Component {
    BOOST_DESCRIBE_CLASS(Meter, (Component), (), (), (_marks))

public:
    // At once without seconds; then the callback is called within the call.
    void Show(int done, int of, float seconds = 0, std::function<void()> onShown = {});

private:
    List<Ref<SceneObject>> _marks;
    Tween _filling;
};

// The bar of games that set it up once and then count.
class MgProgressBar final : public Meter {
    BOOST_DESCRIBE_CLASS(MgProgressBar, (Meter), (), (), ())

public:
    void Init(int size, float tweenDuration);
    void SetProgress(int newValue, bool shouldBeAnimated, std::function<void()> callback = {});

private:
    int _size = 1;
    float _tweenDuration = 0;
};
