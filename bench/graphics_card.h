#pragma once

// What a graphics card would keep. Here it is one that neither paints nor keeps anything, so that only the game's own
// time and memory are measured: on a machine without a card the processor would paint, and keep all pictures.
double MegabytesOfCard();
