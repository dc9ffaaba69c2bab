#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Fields.h"

namespace Qe {

struct WechatUserInfo {
    std::string openid;
    std::string accesstoken;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's account with the publisher's social login. What gives access to it is kept in the protected store.
class Wechat {
public:
    static const std::optional<WechatUserInfo>& UserInfo();
    static bool isLogined() { return UserInfo().has_value(); }
    // Calls back once it is over, whatever came of it. A second call takes the place of the first.
    static void Login(Engine::Action<> onLogined);

    // The account as the SDK describes it.
    static std::string strUserInfo();
    static void SetstrUserInfo(const std::string& value);

private:
    static void onWechatLogined(bool isLogined);
    static void onWechatUserInfoGot(bool isLogined, const std::string& userInfo);
    static void onLoginDone() { std::exchange(onWxLogined, nullptr)(); }
    static std::optional<WechatUserInfo>& Current();

    static inline Engine::Action<> onWxLogined;
};

}  // namespace Qe
