/*
 * Plays animations on numbered tracks and draws the figure they add up to. Play, Apply and Advance
 * mark the pose stale instead of working it out; Pose() rebuilds it from the setup and the tracks
 * when Draw, BonePosition or another method asks. Clear and ShowSetupPose leave the pose marked as
 * current, which holds the figure still until something marks it stale again. Bones and slots of
 * the pose have the same indices as those of the skeleton.
 */
#include "engine/animation/skeleton_animator.h"

#include "engine/base/report.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

namespace {

std::string NamesOf(const std::vector<Skin>& skins) {
    std::string names;
    for (const Skin& skin : skins)
        if (!skin.name.empty()) names += (names.empty() ? "" : ", ") + skin.name;
    return names.empty() ? "none" : names;
}

// Nothing would be seen of it, or not all, and nobody would know why. Without a word about it the usual skin is worn.
void Dress(std::vector<std::string>& worn, const Skeleton& skeleton, const SceneObject& object) {
    for (const std::string& name : worn)
        if (!skeleton.FindSkin(name))
            Report::Warning("the skeleton of '" + object.Path() + "' has no skin '" + name + "' for its _skins, but " +
                            NamesOf(skeleton.skins));
    // A nameless skin is worn anyway, so nothing has to be chosen. Otherwise a single skin or one
    // named "default" is put on; with only "red" and "blue" neither is picked, and the warning
    // lists both.
    if (!worn.empty() || skeleton.skins.empty() || skeleton.FindSkin("")) return;
    if (skeleton.skins.size() == 1 || skeleton.FindSkin("default"))
        worn = {skeleton.skins.size() == 1 ? skeleton.skins.front().name : "default"};
    else
        Report::Warning("the SkeletonAnimator of '" + object.Path() + "' shows nothing without _skins; there are " +
                        NamesOf(skeleton.skins));
}

}  // namespace

void SkeletonAnimator::OnCreated() {
    if (_skeleton) Dress(_skins, *_skeleton, Object());
    if (!_animation.empty() && !Current()) Play(_animation, _isLooping);
}

// ---- tracks

const SkeletonAnimation* SkeletonAnimator::FindAnimation(std::string_view name) const {
    return _skeleton ? _skeleton->FindAnimation(name) : nullptr;
}

const SkeletonAnimation* SkeletonAnimator::Need(std::string_view name) const {
    const SkeletonAnimation* animation = FindAnimation(name);
    if (!animation)
        Report::Warning("the skeleton of '" + Object().Path() + "' has no animation '" + std::string(name) + "'");
    return animation;
}

// Makes the tracks up to this number. A deque leaves its other elements in place when it grows at
// the end, so a listener can open a new track while an existing one is still in its Advance.
SkeletonTrack& SkeletonAnimator::Track(int number) {
    while (static_cast<int>(_tracks.size()) <= number) _tracks.emplace_back(*this);
    return _tracks[number];
}

SkeletonAnimator::Entry SkeletonAnimator::Play(std::string_view name, bool loops, int track) {
    const SkeletonAnimation* animation = Need(name);
    if (!animation) return {};
    _poseIsStale = true;
    return Track(track).Set(_skeleton, *animation, loops);
}

// What waits changes nothing yet, so the pose is not marked stale here; Advance does that when it
// moves the track.
SkeletonAnimator::Entry SkeletonAnimator::Queue(std::string_view name, bool loops, float delay, int track) {
    const SkeletonAnimation* animation = Need(name);
    return animation ? Track(track).Add(_skeleton, *animation, loops, delay) : Entry();
}

SkeletonAnimator::Entry SkeletonAnimator::Current(int track) const {
    return track < static_cast<int>(_tracks.size()) ? _tracks[track].Current() : Entry();
}

void SkeletonAnimator::Clear(int track) {
    // Works out a stale pose while the track still counts; later it would be rebuilt without it.
    Pose();
    Track(track).Clear();
}

void SkeletonAnimator::Advance(float seconds) {
    for (std::size_t i = 0; i < _tracks.size(); ++i) {  // a listener may play something on a new one
        if (!_tracks[i].Current()) continue;
        _tracks[i].Advance(seconds * _speed);
        _poseIsStale = true;
    }
}

// ---- the pose, worked out only when somebody looks

void SkeletonAnimator::SetSkins(std::vector<std::string> skins) {
    _skins = std::move(skins);
    // Brings the places up to date before Finish picks pictures for the new skins. Marking the
    // pose stale instead would lose a figure held by Clear or ShowSetupPose.
    Pose();
    _pose.Finish(_skins);
}

void SkeletonAnimator::ShowSetupPose() {
    if (!_skeleton) return;
    _pose.Reset(*_skeleton);
    _pose.Finish(_skins);
    _poseIsStale = false;
}

void SkeletonAnimator::Apply() { _poseIsStale = true; }

const SkeletonPose& SkeletonAnimator::Pose() {
    if (!_poseIsStale || !_skeleton) return _pose;
    _pose.Reset(*_skeleton);
    for (const SkeletonTrack& track : _tracks) {
        if (track.Current()) _pose.Add(*track.Current(), track.Weight());
        // A weight below 1 means that both entries exist, so Leaving() can be followed. At 0.25
        // the current entry counts a quarter and the leaving one three quarters.
        if (track.Weight() < 1) _pose.Add(*track.Leaving(), 1 - track.Weight());
    }
    _pose.Finish(_skins);
    _poseIsStale = false;
    return _pose;
}

Vec3 SkeletonAnimator::BonePosition(std::string_view bone) {
    const int index = _skeleton ? _skeleton->BoneIndex(bone) : -1;
    if (index < 0) return Object().Position();
    return {Object().ToWorld().Point(Pose().Bones()[index].origin), Object().Position().z};
}

void SkeletonAnimator::Draw(Painter& painter) {
    if (!_skeleton) return;
    const SkeletonPose& pose = Pose();
    for (std::size_t i = 0; i < pose.Slots().size(); ++i) {
        const auto& [picture, color] = pose.Slots()[i];
        const int bone = _skeleton->BoneIndex(_skeleton->slots[i].bone);
        if (!picture || !picture->sprite || !picture->sprite->texture || bone < 0 || color.a <= 0) continue;
        Mesh& mesh = Mesh::Scratch();
        picture->sprite->AddTo(mesh, picture->sprite->Bounds(), color * _color);
        const Affine place = Affine::FromPlace(picture->at, picture->angle, picture->scale);
        // Read from the right: the picture is placed on its bone, the bone in the object, the
        // object in the world.
        mesh.MoveTo(Object().ToWorld() * pose.Bones()[bone] * place);
        painter.Triangles(picture->sprite->texture.get(), mesh.vertices, mesh.indices);
    }
}

REGISTER_COMPONENT(SkeletonAnimator);
