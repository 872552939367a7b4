#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/sound/sound.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

#include <algorithm>

// Each place has its music and its surroundings, and both are really heard.
TEST(PlaceSounds, MusicAndSurroundingsAreHeardAndAPauseLeavesTheMusic) {
    for (const auto& [place, music, surroundings] : {std::tuple{"rm_quay", "the_tide_clock", "harbour"},
                                                     {"rm_workshop", "lamplight", "workshop"},
                                                     {"rm_glasshouse", "lost_and_found", "wind"},
                                                     {"rm_lighthouse", "lost_and_found", "lighthouse"}}) {
        SCOPED_TRACE(place);
        Play game(place, Play::Player::Listening);
        game.Wait(0.5f);
        AudioSystem& audio = *AudioSystem::Instance;
        const AudioSource& environment = *audio.EnvironmentSources().front();
        ASSERT_TRUE(audio.MusicSource().Clip() && environment.Clip());
        EXPECT_TRUE(audio.MusicSource().Clip()->Name().ends_with(music));
        EXPECT_TRUE(environment.Clip()->Name().ends_with(surroundings));
        const auto heard = Sound::Get().LastFrame();
        EXPECT_TRUE(std::any_of(heard.begin(), heard.end(), [](float sample) { return std::abs(sample) > 0.001f; }));

        TimeManager::SetPause(true);
        const float musicAt = audio.MusicSource().Position(), surroundingsAt = environment.Position();
        game.Wait(0.3f);
        EXPECT_GT(audio.MusicSource().Position(), musicAt + 0.2f);
        EXPECT_EQ(environment.Position(), surroundingsAt);
        TimeManager::SetPause(false);
    }
}
