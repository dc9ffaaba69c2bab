#include "AndroidSettings.h"

#include <fnmatch.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Format.h"

namespace {

struct Tag {
    const char* marker;
    const char* file;
};

constexpr const char* mainTemplate = "Plugins/Android/mainTemplate.gradle";
constexpr const char* baseProjectTemplate = "Plugins/Android/baseProjectTemplate.gradle";

// In the order of the tag types.
constexpr Tag tags[] = {
    {"**CUSTOMDEPENDENCIES**", mainTemplate},
    {"**CUSTOMREPOSITORIES**", baseProjectTemplate},
    {"**CUSTOMPLUGINSABOVE**", mainTemplate},
    {"**CUSTOMPLUGINSBELOW**", mainTemplate},
    {"**CUSTOMBUILDSCRIPTDEPENDENCIES**", baseProjectTemplate},
    {"**CUSTOMBUILDSCRIPTREPOSITORIES**", baseProjectTemplate},
};

std::string Trimmed(const std::string& text) {
    constexpr const char* blanks = " \t\r\n";
    const size_t from = text.find_first_not_of(blanks);
    return from == std::string::npos ? std::string() : text.substr(from, text.find_last_not_of(blanks) + 1 - from);
}

std::string Escaped(const std::string& value) {
    const bool isDigits = std::all_of(value.begin(), value.end(), [](char c) { return c >= '0' && c <= '9'; });
    if (!isDigits) return value;
    std::string escaped;
    for (const char digit : value) {
        char escape[8];
        std::snprintf(escape, sizeof escape, "\\u%04X", digit);
        escaped += escape;
    }
    return escaped;
}

void ReplaceAll(std::string& text, const std::string& from, const std::string& to) {
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

}  // namespace

void AndroidManifestElement::SetValues(const std::vector<std::string>& values) {
    if (values.empty()) {
        std::fputs("Values is null\n", stderr);
        return;
    }
    std::vector<std::string> texts;
    std::ranges::transform(values, std::back_inserter(texts), &Escaped);
    content = Engine::FormatValues(contentFormat, std::vector<Engine::FormatValue>(texts.begin(), texts.end()));
}

std::vector<std::string> GradleBuldSettings::DependenciesGradleElements() {
    return AndroidSettingUtils::SplitString(
        "implementation \"androidx.appcompat:appcompat:1.1.0\"\timplementation \"androidx.core:core:1.1.0\"\t"
        "//implementation 'com.google.firebase:firebase-core:16.0.8'\timplementation "
        "'com.google.code.gson:gson:2.8.2'\t"
        "implementation 'org.jsoup:jsoup:1.8.3'");
}

std::string GradleBuldSettings::GetTagByType(AndroidGradleTagType type) {
    const auto index = static_cast<size_t>(type);
    if (index < std::size(tags)) return tags[index].marker;
    std::fprintf(stderr, "Tag %zu not found\n", index);
    return {};
}

std::map<AndroidGradleTagType, std::string> GradleBuldSettings::TagsInfos() {
    std::map<AndroidGradleTagType, std::string> infos;
    for (size_t i = 0; i < std::size(tags); ++i) infos[static_cast<AndroidGradleTagType>(i)] = tags[i].marker;
    return infos;
}

std::string AndroidGradleUtilities::FilePathByTagType(AndroidGradleTagType type) {
    return tags[static_cast<size_t>(type)].file;
}

void AndroidBuildSettings::AddGradleElements(AndroidGradleTagType tagType, const std::vector<std::string>& lines) {
    for (const std::string& line : lines) androidGradleElements.push_back({tagType, line});
}

void AndroidBuildSettings::SetKeysToManifest(const std::vector<std::string>& keys) {
    for (AndroidManifestElement& element : androidManifestElements) element.SetValues(keys);
}

void AndroidSettingUtils::AddGradleElements(const std::string& dataFolder,
                                            const std::vector<AndroidGradleElement>& elements) {
    for (const AndroidGradleElement& element : elements) {
        const std::string tag = GradleBuldSettings::GetTagByType(element.type);
        if (!tag.empty())
            PutTextByTag(tag, Trimmed(element.additionalText),
                         dataFolder + "/" + AndroidGradleUtilities::FilePathByTagType(element.type));
    }
}

void AndroidSettingUtils::PutTextByTag(const std::string& tag, const std::string& text, const std::string& file) {
    std::ifstream input(file, std::ios::binary);
    if (!input) throw std::runtime_error(file + ": cannot be read");
    std::ostringstream read;
    read << input.rdbuf();
    std::string content = read.str();
    if (content.find(tag) == std::string::npos || content.find(text) != std::string::npos) return;
    ReplaceAll(content, tag, text + "\n" + tag);
    std::ofstream output(file, std::ios::binary);
    output << content;
    output.close();
    if (!output) throw std::runtime_error(file + ": cannot be written");
}

std::vector<std::string> AndroidSettingUtils::SplitString(const std::string& text) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, '\t');) parts.push_back(part);
    return parts;
}

std::vector<std::string> AndroidSettingUtils::GetAllFilesInDirectory(const std::string& directory,
                                                                     const std::string& mask) {
    namespace fs = std::filesystem;
    std::vector<std::string> below, own;
    for (fs::recursive_directory_iterator entry(directory), end; entry != end; ++entry) {
        if (!entry->is_regular_file() || fnmatch(mask.c_str(), entry->path().filename().c_str(), 0) != 0) continue;
        (entry.depth() == 0 ? own : below).push_back(entry->path().string());
    }
    below.insert(below.end(), own.begin(), own.end());
    return below;
}
