#pragma once

#include "engine/assets/assets.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/sound.h"

#include <gtest/gtest.h>

#include <unistd.h>
#include <cmath>
#include <filesystem>
#include <numbers>
#include <sndfile.hh>

// Every frame gives back what it sounded like, so tests can listen.
class Listening : public testing::Test {
protected:
    Listening() { std::filesystem::create_directories(_folder); }
    ~Listening() override { std::filesystem::remove_all(_folder); }

    // A tone of even loudness.
    Asset<AudioClip> Tone(float seconds, const std::string& name = "tone") {
        const std::filesystem::path file = _folder / (name + ".wav");
        std::vector<float> samples(static_cast<std::size_t>(seconds * Sound::Rate));
        for (std::size_t i = 0; i < samples.size(); ++i)
            samples[i] = 0.5f * std::sin(440 * 2 * std::numbers::pi_v<float> * i / Sound::Rate);
        SndfileHandle(file.c_str(), SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_PCM_16, 1, Sound::Rate)
            .write(samples.data(), static_cast<sf_count_t>(samples.size()));
        return AudioClip::Open(name, file);
    }
    // Lets time pass and tells how loud it was in the last tenth of a second.
    float Listen(float seconds) {
        for (float left = seconds; left > 0.001f; left -= 0.1f) engine.Frame(std::min(left, 0.1f));
        double sum = 0;
        for (const float sample : Sound::Get().LastFrame()) sum += sample * sample;
        const auto count = Sound::Get().LastFrame().size();
        return count ? static_cast<float>(std::sqrt(sum / static_cast<double>(count))) : 0;
    }

    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / ("listening_" + std::to_string(getpid()));
    Engine engine;
};
