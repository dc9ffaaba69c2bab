#pragma once

#include <set>
#include <string>

namespace Qe {

// Names that players may not choose, by the words of the file ForbiddenWords.txt.
class ForbiddenWords {
public:
    // Reads the list, unless it is there already.
    static void Load();
    // Whether any of the words is in it; blanks and the case of letters do not count.
    static bool isForbidden(const std::string& word);
    // The name, or "****" in its place.
    static std::string CheckedName(const std::string& name) { return isForbidden(name) ? "****" : name; }

    // Words between ideographic commas, line by line; "--" begins a line that is a comment.
    static std::set<std::string> Read(const std::string& list);

private:
    static inline std::set<std::string> words;
};

}  // namespace Qe
