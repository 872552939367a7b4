#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>

// Damaged scene files must be told of, never crash. The game's own scenes are cut, spliced and sprinkled
// with pieces of each other, for a second or as long as FUZZ_SECONDS says:
//
//     FUZZ_SECONDS=60 build-sanitize/tests --gtest_filter='Fuzz.*'
namespace {

std::vector<std::string> Seeds() {
    std::vector<std::string> seeds = {
        R"([{"name": "a", "tag": "t", "active": false, "at": [1, 2, 3], "angle": 4.5, "scale": [1, 1],
             "components": [{"type": "SpriteRenderer", "enabled": false, "_color": "#ff00ff80", "_sprite": "art/none"},
                            {"type": "Animator", "_clips": [null]}, {"type": "Text", "_text": "\u00e4\ud83d\ude00"}],
             "children": [{"name": "b", "prefab": "none", "overrides": {"../a": {}, "/a/b[1]": {"at": {"x": 1e99}}}}]}])"};
    for (const char* folder : {"scenes", "prefabs"}) {
        std::error_code ignored;
        for (const auto& file : std::filesystem::recursive_directory_iterator(Folders::Content() / folder, ignored))
            if (auto text = files::Read(file.path()); text && text->size() < 20'000) seeds.push_back(std::move(*text));
    }
    return seeds;
}

class Damage {
public:
    explicit Damage(std::vector<std::string> seeds) : _seeds(std::move(seeds)) {}

    std::string Next() {
        std::string text = Pick();
        for (int changes = _chance.Range(1, 6); changes > 0 && !text.empty(); --changes) Change(text);
        return text;
    }

private:
    const std::string& Pick() { return _seeds[_chance.Range(0, static_cast<int>(_seeds.size()))]; }
    int Place(const std::string& text) { return _chance.Range(0, static_cast<int>(text.size())); }

    void Change(std::string& text) {
        static constexpr const char* Pieces[] = {"null",  "-1",       "1e999",       "99999999999999999999",
                                                 "\"\"",  "[]",       "{}",          "true",
                                                 "\"/\"", "[[[[",     "\"..\"",      "\"../..\"",
                                                 ":",     "\"[-1]\"", "\"prefab:\"", "\"type\"",
                                                 "\xff"};
        const int at = Place(text);
        switch (_chance.Range(0, 5)) {
            case 0:
                text[at] = static_cast<char>(_chance.Range(0, 256));
                break;
            case 1:
                text.erase(at, _chance.Range(1, 40));
                break;
            case 2:
                text.insert(at, Pieces[_chance.Range(0, static_cast<int>(std::size(Pieces)))]);
                break;
            case 3:
                ReplaceValue(text, at);
                break;
            default: {
                const std::string& other = Pick();
                text.insert(at, other.substr(Place(other), _chance.Range(1, 200)));
            }
        }
    }
    // Keeps the text readable, so that the values themselves are wrong.
    void ReplaceValue(std::string& text, int from) {
        static constexpr const char* Values[] = {"null", "-5", "2.5", "\"x\"", "[1, \"a\"]", "{\"type\": \"Text\"}",
                                                 "false"};
        const auto start = text.find(": ", from);
        const auto end = text.find_first_of(",}]\n", start);
        if (end != text.npos)
            text.replace(start + 2, end - start - 2, Values[_chance.Range(0, static_cast<int>(std::size(Values)))]);
    }

    std::vector<std::string> _seeds;
    Random _chance{1};
};

TEST(Fuzz, DamagedScenesNeverCrashTheReader) {
    const char* wanted = std::getenv("FUZZ_SECONDS");
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(wanted ? std::atoi(wanted) : 1);
    Engine engine;
    Damage damage(Seeds());
    int read = 0;
    while (std::chrono::steady_clock::now() < end) {
        const Report::Capture reports;
        std::string error;
        const Json json = Json::Parse(damage.Next(), error);
        Scene& scene = World::Get().AddScene("damaged");
        TreeBuilder builder(scene, "damaged.json");
        if (const Json::List* roots = json.AsList())
            for (const Json& root : *roots) builder.Add(root);
        else
            builder.Add(json);
        builder.ReadFields();
        read += error.empty();
        World::Get().Unload(scene);
        World::Get().FreeDead();
    }
    EXPECT_GT(read, 0) << "no damaged scene was still readable: this tests only the parser";
}

}  // namespace
