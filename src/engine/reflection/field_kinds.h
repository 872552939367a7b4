#pragma once

#include "engine/reflection/bound_event.h"
#include "engine/reflection/class_info.h"

#include <cstdint>
#include <optional>
#include <string>
#include <utility>

class Record;
struct TargetPath;

// One class for each kind of field. What they need to know of the C++ type is asked through a few small
// virtual functions, which field_types.h fills in; the work itself is compiled once.

class EnumType final : public ValueType {
public:
    struct Entry {
        const char* name;
        std::int64_t value;
    };
    constexpr EnumType(std::span<const Entry> entries, int size) : _entries(entries), _size(size) {}

    void Read(void* value, const Json& json, Reading& reading) const override;  // by name or number
    Json Write(const void* value) const override;                               // as number
    std::string WriteKey(const void* value) const override;                     // by name
    void Copy(void* to, const void* from, const Twins& twins) const override;

private:
    std::int64_t Get(const void* value) const;
    void Set(void* value, std::int64_t number) const;

    std::span<const Entry> _entries;
    int _size;
};

// A described struct: an object, or shorter a list of its members in declared order.
class StructType final : public ValueType {
public:
    constexpr explicit StructType(const ClassInfo& (*info)()) : _info(info) {}

    void Read(void* value, const Json& json, Reading& reading) const override;
    Json Write(const void* value) const override;
    void Copy(void* to, const void* from, const Twins& twins) const override;
    void Show(const void* value, FieldVisitor& visitor) const override;

private:
    const ClassInfo& (*_info)();
};

// Elements side by side in memory.
class ListType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const override;
    Json Write(const void* value) const final;
    void Copy(void* to, const void* from, const Twins& twins) const final;
    void Show(const void* value, FieldVisitor& visitor) const final;
    const std::type_info* Lacks(const void* value) const final;

protected:
    constexpr ListType(const ValueType& (*element)(), std::size_t stride) : _element(element), _stride(stride) {}

private:
    virtual std::pair<char*, std::size_t> Elements(void* list) const = 0;
    virtual void Resize(void* list, std::size_t count) const = 0;  // does nothing where the length is fixed

    const ValueType& (*_element)();
    std::size_t _stride;
};

class MapType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const final;
    Json Write(const void* value) const final;
    void Copy(void* to, const void* from, const Twins& twins) const final;
    void Show(const void* value, FieldVisitor& visitor) const final;

protected:
    constexpr MapType(const ValueType& (*key)(), const ValueType& (*element)()) : _key(key), _element(element) {}

private:
    virtual void Clear(void* map) const = 0;
    virtual void* At(void* map, const void* key) const = 0;  // made if it wasn't there
    virtual std::shared_ptr<void> NewKey() const = 0;
    virtual std::vector<std::pair<const void*, void*>> Entries(void* map) const = 0;

    const ValueType& (*_key)();
    const ValueType& (*_element)();
};

// A value that may be missing: null then.
class OptionalType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const final;
    Json Write(const void* value) const final;
    void Copy(void* to, const void* from, const Twins& twins) const final;
    void Show(const void* value, FieldVisitor& visitor) const final;

protected:
    constexpr explicit OptionalType(const ValueType& (*inner)()) : _inner(inner) {}

private:
    virtual void* Get(const void* optional) const = 0;            // null if it is missing
    virtual void* Set(void* optional, bool isPresent) const = 0;  // a fresh default value, or null

    const ValueType& (*_inner)();
};

// A polymorphic record that its holder owns: an object with the record's class as "type".
class OwnedRecordType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const final;
    Json Write(const void* value) const final;
    void Copy(void* to, const void* from, const Twins& twins) const final;
    void Show(const void* value, FieldVisitor& visitor) const final;

protected:
    constexpr OwnedRecordType() = default;

private:
    virtual Record* Get(const void* holder) const = 0;
    virtual bool Set(void* holder, std::unique_ptr<Record> record) const = 0;  // false: it's of another kind
};

// A reference to an object, a component or an interface of one, by its path; see TargetPath.
class RefType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const final;
    Json Write(const void* value) const final;  // null: what is saved can't point into a scene
    void Copy(void* to, const void* from, const Twins& twins) const final;
    const std::type_info* Lacks(const void* value) const final;

protected:
    constexpr RefType() = default;

private:
    virtual bool Point(void* ref, Mortal* target) const = 0;  // false: it's of another kind
    virtual Mortal* Target(const void* ref) const = 0;
    virtual const std::type_info& Wanted() const = 0;
};

// Something of the catalogue, by its key.
class AssetType : public ValueType {
public:
    void Read(void* value, const Json& json, Reading& reading) const final;
    Json Write(const void* value) const final;
    const std::type_info* Lacks(const void* value) const final;

protected:
    constexpr AssetType() = default;

private:
    virtual void Load(void* asset, const std::string& key, std::string& problem) const = 0;
    virtual const void* Get(const void* asset) const = 0;
    virtual const std::type_info& Wanted() const = 0;
};

// The calls that a scene binds to an event; see BoundEvent.
class BoundEventType final : public ValueType {
public:
    // `own` tells what value the event itself gives, if any.
    constexpr BoundEventType(BoundCalls& (*calls)(void*), const Argument* own) : _calls(calls), _own(own) {}

    void Read(void* value, const Json& json, Reading& reading) const override;
    Json Write(const void* value) const override;  // null, as for references
    void Copy(void* to, const void* from, const Twins& twins) const override;

private:
    std::optional<BoundCall> Bind(const Json& json, Reading& reading) const;
    static Mortal* FindTarget(SceneObject& object, const TargetPath& place, const std::string& method,
                              std::vector<std::string_view>& known);
    bool SetArgument(BoundCall& call, const Json* fixed, Reading& reading) const;

    BoundCalls& (*_calls)(void*);
    const Argument* _own;
};
