#pragma once

#include <string>

#include "publisher/sdk/AndroidBridge.h"
#include "publisher/sdk/MonoSingleton.h"

namespace Vq {

class CoreManager final : public MonoSingleton<CoreManager> {
public:
    // Where this build is distributed, and its number with the publisher.
    std::string GetChannel() const { return AndroidBridge::CallFun<std::string>("getChannel"); }
    std::string GetPrjid() const { return AndroidBridge::CallFun<std::string>("getPrjid"); }
    void OpenPrivacyPolicy() const { AndroidBridge::CallFun("openPrivacyPolicy"); }
    void OpenUserAgreementByWeb() const { AndroidBridge::CallFun("openUserAgreementByWeb"); }
    void OpenInnerUrl(const std::string& url) const { AndroidBridge::CallFun("openInnerUrl", {url}); }
    void OpenMarketPlus(const std::string& url, const std::string& param) const {
        AndroidBridge::CallFun("openMarketPlus", {url, param});
    }
};

class PayManager final : public MonoSingleton<PayManager> {
public:
    // Whether the platform asks by itself before the game ends.
    bool IsSupportExit() const { return AndroidBridge::CallFun<bool>("isSupportExit"); }
    void OpenExitGame() const { AndroidBridge::CallFun("openExitGame"); }
    bool IsMoreGameBtn() const { return AndroidBridge::CallFun<bool>("isMoreGameBtn"); }
    void OpenMoreGame() const { AndroidBridge::CallFun("openMoreGame"); }
    void OpenMarket(const std::string& url) const { AndroidBridge::CallFun("openMarket", {url}); }
};

class SocialManager final : public MonoSingleton<SocialManager> {
public:
    // One login and one question at a time; a new one takes the place of the one before.
    void Login(int type, Engine::Action<bool> callFun) {
        loginCallFun = std::move(callFun);
        AndroidBridge::CallFun("login", {type});
    }
    void GetUserInfo(int type, Engine::Action<bool, const std::string&> callFun) {
        getUserInfoCallFun = std::move(callFun);
        AndroidBridge::CallFun("getUserInfo", {type});
    }

    // From the SDK: "true", and "information#true".
    void LoginCallBack(const std::string& result) { std::exchange(loginCallFun, nullptr)(result == "true"); }
    void GetUserInfoCallBack(const std::string& result) {
        const size_t mark = result.rfind('#');  // the information may hold others
        std::exchange(getUserInfoCallFun, nullptr)(mark != std::string::npos && result.substr(mark + 1) == "true",
                                                   result.substr(0, mark));
    }

private:
    Engine::Action<bool> loginCallFun;
    Engine::Action<bool, const std::string&> getUserInfoCallFun;
};

// Statistics.
class TjManager final : public MonoSingleton<TjManager> {
public:
    void TJCustomEvent(const std::string& eventId) const { AndroidBridge::CallFun("TJCustomEvent", {eventId}); }
    void TJCustomEvent(const std::string& eventId, const std::string& label) const {
        AndroidBridge::CallFun("TJCustomEvent", {eventId, label});
    }
    void TJCustomEvent(const std::string& eventId, const Attributes& attributes) const {
        AndroidBridge::CallFun("TJCustomEvent", {eventId, attributes});
    }
    void StartLevel(const std::string& level) const { AndroidBridge::CallFun("startLevel", {level}); }
    void FinishLevel(const std::string& level, const std::string& score) const {
        AndroidBridge::CallFun("finishLevel", {level, score});
    }
    void FailLevel(const std::string& level, const std::string& score) const {
        AndroidBridge::CallFun("failLevel", {level, score});
    }
};

class ToolManager final : public MonoSingleton<ToolManager> {
public:
    void ApplicationExit() const { AndroidBridge::CallFun("applicationExit"); }
};

}  // namespace Vq
