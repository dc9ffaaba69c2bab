#pragma once

#include "Mix.h"

namespace Content {

// As the game gets it. The file of a loop begins with a copy of its end, from which the seam is made anew when it is
// read: its name says so.
std::string SoundExtension(const Recipe& recipe);
void WriteSound(const Sound& sound, bool isLoop, const fs::path& file);
Sound ReadSound(const fs::path& file);

}  // namespace Content
