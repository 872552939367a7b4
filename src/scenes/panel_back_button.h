#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/closable.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <string>

class Button;
class GateToSceneController;
class ZoneControllerBase;

// The one button for every way back: out of the open close-up or, without one, through the location's gate
// "grm_back…", which therefore needs no picture of its own. What is played again is left for the bonus room, by Escape,
// too, where there is no menu to open.
class PanelBackButton final : public Component, public IPointerEnter, public IPointerExit, public Closable {
    BOOST_DESCRIBE_CLASS(PanelBackButton, (Component), (), (), (_btnBack, _iconActive, _iconInactive))

public:
    static inline Event<bool&> OnGoBack;  // whoever has something open closes it instead, and says so

    // What it would have closed has just gone by itself. Whoever presses it then was still on the way to that.
    static inline Event<> OnForestalled;

    // It was the last thing pressed, while nothing could be, and waits for its turn: a game shows its end.
    static bool IsAwaited();

    void OnPointerEnter(const PointerEvent& event) override;  // says where it leads, as the gate would
    void OnPointerExit(const PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnLocationLoaded(const std::string&) { FindWayBack(); }
    void FindWayBack();
    void SetGate(GateToSceneController* gate);
    bool IsGateOpen() const;
    void ShowWhetherUsable();
    void GoBack();
    void BeForestalled();
    bool IsTooLate() const;
    bool CanBeClosed() const override;
    void CloseByKey() override { GoBack(); }
    void Hide();
    void Show();

    Ref<Button> _btnBack;
    Ref<SceneObject> _iconActive, _iconInactive;

    Ref<GateToSceneController> _currentBackGate;
    Ref<ZoneControllerBase> _currentZone;
    std::optional<double> _forestalledAt;
};
