#include "story/dialogues/dialogue_state.h"

#include <algorithm>

bool DialogueState::IsCompleted(const std::string& place, const std::string& dialogueId) const {
    const auto completed = CompletedDialogues.find(place);
    return completed != CompletedDialogues.end() &&
           std::find(completed->second.begin(), completed->second.end(), dialogueId) != completed->second.end();
}

bool DialogueState::IsPresent(const std::string& place, const std::string& dialogueId) const {
    return ActiveDialogueId == dialogueId && (Place.empty() || Place == place);
}

void DialogueState::BeginIn(const std::string& place) {
    if (ActiveDialogueId && !Place.empty() && Place != place) LeftDialogues[Place] = *this;
    ClearActiveDialogueState();
    Place = place;
}

void DialogueState::GoBackTo(const std::string& place) {
    const auto left = LeftDialogues.extract(place);
    if (!left) return;
    BeginIn(place);
    static_cast<DialogueProgress&>(*this) = left.mapped();
}

void DialogueState::Await(const std::string& place, const std::string& dialogueId) {
    auto& awaited = AwaitedDialogues[place];
    if (std::ranges::find(awaited, dialogueId) == awaited.end()) awaited.push_back(dialogueId);
}

std::string DialogueState::NextAwaited(const std::string& place) {
    const auto awaited = AwaitedDialogues.find(place);
    if (awaited == AwaitedDialogues.end() || awaited->second.empty()) return "";
    const std::string next = awaited->second.front();
    awaited->second.erase(awaited->second.begin());
    if (awaited->second.empty()) AwaitedDialogues.erase(awaited);
    return next;
}

void DialogueState::CompleteActiveDialogue(const std::string& place) {
    if (ActiveDialogueId) CompletedDialogues[place].push_back(*ActiveDialogueId);
    ClearActiveDialogueState();
}

void DialogueState::ClearActiveDialogueState() { static_cast<DialogueProgress&>(*this) = {}; }
