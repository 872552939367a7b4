#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class AudioClip;

// One logo screen.
class ALogoViewItem : public Component {
    BOOST_DESCRIBE_CLASS(ALogoViewItem, (Component), (), (), (Sound, ShowTime))

public:
    Asset<AudioClip> Sound;  // while it is shown
    float ShowTime = 0;      // in seconds; 0: until the player skips it

    virtual Routine Process() = 0;  // as long as it is shown
    virtual void Skip() = 0;
};

// A picture that stays for its time.
class LogoViewItemBase : public ALogoViewItem {
    BOOST_DESCRIBE_CLASS(LogoViewItemBase, (ALogoViewItem), (), (), ())

public:
    Routine Process() override;
    void Skip() override { _isSkipped = true; }

private:
    bool _isSkipped = false;
};
