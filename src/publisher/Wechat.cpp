/*
 * Logs the player in through the social SDK and remembers the account between runs. Login asks
 * SocialManager to log in, a success leads on to a request for the account's description, and that
 * answer is stored and ends the login. With an account already known, nothing is requested and the
 * callback runs inside Login itself. A failure skips the request but ends the same way, so the
 * callback has to ask isLogined for the outcome.
 */
#include "publisher/Wechat.h"

#include "engine/base/Log.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/ProtectedStore.h"
#include "publisher/sdk/Managers.h"

namespace Qe {

namespace {

constexpr const char* userInfoKey = "wechat_userinfo";
constexpr int wechatAccount = 1;

std::optional<WechatUserInfo> Read(const std::string& text) {
    std::optional<WechatUserInfo> info(std::in_place);
    if (!Engine::JsonReader::Read(text, *info)) info.reset();
    return info;
}

bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n") == std::string::npos; }

}  // namespace

void WechatUserInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(openid, accesstoken); }

std::optional<WechatUserInfo>& Wechat::Current() {
    // The store is read once, at the first use; after that, SetstrUserInfo keeps this copy up to
    // date.
    static std::optional<WechatUserInfo> current = Read(strUserInfo());
    return current;
}

const std::optional<WechatUserInfo>& Wechat::UserInfo() { return Current(); }

std::string Wechat::strUserInfo() { return Engine::ProtectedStore::GetString(userInfoKey); }

void Wechat::SetstrUserInfo(const std::string& value) {
    // The text is parsed before anything changes, so an unreadable one replaces neither the
    // account in memory nor the stored text.
    const std::optional<WechatUserInfo> read = Read(value);
    if (!read && !IsBlank(value)) return Engine::Log::Error("The account's description cannot be read");
    if (read) Current() = read;
    Engine::ProtectedStore::SetString(userInfoKey, value);
}

void Wechat::Login(Engine::Action<> onLogined) {
    onWxLogined = std::move(onLogined);
    if (isLogined()) return onLoginDone();
    Vq::SocialManager::Instance().Login(wechatAccount, &onWechatLogined);
}

void Wechat::onWechatLogined(bool isLogined) {
    if (!isLogined) return onWechatUserInfoGot(false, "");
    Vq::SocialManager::Instance().GetUserInfo(wechatAccount, &onWechatUserInfoGot);
}

void Wechat::onWechatUserInfoGot(bool isLogined, const std::string& userInfo) {
    if (isLogined && !IsBlank(userInfo)) SetstrUserInfo(userInfo);
    onLoginDone();
}

}  // namespace Qe
