#include "minigames/paper_birds/paper_birds.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/flight.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::Secretorder {

void MgSecretorderItem::SetCurrent(bool isCurrent, float seconds) {
    _isCurrent = isCurrent;
    FadeLight(_additionalImage, isCurrent, seconds);
}

void MgSecretorderItem::OnPointerEnter(const PointerEvent&) { FadeLight(_additionalImage, true, LightTime); }

void MgSecretorderItem::OnPointerExit(const PointerEvent&) {
    if (!_isCurrent) FadeLight(_additionalImage, false, LightTime);
}

const Relation* MgSecretorderStage::GetRelation(int id1, int id2) const {
    const auto relation = std::ranges::find_if(_relations, [&](const Relation& relation) {
        return std::minmax(relation.First, relation.Second) == std::minmax(id1, id2);
    });
    return relation == _relations.end() ? nullptr : &*relation;
}

void MgSecretorderStage::ShowState(const State& state) {
    Swapping::ShowState(state);
    for (const auto& item : _items) {
        item->SetCurrent(false, 0);
        item->LightAsPartner(false);
    }
}

// ---- play

void MgSecretorderStage::Light(int piece, bool isPicked) {
    _items[piece]->SetCurrent(isPicked);
    for (int i = 0; i < static_cast<int>(_items.size()); ++i)
        _items[i]->LightAsPartner(isPicked && i != piece && MayExchange(piece, i));
}

// A pick that moves on goes out on the former one before it lights the next, and sounds once.
Routine MgSecretorderStage::ShowPicked(int piece, bool isPicked) {
    if (isPicked || Picked() == -1) _clickSound.PlayRandomClip();
    Light(piece, isPicked);
    co_return;
}

Routine MgSecretorderStage::Exchange(int first, int second) {
    _swapSound.PlayRandomClip();
    Light(first, false);
    return Swapping::Exchange(first, second);
}

// Two at a time fly along their way; whoever only goes back to its place takes the short one, as do all if no way is
// marked.
Routine MgSecretorderStage::Travel(const std::vector<Move>& moves) {
    const Relation* relation = moves.size() == 2 ? GetRelation(moves[0].place, moves[1].place) : nullptr;
    if (!relation || !relation->WayPoint1 || !relation->WayPoint2) {
        co_await Swapping::Travel(moves);
        co_return;
    }
    Tween last;
    for (const Move& move : moves) {
        SceneObject& item = _items[move.piece]->Object();
        const bool isFirst = move.place == relation->Second;
        const SceneObject& over = isFirst ? *relation->WayPoint1 : *relation->WayPoint2;
        const Place from = Spot(isFirst ? relation->First : relation->Second, item), to = Spot(move.place, item);
        item.SetAsLastSibling();
        last = Fly(item, from, PlaceOn(over, item).position, to, Vec2(to.position - from.position).Length() / 4, 1);
    }
    co_await last;
}

}  // namespace MG::Secretorder

REGISTER_COMPONENT(MG::Secretorder::MgSecretorderItem);
REGISTER_COMPONENT(MG::Secretorder::MgSecretorderStage);
