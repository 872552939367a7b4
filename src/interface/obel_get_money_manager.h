#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <string>

// Pays coins for good work: for searches by presses in vain, for mini-games by time. Whoever plays again is paid by the
// latest result, so that the coins of what was played before are given back. It does so without an object, too.
class ObelGetMoneyManager final : public Component {
    BOOST_DESCRIBE_CLASS(ObelGetMoneyManager, (Component), (), (), ())

public:
    static inline Event<int> OnPaid;  // how many more than before, or fewer

    static int ReceivedCoins(const std::string& name);  // for a search or a mini-game

    static void IncreaseHOMissClickCount(const std::string& hoName);
    static void CheckHOMissClickCount(const std::string& hoName);  // it is won

    // The clock of the mini-game that is played now. It goes on where it was when the game was left.
    static void StartTrackMgTime(const std::string& mgName);
    static void PauseTrackMgTime();
    static void StopAndCheckTrackMgTime();                // won
    static void BreakTrackMgTime();                       // skipped: that earns nothing
    static void DropTrackMgTime() { s_clocked.reset(); }  // left while it was played again

private:
    struct Clocked {
        std::string mgName;
        double begin;  // when it would have been begun in one go
    };
    static void Pay(const std::string& name, int coins);
    static std::optional<Clocked> Stop();

    static inline std::optional<Clocked> s_clocked;
};
