#include "kits/loose_stage.h"

#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/touching.h"

void LoosePiece::Lift() {
    if (_dragLayer) Object().SetParent(Appear(_dragLayer).Get());
    Object().SetAsLastSibling();
}

void LoosePiece::Lay() {
    if (_currentLayer) Object().SetParent(Appear(_currentLayer).Get());
}

void LoosePiece::SetTurns(int turns) {
    _turns = turns & 3;
    Object().SetLocalAngle(-90.0f * static_cast<float>(_turns));
}

Tween LoosePiece::TurnTo(int turns, float seconds) {
    _turns = turns & 3;
    return Tween::TurnLocal(Object(), -90.0f * static_cast<float>(_turns), seconds);
}

bool LoosePiece::TakesHit(Vec2 position) const { return IsInShapeOf(Object(), position); }

bool LoosePiece::Covers(Vec2 place) const {
    const auto* picture = Object().Get<UiRect>();
    return TakesHit(place) && (!picture || picture->Contains(place));
}
