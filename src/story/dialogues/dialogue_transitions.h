#pragma once

#include "engine/base/list.h"
#include "interface/inventory_object_data.h"
#include "scenes/actions/action_step.h"
#include "story/dialogues/dialogue_dependencies.h"
#include "story/dialogues/dialogue_tasks.h"

// How the player leaves a line. Who does it stands in transition_executors.h. A line number of -1 ends the talk.

class ADialogueNodeTransitionData : public ATaskData {
    BOOST_DESCRIBE_CLASS(ADialogueNodeTransitionData, (ATaskData), (), (), ())
public:
    List<const ADialogueTaskData*> Tasks;  // of the line; never authored

    virtual bool IsSkippable() const = 0;
    virtual int SkipToNodeIndex() const = 0;  // also where it goes on if the line isn't to be said
};

// ---- by listening

struct NodeTransitionCommonData : ADialogueNodeTransitionData {
    int NextNodeIndex = -1;

    bool IsSkippable() const override { return true; }
    int SkipToNodeIndex() const override { return NextNodeIndex; }
};
BOOST_DESCRIBE_STRUCT(NodeTransitionCommonData, (ADialogueNodeTransitionData), (NextNodeIndex))

struct NodeTransitionCommonTimerData final : NodeTransitionCommonData {
    float AutoContinueAfterTime = 0;  // seconds
};
BOOST_DESCRIBE_STRUCT(NodeTransitionCommonTimerData, (NodeTransitionCommonData), (AutoContinueAfterTime))

// ---- by taking, giving and reading

struct AttachToBoneData {  // in whose hand it lies
    std::string CharacterId;
    int BoneIndex = -1;
};
BOOST_DESCRIBE_STRUCT(AttachToBoneData, (), (CharacterId, BoneIndex))

struct DialogueNodeTransitionAttachableData : NodeTransitionCommonData {
    struct AttachToBoneData AttachToBoneData;
};
BOOST_DESCRIBE_STRUCT(DialogueNodeTransitionAttachableData, (NodeTransitionCommonData), (AttachToBoneData))

struct NodeTransitionGetEventData final : DialogueNodeTransitionAttachableData {
    Asset<class InventoryObjectData> InventoryObjectData;
    int MultiInventoryIndex = 0;  // of its parts, if it has some
    Asset<Sprite> EventSprite;    // none: nothing is seen, but can be pressed
    Vec2 Size{150, 150};
    std::string CustomGetEventPrefab;  // with an OnClickEvent; instead of the common one
    bool ActivateTutorial = false;

    bool IsSkippable() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(NodeTransitionGetEventData, (DialogueNodeTransitionAttachableData),
                      (InventoryObjectData, MultiInventoryIndex, EventSprite, Size, CustomGetEventPrefab,
                       ActivateTutorial))

struct NodeTransitionUseEventData final : DialogueNodeTransitionAttachableData {
    Asset<class InventoryObjectData> InventoryObjectData;
    Vec2 Size{150, 150};
    std::string OnClickBbtKey;         // what is said where it is pressed instead
    std::string CustomUseEventPrefab;  // with an OnDropEvent; instead of the common one
    bool ActivateTutorial = false;

    bool IsSkippable() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(NodeTransitionUseEventData, (DialogueNodeTransitionAttachableData),
                      (InventoryObjectData, Size, OnClickBbtKey, CustomUseEventPrefab, ActivateTutorial))

struct NodeTransitionReadNoteData final : DialogueNodeTransitionAttachableData {
    std::string NotePrefab;  // with a DialogueSmallUniversalNoteController

    bool IsSkippable() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(NodeTransitionReadNoteData, (DialogueNodeTransitionAttachableData), (NotePrefab))

// ---- by answering

class AAnswer : public Record {
    BOOST_DESCRIBE_CLASS(AAnswer, (Record), (Text, NextDialogueNode, Dependencies), (), ())
public:
    LocalizedString Text;
    int NextDialogueNode = -1;
    ::Dependencies Dependencies;

    virtual void FinishAnswer() const {}  // it has been given
    bool CheckDependencies() const { return ArePassed(Dependencies); }
};

struct AnswerDefault final : AAnswer {};
BOOST_DESCRIBE_STRUCT(AnswerDefault, (AAnswer), ())

// Is remembered.
struct AnswerPlayerPrefs : AAnswer {
    struct PlayerPref {
        std::string Key;
        int Value = 0;  // by which it grows
    };
    List<PlayerPref> PlayerPrefsKeys;

    void FinishAnswer() const override;
};
BOOST_DESCRIBE_STRUCT(AnswerPlayerPrefs::PlayerPref, (), (Key, Value))
BOOST_DESCRIBE_STRUCT(AnswerPlayerPrefs, (AAnswer), (PlayerPrefsKeys))

struct AnswerWithAction final : AnswerPlayerPrefs {
    StepList Steps;

    void FinishAnswer() const override;
};
BOOST_DESCRIBE_STRUCT(AnswerWithAction, (AnswerPlayerPrefs), (Steps))

struct NodeTransitionAnswerData final : ADialogueNodeTransitionData {
    List<std::unique_ptr<AAnswer>> Answers;
    int SkipToNextNodeIndex = -1;  // if none of them can be given
    bool ActivateTutorial = false;

    bool IsSkippable() const override { return false; }
    int SkipToNodeIndex() const override { return SkipToNextNodeIndex; }
};
BOOST_DESCRIBE_STRUCT(NodeTransitionAnswerData, (ADialogueNodeTransitionData),
                      (Answers, SkipToNextNodeIndex, ActivateTutorial))
