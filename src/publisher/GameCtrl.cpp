#include "publisher/GameCtrl.h"

#include <algorithm>
#include <filesystem>

#include "core/assets/PathUtils.h"
#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/storage/DataFolder.h"
#include "publisher/PublisherSettings.h"
#include "publisher/sdk/DesktopActivity.h"
#include "publisher/sdk/Managers.h"

namespace Qe {

static const Engine::ComponentClass<GameCtrl> gameCtrl("GameCtrl");
static const Engine::SettingsClass<PublisherSettings> publisherSettings("PublisherSettings");

namespace {

constexpr const char* gameConfigPath = "gameconfig.json";
constexpr float dateDetectTimeout = 5;
constexpr float pauseBetweenPasses = 6;

bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n") == std::string::npos; }
bool Contains(const std::string& text, const char* part) { return text.find(part) != std::string::npos; }

Engine::TimeSpan SinceStart() {
    return Engine::TimeSpan::FromTicks(
        static_cast<int64_t>(Engine::Clock::UnscaledTime() * Engine::TimeSpan::TicksPerSecond));
}

}  // namespace

void GameConfigs::Fields(Engine::FieldVisitor& visit) {
    FIELDS(initCoin, iconPush, videoPush, allUnlock, wxLogin, skipAd, tool, simulateAds, email);
}

void GameTest::CheckTestProjectId(const std::string& pid) {
    const auto& ids = PublisherSettings::Instance().testProjectIds;
    if (std::find(ids.begin(), ids.end(), pid) != ids.end()) isEnabled = true;
}

void GameTest::ResetGameData() {
    namespace fs = std::filesystem;
    GameData::DeleteAll();
    // Whatever else lies in the folder is not the game's.
    constexpr std::string_view written[] = {"preferences.db.", "ab_test_", "protected", "ImageCache", "VideoCache"};
    std::error_code problem;
    for (const auto& entry : fs::directory_iterator(Engine::DataFolder::Path(), problem)) {
        const std::string name = entry.path().filename();
        if (std::ranges::any_of(written, [&](std::string_view start) { return name.starts_with(start); }))
            fs::remove_all(entry.path(), problem);
    }
    Vq::ToolManager::Instance().ApplicationExit();
}

void GameCtrl::LoadGame(Engine::Action<> onLoaded) {
    if (isFirstLoaded) return onLoaded();
    onFirstLoaded = std::move(onLoaded);
    LoadStreamingAsset(gameConfigPath, {this, [this](const Engine::WebRequest& request) {
                                            if (!isFirstLoaded) OnLoadedGameConfig(request);
                                        }});
}

void GameCtrl::LoadStreamingAsset(const std::string& path, const Engine::Action<const Engine::WebRequest&>& callback) {
    if (!path.empty()) StartRoutine(Read(path, callback));
}

Engine::Routine GameCtrl::Read(std::string path, Engine::Action<const Engine::WebRequest&> callback) {
    const char* separator = path.starts_with('/') ? "" : "/";
    const std::string place = "file://" + Modules::General::PathUtils::GetDataRoot() + separator + path;
    Engine::Log::Info("loading streaming asset : " + place);
    const auto request = Engine::WebRequest::Send({.url = place});
    do {
        co_await Engine::NextFrame();
    } while (!request->IsDone());
    callback(*request);
}

void GameCtrl::OnLoadedGameConfig(const Engine::WebRequest& request) {
    if (!request.IsSuccess() || IsBlank(request.Text())) {
        Engine::Log::Info("get gameconfig fail");
    } else {
        Engine::Log::Info("get gameconfig text: " + request.Text());
        GameConfigs read;
        if (Engine::JsonReader::Read(request.Text(), read)) {
            gameConfigs = read;
        } else {
            Engine::Log::Error("gameconfig.json cannot be read, its defaults hold");
        }
    }
    OnGameConfigLoaded();
}

void GameCtrl::OnGameConfigLoaded() {
    const std::string channel = Vq::CoreManager::Instance().GetChannel();
    if (!IsBlank(channel)) {
        GameTest::isEnabled = Contains(channel, "test");
        GameTest::isSkipVideoAd = Contains(channel, "testad");
        if (!Contains(channel, "vivo")) gameConfigs.email.clear();
    }
    GameTest::CheckTestProjectId(Vq::CoreManager::Instance().GetPrjid());
    GameTest::isEnabled |= gameConfigs.tool;
    GameTest::isSkipVideoAd |= gameConfigs.skipAd;
    GameTest::isAdSimulated |= gameConfigs.simulateAds;
    isFirstLoaded = true;
    std::exchange(onFirstLoaded, nullptr)();
}

bool GameCtrl::TryGetTimeNow(Engine::DateTime& time) {
    time = hasDetectDateTime ? datetimeStart + SinceStart() : datetimeStart;
    return hasDetectDateTime;
}

Engine::DateTime GameCtrl::GetTimeNow() {
    Engine::DateTime time;
    return TryGetTimeNow(time) ? time : Engine::Clock::Now();
}

bool GameCtrl::TryGetTimeToday(Engine::DateTime& today) {
    const bool isDetected = TryGetTimeNow(today);
    today = today.Date();
    return isDetected;
}

void GameCtrl::ShokePhoneTime(int64_t milliSeconds) { Vq::AndroidBridge::CallFun("shockPhoneTime", {milliSeconds}); }

void GameCtrl::OnGameException(const std::string& msg) {
    Engine::Log::Error("【游戏逻辑异常】 - " + msg);
    Engine::Clock::SetTimeScale(0);
}

void GameCtrl::OnCreated() {
    datetimeStart = Engine::Clock::Now() - SinceStart();
    StartRoutine(DetectTime());
}

Engine::Routine GameCtrl::DetectTime() {
    while (!hasDetectDateTime && !PublisherSettings::Instance().dateUrls.empty()) {
        timeRequests.clear();
        for (const std::string& url : PublisherSettings::Instance().dateUrls) AskForTime(url);
        co_await Engine::Seconds(pauseBetweenPasses);
    }
}

// The first answer counts.
void GameCtrl::AskForTime(const std::string& url) {
    Engine::Log::Info("getting datetime from url : " + url);
    timeRequests.push_back(Engine::WebRequest::Send({.url = url, .timeout = dateDetectTimeout}));
    timeRequests.back()->OnDone.Add(this, [url](Engine::WebRequest& request) {
        if (!request.IsSuccess()) {
            Engine::Log::Info("get datetime failed from url : " + url + " " + request.Error());
            return;
        }
        const auto date = Engine::DateTime::Parse(request.Header("Date"));
        if (!date) return;
        if (hasDetectDateTime) {
            Engine::Log::Info("get datetime but slow from url : " + url);
            return;
        }
        datetimeStart = date->ToLocal() - SinceStart();
        hasDetectDateTime = true;
        Engine::Log::Info("get datetime " + datetimeStart.IsoText() + " from url : " + url);
    });
}

void GameCtrl::OnUpdate() {
    if (!Engine::Input::IsDown(Engine::KeyCode::Escape) || Vq::DesktopActivity::OwnsBackKey()) return;
    Engine::Log::Info("按返回键 - 退出游戏");
    if (Vq::PayManager::Instance().IsSupportExit()) {
        Engine::Log::Info("按返回键 - 原生退出游戏");
        Vq::PayManager::Instance().OpenExitGame();
    } else {
        Engine::Log::Info("按返回键 - 游戏内退出");
        OnEscapeKey.Raise();
    }
}

}  // namespace Qe
