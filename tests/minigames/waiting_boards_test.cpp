#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "tests/minigames/look.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <regex>
#include <set>

// The board that a stage names may have waited switched off, as anything that is shown. So each game looks alike where
// its scene leaves it so.

namespace {

using Path = std::filesystem::path;

std::string TextOf(const Path& scene) { return *files::Read(Folders::Content() / "scenes" / scene); }

// With its boards switched off, but for those of later stages, which wait for their turn. The same where it names none.
std::string WithWaitingBoards(std::string text) {
    static const std::regex s_names(R"re("_(\w*[bB]oard|map)": "[^"]*?(\w+)")re");
    std::set<std::string> boards;
    for (std::sregex_iterator name(text.begin(), text.end(), s_names), end; name != end; ++name)
        boards.insert("\"name\": \"" + name->str(2) + "\", ");
    for (const std::string& board : boards)
        if (const auto at = text.find(board); at != text.npos) text.insert(at + board.size(), "\"active\": false, ");
    return text;
}

std::vector<std::string> GamesWithBoards() {
    std::vector<std::string> games;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes")) {
        const std::string game = file.path().stem();
        if (!game.starts_with("mg_")) continue;
        const std::string text = TextOf(file.path().filename());
        if (WithWaitingBoards(text) != text) games.push_back(game);
    }
    std::ranges::sort(games);
    return games;
}

class WaitingBoards : public testing::TestWithParam<std::string> {
protected:
    ~WaitingBoards() override { std::filesystem::remove_all(_folder); }

    const Path _folder = OwnFolder("waiting_boards");
};
INSTANTIATE_TEST_SUITE_P(, WaitingBoards, testing::ValuesIn(GamesWithBoards()),
                         [](const auto& game) { return game.param; });

}  // namespace

TEST_P(WaitingBoards, AreThereWhenTheyArePlayed) {
    const std::string file = GetParam() + ".json";
    std::filesystem::create_directories(_folder / "scenes");
    files::Write(_folder / "scenes" / file, WithWaitingBoards(TextOf(file)));
    const auto look = [](const std::string& scene, const Path& content) {
        Play game(scene, Play::Player::Experienced, content);
        game.Settle();
        return Look(game, game.Find("game"));
    };
    EXPECT_EQ(look(GetParam(), _folder).DifferencesFrom(look(GetParam(), {})), "");
}
