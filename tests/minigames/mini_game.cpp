#include "tests/minigames/mini_game.h"

#include "core/saving/saver_adapter.h"
#include "engine/input/pointer_events.h"
#include "kits/base_drag_n_drop.h"
#include "minigames/framework/staged_manager.h"

#include <gtest/gtest.h>

#include <cmath>

ErrorsFail::~ErrorsFail() {
    for (const std::string& line : _reports.Lines())
        if (line.starts_with("error: ")) ADD_FAILURE() << line;
}

namespace {

// Asked for after every press, and to look through the whole world takes long: so the last one is remembered while it
// lives.
MgStagedManager* FindManager() {
    static Ref<MgStagedManager> s_last;
    if (s_last) return s_last.Get();
    const auto managers = World::Get().FindAll<MgStagedManager>(Search::WithInactive);
    if (managers.size() > 1) throw std::runtime_error("the scene has several mini-games");
    s_last = managers.empty() ? nullptr : managers.front();
    return s_last.Get();
}

}  // namespace

MgStagedManager& MiniGame::Manager() const {
    if (MgStagedManager* manager = FindManager()) return *manager;
    throw std::runtime_error("the scene has no mini-game");
}

bool MiniGame::IsWon() const {
    const MgStagedManager* manager = FindManager();
    return !manager || manager->IsMgWon();
}

std::string MiniGame::Saved() const { return SaverAdapter::GetString(Manager().MgName()); }

Look MiniGame::Looks() { return {*this, Manager().Object()}; }

MiniGame& MiniGame::Skip() {
    Manager().SkipMg();
    Settle();
    return *this;
}

MiniGame& MiniGame::Reset() {
    Manager().ResetMg();
    Settle();
    return *this;
}

MiniGame& MiniGame::CloseAndReopen() {
    SceneObject& game = Manager().Object();
    game.SetActive(false);
    Frames(2);
    game.SetActive(true);
    Settle();
    return *this;
}

MiniGame& MiniGame::Load(const std::string& saved) {
    SaverAdapter::SetString(Manager().MgName(), saved);
    Warned("what was saved of " + Manager().MgName());  // it may be a forged one
    return CloseAndReopen();
}

// ---- any move

std::vector<Ref<SceneObject>> MiniGame::ThingsToPress() const {
    std::vector<Ref<SceneObject>> things;  // each once, however many of its components listen
    for (Component* component : Manager().Object().GetAllInChildren<Component>())
        if (dynamic_cast<IPointerDown*>(component) || dynamic_cast<IPointerClick*>(component))
            if (things.empty() || things.back().Get() != &component->Object()) things.emplace_back(component->Object());
    return things;
}

std::vector<Vec2> MiniGame::PlacesToDropOn() const {
    std::vector<Vec2> places;
    for (const DropZoneBase* zone : Manager().Object().GetAllInChildren<DropZoneBase>())
        places.push_back(zone->Object().Position());
    return places;
}

// Not as still as a tap, which would pick up what can be carried.
void MiniGame::PressFirmly(Vec2 place) {
    Point(place).Hold().Frames(3).Point(place + Vec2{8, 0}).Frames(2).Release().Settle();
}

MiniGame& MiniGame::MakeAnyMove() {
    const std::string before = Saved();
    std::vector<Ref<SceneObject>> things, now = ThingsToPress();
    for (int round = 0; round < 2 || (now != things && round < 6); ++round) {  // a press may bring up more
        things = now;
        for (const auto& thing : things) {
            if (const auto place = thing ? PlaceToPress(*thing) : std::nullopt) PressFirmly(*place);
            if (Saved() != before) return *this;
        }
        now = ThingsToPress();
    }
    for (const auto& thing : things) {
        std::vector<Vec2> places = PlacesToDropOn();
        for (const float far : {150.0f, 40.0f})  // some want to be led with care
            for (const Vec2 way : {Vec2{1, 0}, Vec2{-1, 0}, Vec2{0, 1}, Vec2{0, -1}})
                if (thing) places.push_back(Vec2(thing->Position()) + way * far);
        for (const Vec2 place : places) {
            const auto from = thing ? PlaceToPress(*thing) : std::nullopt;
            if (from && (place - *from).Length() > 20) Drag(*from, place).Settle();
            if (Saved() != before) return *this;
        }
    }
    const auto press = [this](const Ref<SceneObject>& thing) {
        if (const auto place = thing ? PlaceToPress(*thing) : std::nullopt) PressFirmly(*place);
    };
    for (const auto& thing : things) {  // all that a press opens, where only one of them is right
        if (!thing || !PlaceToPress(*thing)) continue;
        std::vector<Ref<SceneObject>> opened;
        for (const auto& other : things)
            if (other && !PlaceToPress(*other)) opened.push_back(other);
        press(thing);
        std::erase_if(opened, [this](const auto& other) { return !other || !PlaceToPress(*other); });
        for (const auto& other : opened) {
            if (other && !PlaceToPress(*other)) press(thing);
            press(other);
            if (Saved() != before) return *this;
        }
    }
    for (const auto& thing : things)  // a large one may answer elsewhere than in its middle
        for (const float x : {-250.0f, -150.0f, -50.0f, 50.0f, 150.0f, 250.0f})
            for (const float y : {-150.0f, -50.0f, 50.0f, 150.0f}) {
                if (thing) PressFirmly(Vec2(thing->Position()) + Vec2{x, y});
                if (Saved() != before) return *this;
            }
    for (int i = 0; i < 1500; ++i) {  // some go on by themselves, follow the pointer, or want to be aimed or timed
        const Vec2 way = Vec2{std::cos(i * 0.7f), std::sin(i * 0.7f)} * 220;
        Point(way).Wait(i % 6 == 0 ? 2 : 0.1f);
        const Ref<SceneObject> thing = things.empty() ? nullptr : things[i % things.size()];
        if (const auto place = thing && i % 3 == 0 ? PlaceToPress(*thing) : std::nullopt) PressFirmly(*place);
        if (const auto place = thing && i % 3 == 1 ? PlaceToPress(*thing) : std::nullopt)
            Drag(*place, *place + way * 0.5f).Settle();
        if (const auto place = thing && i % 3 == 2 ? PlaceToPress(*thing) : std::nullopt)  // or held there for a while
            Point(*place).Hold().Frames(2).Point(way).Wait(1.5f).Release().Settle();
        if (Saved() != before) return *this;
    }
    ADD_FAILURE() << "nothing that can be pressed or dragged changes the game";
    return *this;
}
