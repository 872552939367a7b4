#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "guide/guide_book.h"

#include <boost/describe/class.hpp>

#include <functional>

class Text;

namespace StrategyGuide {

class ImageController;

// The game's own book, all of which is shown on this one page: as objects, hundreds of pictures would lie in memory.
class WholeBook final : public Component {
    BOOST_DESCRIBE_CLASS(WholeBook, (Component), (), (), (_headLines, _headLineLook, _headLine, _pageNumber, _thoughts))

public:
    void Read(std::function<void(int chapter)> onHeadLine);  // as soon as it is opened
    int PageCount() const { return static_cast<int>(_allPages.size()); }
    int FirstPageOf(int chapter) const;
    int PageOfPlayer(int otherwise) const;  // which tells of where they are, or would go on
    void Show(int page) const;

private:
    struct Place {
        int chapter, page;
    };
    void ShowThoughts(const BookChapter& chapter, const BookPage& page) const;

    List<Ref<SceneObject>> _headLines;  // where those of each story go
    Ref<SceneObject> _headLineLook;
    Ref<Text> _headLine, _pageNumber;
    List<Ref<ImageController>> _thoughts;  // each is a picture with its text

    std::vector<BookChapter> _chapters;
    std::vector<Place> _allPages;
    std::vector<Subscription> _listeners;
};

}  // namespace StrategyGuide
