#include "engine/assets/assets.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/reflection/json.h"
#include "engine/reflection/json_asset.h"
#include "engine/reflection/reading.h"

namespace {

class FileReading final : public Reading {
public:
    explicit FileReading(std::string file) : _file(std::move(file)) {}

private:
    void Tell(const std::string& place, const std::string& problem) override {
        Report::Error(_file + ": " + (place.empty() ? "" : place + ": ") + problem);
    }

    std::string _file;
};

Asset<Json> ReadJson(const std::string&, const std::filesystem::path& file) {
    std::string problem = "the file can't be read";
    const auto text = files::Read(file);
    Json json = text ? Json::Parse(*text, problem = {}) : Json();
    if (problem.empty()) return std::make_shared<Json>(std::move(json));
    Report::Error(file.string() + ": " + problem);
    return nullptr;
}

}  // namespace

bool ReadJsonFile(const std::filesystem::path& file, const ValueType& type, void* value) {
    const auto json = ReadJson({}, file);
    if (!json) return false;
    FileReading reading(file.string());
    type.Read(value, *json, reading);
    return true;
}

REGISTER_ASSET_LOADER(Json, ReadJson, ".json");

struct RecordFiles {
    static std::shared_ptr<Record> Open(const std::string&, const std::filesystem::path& file) {
        std::unique_ptr<Record> record;
        if (!ReadJsonFile(file, reflection::TypeOf<std::unique_ptr<Record>>(), &record) || !record) return nullptr;
        record->_fileName = file.stem().string();
        return record;
    }
};

REGISTER_ASSET_LOADER(Record, RecordFiles::Open, ".json");
