#pragma once

#include "hidden_objects/universal/events/classic_event.h"

class UniversalHOStageClassicEventClickObject;

// A thing is pressed.
class UniversalHOStageClassicEventClick final : public AUniversalHOStageClassicEvent {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventClick, (AUniversalHOStageClassicEvent), (), (), (_clickObject))

public:
    void Init() override;

protected:
    Parts AllParts() const override;

private:
    Ref<UniversalHOStageClassicEventClickObject> _clickObject;
};

class UniversalHOStageClassicEventClickObject final : public AUniversalHOLockedObject, public IPointerDown {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventClickObject, (AUniversalHOLockedObject), (), (), ())

public:
    void Init(UniversalHOStageClassicEventClick& event) { _universalHOStageClassicEventClick = event; }
    void UpdateInput() override;
    void OnPointerDown(const PointerEvent&) override;

private:
    Ref<UniversalHOStageClassicEventClick> _universalHOStageClassicEventClick;
};
