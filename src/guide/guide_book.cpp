#include "guide/guide_book.h"

#include "core/localization.h"
#include "core/scene_kind.h"
#include "engine/assets/assets.h"
#include "engine/content/scenes.h"
#include "engine/reflection/json.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace StrategyGuide {

namespace {

// Things of wonder, and what the room has besides: puzzles, a shy animal, something painted over. "gmg_tiles" leads to
// the game "mg_tiles", "gho_prizes" and "mho_toys" to searches.
void FindThings(const Json& tree, const BookStory& story, std::vector<Thought>& thoughts) {
    constexpr std::string_view Puzzle = "interactives/";
    if (const Json::List* list = tree.AsList()) {
        for (const Json& element : *list) FindThings(element, story, thoughts);
    } else if (const Json::Object* members = tree.AsObject()) {
        const auto text = [&](const char* member) {
            const Json* value = tree.Find(member);
            return value && value->AsText() ? *value->AsText() : "";
        };
        const std::string prefab = text("prefab"), thing = text("name");
        if (prefab == story.exhibit) {
            thoughts.push_back({thing.substr(1), thing.substr(thing.find('_') + 1)});
        } else if (prefab.starts_with(Puzzle)) {
            const std::string name = "intr_" + prefab.substr(Puzzle.size());
            thoughts.push_back({name, name});
        } else if (const auto tool = std::ranges::find(story.tools, thing, &Thought::text); tool != story.tools.end()) {
            thoughts.push_back(*tool);
        } else {
            for (const auto& [key, value] : *members) FindThings(value, story, thoughts);
        }
    }
}

// As many on each as on the others, so that none is left alone on the last one.
std::vector<BookPage> Divide(const std::vector<Thought>& thoughts) {
    const std::size_t count = thoughts.size();
    std::vector<BookPage> pages((count + GuideBook::THOUGHTS_ON_A_PAGE - 1) / GuideBook::THOUGHTS_ON_A_PAGE);
    for (std::size_t i = 0; i < pages.size(); ++i)
        pages[i].thoughts.assign(thoughts.begin() + static_cast<std::ptrdiff_t>((i * count) / pages.size()),
                                 thoughts.begin() + static_cast<std::ptrdiff_t>(((i + 1) * count) / pages.size()));
    return pages;
}

}  // namespace

std::string BookChapter::HeadLine() const {
    const bool isPlace = SceneKind::IsRoom(place);
    return LocalizationController::GetLocalizedString(isPlace ? "Locations" : table, place);
}

bool BookPage::TellsOf(const std::string& scene) const {
    return std::ranges::any_of(thoughts, [&](const Thought& thought) { return thought.picture == scene; });
}

// The picture of a room may stand elsewhere, too.
bool BookChapter::TellsOf(const std::string& scene) const {
    if (SceneKind::IsRoom(scene)) return place == scene;
    return std::ranges::any_of(pages, [&](const BookPage& page) { return page.TellsOf(scene); });
}

std::vector<BookChapter> GuideBook::Read() {
    std::vector<BookChapter> chapters;
    const Asset<GuideBook> book = Assets::Get().Load<GuideBook>("Guide");
    if (!book) return chapters;
    for (int i = 0; i < std::ssize(book->_stories); ++i) {
        const BookStory& story = book->_stories[i];
        for (BookChapter chapter : story.chapters) {
            if (SceneKind::IsRoom(chapter.place) && !Scenes::Exists(chapter.place)) continue;
            chapter.story = i;
            chapter.table = story.table;
            if (!story.exhibit.empty())
                if (const Asset<Json> scene = Assets::Get().Load<Json>("scenes/" + chapter.place))
                    FindThings(*scene, story, chapter.thoughts);
            chapter.pages = Divide(chapter.thoughts);
            chapters.push_back(std::move(chapter));
        }
    }
    return chapters;
}

REGISTER_RECORD(GuideBook);

}  // namespace StrategyGuide
