#include "kits/conductors.h"

#include "engine/objects/scene_object.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace MG::Distractingmachine {

void ConductorBehaviour::Init(const Component& circuit) {
    _circuit = circuit;
    std::vector<Collider2D*> contacts = Object().GetAll<Collider2D>();
    if (contacts.empty()) contacts = Object().GetAllInChildren<Collider2D>(Search::WithInactive);
    for (Collider2D* contact : contacts) _connectors.push_back({*contact, false});
}

bool ConductorBehaviour::IsLive() const { return std::ranges::any_of(_connectors, &Connector::IsConnected); }

void ConductorBehaviour::SetConnected(bool isConnected) {
    for (Connector& contact : _connectors) contact.IsConnected = isConnected;
}

bool ConductorBehaviour::Connect(const Collider2D& contact) {
    const auto own = std::ranges::find(_connectors, &contact, [](const Connector& one) { return one.Collider.Get(); });
    return own != _connectors.end() && !std::exchange(own->IsConnected, true);
}

std::vector<ConductorBehaviour*> ConductorBehaviour::CheckIntersection() {
    std::vector<ConductorBehaviour*> reached;
    for (bool hasChanged = true; hasChanged;) {
        hasChanged = false;
        for (const Connector& contact : _connectors) {
            if (!contact.IsConnected) continue;
            for (const Collider2D* touched : Physics::Get().Overlapping(*contact.Collider)) {
                auto* conductor = touched->Object().GetInParents<ConductorBehaviour>();
                if (!conductor || conductor->_circuit != _circuit || !conductor->Connect(*touched)) continue;
                hasChanged = true;
                if (std::ranges::find(reached, conductor) == reached.end()) reached.push_back(conductor);
            }
        }
    }
    return reached;
}

void SpreadCurrent(ConductorBehaviour& start) {
    const auto comesAgain = [](const ConductorBehaviour* conductor) {
        const auto* element = dynamic_cast<const ElementData*>(conductor);
        return element && element->MoreThenOneConaction();
    };
    start.SetConnected(true);
    std::vector<ConductorBehaviour*> line{&start};
    for (std::size_t i = 0; i < line.size(); ++i)
        for (ConductorBehaviour* next : line[i]->CheckIntersection())
            if (comesAgain(next) || std::ranges::find(line, next) == line.end()) line.push_back(next);
}

}  // namespace MG::Distractingmachine

REGISTER_COMPONENT(MG::Distractingmachine::ConductorBehaviour);
REGISTER_COMPONENT(MG::Distractingmachine::ElementData);
