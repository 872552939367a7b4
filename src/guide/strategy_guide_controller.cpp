#include "guide/strategy_guide_controller.h"

#include "core/analytics.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "guide/pages.h"
#include "guide/whole_book.h"
#include "interface/buttons_view_controller.h"

#include <algorithm>

namespace StrategyGuide {

// ---- life

void StrategyGuideController::Initialize() {
    for (const auto* buttons : World::Get().FindAll<ButtonsViewController>(Search::WithInactive))
        if (const SceneObject* button = buttons->Find("guide"))
            button->Get<Button>()->OnClick.Add(this, &StrategyGuideController::Open);
    for (const Ref<Chapter>& chapter : _setChapters)
        for (const Ref<Page>& page : chapter->Pages()) {
            _allPages.push_back(page);
            const std::string number = std::to_string(_allPages.size() + 1);  // the contents are the first page
            if (page->PageNumber()) page->PageNumber()->SetText(number);
        }
    _isInitialized = true;
}

void StrategyGuideController::OnCreated() {
    if (_nextPage) _nextPage->OnClick.Add(this, &StrategyGuideController::OnNextPageButtonClick);
    if (_previousPage) _previousPage->OnClick.Add(this, &StrategyGuideController::OnPreviousPageButtonClick);
    for (int i = 0; i < static_cast<int>(_setHeadLines.size()); ++i)
        _listeners.push_back(_setHeadLines[i]->OnClick.Listen([this, i] { OnHeadlineButtonClick(i); }));
}

void StrategyGuideController::Open() {
    Analytics::Report("OpenStrategyGuide");
    Object().SetActive(true);
}

void StrategyGuideController::OnEnabled() {
    _wasPaused = TimeManager::Pause();
    TimeManager::SetPause(true);
    if (_wholeBook) _wholeBook->Read([this](int chapter) { OnHeadlineButtonClick(chapter); });
    OpenPage(PageToOpen());
}

int StrategyGuideController::PageToOpen() const {
    const int last = SaverAdapter::CommonPlayerGetInt(SAVE_CURRENT_PAGE_KEY, -1);
    const bool isPlaying = SceneKind::IsBoard(SceneTransition::CurrentSceneName());
    return _opensAtGame && _wholeBook && isPlaying ? _wholeBook->PageOfPlayer(last) : last;
}

void StrategyGuideController::OnDisabled() {
    if (!_wasPaused) TimeManager::SetPause(false);
}

// ---- its pages

int StrategyGuideController::PageCount() const {
    return _wholeBook ? _wholeBook->PageCount() : static_cast<int>(_allPages.size());
}

int StrategyGuideController::FirstPageOf(int chapter) const {
    if (_wholeBook) return _wholeBook->FirstPageOf(chapter);
    if (chapter >= static_cast<int>(_setChapters.size()) || _setChapters[chapter]->Pages().empty()) return -1;
    return static_cast<int>(std::ranges::find(_allPages, _setChapters[chapter]->Pages().front()) - _allPages.begin());
}

void StrategyGuideController::OpenPage(int index) {
    ShowPage(_currentPageIndex, false);
    _currentPageIndex = index >= 0 && index < PageCount() ? index : -1;
    ShowPage(_currentPageIndex, true);
    SaveCurrentPageIndex(_currentPageIndex);
}

void StrategyGuideController::ShowPage(int index, bool isShown) const {
    if (index < 0 || index >= PageCount()) {
        _startPanel->SetActive(isShown);
    } else if (_wholeBook) {
        _wholeBook->Object().SetActive(isShown);
        if (isShown) _wholeBook->Show(index);
    } else {
        _allPages[index]->SetChapter()->Object().SetActive(isShown);
        _allPages[index]->Object().SetActive(isShown);
    }
}

void StrategyGuideController::SaveCurrentPageIndex(int index) {
    SaverAdapter::CommonPlayerSetInt(SAVE_CURRENT_PAGE_KEY, index);
    SaverAdapter::Save();
}

// ---- its buttons

void StrategyGuideController::OnPreviousPageButtonClick() {
    OpenPage(_currentPageIndex < 0 ? PageCount() - 1 : _currentPageIndex - 1);
}

void StrategyGuideController::OnHeadlineButtonClick(int chapter) {
    const int first = FirstPageOf(chapter);
    if (first >= 0) return OpenPage(first);
    Report::Warning("Tried to open chapter " + std::to_string(chapter) + " first page, but there are no pages!");
}

void StrategyGuideController::OnGeneralTipsClick() { OnHeadlineButtonClick(0); }

void StrategyGuideController::OnWherePlayerIsClick() {
    if (_wholeBook) OpenPage(_wholeBook->PageOfPlayer(_currentPageIndex));
}

REGISTER_COMPONENT(StrategyGuideController);

}  // namespace StrategyGuide
