#include "engine/assets/assets.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/reflection/json.h"

namespace {

Asset<Json> ReadJson(const std::string&, const std::filesystem::path& file) {
    std::string problem = "the file can't be read";
    const auto text = files::Read(file);
    Json json = text ? Json::Parse(*text, problem = {}) : Json();
    if (problem.empty()) return std::make_shared<Json>(std::move(json));
    Report::Error(file.string() + ": " + problem);
    return nullptr;
}

}  // namespace

REGISTER_ASSET_LOADER(Json, ReadJson, ".json");
