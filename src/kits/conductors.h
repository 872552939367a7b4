#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/physics/collider.h"

#include <boost/describe/class.hpp>

#include <vector>

namespace MG::Distractingmachine {

// Each collider of its object is a contact; if it has none, those below it are. Current goes over wherever two contacts
// touch, be they of one conductor or of two.
class ConductorBehaviour : public Component {
    BOOST_DESCRIBE_CLASS(ConductorBehaviour, (Component), (), (), ())

public:
    struct Connector {
        Ref<Collider2D> Collider;
        bool IsConnected = false;  // current has come here
    };

    void Init(const Component& circuit);  // once, before the first current; that of others doesn't come here
    const List<Connector>& Connectors() const { return _connectors; }
    bool IsLive() const;                  // in any of its contacts
    void SetConnected(bool isConnected);  // all of them

    // Hands current on from its live contacts; who got some by that.
    std::vector<ConductorBehaviour*> CheckIntersection();

private:
    bool Connect(const Collider2D& contact);  // whether that was still dark

    Ref<const Component> _circuit;  // of several boards at one place each has its own
    List<Connector> _connectors;
};

// One that can be moved. With several wires that don't touch it has to say so, or current that comes to the second
// one later goes no further.
class ElementData : public ConductorBehaviour {
    BOOST_DESCRIBE_CLASS(ElementData, (ConductorBehaviour), (), (), (_moreThenOneConaction, _elementValue))

public:
    bool MoreThenOneConaction() const { return _moreThenOneConaction; }

private:
    bool _moreThenOneConaction = false;
    int _elementValue = 0;  // its number, by which only people know it
};

// From here to wherever it can get. What was live before stays so.
void SpreadCurrent(ConductorBehaviour& start);

}  // namespace MG::Distractingmachine
