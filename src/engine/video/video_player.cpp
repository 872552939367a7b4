/*
 * Moves a playing position on with real time and shows the stream's frame for it. Prepare starts a
 * stream, a later update finds it ready and shows the first picture, and from then on updates
 * advance the position until the stream is over. Without a clip there is no stream, and the same
 * steps lead straight to the end.
 */
#include "engine/video/video_player.h"

#include "engine/base/clock.h"
#include "engine/drawing/texture.h"
#include "engine/reflection/register.h"
#include "engine/ui/raw_image.h"
#include "engine/video/video_stream.h"

namespace {

// While the clock isn't live, the frame is waited for, so that what is shown doesn't depend on how
// fast the film is read.
VideoStream::Wait WaitUnlessLive() { return Clock::Get().IsLive() ? VideoStream::Wait::No : VideoStream::Wait::Yes; }

}  // namespace

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::SetClip(Asset<VideoClip> clip) {
    Stop();
    _clip = std::move(clip);
    // ShowFrame writes into the texture it has, so one in the old clip's size must not outlive
    // that clip.
    _output.reset();
}

void VideoPlayer::SetLooping(bool looping) {
    _isLooping = looping;
    if (_stream) _stream->SetLooping(looping);
}

void VideoPlayer::Prepare() {
    Stop();
    if (_clip) _stream = std::make_unique<VideoStream>(_clip->File(), _isLooping);
    _isPreparing = true;
}

void VideoPlayer::Play() {
    // Playing again while it is still preparing keeps the stream that is already on its way.
    if (_hasEnded || (!_isPrepared && !_isPreparing)) Prepare();
    _isPlaying = true;
}

// Paused at its end it stays there: playing on ends it again instead of beginning anew.
void VideoPlayer::Pause() { _isPlaying = _hasEnded = false; }

void VideoPlayer::Stop() {
    _stream.reset();
    _isPreparing = _isPrepared = _isPlaying = _hasEnded = false;
    _position = 0;
}

void VideoPlayer::OnEnabled() {
    if (_playsAtOnce) Play();
}

void VideoPlayer::OnUpdate() {
    if (_isPreparing && (!_stream || _stream->IsReady(WaitUnlessLive()))) {
        _isPreparing = false;
        _isPrepared = true;
        ShowFrame();
    } else if (_isPrepared && _isPlaying) {
        _position += Clock::Get().RealDelta() * _speed;
        ShowFrame();
        if (_stream && !_stream->IsOverAt(_position)) return;
        _isPlaying = false;
        // The state is settled before anyone hears of it: a listener that calls Play finds the end
        // reached and starts anew.
        _hasEnded = true;
        Ended(*this);
    }
}

void VideoPlayer::ShowFrame() {
    if (!_stream) return;
    std::optional<VideoFrame> frame = _stream->FrameAt(_position, WaitUnlessLive());
    if (!frame) return;
    if (_output)
        _output->Write(0, 0, _clip->Width(), _clip->Height(), frame->pixels.data());
    else
        _output = std::make_shared<Texture>(_clip->Width(), _clip->Height(), std::move(frame->pixels));
    if (_screen) _screen->SetTexture(_output);
}

REGISTER_COMPONENT(VideoPlayer);
