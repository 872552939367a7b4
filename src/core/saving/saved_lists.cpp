#include "core/saving/saved_lists.h"

#include "core/saving/saver_adapter.h"
#include "engine/reflection/json.h"

#include <algorithm>

namespace {

Json Read(const std::string& key) {
    std::string problem;
    return Json::Parse(SaverAdapter::CommonPlayerGetString(key, "[]"), problem);
}

}  // namespace

std::vector<std::string> SavedLists::Texts(const std::string& key) {
    std::vector<std::string> texts;
    const Json json = Read(key);
    if (const Json::List* list = json.AsList())
        for (const Json& element : *list)
            if (const std::string* text = element.AsText()) texts.push_back(*text);
    return texts;
}

std::vector<int> SavedLists::Numbers(const std::string& key) {
    std::vector<int> numbers;
    const Json json = Read(key);
    if (const Json::List* list = json.AsList())
        for (const Json& element : *list)
            if (const std::int64_t* number = element.AsInt()) numbers.push_back(static_cast<int>(*number));
    return numbers;
}

bool SavedLists::Add(const std::string& key, const std::vector<std::string>& texts) {
    std::vector<std::string> all = Texts(key);
    const std::size_t known = all.size();
    for (const std::string& text : texts)
        if (std::find(all.begin(), all.end(), text) == all.end()) all.push_back(text);
    if (all.size() == known && SaverAdapter::CommonPlayerHasKey(key)) return false;
    SaverAdapter::CommonPlayerSetString(key, Json(Json::List(all.begin(), all.end())).ToText());
    return true;
}
