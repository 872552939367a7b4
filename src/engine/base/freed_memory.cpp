#include "engine/base/freed_memory.h"

#include <cstdlib>  // tells whose library this is

#ifdef __GLIBC__
#include <malloc.h>
#endif

void freed_memory::GiveBackLarge() {
#ifdef __GLIBC__
    constexpr int Large = 1 << 17;  // bytes
    mallopt(M_MMAP_THRESHOLD, Large);
#endif
}

void freed_memory::GiveBack() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}
