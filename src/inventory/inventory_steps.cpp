#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/icon_controller.h"
#include "inventory/inventory.h"
#include "inventory/item_flight.h"
#include "inventory/swith_character_window.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/step_executors.h"
#include "scenes/notes/small_universal_note_controller.h"

#include <algorithm>

namespace {

// Whoever plays a part of the story again has the present bag with them: that isn't to be touched.
bool IsPlayedAgain() { return PlayerInfo::Instance && !PlayerInfo::IsStory(); }

// ---- done at once

// Shows or hides a part of an item that opens as a close-up.
void SetPartShown(const ActionStep& step) {
    if (IsPlayedAgain()) return;
    Inventory& inventory = *Inventory::Instance;
    const SceneObject* icon = inventory.FindObjectInInventory(step.String1);
    const auto* controller = icon ? icon->Get<ComplexIconController>() : nullptr;
    if (!controller) return;
    const auto& parts = controller->Icons();
    const auto part = std::find_if(parts.begin(), parts.end(), [&](const Asset<Sprite>& sprite) {
        const std::string key = Assets::Get().KeyOf(sprite.get());
        return key.substr(key.rfind('/') + 1) == step.String2;
    });
    if (part == parts.end())
        return Report::Warning("StepSetInvIconExecutor: " + step.String1 + " has no part '" + step.String2 + "'");
    const int index = static_cast<int>(part - parts.begin());
    const SceneObject* stack = icon->Children().empty() ? nullptr : icon->Children().front();
    if (stack && index < static_cast<int>(stack->Children().size())) stack->Children()[index]->SetActive(step.Bool);
    inventory.SaveComplexItemState(step.String1, index, step.Bool);
}

void TurnIntoGate(const ActionStep& step) {
    if (IsPlayedAgain()) return;
    const SceneObject* icon = Inventory::Instance ? Inventory::Instance->FindObjectInInventory(step.String2) : nullptr;
    if (auto* controller = icon ? icon->Get<ComplexIconController>() : nullptr)
        controller->TransformIntoGate(step.Bool, step.String1);
    const std::string key = step.String2 + "_gate";
    if (step.Bool)
        SaverAdapter::SetString(key, step.String1);
    else if (SaverAdapter::HasKey(key))
        SaverAdapter::DeleteKey(key);
    else
        return;
    SaverAdapter::Save();
}

const std::vector<InstantStep> InstantSteps = {
    {STEPTYPE::DELETEFROMINVENTORY, "StepDeleteFromInventoryExecutor",
     [](const ActionStep& step) { return Inventory::Instance && step.InvObj; },
     "provide an object (scriptable object) to delete from inventory",
     [](const ActionStep& step) {
         if (!IsPlayedAgain()) Inventory::Instance->DeleteItemFromInventory(step.InvObj);
     }},
    {STEPTYPE::SETINVICON, "StepSetInvIconExecutor",
     [](const ActionStep& step) { return Inventory::Instance && !step.String1.empty() && !step.String2.empty(); },
     "provide inventory item name and sprite name", SetPartShown},
    {STEPTYPE::COMPLEXINVINTOGATE, "StepTransformComplexInvIntoGateExecutor",
     [](const ActionStep& step) { return !step.String2.empty() && !(step.Bool && step.String1.empty()); },
     "inv object and scene name", TurnIntoGate},
};

// ---- taking things

class StepAddToInventoryExecutor : public LastingStepExecutor {
public:
    void Execute(const ActionStep& step, StepInProgress) override {
        if (!Inventory::Instance || !step.Obj || !step.InvObj)
            return Report::Warning("StepAddToInventoryExecutor: provide get-object and inventory scriptable object");
        if (IsPlayedAgain()) return Load(step);
        Add(step, Inventory::Instance->AddItemToInventory(step.InvObj, false, true, true), 0);
    }
    void Load(const ActionStep& step) override {
        if (step.Obj) step.Obj->SetActive(false);
    }
    StepChange Changes() const override { return &WhetherItIsThere; }

protected:
    static void Add(const ActionStep& step, SceneObject* icon, int part) {
        Executor::Host(FlyToInventory(step.Obj, step.InvObj, icon, part));
        if (AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(CommonSounds::get_inv_sfx);
    }
};

class StepAddMultiToInventoryExecutor final : public StepAddToInventoryExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        const auto* item = dynamic_cast<const DefaultMultiInventoryObjectData*>(step.InvObj.get());
        if (!Inventory::Instance || !step.Obj || !item || step.Int < 0 ||
            step.Int >= static_cast<int>(item->Icons().size()))
            return Report::Warning(
                "StepAddMultiToInventoryExecutor: provide get-object, inventory scriptable object and correct index "
                "of icon");
        if (IsPlayedAgain()) return Load(step);
        Inventory& inventory = *Inventory::Instance;
        const std::string& name = item->FileName();
        SceneObject* icon = inventory.FindObjectInInventory(name);
        // Whoever left before the taking was saved finds the thing in its place once more.
        const bool isThere = icon && inventory.IsMultiInvIconIndexInInventory(name, step.Int);
        if (icon)
            inventory.ScrollForHint(*icon);
        else
            icon = inventory.AddItemToInventory(step.InvObj, false, true, true);
        if (isThere)
            Report::Note(name + " has part " + std::to_string(step.Int) + " already");
        else
            CollectPart(inventory, *icon, step.Int);
        Add(step, icon, step.Int);
    }

    static void CollectPart(Inventory& inventory, const SceneObject& icon, int part) {
        inventory.SaveMultiItemState(icon.Name(), part);
        icon.Children().front()->Children()[part]->SetActive(true);
        icon.Need<MultiIconController>().IncrementCounter();
    }
};

// Takes a thing as if the player had pressed it.
class StepAutogetExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        const auto end = [progress] { progress.End(); };
        if (auto* click = step.Obj ? step.Obj->Get<OnClickEvent>() : nullptr) {
            if (PlayerInfo::IsEventDone(*step.Obj)) return;
            if (!Executor::IsTooEarly(click->ActionSteps())) click->TurnInputOff();
            Executor::Execute(click->ActionSteps(), step.Obj, end);
        } else if (auto* note = step.Obj ? step.Obj->Get<SmallUniversalNoteController>() : nullptr) {
            note->Autoget(end);
        } else {
            Report::Warning("StepAutogetExecutor: provide a get-object.");
        }
    }
};

// ---- the things of another character

class StepChangeInventoryExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (!Inventory::Instance || step.String1.empty() || step.String1 == "n/a, go to Custom Project Settings")
            return Report::Warning("StepChangeInventoryExecutor: provide a name for a new inventory");
        if (IsPlayedAgain()) return;
        const auto characters = SwithCharacterWindow::Instance;
        const std::string name = characters ? characters->BagOf(step.String1) : step.String1;
        const auto change = [name, isDone = std::make_shared<bool>()] {
            if (!std::exchange(*isDone, true) && Inventory::Instance)
                Inventory::Instance->ChangeCurrentInventoryName(name);
        };
        // On a journey nobody sees the bar change, but what the next steps give goes into the right bag.
        if (SceneTransition::IsCovered()) return change();
        progress.EndOn(SceneTransition::OnCovered, [change] { return change(), true; });
        const auto waitForWindow = [progress] {  // which comes only between characters that it knows
            const auto window = SwithCharacterWindow::Instance;
            if (!window || !window->IsShown()) return progress.End();
            progress.EndOn(window->OnHide);
            progress.EndWhenCovered();
        };
        if (InterfaceController::IsPanelActive("inventoryPanel") &&
            Inventory::Instance->CurrentInventoryName() != name) {
            InterfaceController::HidePanelRequest(change);
            InterfaceController::ShowPanelRequest("inventoryPanel", waitForWindow);
        } else {
            change();
            waitForWindow();
        }
    }
};

void AddInventorySteps(StepExecutors& executors) {
    Add(executors, InstantSteps);
    executors[STEPTYPE::ADDTOINVENTORY] = std::make_unique<StepAddToInventoryExecutor>();
    executors[STEPTYPE::ADDMULTITOINVENTORY] = std::make_unique<StepAddMultiToInventoryExecutor>();
    executors[STEPTYPE::AUTOGET] = std::make_unique<StepAutogetExecutor>();
    executors[STEPTYPE::CHANGEINVENTORY] = std::make_unique<StepChangeInventoryExecutor>();
}

const StepKinds InventorySteps(&AddInventorySteps);

}  // namespace
