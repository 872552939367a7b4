#include "tests/minigames/mini_game.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/input/pointer_events.h"
#include "kits/base_drag_n_drop.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/notes/big_universal_note_controller.h"

#include <gtest/gtest.h>

#include <cmath>
#include <regex>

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

std::string MiniGame::SavedMoves() const {
    return std::regex_replace(Saved(), std::regex("EnemiesAnimTime[^\\]]*"), "");
}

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

MiniGame& MiniGame::Reopen() {
    SceneObject& game = Manager().Object();
    game.SetActive(false);
    Frames(2);
    game.SetActive(true);
    return *this;
}

MiniGame& MiniGame::CloseAndReopen() {
    Reopen().Settle();
    return *this;
}

MiniGame& MiniGame::Load(const std::string& saved) {
    SaverAdapter::SetString(Manager().MgName(), saved);
    for (const std::string& doubt : {"what was saved of " + Manager().MgName(), std::string("something goes wrong")})
        Warned(doubt);  // it may be a forged one
    return CloseAndReopen();
}

// ---- any move

std::vector<Ref<SceneObject>> MiniGame::ThingsToPress() const {
    std::vector<Ref<SceneObject>> things;  // each once, however many of its components listen
    const Ref<BigUniversalNoteController>& note = PlayerInfo::Instance->ActiveNote;  // lies over the game
    for (const SceneObject* root : {&Manager().Object(), note ? &note->Object() : nullptr})
        for (Component* component : root ? root->GetAllInChildren<Component>() : std::vector<Component*>())
            if (dynamic_cast<IPointerDown*>(component) || dynamic_cast<IPointerClick*>(component))
                if (things.empty() || things.back().Get() != &component->Object())
                    things.emplace_back(component->Object());
    return things;
}

namespace {

// Tries whatever could be a move, the likeliest first. Each way of trying tells whether it has been one.
class AnyMove {
public:
    explicit AnyMove(MiniGame& game) : _game(game) {}

    bool Presses() {
        std::vector<Ref<SceneObject>> now = _game.ThingsToPress();
        for (int round = 0; round < 2 || (now != _things && round < 6); ++round) {  // a press may bring up more
            _things = now;
            for (const auto& thing : _things)
                if (Press(thing), IsMade()) return true;
            now = _game.ThingsToPress();
        }
        return false;
    }

    bool Drags() {
        for (const auto& thing : _things)
            for (const Vec2 place : PlacesToDrop(thing)) {
                const auto from = PlaceOn(thing);
                if (from && (place - *from).Length() > 20) _game.Drag(*from, place).Settle();
                if (IsMade()) return true;
            }
        return false;
    }

    // All that a press opens, where only one of them is right.
    bool PressesInPairs() {
        for (const auto& thing : _things) {
            if (!PlaceOn(thing)) continue;
            std::vector<Ref<SceneObject>> opened;
            for (const auto& other : _things)
                if (other && !PlaceOn(other)) opened.push_back(other);
            Press(thing);
            std::erase_if(opened, [this](const auto& other) { return !PlaceOn(other); });
            for (const auto& other : opened) {
                if (other && !PlaceOn(other)) Press(thing);
                if (Press(other), IsMade()) return true;
            }
        }
        return false;
    }

    // What is opened may be the only place for a thing.
    bool DragsAfterPresses() {
        const std::vector<Ref<SceneObject>> things = _things;
        return std::ranges::any_of(things, [this](const Ref<SceneObject>& thing) {
            Press(thing);
            return IsMade() || Drags();
        });
    }

    // A large thing may answer elsewhere than in its middle.
    bool PressesAllOver() {
        for (const auto& thing : _things)
            for (const float x : {-250.0f, -150.0f, -50.0f, 50.0f, 150.0f, 250.0f})
                for (const float y : {-150.0f, -50.0f, 50.0f, 150.0f}) {
                    if (thing) PressFirmly(Vec2(thing->Position()) + Vec2{x, y});
                    if (IsMade()) return true;
                }
        return false;
    }

    // Some games go on by themselves, follow the pointer, or want to be aimed or timed.
    bool Patience() {
        for (int i = 0; i < 1500 && !IsMade(); ++i) {
            const Vec2 way = Vec2{std::cos(i * 0.7f), std::sin(i * 0.7f)} * 220;
            _game.Point(way).Wait(i % 6 == 0 ? 2 : 0.1f);
            const auto place = _things.empty() ? std::nullopt : PlaceOn(_things[i % _things.size()]);
            if (!place) continue;
            if (i % 3 == 0)
                PressFirmly(*place);
            else if (i % 3 == 1)
                _game.Drag(*place, *place + way * 0.5f).Settle();
            else  // held there for a while
                _game.Point(*place).Hold().Frames(2).Point(way).Wait(1.5f).Release().Settle();
        }
        return IsMade();
    }

private:
    bool IsMade() const { return _game.Saved() != _before; }
    std::optional<Vec2> PlaceOn(const Ref<SceneObject>& thing) const {
        return thing ? _game.PlaceToPress(*thing) : std::nullopt;
    }
    void Press(const Ref<SceneObject>& thing) {
        if (const auto place = PlaceOn(thing)) PressFirmly(*place);
    }
    // Not as still as a tap, which would pick up what can be carried.
    void PressFirmly(Vec2 place) {
        _game.Point(place).Hold().Frames(3).Point(place + Vec2{8, 0}).Frames(2).Release().Settle();
    }
    std::vector<Vec2> PlacesToDrop(const Ref<SceneObject>& thing) const {
        std::vector<Vec2> places;
        for (const DropZoneBase* zone : _game.Manager().Object().GetAllInChildren<DropZoneBase>())
            places.push_back(zone->Object().Position());
        for (const float far : {150.0f, 40.0f})  // some want to be led with care
            for (const Vec2 way : {Vec2{1, 0}, Vec2{-1, 0}, Vec2{0, 1}, Vec2{0, -1}})
                if (thing) places.push_back(Vec2(thing->Position()) + way * far);
        return places;
    }

    MiniGame& _game;
    const std::string _before = _game.Saved();
    std::vector<Ref<SceneObject>> _things;
};

}  // namespace

MiniGame& MiniGame::MakeAnyMove() {
    AnyMove move(*this);
    if (!move.Presses() && !move.Drags() && !move.PressesInPairs() && !move.DragsAfterPresses() &&
        !move.PressesAllOver() && !move.Patience())
        ADD_FAILURE() << "nothing that can be pressed or dragged changes the game";
    return *this;
}
