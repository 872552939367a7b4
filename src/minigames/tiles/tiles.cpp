#include "minigames/tiles/tiles.h"

#include "core/helpers.h"
#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/raised.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

#include <algorithm>

static bool IsTile(const SceneObject& object) { return object.Get<MgVideochronicleItem>() != nullptr; }

// ---- the state

void MgVideochronicleStage::Init() {
    if (_lever) {  // a picture may have only one layer
        _lever->OnMouseClick.Add(this, &MgVideochronicleStage::OnLeverClick);
        _lever->OnEndMouseDrag.Add(this, &MgVideochronicleStage::OnLeverClick);  // pulled
    }
    for (const auto& tile : _tiles) {
        tile->OnMouseClick.Add(this, &MgVideochronicleStage::OnTileClick);
        _homes.emplace_back(tile->Object());
        _covers.emplace_back(CoverOf(tile->Object(), IsTile));
    }
}

MgVideochronicleState MgVideochronicleStage::GetDefaultState() {
    State state;
    for (const auto& tile : _tiles) state.Tiles.push_back(tile->Index());
    state.IsClicked.resize(_tiles.size());
    return state;
}

MgVideochronicleState MgVideochronicleStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _tiles.size(); ++i) state.Tiles[i] = static_cast<int>(i);
    return state;
}

bool MgVideochronicleStage::IsValid(const State& state) const {
    return state.Tiles.size() == _tiles.size() && state.IsClicked.size() == _tiles.size() && IsArrangement(state.Tiles);
}

void MgVideochronicleStage::ShowState(const State& state) {
    Appear(_lever);
    for (std::size_t i = 0; i < _tiles.size(); ++i)
        if (state.IsClicked[i]) _tiles[i]->OnFirstClick().Show();
    (state.IsFirstLayer ? _onLeverDown : _onLeverUp).Undo();
    (state.IsFirstLayer ? _onLeverUp : _onLeverDown).Show();
    ShowLayer(0);
    for (std::size_t i = 0; i < _tiles.size(); ++i) {
        if (_gridRoot) _tiles[i]->Object().SetParent(Appear(_gridRoot).Get());
        _tiles[i]->Object().SetLocalPosition(_homes[state.Tiles[i]].For(_tiles[i]->Object()).position);
        _tiles[i]->Object().SetLocalScale(OwnSize(_tiles[i]->Object()));
        _tiles[i]->SetSelected(false, false);
        _tiles[i]->SetVisible(!IsHidden(i), false);
    }
    SetInput();
    if (CheckWin() && !IsUnderWay()) ShowSteps(_stageCompleteSteps);
}

void MgVideochronicleStage::ShowLayer(float duration) {
    if (!_swapImagesMode) return;
    for (const auto& image : _firstLayer) Tween::Fade(image, _state.IsFirstLayer ? 1 : 0, duration);
    for (const auto& image : _secondLayer) Tween::Fade(image, _state.IsFirstLayer ? 0 : 1, duration);
}

// What is at home is hidden, and what lies on a spot that the layer blocks is held fast.
void MgVideochronicleStage::SetInput() {
    const auto& blocked = _state.IsFirstLayer ? _blockSpotsOnFirstLayer : _blockSpotsOnSecondLayer;
    for (std::size_t i = 0; i < _tiles.size(); ++i) {
        const bool isBlocked = std::find(blocked.begin(), blocked.end(), _state.Tiles[i]) != blocked.end();
        _tiles[i]->SetInteractive(!IsHidden(i) && !isBlocked);
    }
}

bool MgVideochronicleStage::CheckWin() { return std::is_sorted(_state.Tiles.begin(), _state.Tiles.end()); }

void MgVideochronicleStage::OnReset() {
    for (std::size_t i = _tiles.size(); i-- > 0;)
        if (_state.IsClicked[i]) _tiles[i]->OnFirstClick().Undo();
}

// ---- play

void MgVideochronicleStage::OnTileClick(PointerEventsHandler& tile) {
    if (!IsActiveStage()) return;
    const int index = IndexOf(_tiles, &tile);
    if (!_state.IsClicked[index]) {
        _state.IsClicked[index] = true;
        RaiseStateUpdateEvent();
        RunSteps(_tiles[index]->OnFirstClick());
    }
    Press(index);
}

Routine MgVideochronicleStage::ShowPicked(int piece, bool isPicked) {
    if (isPicked) PlayIfSet(_tileFirstClickSfx);
    _tiles[piece]->SetSelected(isPicked, true);
    co_return;
}

Routine MgVideochronicleStage::Exchange(int first, int second) {
    PlayIfSet(_tileSecondClickSfx);
    _tiles[first]->SetSelected(false, true);
    SceneObject &a = _tiles[first]->Object(), &b = _tiles[second]->Object();
    for (SceneObject* tile : {&a, &b}) {
        if (_swapRoot) tile->SetParent(Appear(_swapRoot).Get());
        RaiseAmong(*tile, IsTile);
    }
    co_await CommonAnimations::GetSwapItemsSequence(a, b, 0.5f).TiedTo(Object());

    for (const int tile : {first, second}) {
        if (_gridRoot) _tiles[tile]->Object().SetParent(_gridRoot.Get());
        if (_covers[tile]) LieBelow(_tiles[tile]->Object(), *_covers[tile]);
    }
    std::swap(_state.Tiles[first], _state.Tiles[second]);
    RaiseStateUpdateEvent();
    for (const int tile : {first, second})
        if (IsHidden(tile)) _tiles[tile]->SetVisible(false, true);
    SetInput();
}

void MgVideochronicleStage::OnLeverClick(PointerEventsHandler&) {
    if (IsActiveStage()) Play(ChangeLayer());
}

Routine MgVideochronicleStage::ChangeLayer() {
    if (Picked() != -1) _tiles[Picked()]->SetSelected(false, true);
    LetGo();
    _state.IsFirstLayer = !_state.IsFirstLayer;
    ShowLayer(0.2f);
    SetInput();
    co_await Executor::Execute(_state.IsFirstLayer ? _onLeverUp : _onLeverDown, Object());
    RaiseStateUpdateEvent();
}

REGISTER_COMPONENT(MgVideochronicleItem);
REGISTER_COMPONENT(MgVideochronicleLever);
REGISTER_COMPONENT(MgVideochronicleStage);
