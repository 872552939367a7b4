#include "news/promo_page.h"

#include "engine/reflection/json.h"

#include <algorithm>
#include <map>
#include <set>

namespace {

constexpr int Deepest = 8, Most = 200;

using Names = std::set<std::string, std::less<>>;

const Names ObjectMembers = {"name", "active", "at", "angle", "scale", "components", "children"};

const Names LineLayoutFields = {"type",           "_padding",        "_align",        "_spacing",
                                "_controlsWidth", "_controlsHeight", "_expandsWidth", "_expandsHeight"};

const std::map<std::string, Names, std::less<>> Components = {
    {"UiRect", {"type", "_anchorMin", "_anchorMax", "_pivot", "_sizeDelta"}},
    {"Image", {"type", "_sprite", "_type", "_preserveAspect", "_color", "_isRaycastTarget"}},
    {"Text",
     {"type", "_text", "_font", "_size", "_color", "_align", "_anchor", "_overflow", "_smallestSize",
      "_isRaycastTarget"}},
    {"Button", {"type", "_look", "_sprites", "_pressedScale"}},
    {"EmptyGraphic", {"type"}},
    {"RectMask", {"type"}},
    {"HorizontalLayout", LineLayoutFields},
    {"VerticalLayout", LineLayoutFields},
    {"SizeFitter", {"type", "_fitsWidth", "_fitsHeight"}},
    {"AspectRatioFitter", {"type", "_mode", "_ratio"}},
    {"Carousel", {"type", "_content", "_horizontal", "_vertical", "_secondsPerPage"}},
    {"TemplatePatternView",
     {"type", "CloseButton", "_background", "_images", "_textFields", "_urlButtons", "_closeButton",
      "secondsToShowCloseButton"}},
    {"TemplateCarousel",
     {"type", "CloseButton", "_background", "_images", "_featuringCarouselTemplateView",
      "_gamebannersCarouselTemplateView", "_socialButtons", "secondsToShowCloseButton"}},
    {"CarouselTemplateView", {"type", "_cell"}},
    {"CarouselCellView", {"type", "URLButton"}},
    {"DynamicSpacing", {"type", "layoutGroup", "minWidth", "maxWidth", "minSpacing", "maxSpacing"}},
};

// Texts may say what they like; all others may be paths.
bool LeadsOut(const Json& value) {
    if (const std::string* text = value.AsText())
        return text->find("..") != text->npos || text->find(':') != text->npos;
    if (const Json::List* list = value.AsList()) return std::ranges::any_of(*list, LeadsOut);
    const Json::Object* members = value.AsObject();
    return members && std::ranges::any_of(*members, [](const Json::Member& one) { return LeadsOut(one.second); });
}

bool IsHarmlessComponent(const Json& component, std::string& problem) {
    const Json* type = component.Find("type");
    const auto known = type && type->AsText() ? Components.find(*type->AsText()) : Components.end();
    problem = "a component of another kind";
    if (known == Components.end()) return false;
    for (const auto& [name, value] : *component.AsObject()) {
        problem = known->first + "." + name;
        if (!known->second.contains(name) || (name != "_text" && LeadsOut(value))) return false;
    }
    return true;
}

bool IsHarmlessObject(const Json& object, int depth, int& count, std::string& problem) {
    problem = "too much of it";
    if (depth > Deepest || ++count > Most) return false;
    problem = "an object that is none";
    if (!object.AsObject()) return false;
    for (const auto& [name, value] : *object.AsObject()) {
        problem = "'" + name + "'";
        if (!ObjectMembers.contains(name)) return false;
        if (name != "components" && name != "children") continue;
        const Json::List* list = value.AsList();
        if (!list) return false;
        for (const Json& element : *list)
            if (name == "children" ? !IsHarmlessObject(element, depth + 1, count, problem)
                                   : !IsHarmlessComponent(element, problem))
                return false;
    }
    return true;
}

}  // namespace

std::size_t LettersIn(const Json& value) {
    if (const std::string* text = value.AsText()) return text->size();
    std::size_t count = 0;
    if (const Json::List* list = value.AsList())
        for (const Json& element : *list) count += LettersIn(element);
    if (const Json::Object* members = value.AsObject())
        for (const auto& [name, member] : *members) count += LettersIn(member);
    return count;
}

bool IsHarmlessPage(const Json& page, std::string& problem) {
    int count = 0;
    problem = "too many words";
    return LettersIn(page) <= MostLetters && IsHarmlessObject(page, 0, count, problem);
}
