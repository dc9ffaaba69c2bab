#pragma once

#include <filesystem>

namespace Trazzle {

// For authoring tools.
struct ResourcesUtility {
    // Calls with every file below the folder; those of inner folders come first.
    template <class F>
    static void PerformActionOnFilesRecursively(const std::filesystem::path& rootDir, F action) {
        for (const auto& entry : std::filesystem::directory_iterator(rootDir)) {
            if (entry.is_directory()) PerformActionOnFilesRecursively(entry.path(), action);
        }
        for (const auto& entry : std::filesystem::directory_iterator(rootDir)) {
            if (entry.is_regular_file()) action(entry.path());
        }
    }
};

}  // namespace Trazzle
