#pragma once

#include "core/task_queue.h"
#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/content/strings.h"

#include <memory>
#include <string>
#include <vector>

class AudioClip;
struct Sprite;

// What happens on the stage of a talk. Who does it stands in task_executors.h.
class ADialogueTaskData : public ATaskData {
    BOOST_DESCRIBE_CLASS(ADialogueTaskData, (ATaskData), (), (), ())
public:
    mutable Event<> OnExecuted;        // as often as it is carried out
    mutable bool WasExecuted = false;  // since its line began
};
using DialogueTasks = std::vector<std::unique_ptr<ADialogueTaskData>>;

// ---- people

struct TaskCharacterAddData final : ADialogueTaskData {
    std::string CharacterId;
    float PositionX = 0;
};
BOOST_DESCRIBE_STRUCT(TaskCharacterAddData, (ADialogueTaskData), (CharacterId, PositionX))

struct TaskCharacterRemoveData final : ADialogueTaskData {
    std::string CharacterId;
};
BOOST_DESCRIBE_STRUCT(TaskCharacterRemoveData, (ADialogueTaskData), (CharacterId))

struct TaskCharacterSetActiveData final : ADialogueTaskData {
    std::string CharacterId;  // who speaks; empty: all stand in front
};
BOOST_DESCRIBE_STRUCT(TaskCharacterSetActiveData, (ADialogueTaskData), (CharacterId))

struct TaskCharacterPlayAnimationData final : ADialogueTaskData {
    std::string CharacterId;
    std::string AnimationName;  // a face or a gesture
    bool IsLooped = false;
    bool NeedSkipWaitEnd = false;  // what follows doesn't wait for its end
};
BOOST_DESCRIBE_STRUCT(TaskCharacterPlayAnimationData, (ADialogueTaskData),
                      (CharacterId, AnimationName, IsLooped, NeedSkipWaitEnd))

// ---- what is said

struct TaskSetTextLineData final : ADialogueTaskData {
    Asset<struct Sprite> Portrait;
    std::string CharacterName;  // where there is no localized one
    LocalizedString LocalizedCharacterName;
    LocalizedString SpeechLine;
};
BOOST_DESCRIBE_STRUCT(TaskSetTextLineData, (ADialogueTaskData),
                      (Portrait, CharacterName, LocalizedCharacterName, SpeechLine))

struct TaskPlayVoiceData final : ADialogueTaskData {
    Asset<AudioClip> Voice;
};
BOOST_DESCRIBE_STRUCT(TaskPlayVoiceData, (ADialogueTaskData), (Voice))

// ---- round them

struct TaskSetBackgroundData final : ADialogueTaskData {
    bool NeedDarken = false;
    Asset<struct Sprite> Sprite;  // none: the place where they are
};
BOOST_DESCRIBE_STRUCT(TaskSetBackgroundData, (ADialogueTaskData), (NeedDarken, Sprite))

struct TaskEnableEventObjectData final : ADialogueTaskData {
    std::string ObjectName;  // in the present place
};
BOOST_DESCRIBE_STRUCT(TaskEnableEventObjectData, (ADialogueTaskData), (ObjectName))
