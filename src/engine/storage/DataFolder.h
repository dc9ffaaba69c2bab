#pragma once

#include <string>

namespace Engine {

// Where everything that is saved lies.
struct DataFolder {
    static const std::string& Path();
    // Makes it when it is missing. Empty: the user's own data folder, or what TRAZZLE_DATA names.
    static void Choose(const std::string& folder);
};

}  // namespace Engine
