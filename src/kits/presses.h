#pragma once

#include "engine/base/clock.h"
#include "engine/base/event.h"
#include "engine/input/input.h"

#include <functional>
#include <utility>
#include <vector>

// Pieces tell their number when they are pressed, for as long as the result is kept:
//
//     _presses = TellNumbers(_tiles, &PointerEventsHandler::OnMouseClick, [this](int tile) { Press(tile); });
template <class Piece, class Owner, class Sender>
std::vector<Subscription> TellNumbers(const std::vector<Ref<Piece>>& pieces, Event<Sender&> Owner::*event,
                                      const std::function<void(int)>& press) {
    std::vector<Subscription> presses;
    for (int i = 0; i < static_cast<int>(pieces.size()); ++i)
        if (pieces[i]) presses.push_back((pieces[i].Get()->*event).Listen([press, i](Sender&) { press(i); }));
    return presses;
}

// For those who listen to several events: Keep(_hears, TellNumbers(…));
inline void Keep(std::vector<Subscription>& kept, std::vector<Subscription> more) {
    for (Subscription& subscription : more) kept.push_back(std::move(subscription));
}

// What a stage hears by itself a scene may also bind to it. Such a click counts once, though one of them may hear it as
// the press begins and the other as it ends:
//
//     if (!_clicks.IsNew(&thing)) return;
class Clicks {
public:
    bool IsNew(const void* thing) {
        const Click last = std::exchange(_last, {thing, Clock::Get().Frame(), Input::Get().WasPressed()});
        return thing != last.thing || (_last.frame != last.frame && !(last.isBeginning && Input::Get().WasReleased()));
    }

private:
    struct Click {
        const void* thing = nullptr;
        long frame = 0;
        bool isBeginning = false;
    } _last;
};
