#include "core/saving/saver_adapter.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/look.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <random>

// A game that is played with the same moves in its own scene and in one that somebody else has written for it looks
// alike. tools/other_author writes such scenes into the folder OTHER_AUTHOR, and runs this.

namespace {

std::filesystem::path OtherContent() {
    const char* folder = std::getenv("OTHER_AUTHOR");
    return folder ? folder : "";
}

std::vector<std::string> RewrittenGames() {
    std::vector<std::string> names;
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(OtherContent() / "scenes", none))
        names.push_back(file.path().stem());
    std::ranges::sort(names);
    return names;
}

struct Move {
    Vec2 from;               // seen from the board, which may lie otherwise there
    std::optional<Vec2> to;  // a drag
};
using Moves = std::array<std::vector<Move>, 2>;  // before and after a reset

struct Moment {
    std::string when;
    Look look;
    std::string saved;
    Affine board;
};

struct Visit {
    Moves moves;
    std::vector<Moment> moments;
    std::vector<std::string> reports;
};

// Presses and drags at random, resets, leaves, comes back and skips. Or does all that again elsewhere.
class Visitor {
public:
    Visitor(const std::string& scene, const Moves* repeated = nullptr)
        : _game(scene, Play::Player::Experienced, repeated ? OtherContent() : ""), _isRepeating(repeated) {
        if (repeated) _visit.moves = *repeated;
        _manager = *World::Get().FindAll<MgStagedManager>(Search::WithInactive).at(0);
        _board = _manager->Object();
    }

    Visit GoThrough() {
        Rest("as it opens");
        MakeMoves(0, 8);
        if (!IsOver()) _manager->ResetMg();
        Rest("after a reset");
        MakeMoves(1, 3);
        if (!IsOver()) {
            _board->SetActive(false);
            _game.Frames(2);
            _board->SetActive(true);
        }
        Rest("when one comes back");
        if (!IsOver()) _manager->SkipMg();
        Rest("after a skip");
        _visit.reports = _game.Reports();
        _game.Warned("");  // they are compared, too
        return std::move(_visit);
    }

private:
    void MakeMoves(int part, int count) {
        auto& moves = _visit.moves[part];
        for (int i = 0; i < count && !IsOver(); ++i) {
            if (!_isRepeating) FindMove(moves);
            if (i >= static_cast<int>(moves.size())) return;
            const auto& [from, to] = moves[i];
            const Affine board = _board->ToWorld();
            to ? _game.Drag(board.Point(from), board.Point(*to)) : _game.Press(board.Point(from));
            Rest("after move " + std::to_string(i + 1));
        }
    }

    void FindMove(std::vector<Move>& moves) {
        std::vector<Vec2> places;
        for (const Component* component : _board->GetAllInChildren<Component>())
            if (dynamic_cast<const IPointerDown*>(component) || dynamic_cast<const IPointerClick*>(component))
                if (const auto place = _game.PlaceToPress(component->Object())) places.push_back(*place);
        if (places.empty()) return;
        constexpr Vec2 Beside{2.6f, 1.7f};  // no hand meets the very middle of a ring, or of the way between two places
        const auto any = [&] { return _board->ToWorld().InversePoint(places[_chance() % places.size()]) + Beside; };
        moves.push_back({any(), {}});
        if (_chance() % 3 == 0) moves.back().to = any();
    }

    // Whoever never lets go of the input is seen to differ, too.
    void Rest(const std::string& when) {
        _game.Frames(2);
        for (int i = 0; i < 450 && InputLock::Get().IsHeld(); ++i) _game.Frames(1);
        _game.Wait(1);
        if (_board)
            _visit.moments.push_back(
                {when, Look(_game, *_board), SaverAdapter::GetString(_manager->MgName()), _board->ToWorld()});
    }

    bool IsOver() const { return !_board || _manager->IsMgWon(); }

    Play _game;
    const bool _isRepeating;
    std::mt19937 _chance{5};
    Ref<MgStagedManager> _manager;
    Ref<SceneObject> _board;
    Visit _visit;
};

class OtherAuthor : public testing::TestWithParam<std::string> {};
INSTANTIATE_TEST_SUITE_P(, OtherAuthor, testing::ValuesIn(RewrittenGames()),
                         [](const auto& game) { return game.param; });
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(OtherAuthor);

}  // namespace

// After the first difference the rest follows from it.
TEST_P(OtherAuthor, HasAGameThatLooksAlike) {
    const Visit ours = Visitor(GetParam()).GoThrough(), theirs = Visitor(GetParam(), &ours.moves).GoThrough();
    for (const std::string& report : theirs.reports)
        if (std::ranges::find(ours.reports, report) == ours.reports.end()) ADD_FAILURE() << report;
    for (std::size_t i = 0; i < std::min(ours.moments.size(), theirs.moments.size()) && !HasNonfatalFailure(); ++i) {
        const Moment &here = ours.moments[i], &there = theirs.moments[i];
        EXPECT_EQ(here.look.DifferencesFrom(there.look), "") << here.when;
        if (here.board != there.board) continue;  // what is saved may name places in the world
        EXPECT_EQ(here.saved, there.saved) << here.when;
    }
}
