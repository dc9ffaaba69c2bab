#include "core/platform/BuildInfo.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "core/assets/PathUtils.h"
#include "core/ioc/Errors.h"
#include "engine/device/Screen.h"
#include "engine/net/WebRequest.h"

namespace Modules::General {

static const Engine::SettingsClass<TargetSettings> targetSettings("TargetSettings");

std::string BuildInfo::GetInfoByKey(const std::string& key) {
    using Map = std::map<std::string, std::string>;
    static const Map info = [] {
        const std::string text = Engine::Assets::ReadFile(BuildInfoFilePath);
        return text.empty() ? Map() : nlohmann::json::parse(text).get<Map>();
    }();
    const auto found = info.find(key);
    return found == info.end() ? std::string() : found->second;
}

void TargetSettings::Identity::Fields(Engine::FieldVisitor& visit) {
    FIELDS(applicationIdentifier, applicationName, applicationCompany, kilnProjectId, versionName);
}

void TargetSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(androidSettings, iosSettings); }

}  // namespace Modules::General

namespace Modules::General::Utilities {

std::unique_ptr<Engine::Texture> SplashHelper::LoadSplash() {
    const auto request = Engine::WebRequest::Send({.url = PathUtils::GetStreamingAssetsFile("splash", "png")});
    const Engine::Image image = request->IsSuccess() ? Engine::Image::FromPng(request->Text()) : Engine::Image();
    if (image.IsEmpty()) return nullptr;
    auto texture = std::make_unique<Engine::Texture>(image, Engine::TextureFilter::Linear, Engine::TextureWrap::Clamp);
    splashSize = SplashHelperUtility::CalculateSplashSize(
        {static_cast<float>(image.width), static_cast<float>(image.height)}, 2);
    return texture;
}

Engine::Vector2 SplashHelperUtility::CalculateSplashSize(Engine::Vector2 textureSize, int splashType) {
    const float width = textureSize.x / static_cast<float>(Engine::Screen::Width());
    const float height = textureSize.y / static_cast<float>(Engine::Screen::Height());
    switch (splashType) {
        case 0:
            return textureSize / std::max({width, height, 1.0f});
        case 1:
            return textureSize / std::max(width, height);
        case 2:
            return textureSize / std::min(width, height);
        default:
            throw Foundation::InvalidOperation(
                Engine::Format("Splash type with value {0} not implemented!", splashType));
    }
}

}  // namespace Modules::General::Utilities
