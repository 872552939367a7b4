#pragma once

// What was freed stays with the program, in pieces that fit nothing else, unless it is given back: some 40 MB once all
// systems of the game have been read.
namespace freed_memory {

void KeepLittle();  // from now on
// All that is free now, on any thread. Whoever wants new memory meanwhile waits some milliseconds.
void GiveBack();

}  // namespace freed_memory
