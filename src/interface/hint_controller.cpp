#include "interface/hint_controller.h"

#include "core/player_info.h"
#include "core/sound/audio_system.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/inventory.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/dialog_go_to_location_controller.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"
#include "scenes/scene_transition.h"
#include "scenes/zone_controller_base.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::size_t MostPointers = 2;

// What an event is called tells when its turn comes: things lie about before they are used.
int Priority(const std::string& name) {
    static constexpr std::array Kinds = {"on_",  "opn_",  "open_", "gho_",  "gmg_", "mho_",
                                         "mmg_", "intr_", "clk_",  "note_", "get_", "use_"};
    for (int kind = static_cast<int>(Kinds.size()) - 1; kind > 0; --kind)
        if (name.starts_with(Kinds[kind])) return kind;
    return 0;
}

std::vector<Ref<IHintable>> InOrder(std::vector<Ref<IHintable>> hintables) {
    std::erase(hintables, nullptr);
    std::stable_sort(hintables.begin(), hintables.end(),
                     [](const auto& a, const auto& b) { return Priority(a->GetName()) < Priority(b->GetName()); });
    return hintables;
}

}  // namespace

void HintController::Load() { _charging = StartRoutine(SkipHintTimerManager::HintTimer()); }

void HintController::OnUpdate() {
    const bool isCharged = SkipHintTimerManager::IsHintLoaded();
    if (!isCharged && !_charging.IsRunning()) _charging = StartRoutine(SkipHintTimerManager::HintTimer());
    if (_charge) _charge->SetFillAmount(isCharged ? 0 : SkipHintTimerManager::HintPercent() / 100);
}

bool HintController::ShowHint() {
    std::erase(_pointers, nullptr);
    if (_pointers.size() >= MostPointers) return false;
    if (HOManager::CurrentHO()) return HintInHiddenObjects();
    return PlayerInfo::Instance->ActiveZone() ? HintInZone() : HintInLocation();
}

bool HintController::HintInHiddenObjects() {
    bool isThingItself = false;
    Targets targets;
    for (const Ref<SceneObject>& target : HOManager::GetHintInfo(isThingItself)) targets.push_back(target.Get());
    PointAt(targets);
    return isThingItself;
}

// In a close-up; where nothing is left, the way out of it.
bool HintController::HintInZone() {
    const ZoneControllerBase& zone = *PlayerInfo::Instance->ActiveZone();
    for (const auto& hintable : InOrder(zone.Hintables())) {
        if (!hintable->IsHintable()) continue;
        bool isThingItself = false;
        PointAt(hintable->GetHintTarget(isThingItself));
        return isThingItself;
    }
    if (zone.BtnClose()) PointAt({&zone.BtnClose()->Object()});
    return false;
}

bool HintController::HintInLocation() {
    auto hintables = InOrder(LocationController::Current ? LocationController::Current->GetIHintables()
                                                         : std::vector<Ref<IHintable>>());
    for (std::size_t i = 0; i < hintables.size(); ++i) {
        for (const std::string& blocked : hintables[i]->GetObjectsBlockedByThis())
            std::erase_if(hintables,
                          [&](const auto& other) { return other != hintables[i] && other->GetName() == blocked; });
        if (i >= hintables.size() || !hintables[i]->IsHintable()) continue;
        bool isThingItself = false;
        PointAt(hintables[i]->GetHintTarget(isThingItself));
        return isThingItself;
    }
    AdviseOtherLocation();
    return false;
}

void HintController::AdviseOtherLocation() {
    const MapManager* map = MapManager::Instance.Get();
    const auto window = World::Get().FindAll<DialogGoToLocationController>(Search::WithInactive);
    if (!map || window.empty()) return;
    std::string place = map->GetAvailableUnexploredUnblockedLocation();
    const std::string here = SceneTransition::CurrentSceneName();
    for (const std::string& other : map->GetAllUnblockedLocations())
        if (place.empty() && other != here && !GetAvailableEvents(other).empty()) place = other;
    if (place.empty()) return;
    AudioSystem::PlayEffectSound(CommonSounds::hint);
    window.front()->ShowWindow(place);
}

// ---- pointing

// Where an item is wanted, at the item as well.
void HintController::PointAt(const Targets& targets) {
    for (SceneObject* target : targets) {
        if (!target) continue;
        const auto* drop = target->Get<OnDropEvent>();
        SceneObject* icon = drop && drop->InvObj() && Inventory::Instance
                                ? Inventory::Instance->FindObjectInInventory(drop->InvObj()->FileName())
                                : nullptr;
        if (icon) {
            Inventory::Instance->ScrollForHint(*icon);
            AddPointer(*icon);
        }
        AddPointer(*target);
    }
    if (!targets.empty()) AudioSystem::PlayEffectSound(CommonSounds::hint);
}

void HintController::AddPointer(SceneObject& target) {
    SceneObject& pointer = Instantiate(*_pointer, &target);
    pointer.SetPosition(target.Position());
    pointer.SetAngle(0);
    const Vec3 scale = target.Scale();
    pointer.SetLocalScale({scale.x == 0 ? 1 : 1 / scale.x, scale.y == 0 ? 1 : 1 / scale.y, 1});
    _pointers.push_back(pointer);
}

REGISTER_COMPONENT(HintController);
