#pragma once

#include <string>

// The base of records that scenes and files choose by the name of their class: effects, stages, tasks,
// items. A field that owns one holds it as std::unique_ptr, so that its address stays; shared ones have a
// file of their own in content/ and are held as Asset. Register them with REGISTER_RECORD.
class Record {
public:
    virtual ~Record() = default;

    // Its file's, without folder and ending; empty for a record that stands in a scene.
    const std::string& FileName() const { return _fileName; }

private:
    friend struct RecordFiles;
    std::string _fileName;
};
