#pragma once

// What the game's package says about itself. CMakeLists.txt has it.
namespace Package {

extern const char* const Title;  // as players read it, also on folders for what they keep
extern const char* const Id;     // for machines, on the folder of their saves
extern const char* const Version;

}  // namespace Package
