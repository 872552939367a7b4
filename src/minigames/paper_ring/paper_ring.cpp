#include "minigames/paper_ring/paper_ring.h"

#include "engine/reflection/register.h"

namespace MG::MgInCatalogueStage {

Place MgInCatalogueStage::Spot(int place, const SceneObject& piece) const {
    const MgSecretInformationSlot& slot = *_slots[place];
    return {PlaceOn(slot.Object(), piece).position, slot.AngleFor(piece.Need<MgSecretInformationItem>())};
}

}  // namespace MG::MgInCatalogueStage

REGISTER_COMPONENT(MG::MgInCatalogueStage::MgInCatalogueStage);
