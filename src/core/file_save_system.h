#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <span>
#include <string>
#include <vector>

class AudioClip;
class Texture;

// Saves pictures and music among the player's own, as files that any other program opens. A long track takes its time,
// so that goes on in another thread, wherever the player goes meanwhile.
class FileSaveSystem final : public Component {
    BOOST_DESCRIBE_CLASS(FileSaveSystem, (Component), (), (), ())

public:
    using Told = std::function<void(bool isSaved)>;

    // Without a name the file is called as the picture or the track is.
    static void SaveAssetToDirectory(const std::string& texture, const std::string& fileName, Told then);
    static void SaveImageToDirectory(const Asset<Texture>& picture, const std::string& fileName, Told then);
    static void SaveAudioToDirectory(const Asset<AudioClip>& clip, const std::string& fileName, Told then);

    static std::string ConvertToWav(std::span<const float> samples, int channels, int sampleRate);

private:
    using Work = std::function<void(const Told&)>;

    static void Save(Work work, Told then);  // if the player lets us
    static FileSaveSystem& Host();
    static Routine Wait(Work work, Told then);
};
