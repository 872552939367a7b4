#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "engine/video/video_clip.h"

#include <boost/describe/class.hpp>

class RawImage;
class Texture;
class VideoStream;

// Plays a film into a texture, in real time. After its end, or a stop, the last picture stays. A film that
// is missing or damaged is prepared all the same and ends as soon as it is played, so nobody waits for it.
class VideoPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(VideoPlayer, (Component), (Play, Pause, Stop), (),
                         (_clip, _speed, _isLooping, _playsAtOnce, _screen))

public:
    VideoPlayer();
    ~VideoPlayer() override;

    const Asset<VideoClip>& Clip() const { return _clip; }
    void SetClip(Asset<VideoClip> clip);
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }  // at 0 the picture stands, but the film counts as playing
    bool IsLooping() const { return _isLooping; }
    void SetLooping(bool looping);

    void Prepare();
    bool IsPrepared() const { return _isPrepared; }
    void Play();  // prepares first if need be; goes on after a pause
    void Pause();
    void Stop();

    bool IsPlaying() const { return _isPlaying; }             // not while paused
    double Position() const { return _position; }             // in seconds; loops count on
    const Asset<Texture>& Output() const { return _output; }  // as large as the clip; empty until prepared

    Event<VideoPlayer&> Ended;

protected:
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override { Stop(); }

private:
    void ShowFrame();

    Asset<VideoClip> _clip;
    float _speed = 1;
    bool _isLooping = false;
    bool _playsAtOnce = false;  // whenever it is switched on
    Ref<RawImage> _screen;      // shows the film, if there is one

    std::unique_ptr<VideoStream> _stream;
    Asset<Texture> _output;
    bool _isPreparing = false, _isPrepared = false, _isPlaying = false, _hasEnded = false;
    double _position = 0;
};
