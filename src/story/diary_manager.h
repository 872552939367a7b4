#pragma once

#include "core/singleton.h"

#include <string>

// The diaries that fill as the story goes on.
class DiaryManager : public StaticInstance<DiaryManager> {
public:
    void AddNote(const std::string& /*diaryName*/, const std::string& /*text*/) {}
    void MoveToDiary(SceneObject& /*object*/) {}  // flies there
};
