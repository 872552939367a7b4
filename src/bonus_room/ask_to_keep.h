#pragma once

#include "core/file_save_system.h"

#include <functional>
#include <string>

// Asks whether something should be kept among the player's own files, and tells how that went. The texts are of the
// table "BonusRoom": the question, and its beginning followed by "_saved" and "_not_saved" for `what`, "picture" or
// "music".
void AskToKeep(const std::string& question, const std::string& what, std::function<void(FileSaveSystem::Told)> save);

// For what comes when it will: once the player has answered whatever is being asked.
void TellOnceNothingIsAsked(std::function<void()> tell);
