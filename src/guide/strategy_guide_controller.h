#pragma once

#include "core/game_system.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "guide/guide_book.h"

class Button;
class Text;

namespace StrategyGuide {

class ImageController;

// The guide: a book that tells how to go on, place by place, for whoever is stuck. It opens where the player is, or
// would go on. It is on while it is open, and the game stands still.
class StrategyGuideController final : public Component, public IGameSystem {
    BOOST_DESCRIBE_CLASS(StrategyGuideController, (Component),
                         (Open, Close, OnNextPageButtonClick, OnPreviousPageButtonClick, OnContentsClick), (),
                         (_startPanel, _headLines, _headLineLook, _pagePanel, _headLine, _pageNumber, _thoughts))

public:
    static constexpr char SAVE_CURRENT_PAGE_KEY[] = "strategy_guide_page";

    void Open();
    void Close() { Object().SetActive(false); }

    void OnHeadlineButtonClick(int chapter) { OpenPage(FirstPageOf(chapter)); }
    void OnNextPageButtonClick() { OpenPage(_currentPageIndex + 1); }
    void OnPreviousPageButtonClick();
    void OnContentsClick() { OpenPage(-1); }
    void OpenPage(int index);  // of all pages; any other number opens the contents

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Place {
        int chapter, page;
    };

    void ReadBook();
    int PageToOpen() const;
    int FirstPageOf(int chapter) const;
    void ShowPage(const Chapter& chapter, const Page& page);
    static void SaveCurrentPageIndex(int index);

    Ref<SceneObject> _startPanel;              // the contents
    std::vector<Ref<SceneObject>> _headLines;  // where those of each story go
    Ref<SceneObject> _headLineLook;
    Ref<SceneObject> _pagePanel;
    Ref<Text> _headLine, _pageNumber;
    std::vector<Ref<ImageController>> _thoughts;  // each is a picture with its text

    std::vector<Chapter> _chapters;
    std::vector<Place> _allPages;
    int _currentPageIndex = -1;  // the contents
    bool _wasPaused = false;     // by somebody else, who will let the game go on
    std::vector<Subscription> _listeners;
};

}  // namespace StrategyGuide
