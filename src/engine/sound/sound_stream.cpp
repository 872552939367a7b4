/*
 * Plays a long file through a short queue of half-second buffers. Blocks come from Read() or
 * Silence() by way of Take(), wait in _next, and are queued on the voice by Feed(), which first
 * removes the played ones. On a live clock a thread reads ahead, and only _ahead is shared with
 * it, under _mutex; _place and _sound are the reader's alone once it runs.
 */
#include "engine/sound/sound_stream.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/sound/sound.h"

#include <AL/al.h>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr float BlockLength = 0.5f, Reserve = 1;  // seconds
constexpr std::size_t BlocksAhead = 4;

}  // namespace

std::vector<float> ReadFrames(SndfileHandle& sound, std::int64_t frames) {
    std::vector<float> read(static_cast<std::size_t>(frames * sound.channels()));
    // readf() gives the frames it really got, fewer near the end, so the result shrinks to fit and
    // is empty at the end.
    read.resize(static_cast<std::size_t>(std::max<sf_count_t>(0, sound.readf(read.data(), frames)) * sound.channels()));
    return read;
}

std::vector<std::int16_t> ReadSamples(SndfileHandle& sound, std::int64_t frames) {
    const std::vector<float> read = ReadFrames(sound, frames);
    std::vector<std::int16_t> samples(read.size());
    std::transform(read.begin(), read.end(), samples.begin(), [](float sample) {
        return static_cast<std::int16_t>(std::lrint(std::clamp(sample, -1.f, 1.f) * 32767));
    });
    return samples;
}

SoundStream::SoundStream(std::filesystem::path file, std::int64_t frames, int channels, int rate, float begin)
    : _file(std::move(file)),
      _frames(frames),
      _channels(channels),
      _rate(rate),
      _place(std::llround(begin * static_cast<float>(rate))) {}

SoundStream::~SoundStream() {
    // OpenAL refuses to delete a buffer that is still queued, hence the voice must be gone by now.
    for (const Queued& block : _queued) alDeleteBuffers(1, &block.buffer);
}

// ---- the reader

SoundStream::Block SoundStream::Read() {
    // Opened at the first read, so on the reader's thread if there is one.
    if (!_sound) {
        _sound = SndfileHandle(_file.c_str());
        _sound.seek(_place, SEEK_SET);
    }
    const auto length = static_cast<std::int64_t>(BlockLength * static_cast<float>(_rate));
    Block block{_place, false, {}};
    if (_sound.channels() == _channels) block.samples = ReadSamples(_sound, length);
    // At the end the file is rewound and its first block marked as anew. If that is empty as well,
    // nothing more can be read.
    if (block.samples.empty() && _sound.seek(0, SEEK_SET) == 0) block = {0, true, ReadSamples(_sound, length)};
    if (block.samples.empty()) Report::Error("Sound " + _file.string() + " can't be read on: " + _sound.strError());
    _place = block.begin + static_cast<std::int64_t>(block.samples.size()) / _channels;
    return block;
}

// What Read() would give to somebody deaf.
SoundStream::Block SoundStream::Silence() {
    // With 50000 frames at 44100 the blocks begin at 0, 22050 and 44100, the last with 5900
    // frames; the next is anew at 0.
    const bool isAnew = _place >= _frames;
    const std::int64_t begin = isAnew ? 0 : _place;
    _place = std::min(_frames, begin + static_cast<std::int64_t>(BlockLength * static_cast<float>(_rate)));
    return {begin, isAnew, std::vector<std::int16_t>(static_cast<std::size_t>((_place - begin) * _channels))};
}

void SoundStream::ReadAhead(const std::stop_token& stop) {
    // Reading happens outside the lock, so Take() never waits for the file. An empty block is
    // passed on too, since IsOver() needs to see it, and then the thread ends. The wait returns
    // false when a stop is requested while the queue is full.
    for (bool hasMore = true; hasMore;) {
        Block block = Read();
        hasMore = !block.samples.empty();
        std::unique_lock lock(_mutex);
        _ahead.push_back(std::move(block));
        if (!_changed.wait(lock, stop, [this] { return _ahead.size() < BlocksAhead; })) return;
    }
}

std::optional<SoundStream::Block> SoundStream::Take() {
    if (!Clock::Get().IsLive() && !_reader.joinable()) return Sound::Get().IsHeard() ? Read() : Silence();
    if (!_reader.joinable()) _reader = std::jthread([this](const std::stop_token& stop) { ReadAhead(stop); });
    const std::lock_guard lock(_mutex);
    // Nothing here means not yet, unlike an empty block, which means never again.
    if (_ahead.empty()) return std::nullopt;
    std::optional<Block> block = std::move(_ahead.front());
    _ahead.pop_front();
    _changed.notify_all();
    return block;
}

// ---- the voice

void SoundStream::Feed(unsigned voice, float seconds, bool isLooping) {
    RemovePlayed(voice);
    while (true) {
        const std::int64_t left = std::accumulate(_queued.begin(), _queued.end(), std::int64_t{},
                                                  [](auto sum, const Queued& block) { return sum + block.frames; });
        // At 60 frames a second and a rate of 44100 the mark is 66885 frames: three full blocks
        // make 66150, so a fourth is queued.
        if (static_cast<float>(left) > (seconds + Reserve + BlockLength) * static_cast<float>(_rate)) return;
        if (!_next) _next = Take();
        // The block stays in _next: IsOver() judges by it, and it is still there to be queued if
        // looping is switched on.
        if (!_next || _next->samples.empty() || (_next->isAnew && !isLooping)) return;

        Queued block{0, _next->begin, static_cast<std::int64_t>(_next->samples.size()) / _channels};
        alGenBuffers(1, &block.buffer);
        alBufferData(block.buffer, _channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, _next->samples.data(),
                     static_cast<ALsizei>(_next->samples.size() * sizeof(std::int16_t)), _rate);
        alSourceQueueBuffers(voice, 1, &block.buffer);
        _queued.push_back(block);
        _next.reset();
    }
}

// A voice that ran dry would take whatever comes now for played.
void SoundStream::RemovePlayed(unsigned voice) {
    // The state is asked first. The other way round, a buffer that ended between the two calls
    // would stay queued and count as unplayed after the rewind.
    ALint played = 0, state = 0;
    alGetSourcei(voice, AL_SOURCE_STATE, &state);
    alGetSourcei(voice, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) {
        ALuint buffer;
        alSourceUnqueueBuffers(voice, 1, &buffer);
        alDeleteBuffers(1, &buffer);
        _queued.pop_front();
    }
    if (state == AL_STOPPED) alSourceRewind(voice);
}

bool SoundStream::IsOver(bool isLooping) const {
    return _next && (_next->samples.empty() || (_next->isAnew && !isLooping));
}

float SoundStream::Position(unsigned voice) const {
    ALint offset = 0;
    alGetSourcei(voice, AL_SAMPLE_OFFSET, &offset);
    // The offset counts from the first queued buffer. With blocks of 5900 frames from 44100 and
    // 22050 from 0, an offset of 6900 passes the first and gives frame 1000.
    std::int64_t place = 0, within = offset;
    for (const Queued& block : _queued) {
        place = block.begin + std::min(within, block.frames);
        if (within < block.frames) break;
        within -= block.frames;
    }
    return static_cast<float>(place) / static_cast<float>(_rate);
}
