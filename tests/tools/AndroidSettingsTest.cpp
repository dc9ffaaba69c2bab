#include <gtest/gtest.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "../../tools/android/AndroidSettings.h"

TEST(AndroidSettings, PutsALineAboveEveryMarkerOnce) {
    const std::string file = testing::TempDir() + "/template.gradle";
    std::ofstream(file) << "a\n**TAG**\nb\n**TAG**\n";
    AndroidSettingUtils::PutTextByTag("**TAG**", "new", file);
    AndroidSettingUtils::PutTextByTag("**TAG**", "new", file);
    AndroidSettingUtils::PutTextByTag("**OTHER**", "more", file);
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    EXPECT_EQ(text.str(), "a\nnew\n**TAG**\nb\nnew\n**TAG**\n");
    std::remove(file.c_str());
    EXPECT_THROW(AndroidSettingUtils::PutTextByTag("Linux", "new", "/proc/version"), std::runtime_error);  // read-only
}

TEST(AndroidSettings, FillsManifestEntries) {
    AndroidManifestElement element;
    element.contentFormat = "{0}-{1}";
    element.SetValues({"{1}", "abc"});
    EXPECT_EQ(element.Content(), "{1}-abc");
    element.SetValues({"12", "abc"});
    EXPECT_EQ(element.Content(), "\\u0031\\u0032-abc");
    testing::internal::CaptureStdout();  // where the entries go
    element.SetValues({});
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "");
    EXPECT_EQ(element.Content(), "\\u0031\\u0032-abc");
}

TEST(AndroidSettings, ListsFilesFromTheFoldersBelowFirst) {
    const std::string folder = testing::TempDir() + "/android_files";
    std::filesystem::create_directories(folder + "/deep/er");
    for (const char* name : {"/a.txt", "/b.png", "/deep/er/c.txt"}) std::ofstream(folder + name) << name;
    EXPECT_EQ(AndroidSettingUtils::GetAllFilesInDirectory(folder, "*.txt"),
              (std::vector<std::string>{folder + "/deep/er/c.txt", folder + "/a.txt"}));
    for (char name = 'd'; name < 'm'; ++name) std::ofstream(folder + "/" + name + ".txt") << name;
    EXPECT_EQ(AndroidSettingUtils::GetAllFilesInDirectory(folder + "/", "*.txt").front(), folder + "/deep/er/c.txt");
    std::filesystem::remove_all(folder);
}
