#include <cstdio>
#include <fstream>
#include <nlohmann/json.hpp>

#include "AndroidSettings.h"

// android_settings PROJECT SETTINGS [KEY...]
// Puts the authored lines of the settings file into the project's build templates, and prints its manifest entries
// filled with the keys.
//     {"gradle": [{"type": 0, "text": "implementation ..."}], "manifest": ["<meta-data android:value=\"{0}\"/>"]}
int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: android_settings PROJECT SETTINGS [KEY...]\n");
        return 2;
    }
    try {
        const auto json = nlohmann::json::parse(std::ifstream(arguments[2]));
        AndroidBuildSettings settings;
        settings.AddGradleElements(AndroidGradleTagType::Dependencies,
                                   GradleBuldSettings::DependenciesGradleElements());
        for (const auto& element : json.value("gradle", nlohmann::json::array())) {
            settings.AddGradleElements(static_cast<AndroidGradleTagType>(element.at("type").get<int>()),
                                       {element.at("text")});
        }
        AndroidSettingUtils::AddGradleElements(arguments[1], settings.androidGradleElements);
        for (const auto& entry : json.value("manifest", nlohmann::json::array())) {
            settings.androidManifestElements.emplace_back().contentFormat = entry;
        }
        settings.SetKeysToManifest({arguments + 3, arguments + count});
        for (const AndroidManifestElement& element : settings.androidManifestElements)
            std::puts(element.Content().c_str());
    } catch (const std::exception& error) {
        std::fprintf(stderr, "android_settings: %s\n", error.what());
        return 1;
    }
    return 0;
}
