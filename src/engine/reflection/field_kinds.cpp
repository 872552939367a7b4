/*
 * Converts single values, enums, structs, lists, maps, optional values, owned records, references
 * and assets between memory and JSON, and for many of them also copies them or shows them to a
 * visitor. Callers pass an untyped pointer, and the value type knows what lies there; containers
 * call the value types of their elements, so nested data is handled by recursion. Problems in the
 * JSON go to the shared Reading as misfits, and reading then goes on with the next value. Inside
 * objects mark the current place for the Reading or the visitor while they live, so they have to
 * exist before the nested call. References are resolved through the Reading when read, and through
 * Twins when copied.
 */
#include "engine/reflection/field_kinds.h"

#include "engine/base/geometry.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/field_visitor.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/reading.h"
#include "engine/reflection/target_path.h"
#include "engine/sound/audio_clip.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>
#include <map>
#include <typeindex>

namespace {

void WrongKind(const char* wanted, const Json& json, Reading& reading) {
    std::string got = json.KindName();
    // A text is quoted up to its first 40 bytes, which keeps the message short; other kinds are
    // only named.
    if (const std::string* text = json.AsText()) got = "the text '" + text->substr(0, 40) + "'";
    reading.Misfit(std::string("this must be ") + wanted + ", not " + got);
}

template <class T>
const T& As(const void* value) {
    return *static_cast<const T*>(value);
}
template <class T>
T& As(void* value) {
    return *static_cast<T*>(value);
}

}  // namespace

// Keys of JSON objects must be texts. A value that writes as text is used without quotes, another
// by its JSON form: the number 7 becomes the key "7", which WholeType can read back.
std::string ValueType::WriteKey(const void* value) const {
    const Json json = Write(value);
    return json.AsText() ? *json.AsText() : json.ToText();
}

// By default a value is a leaf that the visitor meets once. Types with something inside override
// this to go deeper.
void ValueType::Show(const void* value, FieldVisitor& visitor) const { visitor.Meet(value, *this); }

// ---- single values

namespace {

template <class T>
class Plain : public ValueType {
public:
    // Assignment is enough here, since these values refer to no object that would need a twin.
    void Copy(void* to, const void* from, const Twins&) const final { As<T>(to) = As<T>(from); }
};

class BoolType final : public Plain<bool> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        if (const bool* flag = json.AsBool())
            As<bool>(value) = *flag;
        else
            WrongKind("true or false", json, reading);
    }
    Json Write(const void* value) const override { return As<bool>(value); }
};

template <class T>
class WholeType final : public Plain<T> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        std::int64_t number = 0;
        if (const auto* whole = json.AsInt()) {
            number = *whole;
        } else if (const std::string* text = json.AsText()) {  // keys of maps are always texts
            const auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), number);
            // The number must fill the whole text. For "12a" the parser stops at the "a" without
            // an error, so only the comparison with the end rejects it.
            if (error != std::errc() || end != text->data() + text->size())
                return WrongKind("a whole number", json, reading);
        } else {
            return WrongKind("a whole number", json, reading);
        }
        // Compares by true value, whatever the signs of the types: 3000000000 passes for unsigned
        // but not for int. On a misfit the field keeps what it had.
        if (!std::in_range<T>(number)) return reading.Misfit(std::to_string(number) + " is too large for this");
        As<T>(value) = static_cast<T>(number);
    }
    Json Write(const void* value) const override { return static_cast<std::int64_t>(As<T>(value)); }
};

template <class T>
class FractionType final : public Plain<T> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        // JSON keeps 1.5 and 1 as different kinds, so both have to be tried for a fractional
        // field.
        if (const double* fraction = json.AsFloat())
            As<T>(value) = static_cast<T>(*fraction);
        else if (const std::int64_t* whole = json.AsInt())
            As<T>(value) = static_cast<T>(*whole);
        else
            WrongKind("a number", json, reading);
    }
    Json Write(const void* value) const override { return As<T>(value); }
};

class TextType final : public Plain<std::string> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        if (const std::string* text = json.AsText())
            As<std::string>(value) = *text;
        else if (json.IsNull())
            As<std::string>(value).clear();
        else
            WrongKind("a text", json, reading);
    }
    Json Write(const void* value) const override { return As<std::string>(value); }
};

class ColorType final : public Plain<Color> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        const std::string* text = json.AsText();
        // What isn't a text is read as the described struct, so a color may also be an object or a
        // list of its parts.
        if (!text) return Parts().Read(value, json, reading);
        std::uint32_t bits = 0;
        const char* end = text->data() + text->size();
        const bool hasForm = (text->size() == 7 || text->size() == 9) && text->front() == '#';
        // The parser stops at the first character that is no hex digit, so it must have reached
        // the end for the text to count as a color.
        if (!hasForm || std::from_chars(text->data() + 1, end, bits, 16).ptr != end)
            return WrongKind("a color like \"#ffcc00\" or \"#ffcc0080\"", json, reading);
        // Without alpha the color is opaque: "#ffcc00" gives 0xffcc00 and then 0xffcc00ff. The
        // parts below become 255/255 = 1, 204/255 = 0.8, 0 and 1.
        if (text->size() == 7) bits = bits << 8 | 0xff;
        const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255; };
        As<Color>(value) = {part(24), part(16), part(8), part(0)};
    }
    Json Write(const void* value) const override { return Parts().Write(value); }
    static const ValueType& Parts() {
        static constexpr StructType Type(&reflection::ClassOf<Color>);
        return Type;
    }
};

class FlagListType final : public Plain<std::vector<bool>> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        const Json::List* list = json.AsList();
        if (!list) return WrongKind("a list", json, reading);
        std::vector<bool> flags;
        for (const Json& element : *list) {
            const Reading::Inside inside(reading, static_cast<int>(flags.size()));
            // The bits of a std::vector<bool> have no address of their own, so ListType can't
            // serve here and each element is read into a real bool first. An element that doesn't
            // fit is added as false, which keeps the later ones at their places.
            bool flag = false;
            reflection::TypeOf<bool>().Read(&flag, element, reading);
            flags.push_back(flag);
        }
        As<std::vector<bool>>(value) = std::move(flags);
    }
    Json Write(const void* value) const override {
        Json::List list;
        for (const bool flag : As<std::vector<bool>>(value)) list.emplace_back(flag);
        return list;
    }
};

template <class Type>
const ValueType& One() {
    // One constant object serves all values of its kind, so it can hold no state about the value
    // at hand.
    static constexpr Type TheOne;
    return TheOne;
}

}  // namespace

namespace reflection {

// Overloads differ only in their tag, so a further plain type needs one here with a matching value
// type.
const ValueType& Find(Tag<bool>) { return One<BoolType>(); }
const ValueType& Find(Tag<int>) { return One<WholeType<int>>(); }
const ValueType& Find(Tag<unsigned>) { return One<WholeType<unsigned>>(); }
const ValueType& Find(Tag<std::int64_t>) { return One<WholeType<std::int64_t>>(); }
const ValueType& Find(Tag<std::uint64_t>) { return One<WholeType<std::uint64_t>>(); }
const ValueType& Find(Tag<float>) { return One<FractionType<float>>(); }
const ValueType& Find(Tag<double>) { return One<FractionType<double>>(); }
const ValueType& Find(Tag<std::string>) { return One<TextType>(); }
const ValueType& Find(Tag<Color>) { return One<ColorType>(); }
const ValueType& Find(Tag<std::vector<bool>>) { return One<FlagListType>(); }

}  // namespace reflection

// ---- enums

std::int64_t EnumType::Get(const void* value) const {
    // Reading through signed types keeps negative values when they are widened: a single byte 0xff
    // gives -1, not 255.
    switch (_size) {
        case 1:
            return As<std::int8_t>(value);
        case 2:
            return As<std::int16_t>(value);
        case 4:
            return As<std::int32_t>(value);
        default:
            return As<std::int64_t>(value);
    }
}

// The low bytes come first in memory, so the first _size bytes hold the number's low part: 5 in an
// enum of two bytes is stored as 05 00.
void EnumType::Set(void* value, std::int64_t number) const { std::memcpy(value, &number, _size); }  // little endian

void EnumType::Read(void* value, const Json& json, Reading& reading) const {
    // A number is stored without a look at the entries; only names are checked against them.
    if (const std::int64_t* number = json.AsInt()) return Set(value, *number);
    const std::string* text = json.AsText();
    if (!text) return WrongKind("a name or a number", json, reading);
    const std::string_view name = *text == "NULL" ? std::string_view("NONE") : *text;  // C++ keeps that word for itself
    std::vector<std::string_view> names;
    for (const Entry& entry : _entries) {
        if (entry.name == name) return Set(value, entry.value);
        // Collected along the way, so that after a failed search the list is complete for the
        // suggestion of a near name.
        names.push_back(entry.name);
    }
    reading.Misfit("'" + *text + "' is no value of this" + NearestName(*text, names));
}

Json EnumType::Write(const void* value) const { return Get(value); }

std::string EnumType::WriteKey(const void* value) const {
    const std::int64_t number = Get(value);
    for (const Entry& entry : _entries)
        if (entry.value == number) return entry.name;
    // A value without an entry still needs a key, so its digits are used.
    return std::to_string(number);
}

void EnumType::Copy(void* to, const void* from, const Twins&) const { std::memcpy(to, from, _size); }

// ---- described structs

void StructType::Read(void* value, const Json& json, Reading& reading) const {
    if (const Json::Object* members = json.AsObject()) {
        // Members that the JSON doesn't mention keep their present values, so defaults set by the
        // struct survive.
        for (const Json::Member& member : *members) _info().ReadMember(value, member, reading);
        return;
    }
    const Json::List* list = json.AsList();
    if (!list) return WrongKind("an object or a list of its members", json, reading);
    const auto names = _info().FieldNames();
    // For a struct with one list member, [1, 2] is that list itself. [[1, 2]] is excluded here and
    // goes through the loop below, where its only element, [1, 2], is read into the member; both
    // forms give the same result.
    if (names.size() == 1 && !(list->size() == 1 && list->front().AsList())) {
        // What is nothing but a list may be written as that list.
        void* object = value;
        const Field& only = *_info().FindField(names[0], object);
        // The only member may be something else, such as a number; then [5] is an ordinary list of
        // members.
        if (dynamic_cast<const ListType*>(&only.type()))
            return only.type().Read(static_cast<char*>(object) + only.offset, json, reading);
    }
    // Checked before anything is read, so a list that is too long changes nothing. A shorter one
    // is fine and leaves the remaining members as they are.
    if (list->size() > names.size())
        return reading.Misfit("this has only " + std::to_string(names.size()) + " members");
    for (std::size_t i = 0; i < list->size(); ++i) {
        // FindField moves this pointer to the base that has the member, so each lookup has to
        // start again from the whole struct.
        void* object = value;
        const Field& field = *_info().FindField(names[i], object);
        const Reading::Inside inside(reading, names[i]);
        field.type().Read(static_cast<char*>(object) + field.offset, (*list)[i], reading);
    }
}

Json StructType::Write(const void* value) const {
    Json::Object members;
    _info().Write(value, members);
    return members;
}

void StructType::Copy(void* to, const void* from, const Twins& twins) const { _info().Copy(to, from, twins); }

void StructType::Show(const void* value, FieldVisitor& visitor) const { _info().Show(value, visitor); }

// ---- lists

namespace {

bool HasStar(const Json& path) { return path.AsText() && path.AsText()->find('*') != std::string::npos; }

// "shelf/jar_*/lid" becomes the paths of all lids, in the order of the jars.
void AddAll(const std::string& path, Json::List& paths, Reading& reading) {
    const std::size_t star = path.find('*'), start = path.rfind('/', star) + 1;
    const std::size_t end = std::min(path.find_first_of("/:", star), path.size());
    const std::string before = path.substr(0, start), rest = path.substr(end);
    const std::string_view head = std::string_view(path).substr(start, star - start);
    const std::string_view tail = std::string_view(path).substr(star + 1, end - star - 1);

    const SceneObject* parent = reading.FindObject(before.empty() ? "." : before);
    // `paths` may already hold results of earlier entries, so success is judged by growth, not by
    // whether it is empty.
    const std::size_t known = paths.size();
    std::map<std::string, int> alike;
    for (const SceneObject* child : parent ? parent->Children() : std::vector<SceneObject*>()) {
        const std::string& name = child->Name();
        // The length check keeps head and tail from sharing characters: "a*a" must not match a
        // child named "a".
        if (name.size() < head.size() + tail.size() || !name.starts_with(head) || !name.ends_with(tail)) continue;
        // Children of the same name are told apart by index: the first "jar_a" stays plain, the
        // second becomes "jar_a[1]".
        const int index = alike[name]++;
        paths.push_back(before + name + (index > 0 ? "[" + std::to_string(index) + "]" : "") + rest);
    }
    // A missing parent ends up here too, since it is treated as having no children.
    if (paths.size() == known) reading.Misfit("nothing lies at '" + path + "'");
}

// In a list of lists each of them may lie in a wrapper: { "_list": [1, 2] }
const Json& Unwrapped(const Json& json) {
    // Returns a reference into the given JSON, which must outlive its use. Anything without
    // exactly this form comes back as it is.
    const Json::Object* members = json.AsObject();
    return members && members->size() == 1 && members->front().first == "_list" ? members->front().second : json;
}

}  // namespace

void ListType::Read(void* value, const Json& json, Reading& reading) const {
    // Static because `list` points to it; null is read as an empty list.
    static const Json::List nothing;
    const Json::List* list = json.IsNull() ? &nothing : Unwrapped(json).AsList();
    if (!list) return WrongKind("a list", json, reading);
    // Declared outside the block below, since `list` may point to it until the end of the method.
    Json::List all;
    // Stars are expanded only where the elements are references. In a list of texts a star is an
    // ordinary character.
    if (std::any_of(list->begin(), list->end(), HasStar) && dynamic_cast<const RefType*>(&_element())) {
        for (const Json& path : *list)
            if (HasStar(path))
                AddAll(*path.AsText(), all, reading);
            else
                all.push_back(path);
        list = &all;
    }
    Resize(value, list->size());
    // Asked for after Resize, which may move the elements. Where the length is fixed, the count
    // can differ from the JSON's: with 3 places and 5 elements there is a misfit, and the first 3
    // are still read.
    const auto [first, count] = Elements(value);
    if (count < list->size()) reading.Misfit("this has only " + std::to_string(count) + " places");
    for (std::size_t i = 0; i < std::min(count, list->size()); ++i) {
        const Reading::Inside inside(reading, static_cast<int>(i));
        _element().Read(first + i * _stride, (*list)[i], reading);
    }
}

Json ListType::Write(const void* value) const {
    const auto [first, count] = Elements(const_cast<void*>(value));
    Json::List list;
    list.reserve(count);
    for (std::size_t i = 0; i < count; ++i) list.push_back(_element().Write(first + i * _stride));
    return list;
}

void ListType::Copy(void* to, const void* from, const Twins& twins) const {
    // The source is only read; the cast is there because Elements serves both reading and writing.
    const auto [source, count] = Elements(const_cast<void*>(from));
    Resize(to, count);
    // Must follow Resize, as an address taken before it could point to memory that was given up.
    char* target = Elements(to).first;
    for (std::size_t i = 0; i < count; ++i) _element().Copy(target + i * _stride, source + i * _stride, twins);
}

void ListType::Show(const void* value, FieldVisitor& visitor) const {
    // The list is met as a whole before its elements, so the visitor can also notice an empty one.
    visitor.Meet(value, *this);
    const auto [first, count] = Elements(const_cast<void*>(value));
    for (std::size_t i = 0; i < count; ++i) {
        const FieldVisitor::Inside inside(visitor, static_cast<int>(i));
        _element().Show(first + i * _stride, visitor);
    }
}

// Nobody counts on records that it owns: those are tasks and the like, done if there are any. Nor does on sounds.
const std::type_info* ListType::Lacks(const void* value) const {
    const ValueType& element = _element();
    if (dynamic_cast<const OwnedRecordType*>(&element) || &element == &reflection::TypeOf<Asset<AudioClip>>())
        return nullptr;
    // An empty list has no single wanted class to name, so void stands for it, unlike for
    // references and assets, which return the type they want.
    return Elements(const_cast<void*>(value)).second == 0 ? &typeid(void) : nullptr;
}

// ---- maps

void MapType::Read(void* value, const Json& json, Reading& reading) const {
    // Comes before the checks, so null leaves an empty map, and so does JSON of a wrong kind.
    Clear(value);
    if (json.IsNull()) return;
    const Json::Object* members = json.AsObject();
    if (!members) return WrongKind("an object", json, reading);
    for (const auto& [name, element] : *members) {
        const Reading::Inside inside(reading, name);
        const std::shared_ptr<void> key = NewKey();
        // The name goes through the key's own type as a text, which is why WholeType accepts
        // digits in texts.
        _key().Read(key.get(), Json(name), reading);
        // Names that give the same key share one element: with whole numbers as keys, "1" and "01"
        // are read into the same place, one after the other.
        _element().Read(At(value, key.get()), element, reading);
    }
}

Json MapType::Write(const void* value) const {
    Json::Object members;
    for (const auto& [key, element] : Entries(const_cast<void*>(value)))
        members.emplace_back(_key().WriteKey(key), _element().Write(element));
    return members;
}

void MapType::Copy(void* to, const void* from, const Twins& twins) const {
    Clear(to);
    for (const auto& [key, element] : Entries(const_cast<void*>(from))) {
        // The key is copied by its type like the element, so a key that is a reference points to
        // the twin's side too.
        const std::shared_ptr<void> twinKey = NewKey();
        _key().Copy(twinKey.get(), key, twins);
        _element().Copy(At(to, twinKey.get()), element, twins);
    }
}

void MapType::Show(const void* value, FieldVisitor& visitor) const {
    // The map itself is not met, unlike a list; only its elements are shown, each under the text
    // of its key.
    for (const auto& [key, element] : Entries(const_cast<void*>(value))) {
        const std::string name = _key().WriteKey(key);
        const FieldVisitor::Inside inside(visitor, name);
        _element().Show(element, visitor);
    }
}

// ---- optional values

void OptionalType::Read(void* value, const Json& json, Reading& reading) const {
    // Set does both jobs: for null it removes the value and returns null, so nothing is read;
    // otherwise it gives a fresh default, so nothing of the earlier value mixes with the new one.
    if (void* inner = Set(value, !json.IsNull())) _inner().Read(inner, json, reading);
}

Json OptionalType::Write(const void* value) const {
    const void* inner = Get(value);
    return inner ? _inner().Write(inner) : Json();
}

void OptionalType::Copy(void* to, const void* from, const Twins& twins) const {
    const void* source = Get(from);
    // An inner place exists only if the source has a value, so `source` isn't null when it is
    // copied.
    if (void* inner = Set(to, source != nullptr)) _inner().Copy(inner, source, twins);
}

// ---- owned records

void OptionalType::Show(const void* value, FieldVisitor& visitor) const {
    // A missing value isn't shown at all; a present one appears directly, without a step of its
    // own in the path.
    if (const void* inner = Get(value)) _inner().Show(inner, visitor);
}

void OwnedRecordType::Read(void* value, const Json& json, Reading& reading) const {
    if (json.IsNull()) {
        Set(value, nullptr);
        return;
    }
    const Json* name = json.Find("type");
    if (!name || !name->AsText()) return reading.Misfit("this must be an object that says its \"type\"");
    std::string problem;
    const NamedType* type = NamedTypes::Records().Find(*name->AsText(), *json.AsObject(), problem);
    if (!type) return reading.Misfit(problem);

    auto* record = static_cast<Record*>(type->create());
    // Set takes ownership, while the raw pointer stays for filling in the members. When Set
    // refuses, the record may already be gone, so the message uses only the type's name.
    if (!Set(value, std::unique_ptr<Record>(record))) return reading.Misfit(type->name + " doesn't belong here");
    // Field offsets count from the start of the complete object, which dynamic_cast to void* finds
    // even if the Record base lies elsewhere in it. "type" chose the class and is no field, so it
    // is left out.
    for (const Json::Member& member : *json.AsObject())
        if (member.first != "type") type->info().ReadMember(dynamic_cast<void*>(record), member, reading);
}

Json OwnedRecordType::Write(const void* value) const {
    const Record* record = Get(value);
    // typeid of the dereferenced pointer gives the record's actual class, not Record. An empty
    // holder and a class without a NamedType both end as null.
    const NamedType* type = record ? NamedTypes::Records().Find(typeid(*record)) : nullptr;
    if (!type) return {};
    Json::Object members{{"type", type->name}};
    type->info().Write(dynamic_cast<const void*>(record), members);
    return members;
}

void OwnedRecordType::Copy(void* to, const void* from, const Twins& twins) const {
    // Emptied first, so that a source without a record, or with one of an unknown class, doesn't
    // leave the old record in place.
    Set(to, nullptr);
    const Record* source = Get(from);
    const NamedType* type = source ? NamedTypes::Records().Find(typeid(*source)) : nullptr;
    if (!type) return;
    auto* record = static_cast<Record*>(type->create());
    // The result needs no check: the source's holder is of the same type and already holds a
    // record of this class.
    Set(to, std::unique_ptr<Record>(record));
    type->info().Copy(dynamic_cast<void*>(record), dynamic_cast<const void*>(source), twins);
}

void OwnedRecordType::Show(const void* value, FieldVisitor& visitor) const {
    // The holder is met even when it is empty; the fields follow only if there is a record of a
    // known class.
    visitor.Meet(value, *this);
    const Record* record = Get(value);
    const NamedType* type = record ? NamedTypes::Records().Find(typeid(*record)) : nullptr;
    if (type) type->info().Show(dynamic_cast<const void*>(record), visitor);
}

// ---- references

static std::map<std::type_index, MakeComponent>& Makers() {
    // Built at the first call, so makers can be registered while other globals are still being
    // initialized, in whatever order that happens.
    static std::map<std::type_index, MakeComponent> makers;
    return makers;
}
// The first maker for a type stays; a second one is ignored and gives false.
bool MakeWhereWanted(const std::type_info& type, MakeComponent make) { return Makers().emplace(type, make).second; }

// "path" takes the first fitting component there, "path:Image" the first Image, "path:Image[1]" the second. Where an
// object is wanted, the one that has the component will do.
void RefType::Read(void* value, const Json& json, Reading& reading) const {
    const std::string* text = json.AsText();
    if (json.IsNull() || (text && text->empty())) {
        Point(value, nullptr);
        return;
    }
    if (!text) return WrongKind("a path", json, reading);

    const TargetPath path(*text);
    SceneObject* object = reading.FindObject(path.object);
    if (!object) return reading.Misfit("nothing lies at '" + *text + "'");
    // A bare path tries the object itself first. Point refuses a target of another kind, and then
    // the components get their turn.
    if (path.component.empty() && path.index == 0 && Point(value, object)) return;
    int toSkip = path.index;
    // The order of the conditions matters, as only a component that matches and fits may lower the
    // count. For "path:Image[1]" `toSkip` is 1 at the first Image, which is passed over, and 0 at
    // the second, which ends the search.
    for (Component* component : object->Components())
        if (path.IsNamed(*component) && (Point(value, component) || Point(value, object)) && toSkip-- == 0) return;
    const auto maker = Makers().find(Wanted());
    // Only a bare path may create a component. A path that names one, or gives an index above 0,
    // asks for something that has to be there already.
    if (path.component.empty() && path.index == 0 && maker != Makers().end()) {
        Point(value, &maker->second(*object));
        return;
    }
    // The loop points the reference at matches that it then skips, so it must be cleared here.
    // Otherwise "path:Image[1]" on an object with one Image would keep that first Image.
    Point(value, nullptr);
    reading.Misfit("'" + *text + "' has no such " + ReadableName(Wanted()));
}

Json RefType::Write(const void*) const { return {}; }

void RefType::Copy(void* to, const void* from, const Twins& twins) const {
    Mortal* target = Target(from);
    // An empty reference stays empty, and the twins are asked only about a real target.
    Point(to, target ? twins.TwinOf(target) : nullptr);
}

// Returns the wanted type as the description of what is missing, or null if the reference is set.
const std::type_info* RefType::Lacks(const void* value) const { return Target(value) ? nullptr : &Wanted(); }

// ---- assets

void AssetType::Read(void* value, const Json& json, Reading& reading) const {
    const std::string* key = json.AsText();
    if (!key && !json.IsNull()) return WrongKind("a key of the catalogue", json, reading);
    std::string problem;
    // Null goes to Load as an empty key. Load reports through `problem`, which becomes a misfit at
    // the current place.
    Load(value, key ? *key : "", problem);
    if (!problem.empty()) reading.Misfit(problem);
}

Json AssetType::Write(const void* value) const {
    const std::string key = Assets::Get().KeyOf(Get(value));
    // An asset for which the catalogue gives no key is written as null, not as an empty text.
    return key.empty() ? Json() : Json(key);
}

const std::type_info* AssetType::Lacks(const void* value) const { return Get(value) ? nullptr : &Wanted(); }
