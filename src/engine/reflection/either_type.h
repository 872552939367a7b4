#pragma once

#include "engine/reflection/field_types.h"

namespace reflection {

// A field that scenes write in one of two ways. Each has a member of its own; the first one is the usual one.
template <class Owner, class Usual, class Other>
class EitherType final : public ValueType {
public:
    EitherType(Usual Owner::*usual, Other Owner::*other, bool (*isOther)(const Json&))
        : _usual(usual), _other(other), _isOther(isOther) {}

    void Read(void* value, const Json& json, Reading& reading) const override {
        Owner& owner = *static_cast<Owner*>(value);
        if (_isOther(json))
            TypeOf<Other>().Read(&(owner.*_other), json, reading);
        else
            TypeOf<Usual>().Read(&(owner.*_usual), json, reading);
    }
    Json Write(const void* value) const override {
        return TypeOf<Usual>().Write(&(static_cast<const Owner*>(value)->*_usual));
    }
    void Copy(void* to, const void* from, const Twins& twins) const override {
        Owner& copy = *static_cast<Owner*>(to);
        const Owner& owner = *static_cast<const Owner*>(from);
        TypeOf<Usual>().Copy(&(copy.*_usual), &(owner.*_usual), twins);
        TypeOf<Other>().Copy(&(copy.*_other), &(owner.*_other), twins);
    }

private:
    Usual Owner::*_usual;
    Other Owner::*_other;
    bool (*_isOther)(const Json&);
};

}  // namespace reflection
