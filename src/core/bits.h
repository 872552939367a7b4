#pragma once

#include <cstdint>

// Saved sets of flags are 32-bit integers: flag i of a list is bit i % 32 of the integer i / 32.
namespace Bits {

constexpr int GetBit(int index) { return static_cast<int>(std::uint32_t{1} << index); }

}  // namespace Bits

namespace BitOperations {

constexpr bool Contains(int memory, int mask) { return (memory & mask) == mask; }
constexpr int Add(int memory, int mask) { return memory | mask; }
// A mask that is only partly set clears nothing.
constexpr int Remove(int memory, int mask) { return Contains(memory, mask) ? memory & ~mask : memory; }

}  // namespace BitOperations
