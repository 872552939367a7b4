#include "tests/hidden_objects/hidden_scene.h"

#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/animation/pictured.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "hidden_objects/classic/covers.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/universal/events/click_event.h"
#include "hidden_objects/universal/places_stage.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

#include <gtest/gtest.h>

#include <random>

HOControllerBase& HiddenScene::Controller() const { return *HOManager::CurrentHO(); }
int HiddenScene::CountFound() const { return Controller().GetCurrentCorrectClicksCount(); }

namespace {

bool TakesInput(const SceneObject& thing) {
    const auto* collider = thing.Get<Collider2D>();
    const auto* image = thing.Get<Image>();
    if (const auto* group = thing.Get<CanvasGroup>(); group && !group->BlocksRaycasts()) return false;
    return thing.IsActiveInHierarchy() && (collider ? collider->IsEnabled() : image && image->IsRaycastTarget());
}

}  // namespace

std::vector<SceneObject*> HiddenScene::WhatCanBePressed() const {
    std::vector<SceneObject*> things;
    for (const HOTarget* target : World::Get().FindAll<HOTarget>()) {
        const auto* thing = dynamic_cast<const OnHOSpriteFoundClickEvent*>(target);
        const bool isDroppedOn = thing && !thing->IsClickAvailable();
        const bool isPartOfMore = dynamic_cast<const AUniversalHOPlacePart*>(target) ||
                                  (dynamic_cast<const AUniversalHOLockedObject*>(target) &&
                                   !dynamic_cast<const UniversalHOStageClassicEventClickObject*>(target));
        if (!isDroppedOn && !isPartOfMore && TakesInput(target->Object())) things.push_back(&target->Object());
    }
    for (const CoverController* door : World::Get().FindAll<CoverController>())
        if (TakesInput(door->Object())) things.push_back(&door->Object());
    return things;
}

std::vector<SceneObject*> HiddenScene::WhatCanBeDragged() const {
    std::vector<SceneObject*> things;
    for (const DraggableObject* thing : World::Get().FindAll<DraggableObject>())
        if (TakesInput(thing->Object()) && thing->DropZone() && TakesInput(*thing->DropZone()))
            things.push_back(&thing->Object());
    return things;
}

bool HiddenScene::IsWon() { return HOManager::Instance->DialogWin->CurrentHOController != nullptr; }

bool HiddenScene::FindEverything(unsigned seed, const std::function<bool()>& until) {
    KeepPictures();
    std::mt19937 chance(seed);
    Vec2 pressed;
    constexpr int TooLong = 900;  // messages of awards may lie over the last thing for a while
    for (int idle = 0, moves = 0; !until() && idle < TooLong && moves < 2000;) {
        auto things = WhatCanBePressed();
        const auto dragged = WhatCanBeDragged();
        things.insert(things.end(), dragged.begin(), dragged.end());
        if (things.empty() || InputLock::Get().IsHeld()) {
            if (InterfaceController::Bbt()->Object().IsActive() || DialogueEvents::IsDialogueActive())
                HearOut();
            else if (!InputLock::Get().IsHeld())
                DoAsTheHintSays();
            else if (idle % 90 == 89)
                Press(pressed);  // a tap has picked something up
            Frames(1);
            ++idle;
            continue;
        }
        if (idle > 20 && idle % 20 == 0) DoAsTheHintSays();
        if (++moves % 40 > 30) {  // what belongs together may lie on two pages, where chance gets nowhere
            DoAsTheHintSays();
            continue;
        }
        const SceneObject& thing = *things[chance() % things.size()];
        const auto place = PlaceToPress(thing);
        const auto* belongs = thing.Get<DraggableObject>();
        // What lies over it may still be on its way out, and a message that came in leads away from the scene. That
        // stays for as long as the pointer rests on it.
        if (!_isByFinger) Point(place.value_or(Vec2()));
        const SceneObject* hit = place ? Pointer::Get().HitAt(*place) : nullptr;
        const bool isReached = hit && hit->IsWithin(thing);
        idle = hit ? 0 : idle + 1;
        if (isReached && belongs)
            Bring(*place, belongs->DropZone()->Position());
        else if (isReached)
            Tap(pressed = *place);
        Frames(static_cast<int>(chance() % 4));
    }
    if (until()) return true;
    Screenshot("search_stuck");
    std::string left;
    for (const SceneObject* thing : WhatCanBePressed()) left += " " + thing->Name();
    for (const SceneObject* thing : WhatCanBeDragged()) left += " " + thing->Name();
    ADD_FAILURE() << "seed " << seed
                  << ": it goes no further. Left to press or drag:" << (left.empty() ? " nothing" : left);
    return false;
}

// For what is neither found by one press nor brought to one place: two that trade places, things laid on any of
// several.
void HiddenScene::DoAsTheHintSays() {
    if (!HOManager::CurrentHO()) return;  // won just now
    const SceneObjects pair = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    const auto from = pair.empty() ? std::nullopt : PlaceToPress(*pair[0]);
    if (!from) return;
    if (pair.size() == 1)
        Tap(*from);
    else if (pair[0]->Get<DraggableObjectBase>())
        Bring(*from, pair[1]->Position());
    else if (Tap(*from), Settle().PlaceToPress(*pair[1]))
        Tap(*PlaceToPress(*pair[1]));
}

HiddenScene& HiddenScene::ByFinger() {
    _isByFinger = true;
    return *this;
}

void HiddenScene::Tap(Vec2 place) {
    if (_isByFinger)
        Touch(place);
    else
        Press(place);
}

// The first tap takes it along, and it glides to where the second one is.
void HiddenScene::Bring(Vec2 from, Vec2 to) {
    if (_isByFinger)
        Touch(from).Wait(0.2f), Touch(to).Wait(0.4f);
    else
        Drag(from, to);
}

void HiddenScene::KeepPictures() {
    for (const Pictured* picture : World::Get().FindAll<Pictured>(Search::WithInactive))
        _pictures.insert(picture->GetSprite());
}

HiddenScene& HiddenScene::BeginAnew(const std::string& scene) {
    SaverAdapter::ClearLevelProgress(LevelMode::standart);
    return GoTo(scene);
}

HiddenScene& HiddenScene::GoTo(const std::string& scene) {
    KeepPictures();
    SceneTransition::SwitchToScene(scene, {}, true);
    Until("the scene is there again", [] { return !SceneTransition::IsLoadingInProgress(); });
    Settle();
    return *this;
}
