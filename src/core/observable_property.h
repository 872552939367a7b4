#pragma once

#include "engine/base/event.h"

#include <utility>

// A value that tells of each change, also when it is set to what it was.
template <class T>
class ObservableProperty {
public:
    ObservableProperty() = default;
    explicit ObservableProperty(T initialValue) : _value(std::move(initialValue)) {}

    Event<const T&, const T&> OnPropertyChange;  // from, to

    const T& Value() const { return _value; }
    void SetValue(T value) {
        const T from = std::exchange(_value, std::move(value));
        OnPropertyChange(from, _value);
    }
    operator const T&() const { return _value; }

private:
    T _value{};
};
