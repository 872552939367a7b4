/*
 * Judges the conditions of lines and answers, and carries out what follows from a chosen answer.
 * The two meet in the save: FinishAnswer adds to counters there, and DependencyPlayerIntValue
 * compares them later, so one answer can open or close lines further on. The records are
 * registered here as well, so that talks can name them.
 */
#include "story/dialogues/dialogue_data.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/reflection/json_asset.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "scenes/actions/executor.h"

#include <algorithm>

// ---- conditions

bool ArePassed(const Dependencies& dependencies) {
    // An empty list holds, and so does an empty entry in it.
    return std::all_of(dependencies.begin(), dependencies.end(),
                       [](const auto& dependency) { return !dependency || dependency->CheckDependency(); });
}

bool DependencyCharacterRelationship::CheckDependency() const {
    const auto characters = CharactersInfoController::Instance;
    // Without the controller the condition fails, even with a MinValue of 0.
    return characters && characters->GetValue(CharacterName, RelationshipName) >= MinValue;
}

bool DependencyCharacterTrait::CheckDependency() const {
    const auto characters = CharactersInfoController::Instance;
    return characters && characters->GetValue(CharacterName, TraitName) >= MinValue;
}

bool DependencyIsEventDone::CheckDependency() const {
    // An empty name is never looked up and counts as not done.
    return !EventName.empty() && PlayerInfo::IsEventDone(LocationName, EventName);
}

bool DependencyPlayerIntValue::CheckDependency() const {
    const int value = SaverAdapter::GetInt(SaveKey);
    switch (Comparison) {
        case ComparisonType::Equal:
            return value == Value;
        case ComparisonType::NotEqual:
            return value != Value;
        case ComparisonType::Less:
            return value < Value;
        case ComparisonType::LessOrEqual:
            return value <= Value;
        case ComparisonType::Greater:
            return value > Value;
        case ComparisonType::GreaterOrEqual:
            return value >= Value;
    }
    return false;
}

// ---- answers

void AnswerPlayerPrefs::FinishAnswer() const {
    // Adds to what is stored and doesn't replace it: 2 with a Value of -1 becomes 1.
    for (const PlayerPref& pref : PlayerPrefsKeys)
        SaverAdapter::SetInt(pref.Key, SaverAdapter::GetInt(pref.Key) + pref.Value);
    SaverAdapter::Save();
}

void AnswerWithAction::FinishAnswer() const {
    // The counters are saved first, so the steps already find the new values.
    AnswerPlayerPrefs::FinishAnswer();
    if (!Steps.empty()) Executor::Execute(Steps);
}

// The short forms in dialogue_file.cpp refer to many of these by name as plain text, so a renamed
// record must be changed there, too.
REGISTER_RECORD(TaskCharacterAddData);
REGISTER_RECORD(TaskCharacterRemoveData);
REGISTER_RECORD(TaskCharacterSetActiveData);
REGISTER_RECORD(TaskCharacterPlayAnimationData);
REGISTER_RECORD(TaskSetTextLineData);
REGISTER_RECORD(TaskPlayVoiceData);
REGISTER_RECORD(TaskSetBackgroundData);
REGISTER_RECORD(TaskEnableEventObjectData);
REGISTER_RECORD(DependencyCharacterRelationship);
REGISTER_RECORD(DependencyCharacterTrait);
REGISTER_RECORD(DependencyIsEventDone);
REGISTER_RECORD(DependencyPlayerIntValue);
REGISTER_RECORD(NodeTransitionCommonData);
REGISTER_RECORD(NodeTransitionCommonTimerData);
REGISTER_RECORD(NodeTransitionGetEventData);
REGISTER_RECORD(NodeTransitionUseEventData);
REGISTER_RECORD(NodeTransitionReadNoteData);
REGISTER_RECORD(NodeTransitionAnswerData);
REGISTER_RECORD(AnswerDefault);
REGISTER_RECORD(AnswerPlayerPrefs);
REGISTER_RECORD(AnswerWithAction);
