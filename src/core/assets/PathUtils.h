#pragma once

#include <string>
#include <string_view>

namespace Modules::General {

// Joins, cuts and cleans paths.
class PathUtils {
public:
    enum class PathPatternType { File = 1, Directory = 2 };

    static constexpr const char* CSV_EXTENSION = "csv";
    static constexpr const char* PNG_EXTENSION = "png";
    static constexpr const char* CAF_EXTENSION = "caf";
    static constexpr char CHAR_DOT = '.';
    static constexpr const char* FORMAT_PATH_ADDITION = "{0}{1}";
    static constexpr const char* FORMAT_PATH_EXTENSION = "{0}.{1}";
    static constexpr const char* FORMAT_PATH_BASHSHELL = "\"{0}\"";
    static constexpr const char* WWW_FILE_PREFIX = "file://";
    static constexpr const char* WWW_JAR_PREFIX = "jar:";
    static constexpr std::string_view PATH_SEPARATORS = "/\\";

    // The folder of read-only files that come with the game.
    static std::string GetDataRoot();
    static std::string AppendPathComponent(const std::string& path, const std::string& component);
    static std::string AppendPathExtension(const std::string& path, const std::string& extension);
    static std::string GetStreamingAssetsFile(const std::string& fileName, const std::string& extension = {});
    static std::string GetStreamingAssetsCsv(const std::string& fileName) {
        return GetStreamingAssetsFile(fileName, CSV_EXTENSION);
    }
    static std::string GetStreamingAssetsPng(const std::string& fileName) {
        return GetStreamingAssetsFile(fileName, PNG_EXTENSION);
    }
    static std::string GetStreamingAssetsCaf(const std::string& fileName) {
        return GetStreamingAssetsFile(fileName, CAF_EXTENSION);
    }
    // Nothing is added that the path contains already.
    static std::string AppendWwwFilePrefix(const std::string& path);
    static std::string AppendWwwJarPrefix(const std::string& path);
    // The text before the last dot or slash. Empty when there is none, or only at the start; one at the very end does
    // not count.
    static std::string RemovePathExtension(std::string_view path);
    static std::string RemoveLastPathComponent(std::string_view path);
    static std::string ShellString(const std::string& text);
    // Single slashes, and none at the ends.
    static std::string ValidatePathSeparators(std::string_view path);

    // For tools: the first file or folder below the root whose name fits the pattern's last part and whose folders
    // end with the parts before it.
    static std::string FindPathByPattern(const std::string& root, std::string_view pattern, PathPatternType type);
    static bool IsDirectoryInDirectoriesPattern(std::string directory, std::string pattern);
};

}  // namespace Modules::General
