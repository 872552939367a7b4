#pragma once

#include "core/saving/version.h"
#include "engine/base/event.h"
#include "engine/reflection/json.h"

#include <exception>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

// A save file that is there but can't be read, nor its copy from the last start.
class CorruptedSaveException : public std::exception {
public:
    const char* what() const noexcept override { return "a save file can't be read"; }
};

// One file of saved values, kept in memory and written back whole, as one line of JSON, when its owner
// says so. A good file is copied at the start and every minute of play: should it get damaged, it's set aside and
// play goes on from the copy. Without one the damaged file stays in place, and nothing is saved, until its owner begins
// a new file or deletes it.
class SaveFileController {
public:
    explicit SaveFileController(std::string fileName);  // touches no file

    bool Peek();     // reads the file, or its copy, and changes neither; false if that didn't work
    bool TryLoad();  // false if there is no such file; may throw CorruptedSaveException
    void Load();     // or begins a new file
    bool CreateNew();
    bool Save();  // false if it didn't work, which has been reported; writes nothing if nothing changed
    static inline Event<> OnSavingFailed;            // there is no room, or no way to write
    void OnLost(const std::filesystem::path& file);  // what was thought to be saved
    bool IsOwed() const { return _isOwed; }          // the last time, saving didn't work
    bool IsFromCopy() const { return _isFromCopy; }  // the last minute of play may be missing
    void DeleteAll();
    void DeleteFile();  // the values stay in memory

    // A value can be read as any kind: a whole number as text, a text as a number and so on.
    bool HasKey(const std::string& key) const { return _saveDictionary.contains(key); }
    int GetInt(const std::string& key, int fallback = 0) const;
    float GetFloat(const std::string& key, float fallback = 0) const;
    bool GetBool(const std::string& key, bool fallback = false) const;
    std::string GetString(const std::string& key, const std::string& fallback = "") const;
    Json GetValue(const std::string& key, Json fallback = {}) const;
    void SetValue(const std::string& key, Json value);
    void SetInt(const std::string& key, int value) { SetValue(key, value); }
    void SetFloat(const std::string& key, float value) { SetValue(key, value); }
    void SetBool(const std::string& key, bool value) { SetValue(key, value); }
    void SetString(const std::string& key, const std::string& value) { SetValue(key, value); }
    void DeleteKey(const std::string& key);
    std::vector<std::string> GetAllKeys() const;

    // By which build the file was written last.
    const std::string& FileName() const { return _fileName; }
    ::Version Version() const;
    int Edition() const;
    void UpdateVersion();
    void UpdateEdition();

private:
    bool Read(const std::string& content);
    const Json* Find(const std::string& key) const;
    void SetDamagedAside();
    void Copy(const std::string& content);
    std::filesystem::path Path(const char* ending = "") const;

    std::filesystem::path _projectFolder;
    std::string _fileName;
    std::map<std::string, Json> _saveDictionary;
    bool _isChanged = true;  // since the file was read or written
    bool _isOwed = false, _isDamaged = false, _isFromCopy = false;
    double _copiedAt = 0;
};
