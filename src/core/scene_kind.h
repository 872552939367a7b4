#pragma once

#include <string_view>

// What a scene is, told by its name. Players' saves bear it, too, so it stays for good, and is in small letters.
namespace SceneKind {

inline constexpr char Outro[] = "rm_outro", Credits[] = "rm_credits";

constexpr bool IsEnd(std::string_view scene) { return scene == Outro || scene == Credits; }  // only looked at
constexpr bool IsRoom(std::string_view scene) { return scene.starts_with("rm_") && !IsEnd(scene); }
constexpr bool IsSearch(std::string_view scene) { return scene.starts_with("ho_"); }
constexpr bool IsGame(std::string_view scene) { return scene.starts_with("mg_"); }
constexpr bool IsBoard(std::string_view scene) { return IsSearch(scene) || IsGame(scene); }  // all of it is wanted
constexpr bool IsPlayed(std::string_view scene) { return IsRoom(scene) || IsBoard(scene); }

}  // namespace SceneKind
