#include "core/assets/PathUtils.h"

#include <fnmatch.h>

#include <algorithm>
#include <filesystem>
#include <vector>

#include "core/store/CustomDebug.h"
#include "engine/scene/Asset.h"

namespace Modules::General {

namespace {

namespace fs = std::filesystem;

std::string BeforeLast(std::string_view path, char separator) {
    if (path.size() < 2) return {};
    const size_t place = path.rfind(separator, path.size() - 2);
    return place == std::string_view::npos ? std::string() : std::string(path.substr(0, place));
}

std::string Prefixed(const std::string& path, const char* prefix) {
    return path.find(prefix) == std::string::npos ? prefix + path : path;
}

}  // namespace

std::string PathUtils::GetDataRoot() { return Engine::Assets::Folder(); }

std::string PathUtils::AppendPathComponent(const std::string& path, const std::string& component) {
    return (fs::path(path) / component).generic_string();
}
std::string PathUtils::AppendPathExtension(const std::string& path, const std::string& extension) {
    return path + "." + extension;
}

std::string PathUtils::GetStreamingAssetsFile(const std::string& fileName, const std::string& extension) {
    const std::string path = AppendPathComponent(GetDataRoot(), fileName);
    return extension.empty() ? path : AppendPathExtension(path, extension);
}

std::string PathUtils::AppendWwwFilePrefix(const std::string& path) { return Prefixed(path, WWW_FILE_PREFIX); }
std::string PathUtils::AppendWwwJarPrefix(const std::string& path) { return Prefixed(path, WWW_JAR_PREFIX); }
std::string PathUtils::RemovePathExtension(std::string_view path) { return BeforeLast(path, '.'); }
std::string PathUtils::RemoveLastPathComponent(std::string_view path) { return BeforeLast(path, '/'); }
std::string PathUtils::ShellString(const std::string& text) { return "\"" + text + "\""; }

std::string PathUtils::ValidatePathSeparators(std::string_view path) {
    std::string clean;
    for (const char c : path) {
        const bool isSeparator = PATH_SEPARATORS.find(c) != std::string_view::npos;
        if (!isSeparator) clean += c;
        if (isSeparator && !clean.empty() && clean.back() != '/') clean += '/';
    }
    if (clean.ends_with('/')) clean.pop_back();
    return clean;
}

std::string PathUtils::FindPathByPattern(const std::string& root, std::string_view given, PathPatternType type) {
    const std::string pattern = ValidatePathSeparators(given);
    if (pattern.empty()) return {};
    if (type != PathPatternType::File && type != PathPatternType::Directory) {
        CustomDebug::LogWarning("Unknown path pattern type!");
        return {};
    }
    const std::string name = pattern.substr(pattern.rfind('/') + 1);
    const std::string folders = RemoveLastPathComponent(pattern);
    std::vector<std::string> found;
    for (const auto& entry : fs::recursive_directory_iterator(root)) {
        if (entry.is_directory() != (type == PathPatternType::Directory)) continue;
        if (fnmatch(name.c_str(), entry.path().filename().c_str(), 0) != 0) continue;
        if (IsDirectoryInDirectoriesPattern(entry.path().parent_path().generic_string(), folders))
            found.push_back(entry.path().generic_string());
    }
    if (found.empty()) return {};
    std::sort(found.begin(), found.end());
    if (found.size() > 1)
        CustomDebug::LogWarning("Found multiple paths with pattern: " + pattern +
                                ". It may leads to inconsistent results!");
    return found.front();
}

bool PathUtils::IsDirectoryInDirectoriesPattern(std::string directory, std::string pattern) {
    return pattern.empty() || ("/" + ValidatePathSeparators(directory)).ends_with("/" + pattern);
}

}  // namespace Modules::General
