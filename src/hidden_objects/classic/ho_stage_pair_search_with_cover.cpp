#include "hidden_objects/classic/ho_stage_pair_search_with_cover.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"

#include <algorithm>

void HOStagePairSearchWithCover::Init(StagedHOController& controller) {
    HOStagePairSearch::Init(controller);
    ShowLights(false);
}

void HOStagePairSearchWithCover::ShowLights(bool areVisible) const {
    for (const HOPairTask& pair : PairTaskList)
        for (const auto& light : {pair.Light1, pair.Light2}) HOManager::SetVisibleGameObject(light.Get(), areVisible);
}

void HOStagePairSearchWithCover::LoadStage() {
    HOStagePairSearch::LoadStage();
    ShowLights(true);
    StartMechanics();
    UpdateInputs();
}

void HOStagePairSearchWithCover::StartMechanics() {
    std::size_t number = 0;
    for (const auto& stage : _hOController->AllStages()) {
        if (stage.get() == this) break;
        if (const auto* earlier = dynamic_cast<const HOStagePairSearchWithCover*>(stage.get()))
            number += earlier->_additionalMechanics.size();
    }
    for (const auto& mechanic : _additionalMechanics)
        mechanic->Init(WhileItLives([this] { LetGoOfPicked(); }), number++);
}

void HOStagePairSearchWithCover::LetGoOfPicked() {
    if (Picked()) TaskFound(Picked(), [] {});
}

// Only the doors of a stage that was won stay open; those of one that nobody has reached remain shut.
void HOStagePairSearchWithCover::CompletePreviousTasks(bool isWithChangesInPanel) {
    HOStagePairSearch::CompletePreviousTasks(isWithChangesInPanel);
    if (isWithChangesInPanel) return UpdateInputs();
    if (!IsWin()) return;
    ShowLights(true);
    StartMechanics();
    for (const auto& mechanic : _additionalMechanics) mechanic->OnStageComplete();
    UpdateInputs();
}

void HOStagePairSearchWithCover::WinStage(Callback functionEnd) {
    for (const auto& mechanic : _additionalMechanics) mechanic->OnStageComplete();
    HOStagePairSearch::WinStage(std::move(functionEnd));
}

void HOStagePairSearchWithCover::UpdateInputs() {
    HOStagePairSearch::UpdateInputs();
    for (const HOPairTask& pair : PairTaskList)
        for (const auto& object : pair.Both())
            if (object) object->SetActive(!IsDone(pair));
    if (IsWin()) return;
    for (const auto& mechanic : _additionalMechanics) mechanic->UpdateInputs();
}

void HOStagePairSearchWithCover::Vanish(SceneObject& object) {
    HOStagePairSearch::Vanish(object);
    object.SetActive(false);
}

// ---- hints lead to the first pair that can be pressed, or else to one of which most can

Ref<SceneObject> HOStagePairSearchWithCover::HintFor(const Ref<SceneObject>& object) const {
    for (const auto& mechanic : _additionalMechanics)
        if (SceneObject* door = object ? mechanic->IsBlockThisTask(*object) : nullptr) return door;
    return object;
}

int HOStagePairSearchWithCover::CountOpen(const HOPairTask& pair) {
    const SceneObjects both = pair.Both();
    return static_cast<int>(std::count_if(both.begin(), both.end(), [](const Ref<SceneObject>& object) {
        const auto areas = object ? object->GetAllInChildren<Collider2D>() : std::vector<Collider2D*>();
        return std::any_of(areas.begin(), areas.end(), [](const Collider2D* area) { return area->IsEnabled(); });
    }));
}

HOHint HOStagePairSearchWithCover::GetHintInfo() {
    for (const HOPairTask& pair : PairTaskList)
        if (pair.Has(Picked())) return HOHint::At({HintFor(pair.Object1 == Picked() ? pair.Object2 : pair.Object1)});

    for (const int open : {2, 1, 0}) {
        std::vector<const HOPairTask*> best;
        for (const HOPairTask& pair : PairTaskList)
            if (!IsDone(pair) && CountOpen(pair) == open) best.push_back(&pair);
        if (best.empty()) continue;
        const HOPairTask& pair = *HOManager::GetOneHintVariant(best, open < 2);
        return HOHint::At({HintFor(pair.Object1), HintFor(pair.Object2)});
    }
    return {};
}

REGISTER_RECORD(HOStagePairSearchWithCover);
