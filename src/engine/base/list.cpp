#include "engine/base/list.h"

#include <stdexcept>
#include <string>

void ThrowBeyondList(const void*, std::size_t count, std::size_t index) {
    throw std::out_of_range("number " + std::to_string(static_cast<std::ptrdiff_t>(index)) +
                            " is asked for of a list of " + std::to_string(count));
}
