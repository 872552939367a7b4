#pragma once

#include "engine/reflection/json.h"

#include <string>
#include <typeinfo>

class FieldVisitor;
class Mortal;
class Reading;

// Finds the copies of what references inside a copied tree point to.
class Twins {
public:
    virtual Mortal* TwinOf(Mortal* original) const = 0;  // the original itself if it wasn't copied

protected:
    ~Twins() = default;
};

// How the values of one C++ type are read, written and copied, whatever the type is. One object of it
// exists for each type; TypeOf<T>() in field_types.h finds it.
class ValueType {
public:
    // A value that doesn't fit is left as it was, and `reading` hears of it.
    virtual void Read(void* value, const Json& json, Reading& reading) const = 0;
    virtual Json Write(const void* value) const = 0;
    virtual std::string WriteKey(const void* value) const;  // as the name of a member
    virtual void Copy(void* to, const void* from, const Twins& twins) const = 0;

    virtual void Show(const void* value, FieldVisitor& visitor) const;  // itself, then whatever it is made of
    // What it should point at, if that isn't set; void for an empty list.
    virtual const std::type_info* Lacks(const void*) const { return nullptr; }

protected:
    constexpr ValueType() = default;
    ~ValueType() = default;
};
