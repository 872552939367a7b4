#include "core/file_save_system.h"

#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/texture.h"
#include "engine/engine.h"
#include "engine/ports/ports.h"
#include "engine/sound/audio_clip.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <fstream>

namespace fs = std::filesystem;

namespace {

class PlayersFiles : public testing::Test {
protected:
    FileSaveSystem::Told Hear() {
        return [this](bool isSaved) { _told += isSaved ? "saved " : "failed "; };
    }
    const std::string& Outcome() {
        for (int i = 0; i < 3; ++i) _engine.Frame(0.1f);
        return _told;
    }
    // What another program finds in the file.
    static std::string Probe(const fs::path& file, const std::string& asked) {
        std::string answer;
        const std::string command =
            "ffprobe -v error -show_entries stream=" + asked + " -of csv=p=0 '" + file.string() + "' 2>&1";
        FILE* const program = popen(command.c_str(), "r");
        for (int c = fgetc(program); c != EOF; c = fgetc(program)) answer += static_cast<char>(c);
        pclose(program);
        return answer.substr(0, answer.find('\n'));
    }

    const OwnHome _home{"file_save_system"};
    Engine _engine;
    std::string _told;
};

}  // namespace

TEST_F(PlayersFiles, OtherProgramsOpenWhatWasSaved) {
    fs::create_directories(_home.path / ".config");
    std::ofstream(_home.path / ".config/user-dirs.dirs") << "# a comment\nXDG_MUSIC_DIR=\"$HOME/Musik\"\n";
    FileSaveSystem::SaveAudioToDirectory(Assets::Get().Load<AudioClip>("sound/music/lamplight"), "Lamplight: a waltz?",
                                         Hear());
    FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear());
    EXPECT_EQ(Outcome(), "saved saved ");

    const fs::path music = _home.path / "Musik/The Tide Clock/Lamplight a waltz.wav";
    EXPECT_EQ(Probe(music, "codec_name,sample_rate,channels"), "pcm_s16le,44100,2");
    const auto clip = Assets::Get().Load<AudioClip>("sound/music/lamplight");
    EXPECT_NEAR(std::atof(Probe(music, "duration").c_str()), clip->Length(), 0.01) << "all of it, not its first half";
    const auto picture = Assets::Get().Load<Texture>("art/finds/picture");
    EXPECT_EQ(Probe(_home.path / "Pictures/The Tide Clock/picture.png", "codec_name,width,height"),
              "png," + std::to_string(picture->Width()) + "," + std::to_string(picture->Height()));
}

TEST_F(PlayersFiles, WhatCouldNotBeSavedIsTold) {
    Report::Capture reports;
    std::ofstream(_home.path / "Pictures") << "a file where the folder should be";
    FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear());
    EXPECT_EQ(Outcome(), "failed ");
    EXPECT_TRUE(reports.Has("Can't save"));
    FileSaveSystem::SaveImageToDirectory(nullptr, "nothing", Hear());
    FileSaveSystem::SaveAudioToDirectory(nullptr, "nothing", Hear());
    EXPECT_EQ(Outcome(), "failed failed failed ");
}

// As on a phone, where the system asks its own questions first.
TEST_F(PlayersFiles, AGalleryMayTakeItsTime) {
    using Then = std::function<void(const fs::path&)>;
    struct Slow : ports::Gallery {
        explicit Slow(Then& answer) : answer(answer) {}
        void Keep(ports::Media, const std::string&, const std::string&, Then then) override {
            answer = std::move(then);
        }
        Then& answer;
    };
    Then answer;
    Ports::Get().gallery = std::make_unique<Slow>(answer);
    for (const auto& [where, told] : {std::pair{"somewhere", "saved "}, {"", "saved failed "}}) {
        FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear());
        const std::string before = _told;
        EXPECT_EQ(Outcome(), before) << "nobody knows yet";
        answer(where);
        EXPECT_EQ(Outcome(), told);
    }
    FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear());
    Outcome();
    answer = {};
    EXPECT_EQ(Outcome(), "saved failed failed ") << "it forgot the question";
}

TEST_F(PlayersFiles, AFolderThatCannotBeEnteredEndsNothing) {
    const Report::Capture reports;
    fs::create_directory_symlink("Pictures", _home.path / "Pictures");  // leads to itself
    FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear());
    EXPECT_EQ(Outcome(), "failed ");
    Assets::Get().DoInBackground([] { throw std::runtime_error("as bad as can be"); });
    EXPECT_FALSE(Assets::Get().IsBusy());  // it has been waited for
    EXPECT_TRUE(reports.Has("as bad as can be"));
}

TEST_F(PlayersFiles, AreOnlyWrittenWithLeave) {
    struct Permissions final : ports::Permissions {
        ports::Grant State(ports::Permission) override { return state; }
        void Ask(ports::Permission, std::function<void(ports::Grant)> then) override { then(answer); }
        void OpenSettings() override { ++timesOpened; }
        ports::Grant state = ports::Grant::MustAsk, answer = ports::Grant::Denied;
        int timesOpened = 0;
    };
    auto* const permissions = new Permissions;
    Ports::Get().permissions.reset(permissions);
    const auto save = [&] { FileSaveSystem::SaveAssetToDirectory("art/finds/picture", "", Hear()); };
    save();
    EXPECT_EQ(Outcome(), "failed ");
    permissions->state = ports::Grant::Denied;
    save();
    EXPECT_EQ(Outcome(), "failed failed ");
    EXPECT_EQ(permissions->timesOpened, 1);
    EXPECT_FALSE(fs::exists(_home.path / "Pictures"));
    permissions->state = ports::Grant::MustAsk;
    permissions->answer = ports::Grant::Granted;
    save();
    EXPECT_EQ(Outcome(), "failed failed saved ") << "the player has changed their mind";
}

TEST_F(PlayersFiles, ASecondOfSoundIsWrittenAsItIs) {
    std::vector<float> samples(44100);
    const std::pair<float, int> values[] = {{1.f, 32767}, {-1.f, -32767}, {0.5f, 16383}, {1.5f, 32767}, {0.f, 0}};
    for (std::size_t i = 0; i < std::size(values); ++i) samples[i] = values[i].first;
    const std::string wav = FileSaveSystem::ConvertToWav(samples, 1, 44100);
    ASSERT_EQ(wav.size(), 44u + 88200u);
    const auto number = [&](int at, int size) {
        unsigned value = 0;
        for (int i = size - 1; i >= 0; --i) value = value << 8 | static_cast<unsigned char>(wav[at + i]);
        return value;
    };
    EXPECT_EQ(number(4, 4), 36u + 88200u);
    EXPECT_EQ(number(28, 4), 88200u);
    EXPECT_EQ(number(32, 2), 2u);
    EXPECT_EQ(number(40, 4), 88200u);
    for (std::size_t i = 0; i < std::size(values); ++i)
        EXPECT_EQ(static_cast<std::int16_t>(number(44 + 2 * static_cast<int>(i), 2)), values[i].second);
}
