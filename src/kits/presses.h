#pragma once

#include "engine/base/clock.h"
#include "engine/base/event.h"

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

// What a stage hears by itself a scene may also bind to it. Such a click counts once:
//
//     if (!_clicks.IsNew(&thing)) return;
class Clicks {
public:
    bool IsNew(const void* thing) {
        const std::pair click(thing, Clock::Get().Frame());
        return std::exchange(_last, click) != click;
    }

private:
    std::pair<const void*, long> _last;  // and in which frame
};
