#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class AudioClip;
class ComicsController;

// One logo screen.
class ALogoViewItem : public Component {
    BOOST_DESCRIBE_CLASS(ALogoViewItem, (Component), (), (), (Sound, ShowTime))

public:
    Asset<AudioClip> Sound;  // while it is shown
    float ShowTime = 0;      // in seconds; 0: until the player skips it

    virtual Routine Prepare() { co_return; }  // behind the cover
    virtual Routine Process() = 0;            // as long as it is shown
    virtual void Skip() = 0;
    virtual bool IsWanted() const { return true; }  // else it is passed over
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

// A short comic, until it has been told. Its large pictures may lie in a scene of their own, which is only read when
// they are shown.
class LogoViewItemComics final : public LogoViewItemBase {
    BOOST_DESCRIBE_CLASS(LogoViewItemComics, (LogoViewItemBase), (), (), (_comics, _scene, _isOnlyForNewPlayers))

public:
    Routine Prepare() override;
    Routine Process() override;
    bool IsWanted() const override;

private:
    void OnComicsCompleted() { Skip(); }

    Ref<ComicsController> _comics;  // inside this item
    std::string _scene;             // or fetched from there
    bool _isOnlyForNewPlayers = false;
};

// News at the start, if a server has any for today: then they stay until they are closed. Whatever the server does,
// the game begins soon.
class LogoViewItemCrossPromo final : public ALogoViewItem {
    BOOST_DESCRIBE_CLASS(LogoViewItemCrossPromo, (ALogoViewItem), (), (), (_maxWaitTimeToLoad))

public:
    Routine Process() override;
    void Skip() override {}
    bool IsWanted() const override;

private:
    bool IsCanShowLogos() const;

    float _maxWaitTimeToLoad = 10;
    double _startTimeShowLogo = 0;
};
