#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

// Runs the real content tools on a small source tree.
class ContentToolTest : public testing::Test {
protected:
    ContentToolTest() {
        char pattern[] = "/tmp/trazzle-content-XXXXXX";
        root = mkdtemp(pattern);
    }
    ~ContentToolTest() override { std::filesystem::remove_all(root); }

    void Write(const std::string& file, const std::string& text) {
        std::filesystem::create_directories((root / "source" / file).parent_path());
        std::ofstream(root / "source" / file) << text;
    }
    // The complaint, empty when all went well.
    std::string Build() {
        const std::string output = Run("content_build", (root / "source").string() + " " + (root / "built").string());
        EXPECT_EQ(status == 0, output.empty()) << output;
        return output;
    }
    std::string Check() { return Run("content_check", (root / "built").string()); }
    // What the tool says; its status stays in status.
    std::string Run(const std::string& tool, const std::string& arguments) {
        const std::filesystem::path folder = std::filesystem::path(std::getenv("TRAZZLE_CONTENT")).parent_path();
        FILE* pipe = popen(("'" + (folder / tool).string() + "' " + arguments + " 2>&1").c_str(), "r");
        std::string output;
        for (int c = fgetc(pipe); c != EOF; c = fgetc(pipe)) output += static_cast<char>(c);
        status = pclose(pipe);
        return output;
    }

    std::filesystem::path root;
    int status = 0;
};
