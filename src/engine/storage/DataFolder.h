#pragma once

#include <string>

namespace Engine {

// Where everything that is saved lies.
struct DataFolder {
    static const std::string& Path();
    // Makes it when it is missing. Empty: what TRAZZLE_DATA names, or the one of this name among the user's data.
    static void Choose(const std::string& folder, const std::string& name);
};

}  // namespace Engine
