#pragma once

#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>

#include "engine/base/Format.h"
#include "engine/storage/PreferenceFile.h"

// A save with a damaged part in which nothing of worth stands.
struct SpoiledSave {
    static constexpr int Worthless = 400;

    // Adds the part, and damages it. False when the file cannot be written.
    static bool Make(const std::string& path) {
        {
            Engine::PreferenceFile file(path);
            auto values = file.Load();
            if (!values) return false;
            std::unordered_set<std::string> keys;
            for (int i = 0; i < Worthless; ++i) {
                const std::string key = Engine::Format("zz{0:D3}", i);
                (*values)[key] = "worthless" + std::string(100, '.');
                keys.insert(key);
            }
            if (!file.Write(*values, keys)) return false;
        }
        std::ostringstream text;
        text << std::ifstream(path, std::ios::binary).rdbuf();
        const size_t page = text.str().rfind("worthless") / 4096 * 4096;
        std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
        file.seekp(static_cast<std::streamoff>(page));
        file << std::string(200, '\xee');
        return bool(file);
    }
};
