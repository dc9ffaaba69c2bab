#pragma once

#include <benchmark/benchmark.h>

#include <cstdint>

#include "engine/scene/Node.h"

// Calls of operator new so far, from any thread.
int64_t AllocationCount();

// Starts the engine without a window once for the whole program, with the built content. Nobody hears it, so that the
// mixing of sounds is left out.
void StartEngine();
// The same in a window that can be seen. Time still moves by hand.
void OpenWindow(int width, int height);
void RunFrames(int count);

// Frees the node with all below it, as the end of a frame does.
void Discard(Engine::Node& node);
