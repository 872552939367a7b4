#pragma once

// The base of records that scenes and files choose by the name of their class: effects, stages, tasks,
// items. Who owns them in a field holds them as std::unique_ptr, so that their addresses stay; shared
// ones from content/ are an Asset. Register them with REGISTER_RECORD.
class Record {
public:
    virtual ~Record() = default;
};
