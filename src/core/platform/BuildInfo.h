#pragma once

#include <string>

#include "core/init/ScriptableSingleton.h"
#include "engine/render/Texture.h"

namespace Modules::General {

// What kind of build this is.
class BuildInfo {
public:
    static constexpr bool IsDebugBuild = false;
    static constexpr bool IsUaBuild = false;
    static constexpr bool IsChinaBuild = false;
    static constexpr const char* BuildNumberKey = "BuildNumber";
    static constexpr const char* BuildInfoFilePath = "Resources/jenkins_build_info.json";

    // From the file that the build may have left in the content; empty for what it does not say.
    static std::string GetInfoByKey(const std::string& key);
};

// Who the application is, for each platform.
class TargetSettings final : public ScriptableSingleton<TargetSettings> {
public:
    static const std::string& ApplicationIdentifier() { return Instance().androidSettings.applicationIdentifier; }
    static const std::string& ApplicationName() { return Instance().androidSettings.applicationName; }
    static const std::string& ApplicationCompany() { return Instance().androidSettings.applicationCompany; }
    static const std::string& KilnProjectId() { return Instance().androidSettings.kilnProjectId; }
    static const std::string& VersionName() { return Instance().androidSettings.versionName; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Identity {
        std::string applicationIdentifier, applicationName, applicationCompany, kilnProjectId, versionName;
        void Fields(Engine::FieldVisitor& visit);
    };
    Identity androidSettings;
    Identity iosSettings;
};

}  // namespace Modules::General

namespace Modules::General::Utilities {

class ISplashHelper {
public:
    virtual ~ISplashHelper() = default;
    virtual Engine::Vector2 SplashSize() const = 0;
    // Nothing when there is no picture.
    virtual std::unique_ptr<Engine::Texture> LoadSplash() = 0;
    virtual void UnloadSplash(std::unique_ptr<Engine::Texture> texture) = 0;
};

// The still picture that covers the start, and the size at which it covers the screen.
class SplashHelper final : public ISplashHelper {
public:
    Engine::Vector2 SplashSize() const override { return splashSize; }
    std::unique_ptr<Engine::Texture> LoadSplash() override;
    void UnloadSplash(std::unique_ptr<Engine::Texture>) override {}

private:
    Engine::Vector2 splashSize;
};

struct SplashHelperUtility {
    // 0: inside the screen, never enlarged; 1: as large as fits inside; 2: covers the screen.
    static Engine::Vector2 CalculateSplashSize(Engine::Vector2 textureSize, int splashType);
};

}  // namespace Modules::General::Utilities
