#include "publisher/GameTJ.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Qe {

using Vq::TjManager;

namespace {

bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n\v\f") == std::string::npos; }

void SendVideoSteps(std::initializer_list<const char*> labels, std::initializer_list<const char*> mapped,
                    const std::string& adName) {
    for (const char* step : labels) TjManager::Instance().TJCustomEvent(step, adName);
    for (const char* step : mapped) GameTJ::CustomEvent("ad_video_cp1", Vq::Attributes{{step, adName}});
}

}  // namespace

void GameTJ::CustomEvent(Text eventId, const Vq::Attributes& map) {
    if (map.Count() == 0) return;
    std::string text;
    for (const auto& [key, value] : map) text += (text.empty() ? "" : ",") + key + ":" + value;
    const bool isValid = std::none_of(map.begin(), map.end(), [](const auto& entry) { return IsBlank(entry.first); });
    Engine::Log::Info((isValid ? "=======> CustomEvent " : "=======> [Invliad] CustomEvent ") + eventId + " - " + text);
    if (isValid) TjManager::Instance().TJCustomEvent(eventId, map);
}

void GameTJ::CustomEvent(Text eventId, Text label) {
    Engine::Log::Info("=======> CustomEvent " + eventId + " - " + label);
    if (IsBlank(label)) return TjManager::Instance().TJCustomEvent(eventId);
    TjManager::Instance().TJCustomEvent(eventId, label);
}

void GameTJ::CustomEvent(Text eventId, Text key, Text val, std::initializer_list<std::string> keyValues) {
    Vq::Attributes map{{key, val}};
    for (auto next = keyValues.begin(); keyValues.end() - next >= 2; next += 2) map.Set(next[0], next[1]);
    CustomEvent(eventId, map);
}

void GameTJ::Level_Enter(int id, bool isBonus) { Level_Enter(Engine::Format(isBonus ? "bonus_{0}" : "{0}", id)); }

void GameTJ::Level_Enter(Text leveName) {
    currLevelName = leveName;
    Engine::Log::Info("=======> Level_Enter " + leveName);
    TjManager::Instance().StartLevel(currLevelName);
}

void GameTJ::Level_Fail() {
    Engine::Log::Info("=======> Level_Fail " + currLevelName);
    TjManager::Instance().FailLevel(currLevelName, "");
}

void GameTJ::Level_Succ() {
    Engine::Log::Info("=======> Level_Succ " + currLevelName);
    TjManager::Instance().FinishLevel(currLevelName, "");
}

void GameTJ::VideoAD_Show(Text adName) { SendVideoSteps({"onVideoShow"}, {"onVideoShow"}, adName); }
void GameTJ::VideoAD_Play(Text adName) { SendVideoSteps({"onVideoPlay"}, {"onVideoPlay"}, adName); }
void GameTJ::VideoAD_Success(Text adName) {
    SendVideoSteps({"onVideoCompleted", "onVideoFinish"}, {"onVideoFinish", "onVideoCompleted"}, adName);
}
void GameTJ::VideoAD_Fail(Text adName) { SendVideoSteps({"onVideoFinish"}, {"onVideoFinish"}, adName); }

}  // namespace Qe
