#include "engine/drawing/particle_system.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"

namespace {

constexpr float WarmingStep = 0.05f;

float Pick(Vec2 range) { return range.x == range.y ? range.x : Random::Get().Range(range.x, range.y); }
Vec2 Towards(float degrees) { return Affine::FromPlace({}, degrees, {1, 1}).right; }

}  // namespace

// ---- playing

void ParticleSystem::Play() {
    for (ParticleSystem* system : Object().GetAllInChildren<ParticleSystem>()) {
        if (system->_isEmitting || !system->IsActiveAndEnabled()) continue;
        system->_isEmitting = system->_hasPlayed = true;
        system->_time = 0;
        system->_owed = 0;
        if (system->_isWarm)
            for (float time = 0; time < system->_duration; time += WarmingStep) system->Advance(WarmingStep);
    }
}

void ParticleSystem::Stop() {
    for (ParticleSystem* system : Object().GetAllInChildren<ParticleSystem>()) system->_isEmitting = false;
}

void ParticleSystem::StopAndClear() {
    Stop();
    for (ParticleSystem* system : Object().GetAllInChildren<ParticleSystem>()) system->_particles.clear();
}

bool ParticleSystem::IsPlaying() const {
    const auto systems = Object().GetAllInChildren<ParticleSystem>();
    return std::any_of(systems.begin(), systems.end(), [](const ParticleSystem* system) { return !system->IsDone(); });
}

void ParticleSystem::SetDuration(float seconds, bool isLooping) {
    _duration = seconds;
    _isLooping = isLooping;
}

void ParticleSystem::SetShape(ParticleShape shape, Vec2 size) {
    _shape = shape;
    _shapeSize = size;
}

void ParticleSystem::SetShape(const Asset<Sprite>& sprite) {
    _shape = ParticleShape::Sprite;
    _shapeSprite = sprite;
}

void ParticleSystem::OnEnabled() {
    if (_playsWhenEnabled) Play();
}

void ParticleSystem::OnDisabled() {
    _isEmitting = _hasPlayed = false;
    _particles.clear();
}

void ParticleSystem::OnUpdate() {
    if (IsDone() && !_hasPlayed) return;
    Advance(Clock::Get().Delta());
    EndIfDone();
}

void ParticleSystem::EndIfDone() {
    if (!IsDone() || IsPlaying()) return;
    _hasPlayed = false;
    if (_end == ParticleEnd::Deactivate) Object().SetActive(false);
    if (_end == ParticleEnd::Destroy) World::Get().Destroy(Object());
}

// ---- a particle's life

void ParticleSystem::Advance(float seconds) {
    for (Particle& particle : _particles) {
        particle.age += seconds;
        particle.velocity += _gravity * seconds;
        particle.velocity = particle.velocity * std::max(0.0f, 1 - _drag * seconds);
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });

    if (!_isEmitting) return;
    const float from = _time;
    _time += seconds;
    Emit(from, std::min(_time, _duration));
    if (_time < _duration) return;
    if (!_isLooping) {
        _isEmitting = false;
        return;
    }
    _time = _duration > 0 ? std::fmod(_time, _duration) : 0;
    Emit(0, _time);
}

void ParticleSystem::Emit(float from, float to) {
    for (const ParticleBurst& burst : _bursts)
        if (burst.time >= from && burst.time < to)
            for (int i = 0; i < burst.count; ++i) Add();
    for (_owed += std::max(to - from, 0.0f) * _rate; _owed >= 1; --_owed) Add();
}

void ParticleSystem::Add() {
    if (static_cast<int>(_particles.size()) >= _limit) return;
    Particle particle{.position = PickPlace(), .age = 0};
    particle.velocity = Towards(_direction + Pick({-_spread / 2, _spread / 2})) * Pick(_speed);
    particle.lifetime = Pick(_lifetime);
    particle.size = Pick(_size);
    particle.angle = Pick(_angle);
    particle.spin = Pick(_spin);
    if (_isInWorld) {
        const Affine& place = Object().ToWorld();
        particle.position = place.Point(particle.position);
        particle.velocity = place.Direction(particle.velocity);
        particle.size *= place.right.Length();
    }
    _particles.push_back(particle);
}

Vec2 ParticleSystem::PickPlace() const {
    Random& random = Random::Get();
    switch (_shape) {
        case ParticleShape::Point:
            return {};
        case ParticleShape::Circle:
            return Towards(random.Range(0.0f, 360.0f)) * _shapeSize * (std::sqrt(random.Range(0.0f, 1.0f)) / 2);
        case ParticleShape::Box:
            return _shapeSize * Vec2{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)};
        case ParticleShape::Sprite:
            break;
    }
    if (!_shapeSprite) return {};
    const Box uv = _shapeSprite->Uv(), bounds = _shapeSprite->Bounds();
    Vec2 part;
    for (int attempt = 0; attempt < 16; ++attempt) {
        part = {random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f)};
        if (_shapeSprite->texture->ColorAt(uv.min + uv.Size() * part).a >= 0.5f) break;
    }
    return {Lerp(bounds.min.x, bounds.max.x, part.x), Lerp(bounds.max.y, bounds.min.y, part.y)};
}

void ParticleSystem::Draw(Painter& painter) {
    if (_particles.empty()) return;
    Mesh& mesh = Mesh::Scratch();
    const Box uv = _sprite ? _sprite->Uv() : Box{};
    const Vec2 shape = _sprite ? _sprite->Size() / std::max(_sprite->Size().x, _sprite->Size().y) : Vec2{1, 1};
    for (const Particle& particle : _particles) {
        const float part = particle.age / particle.lifetime;
        const float size = particle.size * (_sizes.keys.empty() ? 1 : _sizes.At(part));
        const std::size_t first = mesh.vertices.size();
        mesh.AddQuad(Box::Around({}, shape), uv, _colors.At(part));
        const Affine place = Affine::FromPlace(particle.position, particle.angle, {size, size});
        for (std::size_t i = first; i < mesh.vertices.size(); ++i)
            mesh.vertices[i].position = place.Point(mesh.vertices[i].position);
    }
    if (!_isInWorld) mesh.MoveTo(Object().ToWorld());
    painter.Triangles(_sprite ? _sprite->texture.get() : nullptr, mesh.vertices, mesh.indices,
                      _isAdditive ? Blend::Additive : Blend::Normal);
}

REGISTER_COMPONENT(ParticleSystem);
