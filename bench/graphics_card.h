#pragma once

// Stands between the game and SDL. Without a graphics card the processor paints and keeps the pictures, which says
// nothing of the game.
double MillisecondsOfCard();
double MegabytesOfCard();
