#include "engine/objects/ref.h"

#include <vector>

namespace {

// Never shrinks and outlives every static, so that a Ref in a static variable may still ask.
struct Numbers {
    std::vector<std::uint32_t> generations;
    std::vector<std::uint32_t> free;
};

Numbers& AllNumbers() {
    static Numbers& numbers = *new Numbers;
    return numbers;
}

}  // namespace

Mortal::Mortal() {
    Numbers& numbers = AllNumbers();
    if (numbers.free.empty()) {
        _slot = static_cast<std::uint32_t>(numbers.generations.size());
        numbers.generations.push_back(1);
    } else {
        _slot = numbers.free.back();
        numbers.free.pop_back();
    }
    _generation = numbers.generations[_slot];
}

Mortal::~Mortal() { Die(); }

void Mortal::Die() {
    if (!Lives(_slot, _generation)) return;
    ++AllNumbers().generations[_slot];
    AllNumbers().free.push_back(_slot);
}

bool Mortal::Lives(std::uint32_t slot, std::uint32_t generation) {
    return AllNumbers().generations[slot] == generation;
}
