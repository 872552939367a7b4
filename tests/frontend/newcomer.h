#pragma once

#include "tests/driver/play.h"

void SkipTheIntro(Play& game);  // before the first menu, if it is played

// Somebody who has never played, before the first page that is ever shown. With a name: already in the main menu.
class Newcomer : public Play {
public:
    Newcomer() : Play("first_scene") {}
    explicit Newcomer(const std::string& name) : Newcomer() { ComeToTheMenu().AddPlayer(name); }

    static std::string FirstPlace();  // of the story
    Newcomer& AwaitTheStory();        // its pictures come only for those who haven't seen them
    Newcomer& SkipTheStory();
    Newcomer& ComeToTheMenu();  // where a name is asked for
    Newcomer& AddPlayer(const std::string& name);

    Newcomer& BeginToPlay();                        // from the menu into the first place
    Newcomer& GoOn(const std::string& scene = "");  // from the menu to where the story was left
    Newcomer& LeaveForTheMenu();
    Newcomer& StartAgain();    // the game, up to the menu
    Newcomer& LeaveTheNews();  // before the menu, if there are any
};
