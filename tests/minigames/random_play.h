#pragma once

#include "tests/minigames/mini_game.h"

#include <random>

// Does with a game whatever comes to mind, like a child that was given the phone: presses, drags, stops the time,
// resets it, leaves in the middle and comes back. The same GTEST_RANDOM_SEED does the same again.
class RandomPlay {
public:
    explicit RandomPlay(MiniGame& game);

    void Play(int moves);
    void Settle();                                     // nothing is carried any more, and the game waits for the player
    const std::string& Told() const { return _told; }  // what has been done

private:
    struct Thing {
        Vec2 place;
        std::string name;
    };

    std::optional<Thing> AnyThing();
    int Any(int below) { return static_cast<int>(_chance() % static_cast<unsigned>(below)); }
    void Move();
    void Pause();
    void Reset();

    MiniGame& _game;
    std::string _told;
    std::mt19937 _chance;
};
