/*
 * Finds described members by name and runs reading, writing, copying and showing over an object's
 * fields, handing the work on a value to the type of its field. Lookup goes from a class to its
 * bases, while the other walks take the bases first. An object pointer is moved to a base before
 * that base's offsets are used.
 */
#include "engine/reflection/class_info.h"

#include "engine/reflection/field_visitor.h"

namespace {

// The return type follows the span that is searched: const Field* for fields, const Method* for
// methods.
template <auto Members>
auto FindMember(const ClassInfo& info, std::string_view name, void*& object) -> decltype((info.*Members).data()) {
    for (const auto& member : info.*Members)
        if (member.name == name) return &member;
    for (const ClassInfo::Base& base : info.bases) {
        // The moved pointer stays in `inner` until the search succeeds, so a failed branch leaves
        // `object` untouched for the next base.
        void* inner = base.toBase(object);
        if (const auto* member = FindMember<Members>(base.info(), name, inner)) {
            object = inner;
            return member;
        }
    }
    return nullptr;
}

template <auto Members>
void CollectNames(const ClassInfo& info, std::vector<std::string_view>& names) {
    // StructType::Read matches list elements to names by this order, so changing it changes what
    // such lists mean.
    for (const ClassInfo::Base& base : info.bases) CollectNames<Members>(base.info(), names);
    for (const auto& member : info.*Members) names.push_back(member.name);
}

char* At(const void* object, const Field& field) {
    // The offset counts bytes from the class that declares the field, so `object` must already
    // point to that base.
    return const_cast<char*>(static_cast<const char*>(object)) + field.offset;
}

}  // namespace

const Field* ClassInfo::FindField(std::string_view name, void*& object) const {
    return FindMember<&ClassInfo::fields>(*this, name, object);
}

const Method* ClassInfo::FindMethod(std::string_view name, void*& object) const {
    return FindMember<&ClassInfo::methods>(*this, name, object);
}

std::vector<std::string_view> ClassInfo::FieldNames() const {
    std::vector<std::string_view> names;
    CollectNames<&ClassInfo::fields>(*this, names);
    return names;
}

std::vector<std::string_view> ClassInfo::MethodNames() const {
    std::vector<std::string_view> names;
    CollectNames<&ClassInfo::methods>(*this, names);
    return names;
}

void ClassInfo::ReadMember(void* object, const Json::Member& member, Reading& reading) const {
    const Field* field = FindField(member.first, object);
    if (!field) return reading.UnknownMember(member.first, FieldNames());
    // Opened before the read, so that a misfit inside is reported under this member.
    const Reading::Inside inside(reading, member.first);
    field->type().Read(At(object, *field), member.second, reading);
}

void ClassInfo::Write(const void* object, Json::Object& members) const {
    for (const Base& base : bases) base.info().Write(base.toBase(const_cast<void*>(object)), members);
    for (const Field& field : fields) members.emplace_back(field.name, field.type().Write(At(object, field)));
}

void ClassInfo::Copy(void* to, const void* from, const Twins& twins) const {
    for (const Base& base : bases) base.info().Copy(base.toBase(to), base.toBase(const_cast<void*>(from)), twins);
    for (const Field& field : fields) field.type().Copy(At(to, field), At(from, field), twins);
}

void ClassInfo::Show(const void* object, FieldVisitor& visitor) const {
    for (const Base& base : bases) base.info().Show(base.toBase(const_cast<void*>(object)), visitor);
    for (const Field& field : fields) {
        const FieldVisitor::Inside inside(visitor, field.name);
        field.type().Show(At(object, field), visitor);
    }
}
