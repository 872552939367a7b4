#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/spawner.h"

// Flies from a ring to its middle, and counts there. Pressed on its way, it is gone.
class FlyingCircle : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(FlyingCircle, (Component), (), (), (_isGood, _destroySound, _spawnSound, _puff))

public:
    Event<FlyingCircle&, bool> OnCirclePassed;  // it is there; whether it is a good one
    Event<FlyingCircle&> OnCircleRemove;        // it was pressed

    void FlyTo(const SceneObject& innerCircle, float seconds);
    void OnPointerDown(const PointerEvent& event) override;

private:
    bool _isGood = false;
    Asset<AudioClip> _destroySound, _spawnSound;
    Ref<SceneObject> _puff;  // plays its clip where one was pressed, for all of them; may be missing
};

// Sends them.
class CircleSpawner : public Component {
    BOOST_DESCRIBE_CLASS(CircleSpawner, (Component), (), (), (_innerCircle, _spawnDelay, _maxRadius, _setCircles))

protected:
    void OnCreated() override;
    void SendCircle(int model, const SceneObject& middle, float flightTime);  // from a ring round that
    virtual void CirclePassed(bool isGood) = 0;

    Ref<SceneObject> _innerCircle;
    float _spawnDelay = 1, _maxRadius = 400;
    List<Ref<FlyingCircle>> _setCircles;  // templates
    Spawner<FlyingCircle> _currentCircles;

private:
    void Remove(FlyingCircle& circle);
    void Arrive(FlyingCircle& circle, bool isGood);
};
