#pragma once

#include "engine/routines/routine.h"
#include "story/dialogues/dialogue_data.h"

#include <map>

// Where talks are found: content/dialogues/FOLDER/ID.json. A folder bears the name of a scene, or is "Common" for what
// can be talked about anywhere.
std::map<std::string, std::string> GetDialoguesFromDirectory(const std::string& folderName);  // keys by their ids
std::string GetDialogueSceneName(bool isCommon);

// A talk that is going on.
class RuntimeDialogue {
public:
    RuntimeDialogue(std::string key, bool isCommon) : _key(std::move(key)), _isCommon(isCommon) {}

    Routine LoadAsset();
    void ReleaseAsset() { _dialogue = nullptr; }

    const std::string& ID() const { return _dialogue->name; }
    bool IsValid() const { return _dialogue != nullptr; }
    bool IsCommon() const { return _isCommon; }
    const Asset<DialogueData>& Handle() const { return _dialogue; }
    int NodesCount() const { return static_cast<int>(_dialogue->Nodes.size()); }
    int StartNodeIndex() const { return _dialogue->StartNodeIndex; }
    const DialogueTasks& StartTasks() const { return _dialogue->StartTasks; }
    const DialogueTasks& FinishTasks() const { return _dialogue->FinishTasks; }

    DialogueNode* GetNodeByIndex(int nodeIndex) const;  // none, with an error, if there is no such one
    int GetIndexOfNode(const DialogueNode& node) const;

    // The first from there on that is to be said; the last one of a chain is said in any case.
    DialogueNode* GetNodeByIndexOrNextChecked(int nodeIndex) const;
    // What skipping this line skips, and the one where it stops, last. Empty: the talk is over.
    std::vector<int> GetSkipNextNode(const DialogueNode& fromNode) const;

private:
    std::string _key;
    Asset<DialogueData> _dialogue;
    bool _isCommon;
};
