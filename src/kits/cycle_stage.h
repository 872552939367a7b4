#pragma once

#include "engine/base/list.h"
#include "kits/arrange_stage.h"
#include "kits/presses.h"
#include "scenes/pointer_events_handler.h"

// One press sends several pieces round (Cycle), and none is ever picked.
template <class T, class Piece = PointerEventsHandler>
class CycleStage : public ArrangeStage<T, Piece> {
    using Arranging = ArrangeStage<T, Piece>;
    BOOST_DESCRIBE_CLASS(CycleStage, (Arranging), (), (), ())

protected:
    template <class Thing>
    void Hear(const std::vector<Ref<Thing>>& things, const std::function<void(int)>& press) {  // pressed or pushed
        Keep(_hears, TellNumbers(things, &PointerEventsHandler::OnMouseClick, press));
        Keep(_hears, TellNumbers(things, &PointerEventsHandler::OnBeginMouseDrag, press));
    }

    virtual void Light(int /*piece*/, bool /*isRight*/, float /*seconds*/) {}  // 0: at once, and without a sound

    bool IsLifted() const override { return false; }  // they are pushed, below the buttons that do it
    void ShowState(const T& state) override {
        _isLaidOut = true;
        Arranging::ShowState(state);
        _isLaidOut = false;
    }

private:
    void ShowRight(int piece, bool isRight) final { Light(piece, isRight, _isLaidOut ? 0 : 0.4f); }
    Routine ShowPicked(int /*piece*/, bool /*isPicked*/) final { co_return; }

    List<Subscription> _hears;
    bool _isLaidOut = false;
};
