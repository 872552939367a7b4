#include "minigames/pigeon_post/pigeon_post.h"

#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"

namespace MG::Scanningbarrier {

void MgScanningbarrierButton::OnPointerDown(const PointerEvent&) {
    if (!_isCompleted) OnClick(*this);
}

void MgScanningbarrierButton::Show(bool isReady, bool isCompleted, float seconds) {
    _isCompleted = isCompleted;
    FadeLight(_uncomplited, isReady, seconds).TiedTo(Object());
    FadeLight(_complited, isCompleted, seconds).TiedTo(Object());
}

void MgScanningbarrierButton::ShakeHead() const { Tween::PunchAngle(_uncomplited->Object(), 14, 0.4f); }

// ---- an enemy

void MgScanningbarrierEnemyDron::Begin() {
    Object().SetPosition(_points[0]->Position());
    _next = 1 % _points.size();
}

void MgScanningbarrierEnemyDron::FlyOn(float seconds, float scale) {
    const Vec3 way = _points[_next]->Position() - Object().Position();
    const float step = static_cast<float>(_speed) * scale * seconds;
    if (way.Length() > step) return Object().SetPosition(Object().Position() + way * (step / way.Length()));
    Object().SetPosition(_points[_next]->Position());
    _next = (_next + 1) % _points.size();
}

// ---- the state

void MgScanningbarrierStage::Init() {
    for (const auto& button : _buttons) button->OnClick.Add(this, &MgScanningbarrierStage::OnButtonClick);
    const auto add = [this](const SceneObject& pattern, int column, int row) {
        SceneObject& tile = Instantiate(pattern, _tilesRoot.Get());
        tile.SetPosition(PlaceAt(Seen(*_pivot).x + _xOffset * (static_cast<float>(column) + 0.5f), row));
        return Ref<SceneObject>(tile);
    };
    for (int column = 0; column < _columnsCount; ++column) {
        _redTiles.emplace_back();
        _greenTiles.emplace_back();
        for (int row = 0; row < Rows(); ++row) {
            _redTiles.back().push_back(add(*_redTile, column, row));
            _greenTiles.back().push_back(add(*_greenTile, column, row));
        }
    }
    for (const auto& pattern : {_redTile, _greenTile}) PutAway(pattern);
}

State MgScanningbarrierStage::GetDefaultState() { return {{}, List<List<bool>>(_columnsCount, List<bool>(Rows()))}; }

bool MgScanningbarrierStage::CheckWin() {
    return std::ranges::all_of(_sources, [this](const Source& source) { return IsScanned(source); });
}

bool MgScanningbarrierStage::IsRowScanned(int row) const {
    return std::ranges::all_of(_state.CompletedTiles, [row](const std::vector<bool>& column) { return column[row]; });
}

// A drone carries something until it has come to all that waits in its row.
void MgScanningbarrierStage::ShowLoad(int row) const {
    if (row >= static_cast<int>(_loads.size())) return;
    ShowIfSet(_loads[row], {}, std::ranges::any_of(_sources, [&](const Source& source) {
                  return source.Position[1] == row && !IsScanned(source);
              }));
}

Vec3 MgScanningbarrierStage::PlaceAt(float x, int row) const {
    return Object().ToWorld().Point({x, Seen(*_pivot).y - _yOffset * static_cast<float>(row)});
}

void MgScanningbarrierStage::ShowTile(int column, int row) const {
    const bool isScanned = _state.CompletedTiles[column][row];
    _redTiles[column][row]->SetActive(!isScanned);
    _greenTiles[column][row]->SetActive(isScanned);
}

void MgScanningbarrierStage::UpdateState(const State&) {
    Appear(_tilesRoot);
    for (int row = 0; row < Rows(); ++row) {
        for (int column = 0; column < _columnsCount; ++column) ShowTile(column, row);
        _buttons[row]->Show(!IsRowScanned(row), IsRowScanned(row), 0);
        _ourDrones[row]->SetPosition(PlaceAt(_droneAppearanceX, row));
        _ourDrones[row]->SetLocalScale(OwnSize(*_ourDrones[row]));
        ShowLoad(row);
    }
    for (const Source& source : _sources) source.SourceGO->SetActive(IsScanned(source));
    for (const auto& enemy : _enemyDrones) Appear(enemy)->Begin();
}

// ---- play

Routine MgScanningbarrierStage::Run() {
    while (true) {
        for (const auto& enemy : _enemyDrones) enemy->FlyOn(Clock::Get().Delta(), Object().Scale().y);
        AnswerPresses();
        co_await NextFrame();
    }
}

// One drone is under way at a time. What is sent meanwhile shows that it has to wait.
void MgScanningbarrierStage::AnswerPresses() {
    if (!InputLock::Get().IsHeld() || !Input::Get().WasPressed()) return;
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    if (const auto* button = hit ? hit->GetInParents<MgScanningbarrierButton>() : nullptr) button->ShakeHead();
}

void MgScanningbarrierStage::OnButtonClick(MgScanningbarrierButton& button) {
    const int row = IndexOf(_buttons, &button);
    if (IsActiveStage()) Play(Fly(row));
}

Routine MgScanningbarrierStage::Fly(int row) {
    PlayIfSet(_clickSound);
    _buttons[row]->Show(false, false, 0.2f);
    SceneObject& drone = *_ourDrones[row];
    Appear(drone);
    drone.SetPosition(PlaceAt(_droneAppearanceX, row));
    for (float x = _droneAppearanceX; x != _droneDisppearanceX;) {
        co_await NextFrame();
        const float from = x, left = _droneDisppearanceX - x;
        const float step = static_cast<float>(_ourDroneSpeed) * Clock::Get().Delta();
        x = std::abs(left) > step ? x + std::copysign(step, left) : _droneDisppearanceX;
        drone.SetPosition(PlaceAt(x, row));
        Scan(row, std::min(from, x), std::max(from, x));
        ShowLoad(row);
        if (!IsInDanger(row)) continue;
        PlayIfSet(_failSound);
        co_await FlyTo(row, _droneAppearanceX);
        _buttons[row]->Show(true, false, 0.2f);
        co_return;
    }
    PlayIfSet(_scannedSound);
    _buttons[row]->Show(false, true, 0.2f);
}

Routine MgScanningbarrierStage::FlyTo(int row, float x) {
    SceneObject& drone = *_ourDrones[row];
    drone.SetActive(true);
    const float way = x - Seen(drone).x, distance = std::abs(way);
    const bool fliesHome = way * (_droneDisppearanceX - _droneAppearanceX) < 0;
    const Vec3 size = OwnSize(drone);
    drone.SetLocalScale({fliesHome ? -size.x : size.x, size.y, size.z});
    co_await Tween::Move(drone, PlaceAt(x, row), distance / static_cast<float>(_ourDroneSpeed))
        .Ease(Ease::Linear)
        .TiedTo(Object());
    drone.SetLocalScale(size);
}

bool MgScanningbarrierStage::IsInDanger(int row) const {
    const Vec2 place = Seen(*_ourDrones[row]);
    return std::ranges::any_of(_enemyDrones, [&](const Ref<MgScanningbarrierEnemyDron>& enemy) {
        return (Seen(enemy->Object()) - place).Length() < _dangerousDistance;
    });
}

// Every column that it has passed, however long the frame was.
void MgScanningbarrierStage::Scan(int row, float from, float to) {
    for (int column = 0; column < _columnsCount; ++column) {
        const float left = Seen(*_pivot).x + _xOffset * static_cast<float>(column);
        if (to <= left || from >= left + _xOffset || _state.CompletedTiles[column][row]) continue;
        _state.CompletedTiles[column][row] = true;
        RaiseStateUpdateEvent();
        ShowTile(column, row);
        PlayIfSet(_greenAppearanceSound);
        for (const Source& source : _sources)
            if (source.Position == std::vector<int>{column, row}) source.SourceGO->SetActive(true);
    }
}

Routine MgScanningbarrierStage::Skip(bool) {
    for (std::vector<bool>& column : _state.CompletedTiles) column.assign(column.size(), true);
    RaiseStateUpdateEvent();
    UpdateState(_state);
    RoutineHandle last;
    for (int row = 0; row < Rows(); ++row) last = StartRoutine(FlyTo(row, _droneDisppearanceX));
    co_await last;
    CompleteIfWon();
}

REGISTER_COMPONENT(MgScanningbarrierButton);
REGISTER_COMPONENT(MgScanningbarrierEnemyDron);
REGISTER_COMPONENT(MgScanningbarrierStage);

}  // namespace MG::Scanningbarrier
