#include "core/sound/audio_system.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/ports/ports.h"
#include "engine/text/text.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gmock/gmock.h>

#include <fstream>

namespace fs = std::filesystem;

namespace {

// The keepsake room of somebody whose own music and pictures lie in a folder of the test's.
class Collection : private ErrorsFail, public Play {
public:
    Collection() : Play("BonusRoom") { Wait(1); }

    std::string Playing() const {
        AudioSystem& audio = *AudioSystem::Instance;
        return audio.MusicSource().IsPlaying() ? audio.MusicSource().Clip()->Name() : "";
    }

    const OwnHome home{"collection"};
};

auto IsNumber(int record, const Play& game) {
    const std::size_t all = game.Find("records").Children().size() - 1;  // without the board that names them
    return testing::StartsWith(std::to_string(record) + "/" + std::to_string(all) + "\n");
}

}  // namespace

TEST(KeepsakeMusic, IsPlayedAndKept) {
    Collection game;
    game.Press("play_again/music").Wait(0.5f).Screenshot("bonus_room_music");
    game.Press("records/lost_and_found").Wait(0.5f);
    EXPECT_EQ(game.Playing(), "sound/music/lost_and_found");
    EXPECT_THAT(game.Get<Text>("music_shown/select/label").GetText(), IsNumber(3, game));
    game.Press("records/lost_and_found").Wait(0.5f);
    EXPECT_EQ(game.Playing(), "") << "the second press stops it";
    game.Press("records/deep_water").Wait(0.5f).Screenshot("bonus_room_music_plays");
    game.Screenshot("bonus_room_music_plays_wide", 1707, 768);
    game.Press("play_again/wallpapers").Wait(0.5f);
    EXPECT_EQ(game.Playing(), "sound/music/deep_water") << "it plays on";

    game.Press("play_again/music").Press("records/lamplight").Press("music_shown/select").Wait(0.6f);
    game.Press("interface/windows/message/box/yes").Wait(1.2f).Screenshot("bonus_room_music_kept");
    EXPECT_TRUE(fs::exists(game.home.path / "Music/The Tide Clock/Lamplight.wav"));
    game.Press("interface/windows/message/box/ok").Wait(0.6f);
}

TEST(KeepsakeWallpapers, AreKept) {
    Collection game;
    game.Press("play_again/wallpapers").Wait(0.5f).Press("wallpapers_shown/right").Wait(0.3f);
    game.Screenshot("bonus_room_wallpapers").Press("wallpapers_shown/look").Wait(0.6f);
    game.Screenshot("bonus_room_wallpaper_large").Press("near_by/picture/close").Wait(0.5f);
    game.Press("wallpapers_shown/select").Wait(0.6f);
    game.Press("interface/windows/message/box/yes").Wait(1.2f);
    EXPECT_TRUE(fs::exists(game.home.path / "Pictures/The Tide Clock/a_window_to_the_bay.png"));
    game.Press("interface/windows/message/box/ok").Wait(0.6f);
}

TEST(KeepsakeMusic, HasRoomForMoreRecords) {
    const OwnHome home{"more_records"};
    const fs::path prefabs = home.path / "content/prefabs/bonus_room";
    fs::create_directories(prefabs);
    std::string music = files::Read(Folders::Content() / "prefabs/bonus_room/music.json").value();
    const auto write = [&](const std::string& before, const std::string& more) {
        music.insert(music.find(before), more);
    };
    write(R"("sound/music/lamplight")", R"("sound/music/lamplight", )");
    write(R"("lamplight", "lost_and_found")", R"("one_more", )");
    write(R"({ "name": "lamplight")", R"({ "name": "one_more", "prefab": "bonus_room/track" }, )");
    std::ofstream(prefabs / "music.json") << music;

    Play game("BonusRoom", Play::Player::Experienced, home.path / "content");
    game.Wait(1).Press("play_again/music").Wait(0.5f).Press("records/one_more").Wait(0.5f);
    game.Screenshot("bonus_room_more_records");
    EXPECT_THAT(game.Get<Text>("music_shown/select/label").GetText(), IsNumber(2, game));
    EXPECT_EQ(game.Find("records").Children().back()->LocalPosition().x, 156) << "or it would lie over the button";
}

TEST(KeepsakeMusic, ThatIsKeptLaterIsNotToldElsewhere) {
    struct Slow : ports::Gallery {
        explicit Slow(std::function<void()>& answer) : answer(answer) {}
        void Keep(ports::Media, const std::string& name, const std::string&,
                  std::function<void(const fs::path&)> then) override {
            answer = [name, then] { then(name); };
        }
        std::function<void()>& answer;
    };
    Collection game;
    std::function<void()> answer;
    Ports::Get().gallery = std::make_unique<Slow>(answer);
    game.Press("play_again/wallpapers").Wait(0.5f).Press("wallpapers_shown/select").Wait(0.6f);
    game.Press("interface/windows/message/box/yes").Wait(1).Press("doors/shop").ComeTo("ShopScreen").Wait(1);
    answer();
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("interface/windows/message"));
}

TEST(KeepsakeComics, AreAllReachedInALongList) {
    const OwnHome home{"many_comics"};
    const fs::path scenes = home.path / "content/scenes";
    fs::create_directories(scenes);
    std::string room = files::Read(Folders::Content() / "scenes/BonusRoom.json").value();
    const std::string first = R"([ "opening", "story/opening" ], )";
    room.insert(room.find(first), first + first + first);
    std::ofstream(scenes / "BonusRoom.json") << room;

    Play game("BonusRoom", Play::Player::Experienced, home.path / "content");
    game.Wait(1).Press("doors/tell_again").Wait(0.6f).Screenshot("bonus_room_many_comics");
    EXPECT_FALSE(game.PlaceToPress(game.Find("list/comic_4")));
    game.Drag(Vec2{0, -60}, Vec2{0, 250}).Wait(1);
    EXPECT_TRUE(game.PlaceToPress(game.Find("list/comic_4")));
}

TEST(KeepsakeComics, AreToldAgainOneAtATime) {
    Collection game;
    game.Press("doors/tell_again").Wait(0.5f);
    EXPECT_FALSE(World::Get().Find("comic_2")) << "nobody hears the middle of the story first";
    game.Press("comics/box/close").Wait(0.5f);
    PlayerInfo::SetIsBonusLevelAvailable(true);
    game.Press("doors/tell_again").Wait(0.5f).Screenshot("bonus_room_comics");
    game.Press(Vec2{0, 55}).Wait(2).Screenshot("bonus_room_comic");
    ASSERT_TRUE(game.IsShown("stage/opening/page"));
    for (int page = 0; page < 4; ++page) game.Press(Vec2{0, 100}).Wait(2);
    EXPECT_FALSE(game.IsShown("tell_again/stage")) << "at its end the list is there again";
    EXPECT_EQ(game.Find("tell_again/stage").Children().size(), 2u) << "and nothing of the comic is left";

    game.Press(Vec2{0, -55}).Wait(2).Screenshot("bonus_room_comic_2").PressKey(Key::Escape).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("tell_again/stage")) << "whoever has heard enough goes";
    game.Press("comics/box/close").Wait(0.5f);
    EXPECT_TRUE(game.PlaceToPress(game.Find("doors/picture"))) << "the room is open again";
}
