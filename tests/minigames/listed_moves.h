#pragma once

#include <string>

// Plays a game by its moves, one after another: what is pressed, or "a>b" where a is carried onto b. It is left in the
// middle and taken up again, and has its pictures taken. Fails if it isn't won, or earlier.
void PlayToTheWin(const std::string& game, const std::string& moves);
