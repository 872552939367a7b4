/*
 * Turns the use of an absent reference, list entry or component into an exception, and a caught
 * exception into a report. ThrowUnset and ThrowBeyondList know only the address of what was used,
 * so they search the components of the world for the field that lies there. Where ThrowUnset finds
 * no field, the exception carries the type instead, and ReportFailure uses it to list the gaps of
 * the component that failed. TellOnce then holds back what repeats frame after frame.
 */
#include "engine/objects/missing.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/drawing/drawable.h"
#include "engine/objects/empty_lists.h"
#include "engine/objects/world.h"
#include "engine/reflection/field_visitor.h"
#include "engine/reflection/named_types.h"

#include <malloc.h>

#include <stdexcept>
#include <thread>
#include <unordered_map>

namespace {

// Where the message can't name the field, because what was used is a copy, it may be told by its type.
struct Missing : std::runtime_error {
    explicit Missing(const std::string& message) : std::runtime_error(message), isNamed(true) {}
    Missing(const std::string& message, std::string type) : std::runtime_error(message), type(std::move(type)) {}
    std::string type;
    bool isNamed = false;
};

// Set while statics are initialised, before main runs. The search through the world and the table
// of told messages are kept to this thread.
const std::thread::id s_mainThread = std::this_thread::get_id();

// The cast to void yields the start of the whole object, whatever base the reference came through.
// A class that isn't registered shows no fields.
void ShowFields(const Component& component, FieldVisitor& visitor) {
    const NamedType* type = NamedTypes::Components().Find(typeid(component));
    if (type) type->info().Show(dynamic_cast<const void*>(&component), visitor);
}

std::string NameOf(const Component& component) {
    return ReadableName(typeid(component)) + " of " + component.Object().Path();
}

// ---- whose field lies at an address

class PlaceSearch final : public FieldVisitor {
public:
    explicit PlaceSearch(const void* place) : _place(place) {}
    std::string found;

private:
    // A later match at the same address replaces an earlier one.
    void Meet(const void* value, const ValueType&) override {
        if (value == _place) found = Place();
    }
    const void* _place;
};

template <class Action>
void ForEachComponent(const SceneObject& object, const Action& action) {
    for (const Component* component : object.Components()) action(*component);
    for (const SceneObject* child : object.Children()) ForEachComponent(*child, action);
}

// Catches members that aren't authored, by asking whether the place lies in the component's heap
// block. This needs a component allocated on its own, as AddComponent's make_unique does. With a
// block of 64 usable bytes, distances 0 to 63 count.
bool IsPartOf(const Component& component, const void* place) {
    void* start = const_cast<void*>(dynamic_cast<const void*>(&component));
    const auto distance = static_cast<const char*>(place) - static_cast<const char*>(start);
    return distance >= 0 && distance < static_cast<std::ptrdiff_t>(malloc_usable_size(start));
}

struct Owner {
    const Component* component = nullptr;
    std::string field;  // empty if it isn't an authored one
};

// Without a field name the search goes on, so a later component that shows an authored field at
// this place still wins. Once a name is found, the rest are skipped. On another thread or without
// a world the owner stays empty.
Owner OwnerOf(const void* place) {
    Owner owner;
    if (std::this_thread::get_id() != s_mainThread || !World::Exists()) return owner;
    PlaceSearch search(place);
    World::Get().ForEachRoot([&](const SceneObject& root) {
        ForEachComponent(root, [&](const Component& component) {
            if (!search.found.empty()) return;
            ShowFields(component, search);
            if (!search.found.empty() || IsPartOf(component, place)) owner = {&component, search.found};
        });
    });
    return owner;
}

// ---- what a component lacks

class Gaps final : public FieldVisitor {
public:
    explicit Gaps(const std::string& type) : _type(type) {}
    std::string names;

private:
    // An empty _type accepts whatever is lacking. The length is checked before adding, so the last
    // name may run past 200.
    void Meet(const void* value, const ValueType& type) override {
        const std::type_info* lacks = type.Lacks(value);
        if (!lacks || (!_type.empty() && ReadableName(*lacks) != _type)) return;
        if (names.size() < 200) names += (names.empty() ? "" : ", ") + Place();
    }
    const std::string& _type;
};

// "; Till of shop:counter has no _lock, _key": of the type, if one is given, or of any; void: lists. Whoever uses a
// reference may have it from somebody below. Nobody counts on lists that only say how something looks.
std::string GapsOf(const Component& component, const std::string& type,
                   const std::function<bool(const Component&)>& counts = {}) {
    std::string text;
    // The name of void stands for lists, since no reference can have that type.
    const bool areLists = type == ReadableName(typeid(void));
    const auto add = [&](const Component& candidate) {
        if (!text.empty() || (areLists && dynamic_cast<const Drawable*>(&candidate))) return;
        Gaps gaps(type);
        ShowFields(candidate, gaps);
        if (!gaps.names.empty()) text = "; " + NameOf(candidate) + " has no " + gaps.names;
    };
    // The component itself goes first and isn't put to counts. The walk below meets it again,
    // which adds nothing: either the text is already filled or there was no gap.
    add(component);
    ForEachComponent(component.Object(), [&](const Component& part) {
        if (!counts || counts(part)) add(part);
    });
    return text;
}

// From "T* Ref<T>::Present() const [with T = {anonymous}::Till]".
std::string TypeIn(std::string function) {
    const std::string start = "T = ", unnamed = "{anonymous}::", constant = "const ";
    function.erase(0, function.find(start) + start.size());
    // The type ends at ';' if more parameters follow, else at ']'. The min is needed because erase
    // throws on npos.
    function.erase(std::min(function.find_first_of(";]"), function.size()));
    for (const std::string& part : {unnamed, constant})
        for (auto at = function.find(part); at != function.npos; at = function.find(part))
            function.erase(at, part.size());
    return function;
}

// What fails in every frame is told in the first.
void TellOnce(const std::string& text) {
    if (std::this_thread::get_id() != s_mainThread) return Report::Error(text);
    static std::unordered_map<std::string, long> s_lastFrames;
    const long frame = Clock::Exists() ? Clock::Get().Frame() : 0;
    if (s_lastFrames.size() > 1000) s_lastFrames.clear();
    const auto [last, isNew] = s_lastFrames.try_emplace(text, frame);
    // The exchange notes this frame even when the message is held back, so an unbroken run stays
    // silent: failures in frames 10, 11 and 12 are told once, and one in frame 20 is told again,
    // as 20 - 12 is more than 1. In frame 0, or without a clock, each one is told.
    const bool goesOn = !isNew && frame > 0 && frame - std::exchange(last->second, frame) <= 1;
    if (!goesOn) Report::Error(text);
}

}  // namespace

// A component found without a field name isn't mentioned here; the type goes along so that
// ReportFailure can look for gaps of that type.
void ThrowUnset(const void* place, const char* function, bool wasSet) {
    const std::string type = TypeIn(function), what = wasSet ? ", which is gone" : ", which isn't set";
    const Owner owner = OwnerOf(place);
    if (owner.field.empty()) throw Missing("some " + type + " is needed" + what, type);
    throw Missing(NameOf(*owner.component) + " needs its " + owner.field + what);
}

void ThrowBeyondList(const void* place, std::size_t count, std::size_t index) {
    const Owner owner = OwnerOf(place);
    // The cast shows an index that wrapped below zero as -1 rather than as a huge number.
    const std::string entry = (owner.field.empty() ? "a list's " : "its " + owner.field) + "[" +
                              std::to_string(static_cast<std::ptrdiff_t>(index)) + "], but has " +
                              std::to_string(count);
    if (!owner.component) throw Missing("somebody needs " + entry, ReadableName(typeid(void)));
    throw Missing(NameOf(*owner.component) + " needs " + entry +
                  (owner.field.empty() ? GapsOf(*owner.component, ReadableName(typeid(void))) : ""));
}

void ThrowLacking(const SceneObject& object, const char* function) {
    throw Missing(object.Path() + " needs its " + TypeIn(function) + ", which isn't there");
}

std::string EmptyListsOf(const Component& component, const std::function<bool(const Component&)>& counts) {
    return GapsOf(component, ReadableName(typeid(void)), counts);
}

// Must be called while an exception is being handled, because the bare throw below raises it again
// to learn its type; with none, the program would end. A null who is told as "something".
void ReportFailure(const Mortal* who, const char* moment) noexcept try {
    const auto* component = dynamic_cast<const Component*>(who);
    const auto* object = dynamic_cast<const SceneObject*>(who);
    std::string text = component ? NameOf(*component) : object ? object->Path() : "something";
    text += std::string(" failed while ") + moment + ": ";
    try {
        throw;
    } catch (const Missing& missing) {
        text += missing.what();
        // Gaps are added only if the message couldn't name the field itself.
        TellOnce(text + (component && !missing.isNamed ? GapsOf(*component, missing.type) : ""));
    } catch (const std::exception& error) {
        TellOnce(text + error.what());
    } catch (...) {
        TellOnce(text + "it threw something");
    }
} catch (...) {  // there isn't even memory for a message
}
