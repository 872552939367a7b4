#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <vector>

class Text;

// A guide whose pages are objects, each with its own look.
namespace StrategyGuide {

class BigImage;
class Chapter;
class ImageController;

// The pictures of a page.
class PageImageContainer final : public Component {
    BOOST_DESCRIBE_CLASS(PageImageContainer, (Component), (), (), (_imagePrefab, _setImageControllers))

public:
    const std::vector<Ref<ImageController>>& SetImageControllers() const { return _setImageControllers; }

    // For whoever makes the pages of a document.
    ImageController& CreateImage(const Asset<Sprite>& sprite, const Ref<BigImage>& zoomImage);

private:
    Ref<ImageController> _imagePrefab;
    List<Ref<ImageController>> _setImageControllers;
};

class Page final : public Component {
    BOOST_DESCRIBE_CLASS(Page, (Component), (), (), (_setChapter, _imageContainer, _pageText, _pageNumber))

public:
    const Ref<Chapter>& SetChapter() const { return _setChapter; }
    const Ref<PageImageContainer>& ImageContainer() const { return _imageContainer; }
    const Ref<Text>& PageText() const { return _pageText; }
    const Ref<Text>& PageNumber() const { return _pageNumber; }

private:
    Ref<Chapter> _setChapter;
    Ref<PageImageContainer> _imageContainer;
    Ref<Text> _pageText, _pageNumber;
};

class Chapter final : public Component {
    BOOST_DESCRIBE_CLASS(Chapter, (Component), (), (), (_headLine, _pagesParent, _pages))

public:
    const Ref<Text>& HeadLine() const { return _headLine; }
    const Ref<SceneObject>& PagesParent() const { return _pagesParent; }
    const std::vector<Ref<Page>>& Pages() const { return _pages; }

private:
    Ref<Text> _headLine;
    Ref<SceneObject> _pagesParent;
    List<Ref<Page>> _pages;
};

}  // namespace StrategyGuide
