#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

class Button;
class Image;
class Text;

enum class BONUSROOMPREVIEWID {
    WALLPAPERS,
    MUSIC,
    BONUSCHAPTER,
    PUZZLES,  // mini-games to play again
    HOPS,     // searches, likewise
    SCREENSAVER,
    SECRETROOM,
    EXPEDITION,
    ACHIEVEMENTS,
    COLLECTIBLES
};
BOOST_DESCRIBE_ENUM(BONUSROOMPREVIEWID, WALLPAPERS, MUSIC, BONUSCHAPTER, PUZZLES, HOPS, SCREENSAVER, SECRETROOM,
                    EXPEDITION, ACHIEVEMENTS, COLLECTIBLES)

// Shows one kind of what the bonus room offers, page by page; there may be hundreds, so an arrow that is held turns on,
// and then whole bundles of them. The page last seen is kept in the profile, unless a panel always begins with the
// first one.
class PreViewController : public Component {
    BOOST_DESCRIBE_CLASS(PreViewController, (Component), (Show, Hide), (),
                         (_leftButton, _selectButton, _rightButton, _selectButtonText, _back, _id))

public:
    BONUSROOMPREVIEWID ID() const { return _id; }

    // Its picture comes out of the dark, or goes into it.
    virtual void Show() {}
    virtual void Hide() {}

protected:
    struct Page {
        std::string name;       // of its scene
        bool isAvailable;       // or else only its shade is seen
        Asset<Sprite> picture;  // unless its scene has one
    };
    virtual std::vector<Page> FindPages() const = 0;
    virtual std::string Action() const;  // what the button says
    virtual bool IsPageKept() const { return true; }
    virtual void OnPageShown(const Page&) {}
    virtual void Select(const Page& page) = 0;  // by its button
    void Refresh() { Spin(0); }
    void ComeOutOfTheDark(float seconds) { TurnPicture({0, 0, 0, 1}, {}, seconds); }
    void GoIntoTheDark(float seconds) { TurnPicture({}, {0, 0, 0, 1}, seconds); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void TurnPicture(const Color& from, const Color& to, float seconds) const;
    std::string PageKey() const;
    int FirstPage() const;
    void Spin(int side);
    void ShowNext() { Turn(1); }
    void ShowFormer() { Turn(-1); }
    void Turn(int side);
    void KeepPage() const;
    Routine TurnWhileHeld();
    void SelectPage() {
        if (!_pages.empty()) Select(_pages[_page]);
    }

    Ref<Button> _leftButton, _selectButton, _rightButton;
    Ref<Text> _selectButtonText;
    Ref<Image> _back;
    BONUSROOMPREVIEWID _id = BONUSROOMPREVIEWID::WALLPAPERS;

    std::vector<Page> _pages;
    int _page = 0;
    bool _isHeld = false;           // the click with which an arrow is let go turns no more
    Asset<Sprite> _withoutPicture;  // what is shown of a scene that has none of its own
};
