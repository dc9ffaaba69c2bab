#pragma once

#include "Mix.h"

namespace Content {

// Adds what a room gives back of a sound. In a loop the room still rings from the time before.
void AddReverb(const Sound& source, const Room& room, bool isLoop, Sound& result);

}  // namespace Content
