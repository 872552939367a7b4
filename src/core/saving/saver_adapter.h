#pragma once

#include "core/saving/level_mode.h"
#include "core/saving/save_file.h"

#include <optional>
#include <string>

// Everything that lasts goes through here. Keys live in one of three scopes: shared by all profiles
// ("Common..."), of the chosen profile ("CommonPlayer..."), or of one level mode within the profile, so
// that the story, the bonus chapter and the replays keep apart what they store under the same key.
// Setting a value changes memory only; Save and CommonSave write what has changed.
class SaverAdapter {
public:
    static constexpr char NameKey[] = "player_name";  // in every profile, so that it's never mistaken for another

    // The chosen profile. Without one nothing is found, and what is set is forgotten.
    static void LoadPlayerFile(int playerNumber);  // may throw CorruptedSaveException
    static bool IsPlayerFileLoaded();
    static bool IsPlayerFileFromCopy();               // since it was damaged
    static std::string PlayerName(int playerNumber);  // of any profile; empty if there is none
    static void DeletePlayerFile();
    static bool Save();
    static void DeleteAll();
    static void ClearLevelProgress(LevelMode levelMode);

    static bool CommonSave();
    static bool SaveWhatIsOwed();  // for want of room, to whatever profile; false if some of it still is
    static void CommonDeleteAll();
    static bool DeleteAllData();  // every file of the game; nothing is written after it, so quit
    static void Restart();        // forgets all that isn't written, as a new start of the game does

    // Shared by all profiles.
    static bool CommonHasKey(const std::string& key);
    static int CommonGetInt(const std::string& key, int fallback = 0);
    static float CommonGetFloat(const std::string& key, float fallback = 0);
    static bool CommonGetBool(const std::string& key, bool fallback = false);
    static std::string CommonGetString(const std::string& key, const std::string& fallback = "");
    static void CommonSetInt(const std::string& key, int value);
    static void CommonSetFloat(const std::string& key, float value);
    static void CommonSetBool(const std::string& key, bool value);
    static void CommonSetString(const std::string& key, const std::string& value);
    static void CommonDeleteKey(const std::string& key);

    // Of the chosen profile.
    static bool CommonPlayerHasKey(const std::string& key);
    static int CommonPlayerGetInt(const std::string& key, int fallback = 0);
    static float CommonPlayerGetFloat(const std::string& key, float fallback = 0);
    static bool CommonPlayerGetBool(const std::string& key, bool fallback = false);
    static std::string CommonPlayerGetString(const std::string& key, const std::string& fallback = "");
    static void CommonPlayerSetInt(const std::string& key, int value);
    static void CommonPlayerSetFloat(const std::string& key, float value);
    static void CommonPlayerSetBool(const std::string& key, bool value);
    static void CommonPlayerSetString(const std::string& key, const std::string& value);
    static void CommonPlayerDeleteKey(const std::string& key);

    // Of one level mode of the chosen profile; without a mode, of the present one.
    using Mode = std::optional<LevelMode>;
    static bool HasKey(const std::string& key, Mode mode = {});
    static int GetInt(const std::string& key, int fallback = 0, Mode mode = {});
    static float GetFloat(const std::string& key, float fallback = 0, Mode mode = {});
    static bool GetBool(const std::string& key, bool fallback = false, Mode mode = {});
    static std::string GetString(const std::string& key, const std::string& fallback = "", Mode mode = {});
    static void SetInt(const std::string& key, int value, Mode mode = {});
    static void SetFloat(const std::string& key, float value, Mode mode = {});
    static void SetBool(const std::string& key, bool value, Mode mode = {});
    static void SetString(const std::string& key, const std::string& value, Mode mode = {});
    static void DeleteKey(const std::string& key, Mode mode = {});
};
