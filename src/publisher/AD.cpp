#include "publisher/AD.h"

#include <algorithm>
#include <cmath>

#include "engine/device/Screen.h"
#include "publisher/AdHutui.h"
#include "publisher/GameCtrl.h"
#include "publisher/GameTJ.h"
#include "publisher/sdk/ADManager.h"

namespace Qe {

using Engine::Log;
using Vq::ADManager;

namespace {

constexpr float screenRate169 = 1.7777778f;  // height to width

const char* TrueOrFalse(bool value) { return value ? "True" : "False"; }

AdHutui* FindHutui() {
    const std::vector<AdHutui*> present = Engine::Scene::FindAll<AdHutui>();
    return present.empty() ? nullptr : present.front();
}

}  // namespace

void AD::OpenPlaqueByLevel(Text adName, int level) {
    const std::string what = adName + ", level " + std::to_string(level);
    Log::Info("=========> OpenPlaqueByLevel " + what);
    if (level < 0 || adName.empty() || !ADManager::Instance().IsAdBeOpenInLevel(adName, level)) return;
    Log::Info("=========> OpenPlaque " + what);
    ADManager::Instance().OpenAd(adName, [](bool) {});
}

void AD::OpenPlaque(Text adName) {
    if (adName.empty()) return;
    Log::Info("=========> OpenPlaque " + adName);
    if (!GameTest::isSkipPlaqueAd) ADManager::Instance().OpenAd(adName, [](bool) {});
}

void AD::ClosePlaque(Text adName) {
    if (adName.empty()) return;
    Log::Info("=========> ClosePlaque " + adName);
    ADManager::Instance().CloseAd(adName);
}

void AD::CloseAD(Text adName) {
    if (!adName.empty()) ADManager::Instance().CloseAd(adName);
}

void AD::OpenBanner() {
    if (std::exchange(haveOpenedBanner, true)) return;
    ADManager::Instance().OpenAd(AdNames::Banner);
}

void AD::CloseBanner() {
    haveOpenedBanner = false;
    ADManager::Instance().CloseAd(AdNames::Banner);
}

bool AD::IsVideoReady(Text adName, bool isForUI) {
    bool ready = GameTest::isSkipVideoAd || ADManager::Instance().IsAdReady(adName);
    if (GameTest::isEnabled && GameTest::useDebugAdReady) ready = GameTest::debugAdReady;
    Log::Info("=========> AD " + adName + " isReady = " + TrueOrFalse(ready));
    if (isForUI && ready) GameTJ::VideoAD_Show(adName);
    return ready;
}

void AD::OpenVideo(Text adName, OnPlayed onPlayed) {
    GameTJ::VideoAD_Play(adName);
    if (GameTest::isSkipVideoAd) return onOpenAdCallback(adName, true, onPlayed);
    ADManager::Instance().OpenAd(adName,
                                 [adName, onPlayed](bool isPlayed) { onOpenAdCallback(adName, isPlayed, onPlayed); });
}

void AD::ReadyThenOpenVideo(Text adName, OnPlayed onPlayed, Engine::Action<> onNotReady) {
    IsVideoReady(adName, true) ? OpenVideo(adName, std::move(onPlayed)) : onNotReady();
}

void AD::onOpenAdCallback(Text adName, bool isPlayed, const OnPlayed& onPlayed) {
    Log::Info("=========> AD " + adName + " isPlayed = " + TrueOrFalse(isPlayed));
    if (isPlayed) {
        GameTJ::VideoAD_Success(adName);
        for (const Engine::Action<>& listener : std::vector(eventVideoComplete)) {
            try {
                listener();
            } catch (const std::exception& problem) {
                Log::Error(std::string("EXCPTION : ") + problem.what());
            }
        }
    } else {
        GameTJ::VideoAD_Fail(adName);
    }
    onPlayed(isPlayed);
}

void AD::RegEventVideoComplete(const Engine::Action<>& handler, bool multi) {
    if (!handler) return;
    if (!multi) UnRegEventVideoComplete(handler);
    eventVideoComplete.push_back(handler);
}

void AD::UnRegEventVideoComplete(const Engine::Action<>& handler) {
    const auto found = std::ranges::find(eventVideoComplete, handler);
    if (handler && found != eventVideoComplete.end()) eventVideoComplete.erase(found);
}

void AD::OpenLoadMsg(float rate) {
    Log::Info("=========> AD OpenLoadMsg");
    const int screenWidth = Engine::Screen::Width();
    const int height = Engine::Screen::Height();
    const float ratio = static_cast<float>(height) / static_cast<float>(screenWidth);
    const float width = ratio < screenRate169 ? std::nearbyint(static_cast<float>(height) / screenRate169)
                                              : static_cast<float>(screenWidth);
    if (rate < 1 && ratio > screenRate169) rate += ratio - screenRate169;
    const int size = static_cast<int>(std::floor(std::clamp(rate, 0.0f, 1.0f) * width - 40));
    const int x = (screenWidth - size) / 2;
    int y = height - size - 20;
    if (Vq::AndroidBridge::CallFun<bool>("IsAD2")) y += static_cast<int>(std::floor(static_cast<float>(size) * 0.125f));
    const auto Pixels = [](int value) { return static_cast<float>(value); };
    ADManager::Instance().OpenAdYs(AdNames::LoadMsg, {Pixels(x), Pixels(y), Pixels(size), Pixels(size)},
                                   {Pixels(screenWidth), Pixels(height)});
    isLoadMsgOpen = true;
}

void AD::CloseLoadMsg() {
    Log::Info("=========> AD CloseLoadMsg");
    ADManager::Instance().CloseAd(AdNames::LoadMsg);
    isLoadMsgOpen = false;
}

void AD::ShowHutui() {
    AdHutui* hutui = FindHutui();
    if (!hutui) return;
    Log::Info("=========> ShowHutui");
    hutui->Show();
}

void AD::HideHutui(bool willRestore) {
    AdHutui* hutui = FindHutui();
    if (!hutui) return;
    Log::Info("=========> HideHutui");
    hutui->Hide(willRestore);
}

void AD::RestoreHutui() {
    AdHutui* hutui = FindHutui();
    if (!hutui) return;
    Log::Info("=========> RestoreHutui");
    hutui->Restore();
}

}  // namespace Qe
