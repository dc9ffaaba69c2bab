#pragma once

#include <fstream>

#include "EngineTest.h"
#include "engine/scene/Asset.h"
#include "game/IngameData.h"
#include "levels/order/LevelsOrder.h"

// Levels and their order from a content folder of the test's own.
class LevelContentTest : public EngineTest {
protected:
    LevelContentTest() { Engine::Assets::Close(); }

    void AddAsset(const std::string& path, const std::string& kind, const std::string& json) {
        const std::string file = std::to_string(files++) + ".json";
        std::ofstream(folder + "/" + file) << json;
        manifest += Engine::Format("{3}{{\"path\": \"{0}\", \"kind\": \"{1}\", \"file\": \"{2}\"}}", path, kind, file,
                                   manifest.empty() ? "" : ", ");
    }
    void AddHeader(const std::string& name, const std::string& json) {
        AddAsset("LevelsRepository/Headers/" + name, "header", json);
    }
    void AddBody(const std::string& name, const std::string& json) {
        AddAsset("LevelsRepository/Bodies/" + name, "body", json);
    }
    void OpenContent() {
        std::ofstream(folder + "/manifest.json") << "{\"assets\": [" << manifest << "]}";
        ASSERT_TRUE(Engine::Assets::Open(folder));
    }
    // The settings group, for a test to fill.
    static Trazzle::IngameData::SettingsGroup& Settings() {
        return const_cast<Trazzle::IngameData::SettingsGroup&>(Trazzle::IngameData::Settings());
    }

private:
    std::string manifest;
    int files = 0;
};
