#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/attempt.h"
#include "engine/reflection/json.h"
#include "kits/interactive_manager.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/zz_controller.h"
#include "tests/driver/play.h"
#include "tests/driver/scenes_with.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <set>

// Scenes may leave out what they like: games, searches and puzzles in places are opened with some of their authored
// fields missing, 0 or without an entry, and played at random. What is missing is told, play goes on, and one can
// leave.

namespace {

struct Subject {
    std::string scene, file;  // that has what is played
};

// Games, searches and puzzles alike often.
const std::vector<std::vector<Subject>>& Subjects() {
    static const auto s_subjects = [] {
        std::vector<std::vector<Subject>> subjects(3);
        for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes")) {
            const std::string name = file.path().stem();
            if (name.starts_with("mg_")) subjects[0].push_back({name, "scenes/" + name + ".json"});
            if (name.starts_with("ho_")) subjects[1].push_back({name, "scenes/" + name + ".json"});
        }
        for (const auto& [room, prefab] : UsesOf("interactives/"))
            subjects[2].push_back({room, "prefabs/" + prefab + ".json"});
        for (auto& kind : subjects) std::ranges::sort(kind, {}, &Subject::file);
        return subjects;
    }();
    return s_subjects;
}

class LeftOut : public testing::TestWithParam<int> {
protected:
    ~LeftOut() override { std::filesystem::remove_all(_folder); }

    int Any(std::size_t below) { return static_cast<int>(_chance() % below); }
    template <class List>
    auto& AnyOf(List& list) {
        return list[Any(list.size())];
    }

    // Gives the folder with the file that lacks some fields or entries, or has a 0 there.
    std::filesystem::path LeaveOut(const std::string& file, int count) {
        std::string error;
        Json json = Json::Parse(files::Read(Folders::Content() / file).value_or(""), error);
        for (int i = 0; i < count; ++i) {
            std::map<std::string, std::vector<Place>> classes;
            Collect(json, "", classes);
            if (classes.empty()) break;
            auto& [type, places] = *std::next(classes.begin(), Any(classes.size()));
            const Place& place = AnyOf(places);
            auto& [name, value] = (*place.members)[place.index];
            const bool keepsField = Any(2) == 0;
            if (Json::List* list = value.AsList(); list && !list->empty() && keepsField) {
                _told += "\n  without an entry of " + type + "." + name;
                AnyOf(*list) = nullptr;
            } else if ((value.AsInt() || value.AsFloat()) && keepsField) {
                _told += "\n  with 0 as " + type + "." + name;
                value = 0;
            } else {
                _told += "\n  without " + type + "." + name;
                place.members->erase(place.members->begin() + place.index);
            }
        }
        files::Write(_folder / file, json.ToText());
        return _folder;
    }

    const std::string& Told() const { return _told; }
    void Note(const std::string& line) { _told += "\n  " + line; }

    void PlayAtRandom(Play& game, int moves);

private:
    struct Place {
        Json::Object* members;
        int index;
    };

    // By class, since some stand in a scene a hundred times.
    static void Collect(Json& json, std::string owner, std::map<std::string, std::vector<Place>>& classes) {
        static const std::set<std::string> Drawn{"UiRect", "Image",    "SpriteRenderer", "Text",  "CanvasGroup",
                                                 "Canvas", "RawImage", "EmptyGraphic",   "Button"};
        if (Json::List* list = json.AsList())
            for (Json& element : *list) Collect(element, owner, classes);
        Json::Object* members = json.AsObject();
        if (!members) return;
        if (const Json* type = json.Find("type"); type && type->AsText()) owner = *type->AsText();
        if (json.Find("name") || json.Find("prefab")) owner.clear();  // an object, no component
        for (int i = 0; i < static_cast<int>(members->size()); ++i) {
            auto& [name, value] = (*members)[i];
            const bool isStep = std::isupper(static_cast<unsigned char>(name[0])) && name.size() > 1 &&
                                std::isupper(static_cast<unsigned char>(name[1]));
            if (!owner.empty() && !Drawn.contains(owner) && !isStep && name != "type" && name != "method")
                classes[owner].push_back({members, i});
            Collect(value, name == "overrides" || name == "children" || name == "components" ? "" : owner, classes);
        }
    }

    const std::filesystem::path _folder = OwnFolder("left_out");
    std::string _told;
    std::mt19937 _chance{static_cast<unsigned>(GTEST_FLAG_GET(random_seed) * 1000 + GetParam())};
};

std::vector<SceneObject*> ThingsToPress() {
    std::vector<SceneObject*> things;
    for (SceneObject* root : World::Get().ActiveScene().Roots())
        for (Component* component : root->GetAllInChildren<Component>())
            if (dynamic_cast<IPointerDown*>(component) || dynamic_cast<IPointerClick*>(component))
                if (things.empty() || things.back() != &component->Object()) things.push_back(&component->Object());
    return things;
}

void OpenPuzzle(Play& game, const std::string& name) {
    const SceneObject* puzzle = World::Get().Find("intr_" + name, Search::WithInactive);
    const auto* manager = puzzle ? puzzle->Get<InteractiveManager>() : nullptr;
    const auto* zone = manager ? dynamic_cast<ZZController*>(manager->HintableRoot()) : nullptr;
    if (!zone || !zone->Gate()) return;
    for (SceneObject* way = zone->Gate(); way; way = way->Parent()) way->SetActive(true);
    if (const auto place = game.PlaceToPress(*zone->Gate())) game.Press(*place).Settle().Wait(2);
}

void LeftOut::PlayAtRandom(Play& game, int moves) {
    const auto place = [&]() -> std::optional<Vec2> {
        const auto things = ThingsToPress();
        for (int tries = 0; tries < 8 && !things.empty(); ++tries)
            if (const auto found = game.PlaceToPress(*AnyOf(things))) return found;
        return {};
    };
    const std::string scene = SceneTransition::CurrentSceneName();
    for (int i = 0; i < moves && SceneTransition::CurrentSceneName() == scene; ++i) {
        const auto from = place(), to = place();
        const auto managers = World::Get().FindAll<MgStagedManager>();
        if (const int kind = Any(20); !from || !to)
            game.Wait(0.5f);
        else if (kind < 10)
            game.Press(*from).Frames(Any(20));
        else if (kind < 16)
            game.Drag(*from, *to);
        else if (kind < 17)
            game.PressKey(Key::Escape).Wait(0.5f).PressKey(Key::Escape).Wait(0.5f);
        else if (!managers.empty() && !InputLock::Get().IsHeld() && kind < 19)
            Attempt(managers[0], "being reset", [&] { managers[0]->ResetMg(); });
        else if (!managers.empty()) {
            SceneObject& board = managers[0]->Object();
            board.SetActive(false);
            game.Frames(3);
            board.SetActive(true);
        }
    }
}

}  // namespace

// Other fields and other moves: GTEST_RANDOM_SEED=7 ./test -R LeftOut
TEST_P(LeftOut, IsToldAndPlayGoesOn) {
    const auto& [scene, file] = AnyOf(Subjects()[std::max(0, GetParam() % 4 - 1)]);
    Note(file);
    const auto folder = LeaveOut(file, 1 + Any(3));
    std::cout << "seed " << GTEST_FLAG_GET(random_seed) << "/" << GetParam() << ":" << Told() << std::endl;
    Play game(scene, Play::Player::Experienced, folder);
    game.Warned("");  // it may complain as it likes
    if (file.starts_with("prefabs/")) OpenPuzzle(game, std::filesystem::path(file).stem());
    PlayAtRandom(game, 25);
    if (TimeManager::Pause()) game.PressKey(Key::Escape).Wait(0.5f);
    game.HearOut();
    for (MgStagedManager* manager : World::Get().FindAll<MgStagedManager>())
        Attempt(manager, "being skipped", [&] { manager->SkipMg(); });
    game.HearOut();
    EXPECT_FALSE(InputLock::Get().IsHeld()) << "somebody keeps the input";
    if (SceneTransition::CurrentSceneName() == scene)
        SceneTransition::SwitchToScene(scene == "rm_quay" ? "rm_workshop" : "rm_quay");
    game.Until("the player has left", [&] { return SceneTransition::CurrentSceneName() != scene; });
    bool hasFailed = false, isNamed = false;
    for (const std::string& line : game.Reports()) {
        hasFailed |= line.find(" failed while ") != line.npos;
        isNamed |= line.find(" needs its ") != line.npos || line.find(" has no ") != line.npos;
    }
    EXPECT_TRUE(isNamed || !hasFailed) << "no message names a field";
    if (HasFailure())
        for (const std::string& line : game.Reports()) std::cout << "  " << line << std::endl;
}

INSTANTIATE_TEST_SUITE_P(Scenes, LeftOut, testing::Range(0, 12));
