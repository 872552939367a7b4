/*
 * Moves an object through a clip: each track is bound once to a ClipTarget, and Advance writes the
 * tracks' values at the new time, then calls the methods named by the events it passed. _targets
 * and the clip's tracks share their indices. SetTime only marks the moment as fresh; the next
 * Advance shows it, even with a step of 0.
 */
#include "engine/animation/playing_clip.h"

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/named_types.h"

#include <cmath>

// ---- one value

namespace {

constexpr float Vec3::*Axes[] = {&Vec3::x, &Vec3::y, &Vec3::z};
constexpr float Color::*Channels[] = {&Color::r, &Color::g, &Color::b, &Color::a};

// Gives the place of a field within its group, so ScaleY counted from ScaleX is 1 and picks
// Axes[1]. The fields of a group must stay in the order of these tables.
int From(ClipField first, ClipField field) { return static_cast<int>(field) - static_cast<int>(first); }

}  // namespace

ClipTarget::ClipTarget(SceneObject& object, ClipField field) : _object(object), _field(field) {
    if (field >= ClipField::Red && field <= ClipField::Alpha) _tint = object.Get<Tintable>();
    if (field == ClipField::Sprite) _pictured = object.Get<Pictured>();
}

ClipValue ClipTarget::Read() const {
    if (!_object) return 0.0f;
    // The <= tests rest on the order of ClipField: each takes what the lines before it left over,
    // so a field added in the wrong place would be read as another.
    if (_field <= ClipField::Z) return _object->LocalPosition().*Axes[From(ClipField::X, _field)];
    if (_field == ClipField::Angle) return _object->LocalAngle();
    if (_field == ClipField::Scale) return _object->LocalScale().x;
    if (_field <= ClipField::ScaleY) return _object->LocalScale().*Axes[From(ClipField::ScaleX, _field)];
    if (_field <= ClipField::Alpha) return _tint ? _tint->GetColor().*Channels[From(ClipField::Red, _field)] : 1.0f;
    if (_field == ClipField::Active) return _object->IsActive() ? 1.0f : 0.0f;
    return _pictured ? _pictured->GetSprite() : nullptr;
}

void ClipTarget::Write(const ClipValue& newValue) const {
    if (!_object) return;
    if (const auto* sprite = std::get_if<Asset<Sprite>>(&newValue)) {
        if (_pictured) _pictured->SetSprite(*sprite);
        return;
    }
    const float value = std::get<float>(newValue);
    Vec3 position = _object->LocalPosition(), scale = _object->LocalScale();
    if (_field <= ClipField::Z) {
        position.*Axes[From(ClipField::X, _field)] = value;
        _object->SetLocalPosition(position);
    } else if (_field == ClipField::Angle) {
        _object->SetLocalAngle(value);
    } else if (_field == ClipField::Scale) {
        _object->SetLocalScale({value, value, scale.z});
    } else if (_field <= ClipField::ScaleY) {
        scale.*Axes[From(ClipField::ScaleX, _field)] = value;
        _object->SetLocalScale(scale);
    } else if (_field == ClipField::Active) {
        _object->SetActive(value > 0.5f);
    } else if (_tint) {
        Color color = _tint->GetColor();
        color.*Channels[From(ClipField::Red, _field)] = value;
        _tint->SetColor(color);
    }
}

// ---- a clip at work

namespace {

// On every component of the object that lets scenes call such a method.
bool CallMethod(SceneObject& object, std::string_view name) {
    bool isKnown = false;
    for (const Ref<Component> component : object.GetAll<Component>()) {
        const NamedType* type = component ? NamedTypes::Components().Find(typeid(*component)) : nullptr;
        // The cast gives the address of the whole object, not of its Component part; the method is
        // looked up and called with it.
        void* owner = dynamic_cast<void*>(component.Get());
        const Method* method = type ? type->info().FindMethod(name, owner) : nullptr;
        if (!method || !method->call || method->argument) continue;
        isKnown = true;
        method->call(owner, nullptr);
    }
    return isKnown;
}

}  // namespace

PlayingClip::PlayingClip(Asset<AnimationClip> clip, SceneObject& object) : _clip(std::move(clip)), _object(object) {
    for (const ClipTrack& track : _clip->tracks) {
        SceneObject* moved = track.path.empty() ? &object : object.FindChild(track.path);
        if (!moved)
            Report::Warning("the clip '" + _clip->name + "' moves '" + track.path + "', which '" + object.Path() +
                            "' does not have");
        // A missing child still gets an empty target, which ignores writes, so that the indices
        // keep matching the tracks.
        _targets.push_back(moved ? ClipTarget(*moved, track.field) : ClipTarget());
    }
}

// A fresh moment has not ended even at the full length, so a clip set to its end is still shown
// once.
bool PlayingClip::HasEnded() const { return !_clip || (!_clip->isLooping && !_isFresh && _time >= _clip->length); }

void PlayingClip::SetTime(float seconds) {
    _time = seconds;
    _isFresh = true;
}

void PlayingClip::Advance(float seconds) {
    if (HasEnded() || (seconds == 0 && !_isFresh)) return;  // what stands still may be moved by others
    const Asset<AnimationClip> clip = _clip;
    // Events count when they lie after from and no later than to. A fresh start puts from just
    // below _time, so an event at exactly 0 is raised on the first step and not again on the next.
    const float length = clip->length, from = _isFresh ? std::nextafter(_time, -1.0f) : _time;
    const float to = _time + seconds;
    // With length 1, _time 0.9 and a step of 0.3, _time becomes 0.2; the events after 0.9 up to 1
    // are raised before those up to 0.2.
    const bool goesRound = clip->isLooping && length > 0 && to >= length;
    _time = goesRound ? std::fmod(to, length) : std::min(to, length);
    _isFresh = false;

    for (std::size_t i = 0; i < _targets.size(); ++i) {
        const ClipTarget target = _targets[i];  // switching its object off may end all this
        target.Write(clip->tracks[i].At(_time));
    }
    const Ref<SceneObject> object = _object;
    Raise(*clip, object, from, goesRound ? length : _time);
    // A called method may have replaced or ended this clip, so only locals are used here. Starting
    // from -1 takes in events at 0.
    if (goesRound) Raise(*clip, object, -1, std::fmod(to, length));
}

void PlayingClip::ShowEnd() const {
    for (std::size_t i = 0; i < _targets.size(); ++i) _targets[i].Write(_clip->tracks[i].At(_clip->length));
}

void PlayingClip::Raise(const AnimationClip& clip, const Ref<SceneObject>& object, float from, float to) {
    for (const ClipEvent& event : clip.events) {
        // The object is checked again for every event, since the method called before may have
        // destroyed it.
        if (event.time <= from || event.time > to || !object) continue;
        if (!CallMethod(*object, event.method))
            Report::Warning("the clip '" + clip.name + "' calls '" + event.method + "', which nothing on '" +
                            object->Path() + "' has");
    }
}
