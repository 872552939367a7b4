#include "engine/assets/assets.h"
#include "engine/base/files.h"
#include "engine/content/prefabs.h"
#include "engine/engine.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "interface/person.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

void Say(Play& game, const std::string& line, const std::string& face) {
    InterfaceController::ShowBbtRequest(
        line, "", false, [] {}, face);
    game.Wait(0.8f);
}

}  // namespace

TEST(People, AreSeenWhileTheySpeakAndLookAtEachOther) {
    Play game("rm_harbour_office");
    game.HearOut();
    Say(game, "tobias_bells", "tobias/worried");
    EXPECT_TRUE(game.IsShown("people/tobias/head/worried"));
    EXPECT_LT(game.Find("porthole").Position().x, game.Find("bubble").Position().x);
    game.Screenshot("speaker_phone", 1707, 768).Screenshot("speaker_tobias");

    Say(game, "tobias_waits", "ines/calm");
    EXPECT_TRUE(game.IsShown("people/tobias")) << "his line hasn't been read yet";
    game.Press(Vec2{0, 380}).Wait(0.8f);
    EXPECT_TRUE(game.IsShown("people/ines/head/calm"));
    EXPECT_FALSE(game.IsShown("people/tobias"));
    EXPECT_GT(game.Find("porthole").Position().x, game.Find("bubble").Position().x);
    game.Screenshot("speaker_ines", 1024, 768);

    Say(game, "barometer", "");
    game.Press(Vec2{0, 380}).Wait(0.8f);
    EXPECT_FALSE(game.IsShown("porthole")) << "thoughts have no face";
    game.HearOut();

    game.Point({-300, -200});  // what is talked about lies low, so the bubble hangs from above
    Say(game, "tobias_plays", "tobias/glad");
    const Box bubble = game.Get<UiRect>("bubble").WorldBox(), porthole = game.Get<UiRect>("porthole").WorldBox();
    EXPECT_NEAR(porthole.max.y, bubble.max.y, 1);
    game.Screenshot("speaker_above").HearOut();
}

TEST(People, BlinkAndChangeTheirFaceBehindClosedEyes) {
    Play game("rm_harbour_office");
    game.HearOut();
    auto& tobias = game.Get<Person>("layers/middle/tobias");
    const SceneObject& lids = *tobias.Object().FindChild("head/lids");
    const float closed = 78;
    int blinks = 0;
    for (bool wasClosed = false; float seconds : std::vector<float>(400, 0.03f)) {
        game.Wait(seconds);
        const bool isClosed = lids.LocalPosition().y < closed + 2;
        blinks += isClosed && !wasClosed;
        wasClosed = isClosed;
    }
    EXPECT_GE(blinks, 2);
    EXPECT_LE(blinks, 14);
    tobias.ShowFace("glad");
    game.Wait(0.1f);
    EXPECT_LT(lids.LocalPosition().y, closed + 2);
    EXPECT_TRUE(tobias.Object().FindChild("head/glad")->IsActive());
    EXPECT_FALSE(tobias.Object().FindChild("head/worried")->IsActive());
}

// A face that nobody has would only be missed when its line is said.
TEST(People, HaveEveryFaceThatScenesAskFor) {
    const Engine engine;
    const std::string mark = "\"face\": \"";
    int faces = 0;
    for (const auto& root : Assets::Get().Roots())
        for (const std::string& scene : Assets::Get().KeysOf("scenes")) {
            const std::string text = files::Read(root / (scene + ".json")).value_or("");
            for (std::size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + 1), ++faces) {
                const std::size_t name = at + mark.size(), look = text.find('/', name) + 1;
                const SceneObject* const person = Prefabs::Get().Find("people/" + text.substr(name, look - 1 - name));
                const std::string head = "head/" + text.substr(look, text.find('"', look) - look);
                EXPECT_TRUE(person && person->FindChild(head)) << scene << ": " << text.substr(name, 20);
            }
        }
    EXPECT_GT(faces, 30);
}
