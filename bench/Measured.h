#pragma once

#include <benchmark/benchmark.h>

#include <cstdint>

// Calls of operator new so far, from any thread.
int64_t AllocationCount();

// Starts the engine without a window once for the whole program, with the built content.
void StartEngine();
