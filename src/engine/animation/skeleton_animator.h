#pragma once

#include "engine/animation/animated.h"
#include "engine/animation/skeleton_pose.h"
#include "engine/animation/tintable.h"
#include "engine/drawing/sorted_drawable.h"

#include <boost/describe/class.hpp>

#include <deque>

// Plays and draws a skeleton, in the world as in the interface. Switched off it stands still and goes on
// later. Its events tell of every entry of every track, after the entry's own.
class SkeletonAnimator : public SortedDrawable, public Animated, public Tintable, public TrackEvents {
    BOOST_DESCRIBE_CLASS(SkeletonAnimator, (SortedDrawable), (PlayOnce, PlayLooping), (),
                         (_skeleton, _animation, _isLooping, _skins, _color, _speed))

public:
    using Entry = std::shared_ptr<TrackEntry>;

    const Asset<Skeleton>& GetSkeleton() const { return _skeleton; }
    const SkeletonAnimation* FindAnimation(std::string_view name) const;  // nullptr if it has none

    // Tracks add up; one is enough for most. Without such an animation nothing changes and no entry comes.
    Entry Play(std::string_view animation, bool loops, int track = 0);
    Entry Queue(std::string_view animation, bool loops, float delay = 0, int track = 0);  // see SkeletonTrack::Add
    void PlayOnce(const std::string& animation) { Play(animation, false); }
    void PlayLooping(const std::string& animation) { Play(animation, true); }
    Entry Current(int track = 0) const;  // none if nothing was played
    void Clear(int track = 0);           // the figure stays as it stands

    void ShowSetupPose();  // until something plays again
    void Apply();          // shows the present times of the tracks without waiting for the next update

    const std::vector<std::string>& Skins() const { return _skins; }
    void SetSkins(std::vector<std::string> skins);  // worn together, the last on top
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    Color GetColor() const override { return _color; }
    void SetColor(const Color& color) override { _color = color; }

    Vec3 BonePosition(std::string_view bone);  // in the world; the object's own if there is no such bone

    void Advance(float seconds) override;
    void Draw(Painter& painter) override;

protected:
    void OnCreated() override;
    void OnEnabled() override { Animations::Get().Add(*this); }
    void OnDisabled() override { Animations::Get().Remove(*this); }

private:
    const SkeletonAnimation* Need(std::string_view animation) const;
    SkeletonTrack& Track(int number);
    const SkeletonPose& Pose();

    Asset<Skeleton> _skeleton;
    std::string _animation;  // plays from the beginning
    bool _isLooping = true;
    std::vector<std::string> _skins;
    Color _color;
    float _speed = 1;

    std::deque<SkeletonTrack> _tracks;
    SkeletonPose _pose;
    bool _poseIsStale = true;
};
