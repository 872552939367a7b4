#pragma once

// How often the program has taken memory so far, on any thread.
long Allocations();
