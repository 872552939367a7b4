#include "kits/flight.h"

Tween Fly(SceneObject& piece, const Place& from, Vec2 over, const Place& to, float bend, float seconds) {
    const Vec2 begin = from.position, end = to.position, way = end - begin;
    if ((Vec2(piece.LocalPosition()) - begin).Length() > 1) return SendTo(piece, to, seconds / 2);
    const float length = way.Length();
    const Vec2 along = length > 0.00001f ? way * (bend / length) : Vec2{}, aside{-along.y, along.x};
    const Path path{PathType::CubicBezier, {over, begin + aside, over - along, end, over + along, end + aside}};
    return Tween::FollowLocal(piece, path, seconds).TiedTo(piece);
}
