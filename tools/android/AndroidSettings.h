#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

// Prepares the Android build: puts authored lines into the build templates, above their markers, and fills manifest
// entries with key values.

enum class AndroidGradleTagType {
    Dependencies = 0,
    Repositories = 1,
    PluginsAbove = 2,
    PluginsBelow = 3,
    BuildScriptDependencies = 4,
    BuildScriptRepositories = 5
};
enum class AndroidManifestParent { Manifest = 0, Application = 1, MainActivity = 2 };

struct AndroidGradleElement {
    AndroidGradleTagType type;
    std::string additionalText;
};

class AndroidManifestElement {
public:
    AndroidManifestParent parent = AndroidManifestParent::Manifest;
    std::string contentFormat;  // with places {0}, {1}, ...

    // The filled text, or the format while it is not filled.
    const std::string& Content() const { return content.empty() ? contentFormat : content; }
    // Values of digits alone are written as escapes, so that the manifest takes them for texts.
    void SetValues(const std::vector<std::string>& values);

private:
    std::string content;
};

struct GradleBuldSettings {
    // The lines that every build gets.
    static std::vector<std::string> DependenciesGradleElements();
    static std::string GetTagByType(AndroidGradleTagType type);
    static std::map<AndroidGradleTagType, std::string> TagsInfos();
};

struct AndroidGradleUtilities {
    static std::string FilePathByTagType(AndroidGradleTagType type);
};

class AndroidBuildSettings {
public:
    std::vector<AndroidManifestElement> androidManifestElements;
    std::vector<AndroidGradleElement> androidGradleElements;
    bool isUseStartGradleElements = true;

    void Reset() { androidGradleElements.clear(); }
    void AddGradleElements(AndroidGradleTagType tagType, const std::vector<std::string>& lines);
    void SetKeysToManifest(const std::vector<std::string>& keys);
};

struct AndroidSettingUtils {
    static void AddGradleElements(const std::string& dataFolder, const std::vector<AndroidGradleElement>& elements);
    // Above every occurrence of the tag; a text that is there already is not put in again.
    static void PutTextByTag(const std::string& tag, const std::string& text, const std::string& file);
    static std::vector<std::string> SplitString(const std::string& text);
    static bool IsArraysEquals(const std::vector<std::string>& a, const std::vector<std::string>& b) { return a == b; }
    // Those whose names fit the mask: first the ones in folders below, then the directory's own.
    static std::vector<std::string> GetAllFilesInDirectory(const std::string& directory, const std::string& mask);
};
