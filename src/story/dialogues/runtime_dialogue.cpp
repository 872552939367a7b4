#include "story/dialogues/runtime_dialogue.h"

#include "core/scene_transition.h"
#include "engine/base/report.h"

#include <algorithm>
#include <set>

std::map<std::string, std::string> GetDialoguesFromDirectory(const std::string& folderName) {
    std::map<std::string, std::string> keys;
    const std::string folder = "dialogues/" + folderName;
    for (const std::string& key : Assets::Get().KeysOf(folder)) keys[key.substr(folder.size() + 1)] = key;
    return keys;
}

std::string GetDialogueSceneName(bool isCommon) { return isCommon ? "Common" : SceneTransition::CurrentSceneName(); }

Routine RuntimeDialogue::LoadAsset() {
    if (_dialogue) co_return;
    const Loading<DialogueData> loading = Assets::Get().LoadInBackground<DialogueData>(_key);
    while (!loading.IsDone()) co_await NextFrame();
    _dialogue = loading.Result();
}

DialogueNode* RuntimeDialogue::GetNodeByIndex(int nodeIndex) const {
    if (nodeIndex >= 0 && nodeIndex < std::ssize(_dialogue->Nodes)) return &_dialogue->Nodes[nodeIndex];
    Report::Error("Passed incorrect node index! " + _dialogue->name);
    return nullptr;
}

int RuntimeDialogue::GetIndexOfNode(const DialogueNode& node) const {
    const auto& nodes = _dialogue->Nodes;
    const auto found = std::find_if(nodes.begin(), nodes.end(), [&](const DialogueNode& one) { return &one == &node; });
    return found == nodes.end() ? -1 : static_cast<int>(found - nodes.begin());
}

// Lines may lead round in a circle: each is met only once.

DialogueNode* RuntimeDialogue::GetNodeByIndexOrNextChecked(int nodeIndex) const {
    DialogueNode* node = nullptr;
    std::set<int> met;
    while (nodeIndex >= 0 && nodeIndex < std::ssize(_dialogue->Nodes) && met.insert(nodeIndex).second) {
        node = &_dialogue->Nodes[nodeIndex];
        if (node->IsDependenciesPassed() || !node->Transition) return node;
        nodeIndex = node->Transition->SkipToNodeIndex();
    }
    return node;
}

std::vector<int> RuntimeDialogue::GetSkipNextNode(const DialogueNode& fromNode) const {
    std::vector<int> skipped;
    std::set<int> met = {GetIndexOfNode(fromNode)};
    bool isSaid = true;
    for (const DialogueNode* node = &fromNode; node->Transition && (node->IsSkippable() || !isSaid);) {
        const int next = node->Transition->SkipToNodeIndex();
        if (next < 0 || next >= std::ssize(_dialogue->Nodes) || !met.insert(next).second) break;
        node = &_dialogue->Nodes[next];
        isSaid = node->IsDependenciesPassed();
        if (isSaid) skipped.push_back(next);
    }
    return skipped;
}
