#pragma once

#include "engine/animation/curve.h"
#include "engine/assets/assets.h"
#include "engine/drawing/gradient.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/sorted_drawable.h"
#include "engine/drawing/sprite.h"

#include <boost/describe/enum.hpp>

enum class ParticleShape { Point, Circle, Box, Sprite };  // where particles begin; of a sprite its visible part
BOOST_DESCRIBE_ENUM(ParticleShape, Point, Circle, Box, Sprite)

enum class ParticleEnd { Nothing, Deactivate, Destroy };  // what becomes of the object once the last one is gone
BOOST_DESCRIBE_ENUM(ParticleEnd, Nothing, Deactivate, Destroy)

struct ParticleBurst {
    float time = 0;
    int count = 10;
};
BOOST_DESCRIBE_STRUCT(ParticleBurst, (), (time, count))

// Sparks, dust, leaves, smoke. Play and the two stops go for all systems below its object, too. Switched
// off it forgets its particles.
class ParticleSystem : public SortedDrawable {
    BOOST_DESCRIBE_CLASS(ParticleSystem, (SortedDrawable), (Play, Stop, StopAndClear), (),
                         (_duration, _isLooping, _playsWhenEnabled, _isWarm, _rate, _bursts, _limit, _shape, _shapeSize,
                          _shapeSprite, _direction, _spread, _lifetime, _speed, _size, _angle, _spin, _gravity, _drag,
                          _colors, _sizes, _sprite, _isAdditive, _isInWorld, _end))

public:
    void Play();
    void Stop();  // no new ones; those there live on
    void StopAndClear();
    bool IsPlaying() const;  // until the last particle is gone, here and below
    float Duration() const { return _duration; }
    void SetDuration(float seconds, bool isLooping);
    void SetEnd(ParticleEnd end) { _end = end; }

    void SetRate(float perSecond) { _rate = perSecond; }
    void SetBursts(std::vector<ParticleBurst> bursts) { _bursts = std::move(bursts); }
    void SetShape(ParticleShape shape, Vec2 size);
    void SetShape(const Asset<Sprite>& sprite);  // as large as the sprite
    void SetSprite(const Asset<Sprite>& sprite) { _sprite = sprite; }
    int Count() const { return static_cast<int>(_particles.size()); }

    void Draw(Painter& painter) override;

protected:
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    struct Particle {
        Vec2 position, velocity;
        float age, lifetime, size, angle, spin;
    };

    void Advance(float seconds);
    void Emit(float from, float to);
    void Add();
    Vec2 PickPlace() const;
    void EndIfDone();
    bool IsDone() const { return !_isEmitting && _particles.empty(); }

    // A pair is a range from which each particle takes a value.
    float _duration = 5;
    bool _isLooping = true, _playsWhenEnabled = true;
    bool _isWarm = false;  // as if it had played for long
    float _rate = 10;      // a second
    std::vector<ParticleBurst> _bursts;
    int _limit = 1000;

    ParticleShape _shape = ParticleShape::Point;
    Vec2 _shapeSize{100, 100};
    Asset<Sprite> _shapeSprite;

    float _direction = 90, _spread = 360;  // degrees
    Vec2 _lifetime{1, 1}, _speed{50, 50}, _size{16, 16}, _angle, _spin;
    Vec2 _gravity;    // units a second, each second
    float _drag = 0;  // part of the speed lost in a second

    Gradient _colors;  // over its life
    Curve _sizes;      // likewise; none: it stays as it is
    Asset<Sprite> _sprite;
    bool _isAdditive = false, _isInWorld = false;  // else its particles move with the object
    ParticleEnd _end = ParticleEnd::Nothing;

    std::vector<Particle> _particles;
    bool _isEmitting = false, _hasPlayed = false;
    float _time = 0, _owed = 0;
};
