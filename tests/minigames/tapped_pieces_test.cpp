#include "engine/input/input.h"
#include "minigames/empty_chair/card_fight.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"

#include <gtest/gtest.h>

namespace {

struct Pieces {
    std::string scene, tapped, dragged, onto, opened = "";  // what is to be pressed before they can be seen
};
void PrintTo(const Pieces& pieces, std::ostream* out) { *out << pieces.scene; }

void DragByTouch(MiniGame& game, const std::string& piece, const std::string& onto) {
    Input& input = Input::Get();
    const Vec2 from = input.ToScreen(*game.PlaceToPress(game.Find(piece)));
    const Vec2 to = input.ToScreen(game.Find(onto).Position());
    input.BeginTouch(from);
    game.Frames(2);
    for (const float way : {0.2f, 0.5f, 0.9f, 1.f}) {
        input.MoveTouch(Lerp(from, to, way));
        game.Frames(2);
    }
    game.Wait(0.5f);
    input.EndTouch();
    game.Frames(1).Settle().Wait(1).Settle();
}

}  // namespace

class TappedPieces : public testing::TestWithParam<Pieces> {};

INSTANTIATE_TEST_SUITE_P(MiniGames, TappedPieces,
                         testing::Values(Pieces{"mg_greasepaint", "place_powder/powder", "place_nose/nose", "nose_zone",
                                                "drawer_paints"},
                                         Pieces{"mg_midnight_cake", "paint", "flour", "mat"},
                                         Pieces{"mg_prompter", "words/toast", "words/head", "page_1/gap_2"},
                                         Pieces{"mg_serenade", "cheese", "bone", "kennel"},
                                         Pieces{"mg_silkworms", "twig_a", "twig_b", "worm_3_4"}),
                         [](const auto& pieces) { return pieces.param.scene; });

TEST_P(TappedPieces, GiveWayToWhoeverDragsAnotherOne) {
    const auto& [scene, tapped, dragged, onto, opened] = GetParam();
    MiniGame game(scene);
    if (!opened.empty()) game.Press(opened).Settle();
    const std::string start = game.SavedMoves();
    const Vec2 home = game.Find(tapped).Position();
    game.Touch(*game.PlaceToPress(game.Find(tapped))).Wait(0.5f);
    DragByTouch(game, dragged, onto);
    EXPECT_LT((Vec2(game.Find(tapped).Position()) - home).Length(), 1) << "it lies at home again";
    const std::string moved = game.SavedMoves();
    EXPECT_NE(moved, start);
    game.Reset();
    if (!opened.empty()) game.Press(opened).Settle();
    DragByTouch(game, dragged, onto);
    EXPECT_EQ(game.SavedMoves(), moved);
}

TEST(TappedRooms, GiveWayToWhoeverDragsAnotherOne) {
    MiniGame game("mg_windup");
    const Vec2 bellows = game.Find("bellows").Position(), pond = game.Find("pond").Position();
    game.Touch(*game.PlaceToPress(game.Find("pond"))).Wait(0.5f);
    DragByTouch(game, "hall", "bellows");
    EXPECT_EQ(Vec2(game.Find("hall").Position()), bellows);
    EXPECT_EQ(Vec2(game.Find("pond").Position()), pond);
}

TEST(TappedCards, GiveWayToWhoeverDragsAnotherOne) {
    MiniGame game("mg_empty_chair");
    const auto hand = [&] {
        std::vector<int> cards;
        for (const auto& card : SavedState<MiniGames::mg_cardfight::State>(game).PlayerHandCardSettings)
            cards.push_back(card.SpriteIndex);
        return cards;
    };
    std::vector<int> cards = hand();
    game.Touch(*game.PlaceToPress(game.Find("card_" + std::to_string(cards[0])))).Wait(0.5f);
    DragByTouch(game, "card_" + std::to_string(cards[2]), "pile_1");
    cards.erase(cards.begin() + 2);
    EXPECT_EQ(hand(), cards);
}
