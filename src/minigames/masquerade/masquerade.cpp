#include "minigames/masquerade/masquerade.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MG::Finalriddle {

void MgFinalriddleStage::Init() {
    Cycling::Init();
    Hear(_items, [this](int item) { OnItemClick(item); });
}

void MgFinalriddleStage::OnItemClick(int item) {
    if (!IsActiveStage()) return;
    _from = PlaceOf(item);
    const int next = GetNextState(_from);
    PlayIfSet(_clickSfx);
    Cycle({_from, GetNextState(next), next});
}

// Out to the side, along past a point, and in again from the same side.
static Path GetPath(Vec2 begin, Vec2 middle, Vec2 end) {
    constexpr float Bow = 20;
    const Vec2 way = end - begin;
    const Vec2 along = way.Length() > 0.00001f ? way * (Bow / way.Length()) : Vec2{}, aside{-along.y, along.x};
    return {.type = PathType::CubicBezier,
            .points = {middle, begin + aside, middle - along, end, middle + along, end + aside}};
}

Routine MgFinalriddleStage::Travel(const std::vector<Move>& moves) {
    const int next = GetNextState(_from), far = GetNextState(next);
    Tween last;
    for (const auto& [piece, place] : moves) {
        SceneObject& item = _items[piece]->Object();
        const SceneObject& middle = place == far ? *_longWays[_from] : *_circleWays[place == next ? far : next];
        if (place == far) item.SetAsLastSibling();
        const Place spot = Spot(place, item);
        const Path path = GetPath(item.LocalPosition(), PlaceOn(middle, item).position, spot.position);
        Tween::TurnLocal(item, spot.angle, 1).TiedTo(Object());  // places may lie under parents that are turned
        last = Tween::FollowLocal(item, path, 1).TiedTo(Object());
    }
    co_await last;
}

}  // namespace MG::Finalriddle

REGISTER_COMPONENT(MG::Finalriddle::MgFinalriddleItem);
REGISTER_COMPONENT(MG::Finalriddle::MgFinalriddleStage);
