#include "minigames/bat_map/bat_map.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/sounds.h"

namespace MG::MmgNewassignment {

void MmgNewassignment::Init() {
    _pieces.resize(_tiles.size());
    _isCellReversed.resize(_tiles.size());  // those that aren't named are upright
    for (const TileInfo& tile : _tiles) {
        _positions.push_back(Home(*tile.Sprite).SeenFrom(_tileParentObject.Get()).position);
        _pieces[tile.RightPosition] = tile.Sprite;
    }
    Cycling::Init();
    for (const auto& pin : _swapObjects) _angles.push_back(pin->Object().LocalAngle());
    Hear(_swapObjects, [this](int pin) { OnSwapObjectClick(pin); });
}

Place MmgNewassignment::Spot(int cell, const SceneObject&) const {
    return {_positions[cell], _isCellReversed[cell] ? 180.f : 0.f};
}

void MmgNewassignment::Lay(int piece, int cell) {
    _pieces[piece]->SetParent(Appear(_tileParentObject).Get());
    for (std::size_t i = 0; i < _angles.size(); ++i) _swapObjects[i]->Object().SetLocalAngle(_angles[i]);
    Cycling::Lay(piece, cell);
}

void MmgNewassignment::OnSwapObjectClick(int pin) {
    if (!IsActiveStage()) return;
    const int top = _swapObjects[pin]->TopCellIndex(), bottom = _swapObjects[pin]->BottomCellIndex();
    if (PieceOn(top) == -1 || PieceOn(bottom) == -1) return Report::Warning("Map does not contain element.");
    _turned = pin;
    Cycle({top, bottom});
}

Routine MmgNewassignment::Travel(const std::vector<Move>& moves) {
    const SwapObject& pin = *_swapObjects[_turned];
    PlayIfSet(pin.ClickSound());
    for (const auto& [piece, cell] : moves) {
        _pieces[piece]->SetAsLastSibling();
        SceneObject& hand = cell == pin.BottomCellIndex() ? pin.Up() : pin.Down();
        hand.SetActive(true);
        _pieces[piece]->SetParent(&hand);
    }
    co_await Tween::TurnThrough(pin.Object(), _angles[_turned] - 180, 0.3f).TiedTo(Object());
    for (const auto& [piece, cell] : moves) Lay(piece, cell);
}

Routine MmgNewassignment::Skip(bool) {
    PlayIfSet(_skipSound);
    return ShowSolved(true, 1);
}

}  // namespace MG::MmgNewassignment

REGISTER_COMPONENT(MG::MmgNewassignment::SwapObject);
REGISTER_COMPONENT(MG::MmgNewassignment::MmgNewassignment);
