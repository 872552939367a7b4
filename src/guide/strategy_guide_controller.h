#pragma once

#include "core/game_system.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <vector>

class Button;

namespace StrategyGuide {

class BigImage;
class Chapter;
class Page;
class WholeBook;

// The guide: a book that tells how to go on, place by place, for whoever is stuck. Its pages are objects of their own,
// or it is a WholeBook. It opens where it was closed. It is on while it is open, and the game stands still.
class StrategyGuideController final : public Component, public IGameSystem {
    BOOST_DESCRIBE_CLASS(StrategyGuideController, (Component),
                         (Open, Close, OnNextPageButtonClick, OnPreviousPageButtonClick, OnContentsClick,
                          OnGeneralTipsClick, OnWherePlayerIsClick),
                         (),
                         (_startPanel, _nextPage, _previousPage, _setHeadLines, _setChapters, _buttonsPanel,
                          _chaptersParent, _imagesBackScreen, _zoomImage, _wholeBook, _opensAtGame))

public:
    static constexpr char SAVE_CURRENT_PAGE_KEY[] = "strategy_guide_page";

    void Initialize() override;
    void Open();
    void Close() { Object().SetActive(false); }

    void OnHeadlineButtonClick(int chapter);
    void OnNextPageButtonClick() { OpenPage(_currentPageIndex + 1); }
    void OnPreviousPageButtonClick();
    void OnContentsClick() { OpenPage(-1); }
    void OnGeneralTipsClick();    // the first chapter
    void OnWherePlayerIsClick();  // the page that tells of it, if there is one
    void OpenPage(int index);     // of all pages; any other number opens the contents

    // For whoever makes its pages.
    const std::vector<Ref<Button>>& SetHeadLines() const { return _setHeadLines; }
    const std::vector<Ref<Chapter>>& SetChapters() const { return _setChapters; }
    const Ref<SceneObject>& ButtonsPanel() const { return _buttonsPanel; }
    const Ref<SceneObject>& ChaptersParent() const { return _chaptersParent; }
    const Ref<SceneObject>& ImagesBackScreen() const { return _imagesBackScreen; }
    const Ref<BigImage>& ZoomImage() const { return _zoomImage; }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int PageToOpen() const;
    int PageCount() const;
    int FirstPageOf(int chapter) const;  // -1: it has none
    void ShowPage(int index, bool isShown) const;
    static void SaveCurrentPageIndex(int index);

    Ref<SceneObject> _startPanel;  // the contents
    Ref<Button> _nextPage, _previousPage;
    List<Ref<Button>> _setHeadLines;  // one for each chapter
    List<Ref<Chapter>> _setChapters;
    Ref<SceneObject> _buttonsPanel, _chaptersParent, _imagesBackScreen;
    Ref<BigImage> _zoomImage;
    Ref<WholeBook> _wholeBook;  // instead of chapters
    bool _opensAtGame = false;  // that is being played, wherever the book was closed

    std::vector<Ref<Page>> _allPages;
    int _currentPageIndex = -1;  // the contents
    bool _wasPaused = false;     // by somebody else, who will let the game go on
    std::vector<Subscription> _listeners;
};

}  // namespace StrategyGuide
