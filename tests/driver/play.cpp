#include "tests/driver/play.h"

#include "core/game_systems_manager.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/start_at.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/base/files.h"
#include "engine/base/random.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/texture.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/sound/sound.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_rect.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/on_drop_event.h"
#include "story/choice_controller.h"
#include "story/comics_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/flashback_controller.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <optional>
#include <sstream>

namespace {

constexpr Vec2 NoThing{0, 380};  // a place where only what covers the whole screen can be pressed

std::filesystem::path NewFolder() {
    std::string name = std::filesystem::temp_directory_path() / "play.XXXXXX";
    return mkdtemp(name.data());
}

// The first of that name that has the rest of the path, too: what is kept may be called as something of the scene.
SceneObject* FindPath(SceneObject& object, std::string_view path) {
    const auto slash = path.find('/');
    if (object.Name() == path.substr(0, slash))
        if (SceneObject* found = slash == path.npos ? &object : object.FindChild(path.substr(slash + 1))) return found;
    for (SceneObject* child : object.Children())
        if (SceneObject* found = FindPath(*child, path)) return found;
    return nullptr;
}

// Whoever presses hastily keeps pictures, too. They belong in no real home, where other tests would meet them. What
// tests leave among the temporary files goes with the home, and nobody looks for a sound server there.
class AwayFromHome final : public testing::Environment {
    void SetUp() override {
        _home.emplace("home");
        const std::filesystem::path temporary = _home->path / "tmp";
        std::filesystem::create_directory(temporary);
        setenv("TMPDIR", temporary.c_str(), 1);
        setenv("ALSOFT_DRIVERS", "null", 1);
    }
    void TearDown() override { _home.reset(); }

    std::optional<OwnHome> _home;
};

[[maybe_unused]] const auto* const s_awayFromHome = testing::AddGlobalTestEnvironment(new AwayFromHome);

}  // namespace

Play::Play(const std::string& scene, Player player, std::filesystem::path content)
    : _scene(scene), _player(player), _saves(NewFolder()), _content(std::move(content)) {
    if (player != Player::New)
        _skipsTutorials = GameSystemsManager::OnLoaded.Listen([] {
            if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->SkipAll();
        });
    Start();
}

Play::~Play() {
    if (_engine) TimeManager::SetPause(false);
    _engine.reset();
    files::FinishWriting();
    std::filesystem::remove_all(_saves);
    for (const std::string& line : _reports.Lines()) {
        const auto isIn = [&](const std::string& part) { return line.find(part) != line.npos; };
        if (line.starts_with("warning: ") || line.starts_with("error: "))
            EXPECT_TRUE(std::any_of(_awaited.begin(), _awaited.end(), isIn)) << line;
        else
            std::cout << line << "\n";
    }
    if (testing::Test::HasFailure())
        std::cout << "played with GTEST_RANDOM_SEED=" << GTEST_FLAG_GET(random_seed) << "\n";
}

void Play::Start() {
    _engine = std::make_unique<Engine>();
    Random::Get().Seed(GTEST_FLAG_GET(random_seed));  // other luck: GTEST_RANDOM_SEED=2 ./test
    Sound::Get().SetHeard(_player == Player::Listening);
    Ports::Get().SetDataFolder(_saves);
    if (!_content.empty()) Assets::Get().AddRoot(_content);
    SaverAdapter::Restart();
    TimeManager::SetPause(false);
    if (!StartAt(_scene)) ADD_FAILURE() << "there is no scene '" << _scene << "' to play";
    Frames(2).Until("the scene is there",
                    [&] { return World::Get().FindScene(_scene) && !SceneTransition::IsLoadingInProgress(); });
    if (_player != Player::New)
        Until("the interface is there", [] { return !InterfaceController::IsRequestPerforming(); })
            .HearOut()
            .Until("the task is told", [] { return !InterfaceController::IsTaskTold(); });
}

Play& Play::Restart(const std::string& scene) {
    if (!scene.empty()) _scene = scene;
    _engine.reset();
    Start();
    return *this;
}

Play& Play::Quit() {
    _engine.reset();
    files::FinishWriting();
    return *this;
}

bool Play::Warned(const std::string& part) {
    _awaited.push_back(part);
    return _reports.Has(part);
}

// ---- the pointer

Play& Play::Press(std::string_view name) {
    const SceneObject* object = Search(name);
    if (!object) return *this;
    if (const auto place = PlaceToPress(*object)) {
        CloseTextAt(*place);
        return Press(*place);
    }
    SceneObject* inFront = Pointer::Get().HitAt(object->Position());
    auto* mask = inFront ? inFront->Get<MaskClickHandler>() : nullptr;  // hands the press on
    if (const SceneObject* target = mask ? mask->Follow() : nullptr; target && target->IsWithin(*object))
        return Press(Vec2(object->Position()));
    ADD_FAILURE() << "'" << name << "' can't be pressed: "
                  << (inFront ? inFront->Path() + " is in front of it" : "nothing there takes the pointer");
    return *this;
}

// What lies over the text would hear of a press on it, too.
void Play::CloseTextAt(Vec2 place) {
    const BbtController* text = InterfaceController::Bbt();
    if (!text || !text->IsToBeRead()) return;
    const SceneObject* hit = Pointer::Get().HitAt(place);
    const auto* canvas = hit ? hit->GetInParents<Canvas>() : nullptr;
    if (!canvas || canvas->SortingOrder() <= text->Object().GetInParents<Canvas>()->SortingOrder()) CloseText();
}

Play& Play::CloseText() { return Press(InterfaceController::Bbt()->Object().Get<UiRect>()->WorldBox().Middle()); }

Play& Play::Press(Vec2 place) { return Point(place).Hold().Release(); }

Play& Play::Touch(Vec2 place) {
    Input::Get().BeginTouch(Input::Get().ToScreen(place));
    Frames(2);
    Input::Get().EndTouch();
    return Frames(1);
}

Play& Play::Drag(std::string_view name, std::string_view onto) {
    const SceneObject *object = Search(name), *target = Search(onto);
    if (!object || !target) return *this;
    const auto from = PlaceToPress(*object);
    if (!from) ADD_FAILURE() << "'" << name << "' can't be taken";
    if (from) CloseTextAt(*from);
    return from ? Drag(*from, target->Position()) : *this;
}

// Slowly enough to be a drag and no flick, through places between, as a hand moves.
Play& Play::Drag(Vec2 from, Vec2 to) {
    Point(from).Hold().Frames(2);
    for (const float way : {0.1f, 0.3f, 0.6f, 0.9f, 1.f}) Point(Lerp(from, to, way));
    return Frames(4).Release();
}

Play& Play::Point(Vec2 place) {
    Input::Get().MovePointer(Input::Get().ToScreen(place));
    return Frames(1);
}

Play& Play::Hold() {
    Input::Get().PressPointer();
    return Frames(1);
}

Play& Play::Release() {
    static const bool areHandsSlow = std::getenv("SLOW_HANDS");
    Input::Get().ReleasePointer();
    return areHandsSlow ? Frames(1).Wait(1) : Frames(1);
}

Play& Play::Type(const std::string& text) {
    Input::Get().Type(text);
    return Frames(2);
}

Play& Play::PressKey(Key key) {
    Input::Get().PressKey({.key = key});
    return Frames(2);
}

// The object's own place if it can be pressed there, else the nearest one round it that can.
std::optional<Vec2> Play::PlaceToPress(const SceneObject& object) const {
    const Vec2 middle = object.Position();
    const Box screen = View::Current().WorldOnScreen();
    for (float radius = 0; radius < 500; radius += 12) {
        const int places = 1 + static_cast<int>(radius / 4);
        for (int i = 0; i < places; ++i) {
            const float angle = 2 * Pi * static_cast<float>(i) / static_cast<float>(places);
            const Vec2 place = middle + Vec2{std::cos(angle), std::sin(angle)} * radius;
            const SceneObject* hit = screen.Contains(place) ? Pointer::Get().HitAt(place) : nullptr;
            if (hit && hit->IsWithin(object)) return place;
        }
    }
    return {};
}

// ---- time

Play& Play::Frames(int count, float seconds) {
    std::vector<PhaseTime> times;
    for (int i = 0; i < count; ++i) {
        times.clear();
        _engine->Frame(seconds, &times);
        Remember(times);
    }
    return *this;
}

// Drawing has a measure of its own, and scenes are built in one frame only where time is turned by hand.
void Play::Remember(const std::vector<PhaseTime>& frame) {
    constexpr std::size_t Kept = 10;
    double total = 0;
    std::ostringstream phases;
    phases << std::fixed << std::setprecision(1);
    for (const auto& [name, milliseconds] : frame) {
        const std::string_view phase = name;
        if (phase == "scenes" || phase == "drawing") continue;
        total += milliseconds;
        if (milliseconds > 0.1) phases << "  " << phase << " " << milliseconds;
    }
    if (_slowestFrames.size() == Kept && _slowestFrames.rbegin()->first > total) return;
    _slowestFrames.emplace(total, SceneTransition::CurrentSceneName() + phases.str());
    if (_slowestFrames.size() > Kept) _slowestFrames.erase(std::prev(_slowestFrames.end()));
}

std::string Play::SlowestFrames() const {
    std::ostringstream lines;
    lines << std::fixed << std::setprecision(1);
    for (const auto& [milliseconds, what] : _slowestFrames) lines << milliseconds << " ms in " << what << "\n";
    return lines.str();
}

Play& Play::Wait(float seconds) { return Frames(static_cast<int>(std::ceil(seconds / FrameTime))); }

Play& Play::Settle() {
    return Frames(2).Until("the game takes input again", [] { return !InputLock::Get().IsHeld(); });
}

namespace {

// What is told in pictures over the place, or asked there.
bool IsStoryShown() {
    return FlashbackController::IsAnyShown() || CutsceneController::IsAnyShown() ||
           !World::Get().FindAll<ChoiceController>().empty() || !World::Get().FindAll<ComicsController>().empty();
}

}  // namespace

Play& Play::HearOut() {
    Frames(2);
    const BbtController* text = InterfaceController::Bbt();
    const auto isAnythingSaid = [&] {
        return InputLock::Get().IsHeld() || IsStoryShown() || DialogueManager::IsDialogueActive() ||
               (text && text->Object().IsActive());
    };
    const auto isOver = [&] { return !isAnythingSaid() && (Frames(2), !isAnythingSaid()); };  // more may just begin
    for (int clicks = 0; !isOver() && clicks < 90; ++clicks) {
        Wait(0.5f);
        if (IsStoryShown())
            PressOn();
        else if (DialogueManager::IsDialogueActive() && !(text && text->IsToBeRead()))
            TalkOn();
        else if (text && text->IsToBeRead())
            CloseText();
        else if (clicks > 8)
            Press(NoThing);  // something waits for it
    }
    return InputLock::Get().IsHeld() ? Settle() : *this;
}

// A choice needs an answer; films and pages only a press.
Play& Play::PressOn() {
    for (const Button* button : World::Get().FindAll<Button>())
        if (button->Object().GetInParents<ChoiceController>()) return Press(*PlaceToPress(button->Object()));
    return Press(NoThing);
}

// Gives the first answer, takes what is held out, and gives what is asked for. A tutorial may lie before it.
Play& Play::TalkOn() {
    const SceneObject* thing = World::Get().Find("Answer0");
    if (!thing) thing = DialogueManager::Instance->GetHintTarget();
    const auto place = thing ? PlaceToPress(*thing) : std::nullopt;
    if (!place) return Press(NoThing);
    const auto* drop = thing->Get<OnDropEvent>();
    const SceneObject* item =
        drop && drop->InvObj() ? Inventory::Instance->FindObjectInInventory(drop->InvObj()->FileName()) : nullptr;
    const auto from = item ? PlaceToPress(*item) : std::nullopt;
    return from ? Drag(*from, *place) : Press(*place);
}

Play& Play::Until(const std::string& what, const std::function<bool()>& condition, float atMost) {
    for (float waited = 0; !condition(); waited += FrameTime) {
        if (waited > atMost) {
            ADD_FAILURE() << "waited " << atMost << " seconds until " << what;
            break;
        }
        Frames(1);
    }
    return *this;
}

Play& Play::ComeTo(const std::string& scene) {
    return Until("the player is in " + scene, [&] {
        return SceneTransition::CurrentSceneName() == scene && !SceneTransition::IsLoadingInProgress();
    });
}

// ---- what there is to see

SceneObject* Play::Search(std::string_view name) const {
    SceneObject* found = nullptr;
    for (const bool isOfThePlace : {true, false})  // the interface may have a thing of the same name
        World::Get().ForEachRoot([&](SceneObject& root) {
            if (!found && (&root.GetScene() == &World::Get().ActiveScene()) == isOfThePlace)
                found = FindPath(root, name);
        });
    if (!found) ADD_FAILURE() << "there is no '" << name << "' in " << _scene;
    return found;
}

SceneObject& Play::Find(std::string_view name) const {
    SceneObject* found = Search(name);
    if (!found) throw std::runtime_error("nothing to play with");
    return *found;
}

bool Play::IsShown(std::string_view name) const { return Find(name).IsActiveInHierarchy(); }

Play& Play::Screenshot(const std::string& name, int width, int height) {
    Screen::Get().SetSize({static_cast<float>(width), static_cast<float>(height)});
    Frames(2);  // only the last picture is worth drawing
    Renderer renderer(ShowOn::Nothing, width, height);
    std::filesystem::create_directories("screenshots");
    std::ofstream("screenshots/" + name + ".png") << renderer.Screenshot()->ToPng();  // another test may do so, too
    return *this;
}
