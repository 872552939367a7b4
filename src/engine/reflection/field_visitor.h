#pragma once

#include "engine/reflection/reading.h"
#include "engine/reflection/value_type.h"

// Is shown every field of a component, with all that lies in its records and lists.
class FieldVisitor : public FieldWay {
public:
    virtual void Meet(const void* value, const ValueType& type) = 0;  // Place() tells its name
};
