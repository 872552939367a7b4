#include "engine/base/freed_memory.h"

#include <cstdlib>  // tells whose library this is

#ifdef __GLIBC__
#include <malloc.h>
#endif

// Large pieces are given back at once. And all threads share one store, or each would keep pieces of its own.
void freed_memory::KeepLittle() {
#ifdef __GLIBC__
    constexpr int Large = 1 << 17;  // bytes
    mallopt(M_MMAP_THRESHOLD, Large);
    mallopt(M_ARENA_MAX, 1);
#endif
}

void freed_memory::GiveBack() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}
