#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "news/ad_data.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <map>

class Button;
class CarouselTemplateView;
class Image;
class SceneObject;
class Text;

struct WantedPicture {
    std::string address;
    Ref<Image> place;
};

// A page of news: how it looks is authored, what it says comes with the news. The window around it, with the button
// that closes it, is the game's own.
class ATemplateView : public Component {
    BOOST_DESCRIBE_CLASS(ATemplateView, (Component), (), (),
                         (CloseButton, _closeButton, _background, _images, secondsToShowCloseButton))

public:
    static constexpr float LatestCloseButton = 10;  // in seconds, whatever a page says

    const AdData& Data() const { return _data; }
    void SetWindow(SceneObject& window, Button& leaveButton);
    std::vector<WantedPicture> Init(const AdData& data, const std::string& positionsData);  // those still to come
    void OnPicturesLoaded();

    void Show(std::function<void()> onClose);
    void Close();

protected:
    virtual std::vector<WantedPicture> Fill(const Json& data) = 0;
    virtual void ParsePositionsData(const Json&) {}

    std::vector<WantedPicture> NamedPictures(const Json& data) const;
    void Link(Button& button, const std::string& address, const std::string& option);  // an option is reported

    SceneObject& LeaveButton() const;
    Ref<Image> NamedImage(const std::string& name) const;

private:
    Routine ShowCloseButton();

    Ref<Button> CloseButton, _closeButton;      // of the page itself: the window's takes their place
    Ref<Image> _background;                     // covers what it lies on
    std::map<std::string, Ref<Image>> _images;  // by the names that the news use
    int secondsToShowCloseButton = 0;

    Ref<SceneObject> _window;
    Ref<Button> _leaveButton;
    AdData _data;
    std::vector<Subscription> _links;
    std::function<void()> _onClose;
};

// Texts, pictures and buttons that lead to a link, each by its name.
class TemplatePatternView final : public ATemplateView {
    BOOST_DESCRIBE_CLASS(TemplatePatternView, (ATemplateView), (), (), (_textFields, _urlButtons))

    std::vector<WantedPicture> Fill(const Json& data) override;
    void ParsePositionsData(const Json& positions) override;

    std::map<std::string, Ref<Text>> _textFields;
    std::map<std::string, Ref<Button>> _urlButtons;
};

// Two rows of pictures to leaf through, and a few small ones, all of which lead to links.
class TemplateCarousel final : public ATemplateView {
    BOOST_DESCRIBE_CLASS(TemplateCarousel, (ATemplateView), (), (),
                         (_featuringCarouselTemplateView, _gamebannersCarouselTemplateView, _socialButtons))

    std::vector<WantedPicture> Fill(const Json& data) override;
    void FillCarousel(const Json& data, const std::string& kind, const Ref<CarouselTemplateView>& carousel,
                      const std::string& option, std::vector<WantedPicture>& pictures) const;

    Ref<CarouselTemplateView> _featuringCarouselTemplateView, _gamebannersCarouselTemplateView;
    List<Ref<Button>> _socialButtons;
};
