#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/field_kinds.h"
#include "engine/reflection/record.h"

#include <boost/describe/bases.hpp>
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/describe/members.hpp>

#include <array>
#include <bit>
#include <map>
#include <memory>
#include <optional>
#include <vector>

// What scenes may call on every object and component.
BOOST_DESCRIBE_STRUCT(SceneObject, (), (SetActive, SetAsFirstSibling, SetAsLastSibling))
BOOST_DESCRIBE_STRUCT(Component, (), (SetEnabled))

// From C++ types to ValueTypes. Only REGISTER_COMPONENT, REGISTER_RECORD and the reading of saved records
// need this: include it in sources, not in headers.
namespace reflection {

template <class T>
struct Tag {};

// ---- single values

const ValueType& Find(Tag<bool>);
const ValueType& Find(Tag<int>);
const ValueType& Find(Tag<unsigned>);
const ValueType& Find(Tag<std::int64_t>);
const ValueType& Find(Tag<std::uint64_t>);
const ValueType& Find(Tag<float>);
const ValueType& Find(Tag<double>);
const ValueType& Find(Tag<std::string>);
const ValueType& Find(Tag<Color>);  // also as "#rrggbb" or "#rrggbbaa"
const ValueType& Find(Tag<std::vector<bool>>);

template <class T>
const ValueType& TypeOf() {
    return Find(Tag<T>());
}

template <template <class...> class L, class... D>
std::span<const EnumType::Entry> EntriesOf(L<D...>) {
    static constexpr EnumType::Entry Entries[] = {{D::name, static_cast<std::int64_t>(D::value)}...};
    return Entries;
}

template <class T>
requires std::is_enum_v<T>
const ValueType& Find(Tag<T>) {
    static_assert(boost::describe::has_describe_enumerators<T>::value, "name its values with BOOST_DESCRIBE_ENUM");
    static const EnumType type(EntriesOf(boost::describe::describe_enumerators<T>()), sizeof(T));
    return type;
}

// ---- described classes

template <class T>
constexpr bool IsDescribed = boost::describe::has_describe_members<T>::value;

template <class T>
const ClassInfo& ClassOf();

template <class T, class Class, class M>
std::ptrdiff_t OffsetOf(M Class::*member) {
    return std::bit_cast<std::ptrdiff_t>(static_cast<M T::*>(member));
}

template <class T, template <class...> class L, class... D>
std::span<const Field> FieldsOf(L<D...>) {
    if constexpr (sizeof...(D) > 0) {
        static const Field fields[] = {{D::name, OffsetOf<T>(D::pointer),
                                        &TypeOf<std::remove_reference_t<decltype(std::declval<T&>().*D::pointer)>>}...};
        return fields;
    }
    return {};
}

template <class T, template <class...> class L, class... D>
std::span<const ClassInfo::Base> BasesOf(L<D...>) {
    if constexpr (sizeof...(D) > 0) {
        static constexpr ClassInfo::Base Bases[] = {{&ClassOf<typename D::type>, [](void* object) -> void* {
                                                         return static_cast<typename D::type*>(static_cast<T*>(object));
                                                     }}...};
        return Bases;
    }
    return {};
}

// ---- methods

struct None {};  // takes no argument
struct Many {};  // takes more than a scene can give

template <class C, class R>
None ArgumentOf(R (C::*)());
template <class C, class R>
None ArgumentOf(R (C::*)() const);
template <class C, class R, class A>
Tag<A> ArgumentOf(R (C::*)(A));
template <class C, class R, class A>
Tag<A> ArgumentOf(R (C::*)(A) const);
Many ArgumentOf(...);

template <class T>
concept IsReadable = requires {
    Find(Tag<T>());
};

template <class K>
constexpr Argument ArgumentOfType() {
    const auto create = [] { return std::static_pointer_cast<void>(std::make_shared<K>()); };
    if constexpr (IsReadable<K>)
        return {&typeid(K), &TypeOf<K>, create};
    else
        return {&typeid(K), nullptr, create};
}
template <class K>
constexpr Argument ArgumentInfo = ArgumentOfType<K>();

template <class T, class D, class A>
constexpr Method MethodWith(Tag<A>) {
    using K = Kept<A>;
    return {D::name, &ArgumentInfo<typename K::Type>, [](void* object, const void* argument) {
                auto& kept = *static_cast<typename K::Type*>(const_cast<void*>(argument));
                (static_cast<T*>(object)->*D::pointer)(K::Unwrap(kept));
            }};
}

template <class T, class D>
constexpr Method MethodOf() {
    using A = decltype(ArgumentOf(D::pointer));
    if constexpr (std::is_same_v<A, None>)
        return {D::name, nullptr, [](void* object, const void*) { (static_cast<T*>(object)->*D::pointer)(); }};
    else if constexpr (std::is_same_v<A, Many>)
        return {D::name, nullptr, nullptr};
    else
        return MethodWith<T, D>(A());
}

template <class T, template <class...> class L, class... D>
std::span<const Method> MethodsOf(L<D...>) {
    if constexpr (sizeof...(D) > 0) {
        static constexpr Method Methods[] = {MethodOf<T, D>()...};
        return Methods;
    }
    return {};
}

template <class T>
const ClassInfo& ClassOf() {
    namespace d = boost::describe;
    if constexpr (IsDescribed<T>) {
        static const ClassInfo info{BasesOf<T>(d::describe_bases<T, d::mod_public>()),
                                    FieldsOf<T>(d::describe_members<T, d::mod_any_access>()),
                                    MethodsOf<T>(d::describe_members<T, d::mod_public | d::mod_function>())};
        return info;
    } else {
        static constexpr ClassInfo Nothing;
        return Nothing;
    }
}

template <class T>
requires(std::is_class_v<T>&& IsDescribed<T>) const ValueType& Find(Tag<T>) {
    static constexpr StructType Type(&ClassOf<T>);
    return Type;
}

// ---- lists

template <class L>
struct ListOf : ListType {
    using Element = typename L::value_type;
    constexpr ListOf() : ListType(&TypeOf<Element>, sizeof(Element)) {}
    std::pair<char*, std::size_t> Elements(void* list) const override {
        L& elements = *static_cast<L*>(list);
        return {reinterpret_cast<char*>(elements.data()), elements.size()};
    }
    void Resize(void* list, std::size_t count) const override {
        if constexpr (requires(L & l) { l.resize(count); }) {
            static_cast<L*>(list)->clear();
            static_cast<L*>(list)->resize(count);
        }
    }
};

template <class E>
const ValueType& Find(Tag<std::vector<E>>) {
    static constexpr ListOf<std::vector<E>> Type;
    return Type;
}

template <class E>
const ValueType& Find(Tag<List<E>>) {
    return TypeOf<std::vector<E>>();
}

template <class E, std::size_t N>
const ValueType& Find(Tag<std::array<E, N>>) {
    static constexpr ListOf<std::array<E, N>> Type;
    return Type;
}

// ---- maps

template <class M>
struct MapOf final : MapType {
    using Key = typename M::key_type;
    constexpr MapOf() : MapType(&TypeOf<Key>, &TypeOf<typename M::mapped_type>) {}
    void Clear(void* map) const override { static_cast<M*>(map)->clear(); }
    void* At(void* map, const void* key) const override {
        return &(*static_cast<M*>(map))[*static_cast<const Key*>(key)];
    }
    std::shared_ptr<void> NewKey() const override { return std::make_shared<Key>(); }
    std::vector<std::pair<const void*, void*>> Entries(void* map) const override {
        std::vector<std::pair<const void*, void*>> entries;
        for (auto& [key, value] : *static_cast<M*>(map)) entries.emplace_back(&key, &value);
        return entries;
    }
};

template <class K, class E>
const ValueType& Find(Tag<std::map<K, E>>) {
    static constexpr MapOf<std::map<K, E>> Type;
    return Type;
}

// ---- optional values, owned records, references, assets

template <class T>
struct OptionalOf final : OptionalType {
    constexpr OptionalOf() : OptionalType(&TypeOf<T>) {}
    void* Get(const void* optional) const override {
        const auto& value = *static_cast<const std::optional<T>*>(optional);
        return value ? const_cast<T*>(&*value) : nullptr;
    }
    void* Set(void* optional, bool isPresent) const override {
        auto& value = *static_cast<std::optional<T>*>(optional);
        value.reset();
        return isPresent ? &value.emplace() : nullptr;
    }
};

template <class T>
const ValueType& Find(Tag<std::optional<T>>) {
    static constexpr OptionalOf<T> Type;
    return Type;
}

template <std::derived_from<Record> T>
struct OwnedRecordOf final : OwnedRecordType {
    Record* Get(const void* holder) const override { return static_cast<const std::unique_ptr<T>*>(holder)->get(); }
    bool Set(void* holder, std::unique_ptr<Record> record) const override {
        T* fitting = dynamic_cast<T*>(record.get());
        if (record && !fitting) return false;
        static_cast<std::unique_ptr<T>*>(holder)->reset(fitting);
        record.release();
        return true;
    }
};

template <class T>
const ValueType& Find(Tag<std::unique_ptr<T>>) {
    static constexpr OwnedRecordOf<T> Type;
    return Type;
}

template <class T>
struct RefTo final : RefType {
    bool Point(void* ref, Mortal* target) const override {
        T* fitting = dynamic_cast<T*>(target);
        if (target && !fitting) return false;
        *static_cast<Ref<T>*>(ref) = fitting;
        return true;
    }
    Mortal* Target(const void* ref) const override {
        return const_cast<Mortal*>(dynamic_cast<const Mortal*>(static_cast<const Ref<T>*>(ref)->Get()));
    }
    const std::type_info& Wanted() const override { return typeid(T); }
};

template <class T>
const ValueType& Find(Tag<Ref<T>>) {
    static constexpr RefTo<T> Type;
    return Type;
}

template <class T>
struct AssetOf final : AssetType {
    void Load(void* asset, const std::string& key, std::string& problem) const override {
        *static_cast<Asset<T>*>(asset) = key.empty() ? nullptr : Assets::Get().Load<T>(key, problem);
    }
    const void* Get(const void* asset) const override { return static_cast<const Asset<T>*>(asset)->get(); }
    const std::type_info& Wanted() const override { return typeid(T); }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<Asset<T>*>(to) = *static_cast<const Asset<T>*>(from);
    }
};

template <class T>
const ValueType& Find(Tag<Asset<T>>) {
    static constexpr AssetOf<T> Type;
    return Type;
}

// ---- events

template <class... Args>
constexpr const Argument* OwnValue() {
    if constexpr (sizeof...(Args) > 0)
        return &ArgumentInfo<typename Kept<std::tuple_element_t<0, std::tuple<Args...>>>::Type>;
    else
        return nullptr;
}

template <class... Args>
const ValueType& Find(Tag<BoundEvent<Args...>>) {
    static constexpr BoundEventType Type(
        [](void* event) -> BoundCalls& { return *static_cast<BoundEvent<Args...>*>(event); }, OwnValue<Args...>());
    return Type;
}

}  // namespace reflection
