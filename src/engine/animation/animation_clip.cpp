#include "engine/animation/animation_clip.h"

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"

#include <cmath>

AnimationClip::AnimationClip(std::string name, float length, bool isLooping, std::vector<ClipTrack> tracks,
                             std::vector<ClipEvent> events)
    : _name(std::move(name)),
      _length(length),
      _isLooping(isLooping),
      _tracks(std::move(tracks)),
      _events(std::move(events)) {}

ClipValue ClipTrack::At(float time) const {
    const float value = curve.At(time);
    if (field != ClipField::Sprite) return value;
    const int number = static_cast<int>(value);
    return number >= 0 && number < static_cast<int>(sprites.size()) ? sprites[number] : nullptr;
}

void AnimationClip::Sample(SceneObject& object, float seconds) const {
    for (const ClipTrack& track : _tracks)
        if (SceneObject* moved = track.path.empty() ? &object : object.FindChild(track.path))
            ClipTarget(*moved, track.field).Write(track.At(seconds));
}

// ---- one value

ClipTarget::ClipTarget(SceneObject& object, ClipField field) : _object(object), _field(field) {
    if (field >= ClipField::Red && field <= ClipField::Alpha) _tint = object.Get<Tintable>();
    if (field == ClipField::Sprite) _pictured = object.Get<Pictured>();
}

ClipValue ClipTarget::Read() const {
    if (!_object) return 0.0f;
    const Color color = _tint ? _tint->GetColor() : Color{};
    switch (_field) {
        case ClipField::X:
            return _object->LocalPosition().x;
        case ClipField::Y:
            return _object->LocalPosition().y;
        case ClipField::Z:
            return _object->LocalPosition().z;
        case ClipField::Angle:
            return _object->LocalAngle();
        case ClipField::Scale:
        case ClipField::ScaleX:
            return _object->LocalScale().x;
        case ClipField::ScaleY:
            return _object->LocalScale().y;
        case ClipField::Red:
            return color.r;
        case ClipField::Green:
            return color.g;
        case ClipField::Blue:
            return color.b;
        case ClipField::Alpha:
            return color.a;
        case ClipField::Active:
            return static_cast<float>(_object->IsActive());
        case ClipField::Sprite:
            return _pictured ? _pictured->GetSprite() : nullptr;
    }
    return 0.0f;
}

void ClipTarget::Write(const ClipValue& newValue) const {
    if (!_object) return;
    if (const auto* sprite = std::get_if<Asset<Sprite>>(&newValue)) {
        if (_pictured) _pictured->SetSprite(*sprite);
        return;
    }
    const float value = std::get<float>(newValue);
    Vec3 position = _object->LocalPosition(), scale = _object->LocalScale();
    Color color = _tint ? _tint->GetColor() : Color{};
    switch (_field) {
        case ClipField::X:
            position.x = value;
            break;
        case ClipField::Y:
            position.y = value;
            break;
        case ClipField::Z:
            position.z = value;
            break;
        case ClipField::Angle:
            return _object->SetLocalAngle(value);
        case ClipField::Scale:
            scale.x = scale.y = value;
            break;
        case ClipField::ScaleX:
            scale.x = value;
            break;
        case ClipField::ScaleY:
            scale.y = value;
            break;
        case ClipField::Red:
            color.r = value;
            break;
        case ClipField::Green:
            color.g = value;
            break;
        case ClipField::Blue:
            color.b = value;
            break;
        case ClipField::Alpha:
            color.a = value;
            break;
        case ClipField::Active:
            return _object->SetActive(value > 0.5f);
        case ClipField::Sprite:
            return;
    }
    if (_field <= ClipField::Z)
        _object->SetLocalPosition(position);
    else if (_field <= ClipField::ScaleY)
        _object->SetLocalScale(scale);
    else if (_tint)
        _tint->SetColor(color);
}

// ---- at work

PlayingClip::PlayingClip(Asset<AnimationClip> clip, SceneObject& object) : _clip(std::move(clip)), _object(object) {
    for (const ClipTrack& track : _clip->Tracks()) {
        SceneObject* moved = track.path.empty() ? &object : object.FindChild(track.path);
        if (!moved)
            Report::Warning("the clip '" + _clip->Name() + "' moves '" + track.path + "', which '" + object.Path() +
                            "' does not have");
        _targets.push_back(moved ? ClipTarget(*moved, track.field) : ClipTarget());
    }
}

bool PlayingClip::HasEnded() const { return !_clip || (!_clip->IsLooping() && !_isFresh && _time >= _clip->Length()); }

void PlayingClip::SetTime(float seconds) {
    _time = seconds;
    _isFresh = true;
}

void PlayingClip::Advance(float seconds) {
    if (HasEnded() || (seconds == 0 && !_isFresh)) return;  // what stands still may be moved by others
    const Asset<AnimationClip> clip = _clip;
    const float length = clip->Length();
    const float to = _time + seconds;
    const bool goesRound = clip->IsLooping() && length > 0 && to >= length;
    _time = goesRound ? std::fmod(to, length) : std::min(to, length);
    _isFresh = false;

    for (std::size_t i = 0; i < _targets.size(); ++i) {
        const ClipTarget target = _targets[i];  // switching its object off may end all this
        target.Write(clip->Tracks()[i].At(_time));
    }
}
