#include "kits/places.h"

#include "engine/objects/scene_object.h"

void PutOn(SceneObject& piece, const SceneObject& place) {
    piece.SetLocalPosition(place.LocalPosition());
    piece.SetLocalAngle(place.LocalAngle());
}

Tween SendTo(SceneObject& piece, const SceneObject& place, float seconds) {
    return Sequence()
        .Append(Tween::MoveLocal(piece, place.LocalPosition(), seconds).Ease(Ease::QuadOut))
        .Join(Tween::TurnLocal(piece, place.LocalAngle(), seconds).Ease(Ease::QuadOut))
        .TiedTo(piece);
}

bool IsArrangement(const std::vector<int>& places) {
    std::vector<bool> isTaken(places.size());
    for (const int place : places) {
        if (place < 0 || place >= static_cast<int>(places.size()) || isTaken[place]) return false;
        isTaken[place] = true;
    }
    return true;
}
