#pragma once

#include <atomic>
#include <cstddef>

// Counts the memory of something large, as long as that lives.
class Bulk {
public:
    explicit Bulk(std::size_t bytes) : _bytes(bytes) { s_all += bytes; }
    ~Bulk() { s_all -= _bytes; }
    Bulk(const Bulk&) = delete;

    static std::size_t All() { return s_all; }

private:
    std::size_t _bytes;
    static inline std::atomic<std::size_t> s_all = 0;
};
