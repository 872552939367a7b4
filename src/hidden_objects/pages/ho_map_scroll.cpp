#include "hidden_objects/pages/ho_map_scroll.h"

#include "core/helpers.h"
#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

#include <cstdlib>

void HOMapScroll::Prepare() {
    const auto listen = [this](const Ref<SceneObject>& button, int rows, int columns) {
        WhenPressed(button, [this, rows, columns] {
            Go(rows, columns);
            Helpers::PlayRandomEffectSoundFromArray(_buttonSounds);
        });
    };
    listen(_leftButton, 0, -1);
    listen(_rightButton, 0, 1);
    listen(_upButton, -1, 0);
    listen(_downButton, 1, 0);
}

bool HOMapScroll::IsThere(int row, int column) const {
    return row >= 0 && row < static_cast<int>(Pages.size()) && column >= 0 &&
           column < static_cast<int>(Pages[row].size());
}

void HOMapScroll::Go(int rows, int columns) {
    if (_sliding.IsRunning() || !IsThere(_row + rows, _column + columns)) return;
    _row += rows;
    _column += columns;
    UpdatePage(true);
}

void HOMapScroll::UpdatePage(bool isWithAnimation) {
    SetActive(_leftButton, IsThere(_row, _column - 1));
    SetActive(_rightButton, IsThere(_row, _column + 1));
    SetActive(_upButton, IsThere(_row - 1, _column));
    SetActive(_downButton, IsThere(_row + 1, _column));
    if (isWithAnimation) {
        _sliding = StartRoutine(Slide());
    } else {
        ShowOnlyCurrent();
        Refresh();
    }
}

Vec3 HOMapScroll::Place() const {
    const PageForScroll& cell = Pages[_row][_column];
    return {cell.PosX, -cell.PosY, _rootObject->LocalPosition().z};
}

Routine HOMapScroll::Slide() {
    InputLock::Token lock = InputLock::Get().Take(this);
    for (const auto& row : Pages)
        for (const PageForScroll& cell : row) cell.SetActive(true);
    if (_rootObject) co_await Tween::MoveLocal(_rootObject, Place(), _timePageSwap);
    ShowOnlyCurrent();
    lock.Release();
    Refresh();
}

void HOMapScroll::ShowOnlyCurrent() {
    if (!IsThere(_row, _column)) return;
    if (_rootObject) _rootObject->SetLocalPosition(Place());
    for (const auto& row : Pages)
        for (const PageForScroll& cell : row) cell.SetActive(false);
    Pages[_row][_column].SetActive(true);  // last: cells may share things
}

// ---- where things are

// One step towards the nearest cell that holds one of them.
HOPagesBase::HintGroups HOMapScroll::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    int best = 0, row = _row, column = _column;
    for (int i = 0; i < static_cast<int>(Pages.size()); ++i)
        for (int j = 0; j < static_cast<int>(Pages[i].size()); ++j) {
            const int distance = std::abs(i - _row) + std::abs(j - _column);
            if (distance == 0 || (best != 0 && distance >= best) || !Pages[i][j].Holds(findObjects)) continue;
            best = distance;
            row = i;
            column = j;
        }
    if (best == 0) return {};
    if (row == _row) return {{column < _column ? _leftButton : _rightButton}};
    return {{row < _row ? _upButton : _downButton}};
}

bool HOMapScroll::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    for (const auto& row : Pages)
        for (const PageForScroll& cell : row)
            if (cell.Holds(things)) return true;
    return false;
}

bool HOMapScroll::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return IsThere(_row, _column) && Pages[_row][_column].Holds(things);
}

REGISTER_COMPONENT(HOMapScroll);
