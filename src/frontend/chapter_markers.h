#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// Markers of how far a player comes. They stand on objects that a chapter's steps switch on.

// The end of the story, and of the bonus chapter: from both the credits follow.
class EndMarker : public Component {
    BOOST_DESCRIBE_CLASS(EndMarker, (Component), (), (), ())

protected:
    void OnEnabled() override;
    virtual std::string EventName() const = 0;

private:
    static Routine GoToCredits();
};

class SendEventEndGame final : public EndMarker {
    BOOST_DESCRIBE_CLASS(SendEventEndGame, (EndMarker), (), (), ())
    std::string EventName() const override { return "EndGame"; }
};

class SendEventFinishBG final : public EndMarker {
    BOOST_DESCRIBE_CLASS(SendEventFinishBG, (EndMarker), (), (), ())
    std::string EventName() const override { return "FinishBG"; }
};

// The beginning of the bonus chapter.
class SendEventStartBG final : public Component {
    BOOST_DESCRIBE_CLASS(SendEventStartBG, (Component), (), (), ())

protected:
    void OnEnabled() override;
};
