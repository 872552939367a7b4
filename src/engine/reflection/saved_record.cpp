/*
 * Turns a record into JSON text and back by way of its ValueType, gathering complaints in a list
 * for the caller.
 */
#include "engine/reflection/saved_record.h"

#include "engine/reflection/reading.h"

namespace {

class SaveReading final : public Reading {
public:
    std::vector<std::string> misfits;

private:
    void Tell(const std::string& place, const std::string& problem) override {
        misfits.push_back(place + (place.empty() ? "" : ": ") + problem);
    }
    bool MindsUnknownMembers() const override { return false; }
};

}  // namespace

std::string WriteRecord(const ValueType& type, const void* record) { return type.Write(record).ToText(); }

std::vector<std::string> ReadRecord(const ValueType& type, void* record, std::string_view text) {
    std::string error;
    const Json json = Json::Parse(text, error);
    // Text that can't be parsed leaves the record untouched, and the parser's error is the only
    // entry.
    if (!error.empty()) return {error};
    SaveReading reading;
    type.Read(record, json, reading);
    return std::move(reading.misfits);
}
