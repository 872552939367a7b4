#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// Markers of how far a player comes. They stand on objects that a chapter's steps switch on.

// The end of the story, and of the bonus chapter. Both are followed by news, if there are any, and by the credits.
class EndMarker : public Component {
    BOOST_DESCRIBE_CLASS(EndMarker, (Component), (), (), ())

protected:
    void OnEnabled() override;
    virtual std::string EventName() const = 0;
    virtual std::string Placement() const = 0;  // of the news
};

class SendEventEndGame final : public EndMarker {
    BOOST_DESCRIBE_CLASS(SendEventEndGame, (EndMarker), (), (), ())
    std::string EventName() const override { return "EndGame"; }
    std::string Placement() const override { return "after_outro_std"; }
};

class SendEventFinishBG final : public EndMarker {
    BOOST_DESCRIBE_CLASS(SendEventFinishBG, (EndMarker), (), (), ())
    void OnEnabled() override;  // who comes back to the room of the end may stay
    std::string EventName() const override { return "FinishBG"; }
    std::string Placement() const override { return "after_outro_ext"; }
};

// The beginning of the bonus chapter.
class SendEventStartBG final : public Component {
    BOOST_DESCRIBE_CLASS(SendEventStartBG, (Component), (), (), ())

protected:
    void OnEnabled() override;
};
