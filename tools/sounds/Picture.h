#pragma once

#include "content/sound/Mix.h"

// Draws which notes are heard when, as a PNG file: time goes to the right, each row is a key of a piano, and a line
// stands at the end of each bar.
void DrawSound(const Content::Sound& sound, const Content::fs::path& file);
