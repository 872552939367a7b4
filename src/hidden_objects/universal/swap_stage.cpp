#include "hidden_objects/universal/swap_stage.h"

#include "core/components/small_components.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/one_place_each.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "kits/drag_presses_both.h"

#include <algorithm>

// ---- its life

int UniversalHOStageSwap::IndexOf(const SwapObject& swapObject) const {
    return static_cast<int>(std::find(_swapObjects.begin(), _swapObjects.end(), &swapObject) - _swapObjects.begin());
}

PlacesState UniversalHOStageSwap::GetDefaultState() const {
    std::vector<int> places;
    for (const auto& thing : _swapObjects) {
        const auto cell = std::find(_swapCells.begin(), _swapCells.end(), thing->StartCell());
        places.push_back(static_cast<int>(cell - _swapCells.begin()));
    }
    return {{}, OnePlaceEach(places, Object().Path())};
}

void UniversalHOStageSwap::InitStage() {
    for (int i = 0; i < Count(); ++i) {
        SwapObject& thing = *_swapObjects[i];
        thing.Init(*this);
        DragPressesBoth::Tell(thing.Object(), [this] {
            return _selectedSwapObject == Nowhere ? nullptr : &_swapObjects[_selectedSwapObject]->Object();
        });
        if (thing.WinCell() != _swapCells[i].Get())
            Report::Error(thing.Object().Path() + " must belong to the place that has its own number in the list");
    }
    StandAtOnce();
    InitPanel();
}

void UniversalHOStageSwap::StandAtOnce() {
    for (int i = 0; i < Count(); ++i) {
        _swapObjects[i]->Object().SetParent(&CellOf(i).Object());
        _swapObjects[i]->Object().SetLocalPosition({});
        if (&CellOf(i) != _swapObjects[i]->StartCell()) _swapObjects[i]->Object().SetActive(true);
        _swapObjects[i]->ShowWhetherRight(IsRight(i));
        CellOf(i).ShowWhetherRight(IsRight(i));
        Pick(i, false, 0);
    }
}

// The player may have left while two were on their way.
void UniversalHOStageSwap::StartStage() {
    PanelShow();
    _selectedSwapObject = Nowhere;
    StandAtOnce();
    for (int i = 0; i < Count(); ++i) _swapObjects[i]->SetInput(!IsRight(i));
}

void UniversalHOStageSwap::WinStage(Callback functionEnd) {
    for (const auto& thing : _swapObjects) thing->SetInput(false);
    functionEnd();
}

// ---- two trade places

void UniversalHOStageSwap::Pick(int thing, bool isPicked, float seconds) const {
    _swapObjects[thing]->UpdateSelectLights(isPicked, seconds);
    CellOf(thing).UpdateSelectLights(isPicked, seconds);
}

void UniversalHOStageSwap::OnSwapObjectClick(SwapObject& swapObject) {
    const int thing = IndexOf(swapObject), other = _selectedSwapObject;
    Pick(thing, thing != other, LightAnimationTime());
    if (other == Nowhere || other == thing)
        _selectedSwapObject = other == thing ? Nowhere : thing;
    else
        _hOController->StartRoutine(Swap(other, thing));
}

// They are kept as they will stand, whatever happens on the way.
Routine UniversalHOStageSwap::Swap(int first, int second) {
    _selectedSwapObject = Nowhere;
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Seconds(LightAnimationTime());
    for (const int thing : {first, second}) {
        Pick(thing, false, LightAnimationTime());
        _swapObjects[thing]->PutLightsOut(LightAnimationTime());
        CellOf(thing).PutLightsOut(LightAnimationTime());
    }
    co_await Seconds(LightAnimationTime());
    std::swap(_state.ObjectsPositions[first], _state.ObjectsPositions[second]);
    _hOController->SaveCurrentStage();
    for (const int thing : {first, second}) {
        _swapObjects[thing]->Object().SetParent(&CellOf(thing).Object());
        Tween::MoveLocal(_swapObjects[thing]->Object(), {}, _swapAnimationTime);
    }
    co_await Seconds(_swapAnimationTime);
    lock.Release();
    for (const int thing : {first, second}) {
        _swapObjects[thing]->ShowWhetherRight(IsRight(thing), LightAnimationTime());
        CellOf(thing).ShowWhetherRight(IsRight(thing), LightAnimationTime());
        _swapObjects[thing]->SetInput(!IsRight(thing));
        if (IsRight(thing)) OnCameRight();
    }
    PanelUpdate();
    _hOController->CheckIsCurrentStageWin();
}

// ---- hints

UniversalHOHintAction UniversalHOStageSwap::GetHintAction() {
    CloseNote();
    const auto whoStandsThere = [this](int place) -> Ref<SceneObject> {
        return _swapObjects[ThingOn(place)]->Object();
    };
    if (_selectedSwapObject != Nowhere) return {{whoStandsThere(_selectedSwapObject)}, true};
    std::vector<SceneObjects> wrong;
    for (int i = 0; i < Count(); ++i)
        if (!IsRight(i)) wrong.push_back({_swapObjects[i]->Object(), whoStandsThere(i)});
    return {HOManager::GetOneHintVariant(wrong, true), true};
}

// ---- a thing

void UniversalHOStageSwapObject::Init(UniversalHOStageSwap& stage) {
    _universalHOStageSwap = stage;
    SetInput(false);
}

void UniversalHOStageSwapObject::SetInput(bool isInput) const { CanvasGroup::Of(Object()).SetBlocksRaycasts(isInput); }

REGISTER_COMPONENT(UniversalHOStageSwap);
REGISTER_COMPONENT(UniversalHOStageSwapCell);
REGISTER_COMPONENT(UniversalHOStageSwapObject);
