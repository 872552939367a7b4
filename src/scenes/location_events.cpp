#include "scenes/location_events.h"

#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "interface/dialogue_events.h"
#include "scenes/actions/hint_way.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/awaited_events.h"
#include "scenes/carried_items.h"
#include "scenes/gate_controllers.h"
#include "scenes/location_controller.h"

#include <algorithm>

namespace {

bool IsPresent(const std::string& sceneName) {
    return sceneName == SceneTransition::CurrentSceneName() && LocationController::Current;
}

bool IsUse(const std::string& event) { return event.starts_with("use_"); }

// Somebody else may be played there, who has it already.
bool HasItemFor(const std::string& event, const std::string& sceneName) {
    return std::ranges::any_of(HintWay::ItemsFor(event), [&](const std::string& item) {
        return HintWay::FindItem(item, HintWay::Item::Complete) ||
               (ICarriedItems::Current && ICarriedItems::Current->IsWithOthersIn(sceneName, item));
    });
}

}  // namespace

std::vector<std::string> LocationEvents::GetActiveEvents(const std::string& sceneName) {
    std::vector<std::string> active;
    if (IsPresent(sceneName)) {
        for (const auto& event : LocationController::Current->GetActiveEvents())
            if (event && !PlayerInfo::IsEventDone(sceneName, event->Name())) active.push_back(event->Name());
        return active;
    }
    if (!SaverAdapter::CommonPlayerHasKey(sceneName + "_events")) {
        Report::Warning("Save system does not contain any events in " + sceneName + " location.");
        return {};
    }
    const std::vector<std::string> events = SavedLists::Texts(sceneName + "_events");
    for (int i = 0; i < std::ssize(events); ++i) {
        const int mask = SaverAdapter::GetInt(sceneName + "_active_" + std::to_string(i / 32));
        if (BitOperations::Contains(mask, Bits::GetBit(i % 32))) active.push_back(events[i]);
    }
    const std::vector<std::string> awaited = AwaitedEvents::WhoseTimeHasCome(sceneName);
    active.insert(active.end(), awaited.begin(), awaited.end());
    const auto& talks = IDialogueLeader::Current;
    const std::string left = talks ? talks->DialogueLeftIn(sceneName) : "";
    if (!left.empty()) active.push_back(left);
    return active;
}

std::vector<std::string> LocationEvents::GetAvailableEvents(const std::string& sceneName) {
    std::vector<std::string> available;
    if (IsPresent(sceneName)) {
        for (const auto& hintable : LocationController::Current->GetIHintables())
            if (hintable && hintable->IsHintable()) available.push_back(hintable->GetName());
        return available;
    }
    available = GetActiveEvents(sceneName);
    const std::vector<std::string> dependencies = SavedLists::Texts(sceneName + "_dependencies");
    const std::vector<int> lengths = SavedLists::Numbers(sceneName + "_dependenciesSize");
    const std::vector<std::string> refusing = AwaitedEvents::WhatRefusesYet(sceneName);
    std::erase_if(available,
                  [&](const std::string& event) { return std::ranges::find(refusing, event) != refusing.end(); });
    std::erase_if(available, [&](const std::string& event) {
        return IsUse(event) &&
               (!HasItemFor(event, sceneName) || !DependenciesFilter(event, sceneName, dependencies, lengths));
    });
    return available;
}

bool LocationEvents::HasUncompletedStatus(const std::string& sceneName) {
    if (IsPresent(sceneName)) return !GetAvailableEvents(sceneName).empty();
    const std::vector<std::string> active = GetActiveEvents(sceneName);
    return std::any_of(active.begin(), active.end(),
                       [&](const std::string& event) { return !IsUse(event) || HasItemFor(event, sceneName); });
}

bool LocationEvents::IsFirstVisitToLocation(const std::string& sceneName) {
    return !SaverAdapter::HasKey(sceneName + "_firstVisit");
}

bool LocationEvents::IsWorthGoing(const std::string& sceneName) {
    return IsFirstVisitToLocation(sceneName) || !GetAvailableEvents(sceneName).empty();
}

bool LocationEvents::DependenciesFilter(const std::string& eventName, const std::string& locationName,
                                        const std::vector<std::string>& dependencies, const std::vector<int>& lengths) {
    const int place =
        static_cast<int>(std::find(dependencies.begin(), dependencies.end(), eventName) - dependencies.begin());
    if (place == std::ssize(dependencies)) return true;
    int begin = 0;
    for (const int length : lengths) {
        const int end = std::clamp<int>(length, 0, std::ssize(dependencies) - begin) + begin;
        if (place < end || place == 0)
            return std::all_of(dependencies.begin() + begin, dependencies.begin() + end, [&](const std::string& use) {
                return HasItemFor(use, locationName) || PlayerInfo::IsEventDone(locationName, use);
            });
        begin = end;
    }
    return true;
}

// ---- who speaks for an object

IHintable* LocationEvents::GetPriorityIHintable(const SceneObject& object, const std::vector<IHintable*>& hintables) {
    if (hintables.empty()) {
        if (object.GetAll<ISelfLoadingEvent>().empty())  // a comic tells itself, and needs no hint
            Report::Warning("LocationEvents: object " + object.Name() + " does not have IHintable interface");
        return nullptr;
    }
    const auto isDrop = [](IHintable* one) { return dynamic_cast<OnDropEvent*>(one) != nullptr; };
    const auto isClick = [](IHintable* one) { return dynamic_cast<OnClickEvent*>(one) != nullptr; };
    const auto isGate = [](IHintable* one) { return dynamic_cast<GateToSceneController*>(one) != nullptr; };
    for (bool (*matches)(IHintable*) : {+isDrop, +isClick, +isGate}) {
        const auto found = std::find_if(hintables.begin(), hintables.end(), matches);
        if (found != hintables.end()) return *found;
    }
    return hintables.front();
}
