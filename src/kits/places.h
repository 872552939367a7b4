#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"

#include <functional>
#include <vector>

// How states name pieces and places: by their index in the stage's list, -1 for one that isn't there.
template <class T, class Wanted>
int IndexOf(const std::vector<Ref<T>>& list, const Wanted* wanted) {
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i].Get() == wanted) return static_cast<int>(i);
    return -1;
}
int IndexOf(const std::vector<int>& list, int wanted);

std::vector<int> InOrder(std::size_t count);  // 0, 1, 2…: each on its own place

// For states that keep the piece on each place; place -1 takes it away.
void PutPiece(std::vector<int>& pieceOn, int piece, int place);

// Lists name objects or components of them.
inline SceneObject& ObjectOf(SceneObject& object) { return object; }
inline SceneObject& ObjectOf(const Component& component) { return component.Object(); }

// Whether each piece has a place of its own: `places` names each of the `count` places at most once. Without a
// count every place is taken.
bool IsArrangement(const std::vector<int>& places, int count = -1);

// Where a piece lies and how it is turned, seen from its parent.
struct Place {
    Vec3 position;
    float angle = 0;
};
Place PlaceOf(const SceneObject& piece);
Place PlaceOn(const SceneObject& target, const SceneObject& piece);   // where that has to lie to cover the target
Place PlaceLeaningOn(const SceneObject& target, SceneObject& piece);  // likewise, leaning as the scene has it lean

// How large the board is on which something lies: what is a distance there is that much longer in the world.
float BoardScaleOf(const SceneObject& thing);

// Two corners mark a field, on a sheet that may lean.
Affine SheetOf(const SceneObject& corner);
Box FieldBetween(const SceneObject& topLeft, const SceneObject& bottomRight);  // seen from that sheet

// Where something lies in the scene, kept for whoever comes to lie there later, or for when it comes back to another
// parent.
struct Home {
    explicit Home(const SceneObject& piece) : Home(PlaceOf(piece), piece.Parent()) {}
    Home(const Place& place, SceneObject* holder) : place(place), holder(holder) {}
    Place SeenFrom(const SceneObject* parent) const;
    Place For(const SceneObject& piece) const { return SeenFrom(piece.Parent()); }

    Place place;
    Ref<SceneObject> holder;
};

// Where slots differ in size, whoever comes to lie in one takes its size: what lies further back is smaller. In slots
// of one size each piece keeps its own.
bool DifferInSize(const std::vector<Ref<SceneObject>>& slots);
// How big it is there, seen from its present parent. `size` is as a child of the slot would have it.
Vec3 SizeIn(const SceneObject& slot, const SceneObject& piece, const Vec3& size = {1, 1, 1});

// What lies over a piece in the scene, as a frame or a light, does so later, too: the next in the tree that isn't a
// piece.
const SceneObject* CoverOf(const SceneObject& piece, const std::function<bool(const SceneObject&)>& isPiece);
bool IsOver(const SceneObject& object, const SceneObject& other);  // of the same parent
void LieBelow(SceneObject& piece, const SceneObject& cover);       // if it lies over that
void LieAbove(SceneObject& piece, const SceneObject& slot);        // if that lies over it

std::vector<int> WayTo(const SceneObject& object);  // down the tree: whoever comes later there is drawn later
bool IsNamedAfter(const SceneObject& object, const SceneObject& other);  // in the scene, so it is drawn over it

// Whatever parents they have.
void PutOn(SceneObject& piece, const Place& place);  // at once
void PutOn(SceneObject& piece, const SceneObject& target);
Tween SendTo(SceneObject& piece, const Place& place, float seconds);
Tween SendTo(SceneObject& piece, const SceneObject& target, float seconds);
Tween Slide(SceneObject& piece, const Place& place, float seconds);  // likewise, but not above everything else
