#include "kits/places.h"

#include "core/own_size.h"
#include "engine/drawing/draw_order.h"
#include "engine/objects/missing.h"

#include <algorithm>
#include <memory>
#include <numeric>

int IndexOf(const std::vector<int>& list, int wanted) {
    const auto found = std::find(list.begin(), list.end(), wanted);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

std::vector<int> InOrder(std::size_t count) {
    std::vector<int> places(count);
    std::iota(places.begin(), places.end(), 0);
    return places;
}

void PutPiece(std::vector<int>& pieceOn, int piece, int place) {
    std::replace(pieceOn.begin(), pieceOn.end(), piece, -1);
    if (place == -1) return;
    if (place >= static_cast<int>(pieceOn.size())) ThrowBeyondList(&pieceOn, pieceOn.size(), place);
    pieceOn[place] = piece;
}

bool IsArrangement(const std::vector<int>& places, int count) {
    std::vector<bool> isTaken(count == -1 ? places.size() : count);
    for (const int place : places) {
        if (place < 0 || place >= static_cast<int>(isTaken.size()) || isTaken[place]) return false;
        isTaken[place] = true;
    }
    return true;
}

Place PlaceOf(const SceneObject& piece) { return {piece.LocalPosition(), piece.LocalAngle()}; }

// Seen from the parent, since that may move while a piece is on its way.
Place PlaceOn(const SceneObject& target, const SceneObject& piece) {
    const SceneObject* parent = piece.Parent();
    if (parent == target.Parent()) return PlaceOf(target);
    const Vec3 place = target.Position();
    if (!parent) return {place, target.Angle()};
    const float depth = parent->Scale().z;
    return {{parent->ToWorld().InversePoint(place), depth == 0 ? 0 : (place.z - parent->Position().z) / depth},
            target.Angle() - parent->Angle()};
}

Place PlaceLeaningOn(const SceneObject& target, SceneObject& piece) {
    const float own = AuthoredAngle(piece);
    Place place = PlaceOn(target, piece);
    place.angle += own;
    return place;
}

float BoardScaleOf(const SceneObject& thing) { return thing.Parent() ? thing.Parent()->Scale().y : 1; }

Affine SheetOf(const SceneObject& corner) {
    const SceneObject* sheet = corner.Parent();
    return sheet ? sheet->ToWorld() : Affine();
}

Box FieldBetween(const SceneObject& topLeft, const SceneObject& bottomRight) {
    const Vec2 first = topLeft.LocalPosition(), last = SheetOf(topLeft).InversePoint(bottomRight.Position());
    return {{first.x, last.y}, {last.x, first.y}};
}

Place Home::SeenFrom(const SceneObject* parent) const {
    if (!holder || !parent || holder == parent) return place;
    const Vec2 there = parent->ToWorld().InversePoint(holder->ToWorld().Point(place.position));
    return {{there, place.position.z}, place.angle + holder->Angle() - parent->Angle()};
}

bool DifferInSize(const std::vector<Ref<SceneObject>>& slots) {
    std::vector<float> sizes;
    for (const auto& slot : slots)
        if (slot) sizes.push_back(slot->Scale().x);
    return !sizes.empty() && std::ranges::max(sizes) - std::ranges::min(sizes) > 0.001f;
}

Vec3 SizeIn(const SceneObject& slot, const SceneObject& piece, const Vec3& size) {
    const Vec3 inner = slot.Scale(), outer = piece.Parent() ? piece.Parent()->Scale() : Vec3(1, 1, 1);
    const Vec3& own = piece.LocalScale();
    return outer.x == 0 || outer.y == 0 ? own : Vec3(size.x * inner.x / outer.x, size.y * inner.y / outer.y, own.z);
}

const SceneObject* CoverOf(const SceneObject& piece, const std::function<bool(const SceneObject&)>& isPiece) {
    const auto& siblings = piece.Parent() ? piece.Parent()->Children() : piece.GetScene().Roots();
    const auto cover = std::find_if_not(std::ranges::find(siblings, &piece), siblings.end(),
                                        [&](const SceneObject* other) { return other == &piece || isPiece(*other); });
    return cover == siblings.end() ? nullptr : *cover;
}

bool IsOver(const SceneObject& object, const SceneObject& other) {
    return object.Parent() == other.Parent() && &object.GetScene() == &other.GetScene() &&
           object.SiblingIndex() > other.SiblingIndex();
}

void LieBelow(SceneObject& piece, const SceneObject& cover) {
    if (IsOver(piece, cover)) piece.SetSiblingIndex(cover.SiblingIndex());
}

void LieAbove(SceneObject& piece, const SceneObject& slot) {
    for (const SceneObject* holder = &slot; holder; holder = holder->Parent())
        if (IsOver(*holder, piece)) return piece.SetSiblingIndex(holder->SiblingIndex());
}

std::vector<int> WayTo(const SceneObject& object) {
    std::vector<int> way = object.Parent() ? WayTo(*object.Parent()) : std::vector<int>();
    way.push_back(object.SiblingIndex());
    return way;
}

bool IsNamedAfter(const SceneObject& object, const SceneObject& other) { return WayTo(object) > WayTo(other); }

void PutOn(SceneObject& piece, const Place& place) {
    piece.SetLocalPosition(place.position);
    piece.SetLocalAngle(place.angle);
}

void PutOn(SceneObject& piece, const SceneObject& target) { PutOn(piece, PlaceOn(target, piece)); }

Tween SendTo(SceneObject& piece, const Place& place, float seconds) {
    return Slide(piece, place, seconds).OnComplete([onTop = std::make_shared<OnTop>(piece)] {});
}

Tween SendTo(SceneObject& piece, const SceneObject& target, float seconds) {
    return SendTo(piece, PlaceOn(target, piece), seconds);
}

Tween Slide(SceneObject& piece, const Place& place, float seconds) {
    return Sequence()
        .Append(Tween::MoveLocal(piece, place.position, seconds).Ease(Ease::QuadOut))
        .Join(Tween::TurnLocal(piece, place.angle, seconds).Ease(Ease::QuadOut))
        .TiedTo(piece);
}
