#pragma once

#include "content/sound/Recipe.h"

// What a player hears in a stretch of the running game: how loud it is, how often the tunes change and their chords
// clash, and what comes again and again. The folder has the recording and the notes of ListeningTest.
void PrintHeard(const std::string& folder, const std::map<std::string, Content::Recipe>& recipes);
