#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// What the floor plan says of a room, beside its place: when it opens, and whether things of wonder are in it. Where a
// room is still to be built the plan shows the front of the house.
class RoomOnPlan final : public Component {
    BOOST_DESCRIBE_CLASS(RoomOnPlan, (Component), (), (), (_lamps, _opensLast, _hasThings))

public:
    int Lamps() const { return _lamps; }
    bool OpensLast() const { return _opensLast; }
    bool HasThings() const { return _hasThings; }

protected:
    void OnCreated() override;

private:
    int _lamps = 0;           // that must burn in the house
    bool _opensLast = false;  // only when every room has its light
    bool _hasThings = true;
};

// Shows on the floor plan which doors stand ajar and were never gone through.
class DoorOnPlan final : public Component {
    BOOST_DESCRIBE_CLASS(DoorOnPlan, (Component), (), (), (_ajar))

protected:
    void OnEnabled() override;

private:
    Ref<SceneObject> _ajar;
};

// A lamp burns for every thing of wonder that is awake. Which ones are is known by the events of their rooms. One that
// has moved to another room since keeps its lamp, which counts once.
namespace Lamps {

constexpr int FOR_A_LIGHT = 5;  // in a room (or all, if it has fewer), for its light round the last door

std::vector<std::string> Rooms();  // with things of wonder: those on the floor plan that are open to visitors
bool IsLit(const std::string& thing);
int BurningIn(const std::string& place);  // where no things are, as on the stairs, all count
int Burning();                            // in the whole house
std::vector<bool> Lights();               // round the last door, one for each room
bool IsOpen(const std::string& place);
int OpenPlaces();
int MissingFor(const std::string& place);  // before it opens
void OpenRooms();                          // on the map, so that it and the hints lead there

}  // namespace Lamps
