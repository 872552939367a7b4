#include "minigames/paper_ring/paper_ring.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MG::MgInCatalogueStage {

void MgInCatalogueStage::Init() {
    if (_piecesRoot)
        for (const auto& item : _items) item->Object().SetParent(Appear(_piecesRoot).Get());
    Swapping::Init();
    _presses = TellNumbers(_slots, &PointerEventsHandler::OnMouseClick, [this](int slot) { Click(PieceOn(slot)); });
}

// Slots tell the angles of pieces at rest. What holds those on their way may lean otherwise.
Place MgInCatalogueStage::Spot(int place, const SceneObject& piece) const {
    const MgSecretInformationSlot& slot = *_slots[place];
    const SceneObject* board = _piecesRoot ? _piecesRoot.Get() : slot.Object().Parent();
    const bool isOnItsWay = board && _swapRoot && piece.Parent() == _swapRoot.Get();
    const float lean = isOnItsWay ? board->Angle() - _swapRoot->Angle() : 0;
    return {PlaceOn(slot.Object(), piece).position, slot.AngleFor(piece.Need<MgSecretInformationItem>()) + lean};
}

void MgInCatalogueStage::ShowRight(int piece, bool isRight) {
    if (!_rightLights.empty()) ShowIfSet(_rightLights[piece], {}, isRight);
    _slots[PlaceOf(piece)]->SetCorrectState(isRight);
}

// Its own light, or that of its slot.
void MgInCatalogueStage::Light(int piece, bool isOn, bool useAnim) {
    Swapping::Light(piece, isOn, useAnim);
    _slots[PlaceOf(piece)]->SetSelected(isOn, useAnim);
}

}  // namespace MG::MgInCatalogueStage

REGISTER_COMPONENT(MG::MgInCatalogueStage::MgInCatalogueStage);
