#pragma once

#include "engine/assets/assets.h"

class Json;

// Begins to read, on other threads, the files that the text of a tree names, and those that its prefabs name.
// Assets::IsBusy tells when they are there.
void PrefetchFilesOf(Asset<Json> tree);
