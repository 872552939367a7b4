#include "guide/whole_book.h"

#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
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

Asset<Sprite> PictureOf(const Thought& thought, const BookChapter& chapter) {
    if (thought.picture.find('/') != std::string::npos) return Assets::Get().Load<Sprite>(thought.picture);
    const bool hasOwn = MiniBackStorage::HasMiniBackImage(thought.picture);
    return MiniBackStorage::Instance->GetMiniBackImage(hasOwn ? thought.picture : chapter.place);
}

}  // namespace

void WholeBook::Read(std::function<void(int chapter)> onHeadLine) {
    if (!_chapters.empty()) return;
    _chapters = GuideBook::Read();
    for (int i = 0; i < static_cast<int>(_chapters.size()); ++i) {
        const BookChapter& chapter = _chapters[i];
        for (int page = 0; page < static_cast<int>(chapter.pages.size()); ++page) _allPages.push_back({i, page});
        SceneObject& line = Instantiate(*_headLineLook, _headLines[chapter.story].Get());
        line.GetInChildren<Text>()->SetText(chapter.HeadLine());
        _listeners.push_back(line.Get<Button>()->OnClick.Listen([onHeadLine, i] { onHeadLine(i); }));
    }
}

int WholeBook::FirstPageOf(int chapter) const {
    return static_cast<int>(std::ranges::find(_allPages, chapter, &Place::chapter) - _allPages.begin());
}

int WholeBook::PageOfPlayer(int otherwise) const {
    const std::string scene = SceneOfPlayer();
    const auto chapter =
        std::ranges::find_if(_chapters, [&](const BookChapter& candidate) { return candidate.TellsOf(scene); });
    if (chapter == _chapters.end()) return otherwise;
    const int first = FirstPageOf(static_cast<int>(chapter - _chapters.begin()));
    for (int i = 0; i < static_cast<int>(chapter->pages.size()); ++i)
        if (chapter->pages[i].TellsOf(scene)) return first + i;
    return first;
}

void WholeBook::Show(int page) const {
    const BookChapter& chapter = _chapters[_allPages[page].chapter];
    _headLine->SetText(chapter.HeadLine());
    _pageNumber->SetText(std::to_string(page + 2));  // the contents are the first page
    ShowThoughts(chapter, chapter.pages[_allPages[page].page]);
}

void WholeBook::ShowThoughts(const BookChapter& chapter, const BookPage& page) const {
    for (std::size_t i = 0; i < _thoughts.size(); ++i) {
        SceneObject& place = _thoughts[i]->Object();
        place.SetActive(i < page.thoughts.size());
        if (!place.IsActive()) continue;
        const Thought& thought = page.thoughts[i];
        _thoughts[i]->SetImage()->SetSprite(PictureOf(thought, chapter));
        place.GetInChildren<Text>()->SetText(LocalizationController::GetLocalizedString(chapter.table, thought.text));
    }
}

REGISTER_COMPONENT(WholeBook);

}  // namespace StrategyGuide
