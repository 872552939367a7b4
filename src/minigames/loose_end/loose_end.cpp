#include "minigames/loose_end/loose_end.h"

#include "core/helpers.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"

namespace MG::Debunkerspast {

template <class T>
static const T& AnyOf(const List<T>& list) {
    return list[Random::Get().Range(0, static_cast<int>(list.size()))];
}

// ---- the state

void MmgDebunkerspastStage::Init() {
    Cycling::Init();
    if (!_canvasGroup) _canvasGroup = Ref(_tiles.front()->Parent())->Get<CanvasGroup>();
    Hear(_arrows, [this](int arrow) { OnArrowClick(*_arrows[arrow]); });
}

State MmgDebunkerspastStage::GetDefaultState() {
    constexpr int Shifts = 7, Tries = 100;  // some boards can't be mixed at all
    const State solved = GetSolvedState();
    State state;
    int tries = 0;
    do {
        state = solved;
        List<int>& tiles = state.TileIndexes;
        for (int i = 0; i < Shifts; ++i) {
            const ARROWTYPE type = AnyOf(_arrowTypes);
            const int line = Random::Get().Range(0, type == ARROWTYPE::ROW ? _numberOfRows : _numberOfColumns);
            const List<int> cells = GetSlotIndexes(type, line, AnyOf(_directions));
            for (const int cell : cells) std::swap(tiles[cells[0]], tiles[cell]);
        }
    } while (state.TileIndexes == solved.TileIndexes && ++tries < Tries);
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
    if (_leaving) World::Get().Destroy(*_leaving);
}

// ---- play

// Only the tiles fade, but the arrows beside them wait for their turn, too: another stage may lie below them.
void MmgDebunkerspastStage::SetOpen(bool isOpen) {
    Cycling::SetOpen(isOpen);
    CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen);
}

void MmgDebunkerspastStage::OnArrowClick(MmgDebunkerspastArrow& arrow) {
    if (!IsActiveStage()) return;
    Helpers::PlayRandomEffectSoundFromArray(_onArrowClickSounds);
    Cycle(GetSlotIndexes(arrow.Type(), arrow.RowOrColumnIndex(), arrow.Direction()));
}

// The last one leaves, and a picture of it with it; itself it comes in at the other end.
Routine MmgDebunkerspastStage::Travel(const std::vector<Move>& moves) {
    SceneObject& last = *_tiles[moves.back().piece];
    const Vec3 from = last.LocalPosition(), to = Spot(moves.back().place, last).position;
    const Vec3 step = Spot(moves.front().place, last).position - to;
    _leaving = Instantiate(last, last.Parent(), Copied::OnlyLooks);
    last.SetLocalPosition(to - step);
    Tween::MoveLocal(_leaving, from + step, TravelTime()).Ease(Ease::QuadOut).TiedTo(Object());
    co_await Cycling::Travel(moves);
    World::Get().Destroy(*_leaving);
}

}  // namespace MG::Debunkerspast

REGISTER_COMPONENT(MG::Debunkerspast::MmgDebunkerspastArrow);
REGISTER_COMPONENT(MG::Debunkerspast::MmgDebunkerspastStage);
