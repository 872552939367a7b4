#include "kits/marked_place.h"

#include "engine/reflection/either_type.h"

const ValueType& reflection::Find(Tag<MarkedPlace>) {
    static const EitherType s_type(&MarkedPlace::place, &MarkedPlace::mark,
                                   [](const Json& json) { return json.AsText() != nullptr; });
    return s_type;
}
