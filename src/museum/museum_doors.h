#pragma once

#include "engine/base/list.h"
#include "scenes/gate_controllers.h"

class SpriteRenderer;

// A door of the museum. It opens when enough lamps burn in the whole house. Where the room behind it is still to be
// built, a sheet hangs over it.
class MuseumDoor : public GateToSceneController {
    BOOST_DESCRIBE_CLASS(MuseumDoor, (GateToSceneController), (), (), (_ajar, _sheet, _sayClosed))

public:
    bool IsOpen() const;

    void OnPointerDown(const PointerEvent& event) override;
    bool IsHintable() override { return IsOpen() && GateToSceneController::IsHintable(); }

protected:
    void OnStarted() override;

private:
    std::string SayClosed() const;

    Ref<SceneObject> _ajar;  // what is seen of it while it is open
    Ref<SceneObject> _sheet;
    std::string _sayClosed = "closed";  // in the table "museum"
};

// The one without a handle. Above it is a light for each room; when all burn, it opens from within.
class LastDoor final : public MuseumDoor {
    BOOST_DESCRIBE_CLASS(LastDoor, (MuseumDoor), (), (), (_lights))

protected:
    void OnStarted() override;

private:
    List<Ref<SceneObject>> _lights;  // their first child is what burns; more than there are rooms
};

// The lights of a room come on one after another, as its lamps are lit; in the hall those of the whole house count.
class RoomLights final : public Component {
    BOOST_DESCRIBE_CLASS(RoomLights, (Component), (), (), (_lights, _lampsFor))

protected:
    void OnStarted() override;

private:
    void Show(float seconds);
    void ShowNewLamp() { Show(1.5f); }

    List<Ref<SpriteRenderer>> _lights;
    List<int> _lampsFor;  // how many it takes for each
};
