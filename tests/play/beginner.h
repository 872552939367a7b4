#pragma once

#include "tests/hidden_objects/hidden_scene.h"

// Knows nothing of the story and does what the hint button points at.
class Beginner : public HiddenScene {
public:
    // So many times the game dies in the middle of what the last press has begun.
    explicit Beginner(int kills = 0, const std::string& from = "rm_quay", std::string to = "rm_outro");

    void FollowHintsToTheEnd(const std::function<void()>& betweenSteps = {});

    std::string Place() const;
    int KillsLeft() const { return _kills; }
    void FrameAnimal(float haste = 45);  // with a camera, by so quick a hand; then it only has to be pressed
    void PressShutter();

protected:
    static void AllowHelp();
    bool FollowHint();  // false if it leads nowhere
    bool Pause();       // until what was begun has ended

private:
    static std::vector<Vec2> MarkedPlaces();  // by the present hint
    bool CanPress(Vec2 shown) const;
    bool PlayGameOfItsOwn();
    bool PlayGameInCloseUp();
    bool Search();
    bool TakePhotograph();
    bool Go(std::string_view way);
    void Kill();

    int _kills;
    const std::string _end;
};
