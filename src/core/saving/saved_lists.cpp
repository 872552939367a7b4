#include "core/saving/saved_lists.h"

#include "core/saving/saver_adapter.h"
#include "engine/reflection/json.h"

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
