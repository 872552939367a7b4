#include "minigames/rope_signs/rope_signs.h"

#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/edge.h"
#include "minigames/rope_signs/signs.h"

namespace MG::Defense {

// ---- the state

Box MgDefense::Field() const {
    const Vec2 first = _topLeftCorner->Position(), last = _bottomRightCorner->Position();
    return {{first.x, last.y}, {last.x, first.y}};
}

void MgDefense::Init() {
    Base::Init();
    const Box field = Field();
    const Vec2 size(field.Size().x / static_cast<float>(_columnsCounter),
                    field.Size().y / static_cast<float>(_rowsCounter));
    for (int i = 0; i < _rowsCounter * _columnsCounter; ++i) {
        SceneObject& cell = Instantiate(*_cell, _topLeftCorner.Get());
        const auto column = static_cast<float>(i % _columnsCounter), row = static_cast<float>(i / _columnsCounter);
        cell.SetPosition(Vec2(field.min.x + size.x * (column + 0.5f), field.max.y - size.y * (row + 0.5f)));
        _cells.emplace_back(cell);
    }
}

// Wherever they happen to swim, unless that is a sign already.
MgDefenseStateController MgDefense::GetDefaultState() {
    MgDefenseStateController state;
    do {
        state.State = InOrder(_rowsCounter * _columnsCounter);
        Random::Get().Shuffle(state.State);
        state.State.resize(_dots.size());
    } while (Success(state) == 1);
    return state;
}

bool MgDefense::IsValid(const MgDefenseStateController& state) const {
    return IsArrangement(state.State, _rowsCounter * _columnsCounter) && state.Stage >= 0 &&
           state.Stage <= SignsCount();
}

bool MgDefense::CheckWin() { return _state.Stage == SignsCount(); }

MgDefenseStateController MgDefense::GetSolvedState() const { return {{}, CellsOf(SignsCount() - 1), SignsCount()}; }

float MgDefense::Success(const MgDefenseStateController& state) const {
    if (state.Stage == SignsCount()) return 1;
    std::vector<Spot> people;
    for (const int cell : state.State) people.push_back({cell % _columnsCounter, cell / _columnsCounter});
    return static_cast<float>(RightRelations(state.Stage, people)) / static_cast<float>(RelationsCount());
}

// Some people always stand right by chance: that is nothing yet.
float MgDefense::Journey() const {
    if (_state.Stage == SignsCount()) return 1;
    constexpr float Chance = 0.4f;
    const float read = std::max(0.0f, Success(_state) - Chance) / (1 - Chance);
    return (static_cast<float>(_state.Stage) + read) / static_cast<float>(SignsCount());
}

// ---- what is seen

void MgDefense::UpdateState(const MgDefenseStateController& state) {
    Base::UpdateState(state);
    ShowSigns(0);
}

void MgDefense::ShowSigns(float seconds) const {
    for (int i = 0; i < SignsCount(); ++i) {
        Tween::Fade(_symbols[i], i <= _state.Stage ? 1 : 0, seconds).TiedTo(Object());
        Tween::Fade(_symbolsLights[i], i == _state.Stage ? 1 : 0, seconds).TiedTo(Object());
    }
    const float journey = Journey(), way = _progressBar->Object().Need<UiRect>().Size().x;
    Tween::Value(*_progressBar, &Image::FillAmount, &Image::SetFillAmount, journey, seconds).TiedTo(Object());
    Tween::MoveLocalX(_reader, _progressBar->Object().LocalPosition().x + (journey - 0.5f) * way, seconds)
        .TiedTo(Object());
}

// ---- play

void MgDefense::OnTaken(MgDefenseDotController& dot) {
    PlayIfSet(_startDragDotAudio);
    StartRoutine(DropBeyond(Field(), dot));
}

int MgDefense::FindSlot(int piece) { return Nearest(piece, Field().Size().Length()); }

void MgDefense::HasMoved() {
    if (Success(_state) == 1) {
        ++_state.Stage;
        PlayIfSet(_signAudio);
        Tween::PunchScale(_reader, Vec3(0.3f, 0.3f, 0), 0.8f).TiedTo(Object());
    } else if (_attackCountdown-- == 0) {
        _attackCountdown = 10;
        PlayIfSet(_attackAudio);
        for (const auto& dot : _dots) Tween::PunchAngle(dot->Object(), 14, 0.8f).TiedTo(Object());
    }
}

Routine MgDefense::Settle(MgDefenseDotController& dot, int slot) {
    co_await Fly(dot, slot, 0.15f);
    ShowSigns(0.33f);
}

REGISTER_COMPONENT(MgDefenseDotController);
REGISTER_COMPONENT(MgDefense);

}  // namespace MG::Defense
