#include "tests/minigames/random_play.h"

#include "core/drag_drop_help_methods.h"
#include "core/time_manager.h"
#include "engine/input/input_lock.h"
#include "kits/base_drag_n_drop.h"
#include "minigames/framework/staged_manager.h"

#include <gtest/gtest.h>

#include <algorithm>

static constexpr Vec2 Aside{-675, -300};  // there is nothing to press

static std::mt19937 ChanceFor(const std::string& game) {
    const std::string name = game + std::to_string(GTEST_FLAG_GET(random_seed));
    std::seed_seq seed(name.begin(), name.end());
    return std::mt19937(seed);
}

RandomPlay::RandomPlay(MiniGame& game)
    : _game(game), _told(game.Manager().MgName()), _chance(ChanceFor(game.Manager().MgName())) {
    _told += " with GTEST_RANDOM_SEED=" + std::to_string(GTEST_FLAG_GET(random_seed));
}

void RandomPlay::Play(int moves) {
    for (int i = 0; i < moves && !_game.IsWon(); ++i) {
        Move();
        if (Any(2) == 0) Settle();
    }
}

std::optional<RandomPlay::Thing> RandomPlay::AnyThing() {
    const auto things = _game.ThingsToPress();
    for (int tries = 0; tries < 8 && !things.empty(); ++tries) {
        const SceneObject& thing = *things[Any(static_cast<int>(things.size()))];
        if (!thing.IsActiveInHierarchy()) continue;
        if (const auto place = _game.PlaceToPress(thing)) return Thing{*place, thing.Name()};
    }
    return {};
}

void RandomPlay::Move() {
    const auto some = AnyThing(), other = AnyThing();
    if (!some || !other) {
        _game.Wait(0.5f);
        return;
    }
    const Vec2 from = some->place, to = other->place;
    const auto is = [&, kind = Any(20)](int below, const std::string& what) {
        if (kind < below) _told += "\n  " + what;
        return kind < below;
    };
    if (is(6, "pressed " + some->name)) {
        _game.Press(from).Frames(Any(12));
    } else if (is(9, "pressed " + some->name + " and at once " + other->name)) {
        _game.Press(from).Frames(Any(3)).Press(to);
    } else if (is(14, "dragged " + some->name + " to " + other->name)) {
        _game.Drag(from, to);
    } else if (is(16, "made a pause while dragging " + some->name + " to " + other->name)) {
        _game.Point(from).Hold().Frames(Any(6)).Point((from + to) / 2).Frames(Any(4));
        Pause();
    } else if (is(18, "pressed " + some->name + " and reset")) {
        _game.Press(from).Frames(Any(15));
        Reset();
    } else if (is(19, "pressed " + some->name + ", left and came back")) {
        _game.Press(from).Frames(Any(15));
        _game.CloseAndReopen();
    } else if (is(20, "left and came back while dragging " + some->name + " to " + other->name)) {
        _game.Point(from).Hold().Point((from + to) / 2).Frames(Any(8));
        SceneObject& board = _game.Manager().Object();
        board.SetActive(false);
        _game.Frames(3).Release();
        board.SetActive(true);
    }
}

void RandomPlay::Pause() {
    _game.PressKey(Key::Escape).Wait(0.5f).Release();
    if (TimeManager::Pause()) _game.PressKey(Key::Escape).Wait(0.5f);
}

// Nobody reaches the button while the input is locked.
void RandomPlay::Reset() {
    if (!InputLock::Get().IsHeld()) _game.Manager().ResetMg();
}

// What was taken up by a press waits for the next one, and may drive out another that does, too.
void RandomPlay::Settle() {
    const auto isBusy = [this] {
        return !_game.IsWon() && std::ranges::any_of(_game.Manager().StageControllers(), [](const auto& stage) {
            return stage->IsUnderWay() && stage->IsBusy();
        });
    };
    for (int tries = 0, quiet = 0; tries < 20 && quiet < 2; ++tries) {  // an early press may still be taken up
        _game.Wait(0.2f);
        const bool isLocked = InputLock::Get().IsHeld();
        const bool isCarried = DragDropHelpMethods::IsUnheld() || BaseDragNDrop::IsDragging();
        const bool isWaiting = isCarried || (isBusy() && !isLocked);
        if (isWaiting) _game.Press(Aside).Frames(3);
        quiet = isWaiting || isLocked ? 0 : quiet + 1;
    }
    _game.Settle();
}
