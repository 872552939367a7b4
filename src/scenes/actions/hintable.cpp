#include "scenes/actions/hintable.h"

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

std::string IHintable::GetName() {
    if (_firstName.empty()) _firstName = dynamic_cast<const Component&>(*this).Object().Name();
    return _firstName;
}
