#include "minigames/loose_end/loose_end.h"

#include "core/helpers.h"
#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"

namespace MG::Debunkerspast {

// ---- the state

void MmgDebunkerspastStage::Init() {
    Cycling::Init();
    Hear(_arrows, [this](int arrow) { OnArrowClick(arrow); });
}

State MmgDebunkerspastStage::GetDefaultState() {
    constexpr int Shifts = 7;
    const State solved = GetSolvedState();
    State state;
    do {
        state = solved;
        List<int>& tiles = state.TileIndexes;
        for (int i = 0; i < Shifts; ++i) {
            const ARROWTYPE type = Random::Get().Range(0, 2) ? ARROWTYPE::COLUMN : ARROWTYPE::ROW;
            const int line = Random::Get().Range(0, type == ARROWTYPE::ROW ? _numberOfRows : _numberOfColumns);
            const List<int> cells = GetSlotIndexes(type, line, Random::Get().Range(0, 2) ? 1 : -1);
            for (const int cell : cells) std::swap(tiles[cells[0]], tiles[cell]);
        }
    } while (state.TileIndexes == solved.TileIndexes);
    return state;
}

std::vector<int> MmgDebunkerspastStage::GetSlotIndexes(ARROWTYPE type, int line, int direction) const {
    const bool isRow = type == ARROWTYPE::ROW;
    std::vector<int> cells;
    for (int i = 0; i < (isRow ? _numberOfColumns : _numberOfRows); ++i)
        cells.push_back(isRow ? line * _numberOfColumns + i : line + i * _numberOfColumns);
    if (direction == (isRow ? -1 : 1)) std::reverse(cells.begin(), cells.end());
    return cells;
}

void MmgDebunkerspastStage::ShowState(const State& state) {
    Cycling::ShowState(state);
    _leaving->Object().SetActive(false);
}

// ---- play

void MmgDebunkerspastStage::OnArrowClick(int arrow) {
    if (!IsActiveStage()) return;
    Helpers::PlayRandomEffectSoundFromArray(_onArrowClickSounds);
    const MmgDebunkerspastArrow& pressed = *_arrows[arrow];
    Cycle(GetSlotIndexes(pressed.Type(), pressed.RowOrColumnIndex(), pressed.Direction()));
}

// The last one leaves, and a picture of it with it; itself it comes in at the other end.
Routine MmgDebunkerspastStage::Travel(const std::vector<Move>& moves) {
    SceneObject& last = _tiles[moves.back().piece]->Object();
    const Vec3 from = last.LocalPosition(), to = Spot(moves.back().place, last).position;
    const Vec3 step = Spot(moves.front().place, last).position - to;
    last.SetLocalPosition(to - step);
    _leaving->SetSprite(last.Need<Image>().GetSprite());
    _leaving->Object().SetLocalPosition(from);
    _leaving->Object().SetActive(true);
    Tween::MoveLocal(_leaving->Object(), from + step, TravelTime()).Ease(Ease::QuadOut).TiedTo(Object());
    co_await Cycling::Travel(moves);
    _leaving->Object().SetActive(false);
}

}  // namespace MG::Debunkerspast

REGISTER_COMPONENT(MG::Debunkerspast::MmgDebunkerspastArrow);
REGISTER_COMPONENT(MG::Debunkerspast::MmgDebunkerspastStage);
