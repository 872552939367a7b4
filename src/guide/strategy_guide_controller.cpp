#include "guide/strategy_guide_controller.h"

#include "core/analytics.h"
#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "guide/big_image.h"

#include <algorithm>

namespace StrategyGuide {

namespace {

// Whoever opens the guide in the menu is asked nothing: who has begun the second story is there.
std::string SceneOfPlayer() {
    const std::string scene = SceneTransition::CurrentSceneName();
    if (scene != "MainMenuPort") return scene;
    for (const LevelMode mode : {LevelMode::bonus, LevelMode::standart})
        if (const std::string key = PlayerInfo::Instance->CurrentSceneKey(); SaverAdapter::HasKey(key, mode))
            return SaverAdapter::GetString(key, "", mode);
    return scene;
}

Asset<Sprite> PictureOf(const Thought& thought, const Chapter& chapter) {
    if (thought.picture.find('/') != std::string::npos) return Assets::Get().Load<Sprite>(thought.picture);
    const bool hasOwn = MiniBackStorage::HasMiniBackImage(thought.picture);
    return MiniBackStorage::Instance->GetMiniBackImage(hasOwn ? thought.picture : chapter.place);
}

}  // namespace

void StrategyGuideController::Open() {
    Analytics::Report("OpenStrategyGuide");
    Object().SetActive(true);
}

void StrategyGuideController::OnEnabled() {
    _wasPaused = TimeManager::Pause();
    TimeManager::SetPause(true);
    if (_chapters.empty()) ReadBook();
    OpenPage(PageToOpen());
}

void StrategyGuideController::OnDisabled() {
    if (!_wasPaused) TimeManager::SetPause(false);
}

void StrategyGuideController::ReadBook() {
    _chapters = GuideBook::Read();
    for (int i = 0; i < static_cast<int>(_chapters.size()); ++i) {
        const Chapter& chapter = _chapters[i];
        for (int page = 0; page < static_cast<int>(chapter.pages.size()); ++page) _allPages.push_back({i, page});
        SceneObject& line = Instantiate(*_headLineLook, _headLines[chapter.isOfMuseum].Get());
        line.GetInChildren<Text>()->SetText(chapter.HeadLine());
        _listeners.push_back(line.Need<Button>().OnClick.Listen([this, i] { OnHeadlineButtonClick(i); }));
    }
}

// The page read last, if it still tells of where the player is or nothing else does.
int StrategyGuideController::PageToOpen() const {
    const int last = SaverAdapter::CommonPlayerGetInt(SAVE_CURRENT_PAGE_KEY, -1);
    const std::string scene = SceneOfPlayer();
    const auto chapter =
        std::ranges::find_if(_chapters, [&](const Chapter& candidate) { return candidate.TellsOf(scene); });
    if (chapter == _chapters.end()) return last;
    const int first = FirstPageOf(static_cast<int>(chapter - _chapters.begin()));
    const int count = static_cast<int>(chapter->pages.size());
    for (int i = 0; i < count; ++i)
        if (chapter->pages[i].TellsOf(scene)) return first + i;
    return last >= first && last < first + count ? last : first;
}

int StrategyGuideController::FirstPageOf(int chapter) const {
    return static_cast<int>(std::ranges::find(_allPages, chapter, &Place::chapter) - _allPages.begin());
}

void StrategyGuideController::OnPreviousPageButtonClick() {
    OpenPage(_currentPageIndex < 0 ? static_cast<int>(_allPages.size()) - 1 : _currentPageIndex - 1);
}

void StrategyGuideController::OpenPage(int index) {
    const bool isPage = index >= 0 && index < static_cast<int>(_allPages.size());
    _currentPageIndex = isPage ? index : -1;
    _startPanel->SetActive(!isPage);
    _pagePanel->SetActive(isPage);
    if (isPage) {
        const Chapter& chapter = _chapters[_allPages[index].chapter];
        ShowPage(chapter, chapter.pages[_allPages[index].page]);
    }
    SaveCurrentPageIndex(_currentPageIndex);
}

void StrategyGuideController::ShowPage(const Chapter& chapter, const Page& page) {
    _headLine->SetText(chapter.HeadLine());
    _pageNumber->SetText(std::to_string(_currentPageIndex + 2));  // the contents are the first page
    for (std::size_t i = 0; i < _thoughts.size(); ++i) {
        SceneObject& place = _thoughts[i]->Object();
        place.SetActive(i < page.thoughts.size());
        if (!place.IsActive()) continue;
        const Thought& thought = page.thoughts[i];
        _thoughts[i]->SetImage()->SetSprite(PictureOf(thought, chapter));
        place.GetInChildren<Text>()->SetText(LocalizationController::GetLocalizedString(chapter.table, thought.text));
    }
}

void StrategyGuideController::SaveCurrentPageIndex(int index) {
    SaverAdapter::CommonPlayerSetInt(SAVE_CURRENT_PAGE_KEY, index);
    SaverAdapter::Save();
}

REGISTER_COMPONENT(StrategyGuideController);

}  // namespace StrategyGuide
