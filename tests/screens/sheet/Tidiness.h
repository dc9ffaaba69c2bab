#pragma once

#include <string>
#include <vector>

// What eyes would complain of in the open screens, as far as a test can see it.
class Tidiness {
public:
    static std::vector<std::string> Problems();
    // What stands so near to the lower edge that a banner of that many pixels lies on it.
    static std::vector<std::string> CoveredBelow(float height);
};
