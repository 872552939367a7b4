#include "bonus_room/bonus_room_controller.h"

#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "interface/achievements_controller.h"
#include "scenes/finds.h"
#include "tests/driver/play.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Room : private ErrorsFail, public Play {
public:
    using Play::Play;

    static bool IsIn(const std::string& scene) {
        return SceneTransition::CurrentSceneName() == scene && !SceneTransition::IsLoadingInProgress();
    }
    Room& ComeTo(const std::string& scene) {
        Until("the player is in " + scene, [&] { return IsIn(scene); });
        Settle();
        return *this;
    }
    static void Find(const std::string& type, int count, FoundList::State state = FoundList::Found) {
        FoundList list(type);
        for (int i = 0; i < count; ++i) list.Set(i, state);
        list.Keep();
        SaverAdapter::Save();
    }
};

}  // namespace

TEST(BonusRoom, LooksLikeARoom) {
    Room game("rm_quay");
    game.HearOut();
    for (const auto type : {ACHIEVEMENTTYPE::ONEMGNOSKIP, ACHIEVEMENTTYPE::THREEMGNOSKIP, ACHIEVEMENTTYPE::ONEHONOHINT,
                            ACHIEVEMENTTYPE::FIRSTGETITEM, ACHIEVEMENTTYPE::ALLPUZZLES, ACHIEVEMENTTYPE::NOMISSCLICKHO})
        SaverAdapter::CommonPlayerSetInt(AchievementsController::KeyOf(type), 1);
    Room::Find("Collectibles", 13);
    Room::Find("SecretRoom", 12);
    Room::Find("SecretRoom", 7, FoundList::Seen);
    game.Restart("BonusRoom").Wait(1).Screenshot("bonus_room").Screenshot("bonus_room_wide", 1707, 768);
    game.Press("doors/awards").Wait(1.2f).Settle().Wait(0.5f).Screenshot("bonus_room_awards");
    game.Point({-200, 90}).Wait(0.5f).Screenshot("bonus_room_award_label").Press("way_out/back").Wait(0.5f).Settle();
    game.Press("doors/bottles").Wait(1.2f).Settle().Wait(0.5f).Screenshot("bonus_room_bottles");
    game.Press("place_3/bottle/glass")
        .Wait(1)
        .Screenshot("bonus_room_message")
        .Press("near_by/message/close")
        .Wait(0.2f)
        .Settle();
    game.Press("way_out/back").Wait(0.5f).Settle().Press("doors/picture").Wait(1.2f).Settle().Wait(0.5f);
    game.Screenshot("bonus_room_picture").Screenshot("bonus_room_picture_wide", 1707, 768);
}
