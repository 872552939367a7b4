#pragma once

#include "kits/interactive_manager.h"
#include "tests/play/beginner.h"

// The close-up of a puzzle, opened in its room.
class OpenPuzzle : public Beginner {
public:
    OpenPuzzle(const std::string& room, std::string name) : Beginner(0, room), _name(std::move(name)) { Open(); }
    OpenPuzzle(const std::string& room, std::string name, const std::function<void()>& before)  // it is offered
        : Beginner(0, room), _name(std::move(name)) {
        before();
        Restart(room).Wait(1);
        Open();
    }

    void Open() { HearOut().Press("into_" + _name).Settle().Wait(2); }
    bool IsWon() const { return Get<InteractiveManager>("intr_" + _name).IsInteractiveWon(); }

private:
    std::string _name;
};
