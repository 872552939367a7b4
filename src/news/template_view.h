#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "news/ad_data.h"

#include <boost/describe/class.hpp>

#include <map>

class Button;
class Image;
class SceneObject;
class Text;

struct WantedPicture {
    std::string address;
    Ref<Image> place;
};

// A page of news: how it looks is authored, what it says comes with the news.
class ATemplateView : public Component {
    BOOST_DESCRIBE_CLASS(ATemplateView, (Component), (), (), (_images))

public:
    const AdData& Data() const { return _data; }
    std::vector<WantedPicture> Init(const AdData& data);  // says which pictures are still to come

protected:
    virtual std::vector<WantedPicture> Fill(const Json& data) = 0;
    std::vector<WantedPicture> NamedPictures(const Json& data) const;
    void Link(Button& button, const std::string& address, const std::string& option);  // an option is reported

private:
    std::map<std::string, Ref<Image>> _images;  // by the names that the news use
    AdData _data;
    std::vector<Subscription> _links;
};

// Texts, pictures and buttons that lead to a link, each by its name.
class TemplatePatternView final : public ATemplateView {
    BOOST_DESCRIBE_CLASS(TemplatePatternView, (ATemplateView), (), (), (_textFields, _urlButtons))

    std::vector<WantedPicture> Fill(const Json& data) override;

    std::map<std::string, Ref<Text>> _textFields;
    std::map<std::string, Ref<Button>> _urlButtons;
};

// Two rows of pictures to leaf through, and a few small ones, all of which lead to links.
class TemplateCarousel final : public ATemplateView {
    BOOST_DESCRIBE_CLASS(TemplateCarousel, (ATemplateView), (), (), (_featured, _games, _socialButtons))

    std::vector<WantedPicture> Fill(const Json& data) override;
    void AddCells(const Json& data, const std::string& kind, const Ref<SceneObject>& look, const std::string& option,
                  std::vector<WantedPicture>& pictures);

    Ref<SceneObject> _featured, _games;  // what one picture of the row looks like
    std::vector<Ref<Button>> _socialButtons;
};
