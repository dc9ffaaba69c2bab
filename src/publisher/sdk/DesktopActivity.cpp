/*
 * Answers the SDK's methods from a table that maps each name to a function. Call logs the call,
 * looks the name up and runs what it finds; an unknown name gives an error in the log and an empty
 * Result, which the typed CallFun turns into a default value. Results that take time, such as the
 * end of an advertisement or a login, are posted to the frame loop and reach ADManager or
 * SocialManager from there. The log, the presenter and the readiness rule belong to no single
 * activity, so they can be set before one exists.
 */
#include "publisher/sdk/DesktopActivity.h"

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <unordered_map>

#include "engine/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/storage/DataFolder.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/sdk/ADManager.h"
#include "publisher/sdk/Managers.h"

namespace Vq {

namespace {

using Arguments = std::vector<Argument>;
using Method = std::function<Result(const Arguments&)>;

constexpr size_t longestLog = 10'000;

// A static inside a function is made at its first use, so code that runs during static
// initialization finds it ready as well. The presenter and the readiness rule are kept the same
// way.
std::vector<DesktopActivity::Entry>& Calls() {
    static std::vector<DesktopActivity::Entry> calls;
    return calls;
}

DesktopActivity::Presenter& ThePresenter() {
    static DesktopActivity::Presenter presenter;
    return presenter;
}

DesktopActivity::Readiness& TheReadiness() {
    static DesktopActivity::Readiness readiness;
    return readiness;
}

// An argument that is missing or of another type gives an empty text, so the methods need not
// check what they were called with.
std::string Text(const Arguments& arguments, size_t index) {
    const auto* text = index < arguments.size() ? std::get_if<std::string>(&arguments[index]) : nullptr;
    return text ? *text : std::string();
}

// Accepts only an int; an int64_t counts as another type and gives 0.
float Number(const Arguments& arguments, size_t index) {
    const auto* number = index < arguments.size() ? std::get_if<int>(&arguments[index]) : nullptr;
    return number ? static_cast<float>(*number) : 0;
}

std::string Setting(const char* name) {
    const std::string path = Engine::DataFolder::Path() + "/publisher.json";
    std::error_code unknown;
    if (!std::filesystem::is_regular_file(path, unknown)) return {};
    std::ifstream file(path);
    // With false as the last argument, a damaged file throws nothing but gives a discarded value.
    // That is not an object, so the result is empty, as for a missing file.
    const auto json = nlohmann::json::parse(file, nullptr, false);
    return json.is_object() && json.contains(name) && json[name].is_string() ? json[name].get<std::string>()
                                                                             : std::string();
}

Result OpenAd(const Arguments& arguments) {
    const std::string name = Text(arguments, 0);
    // The name is captured by value because the presenter may call back long after the arguments
    // are gone. Even an immediate answer goes through Post, so the callbacks in ADManager do not
    // run while OpenAd is still on the stack. A watched "gift" arrives as "gift#true".
    const Engine::Action<bool> finished([name](bool isWatched) {
        Engine::FrameLoop::Post(
            [name, isWatched] { ADManager::Instance().VideoCallBack(name + (isWatched ? "#true" : "#false")); });
    });
    if (ThePresenter()) {
        ThePresenter()(name, finished);
    } else {
        finished(true);
    }
    return {};
}

Result IsAdReady(const Arguments& arguments) { return !TheReadiness() || TheReadiness()(Text(arguments, 0)); }

Result PlaceAd(const Arguments& arguments) {
    // The call lists the size before the position, while Rect takes the position first. The
    // arguments "banner", 600, 100, 200, 0 become a rectangle at 200, 0 that is 600 wide and 100
    // high. A further argument, as OpenAdYs adds, is ignored.
    const Engine::Rect place{Number(arguments, 3), Number(arguments, 4), Number(arguments, 1), Number(arguments, 2)};
    DesktopActivity::OnPlaceAd.Raise(Text(arguments, 0), place);
    return {};
}

Result CloseAd(const Arguments& arguments) {
    DesktopActivity::OnPlaceAd.Raise(Text(arguments, 0), {});
    return {};
}

Method Answer(Result result) {
    return [result](const Arguments&) { return result; };
}

// In the place of a page on the web.
Method Say(Trazzle::Ui::OkPopupType message) {
    return [message](const Arguments&) {
        if (auto* screens = Trazzle::Ui::UiScreenManager::InstanceIfExist()) screens->ShowPopup(message);
        return Result();
    };
}

// Answers that come later, from the native side.
template <class F>
Method Later(F tell) {
    return [tell](const Arguments&) {
        // The caller has its empty result before tell runs, so the manager's answer never arrives
        // in the middle of its own request.
        Engine::FrameLoop::Post(tell);
        return Result();
    };
}

const std::unordered_map<std::string, Method>& Methods() {
    // Built once, so Answer repeats a fixed result, while the entries with Setting read the file
    // at each call. Methods that do nothing here still need their row, or Call would report them
    // as unknown.
    static const std::unordered_map<std::string, Method> methods{
        {"openAd", OpenAd},
        {"isAdReady", IsAdReady},
        {"isAdBeOpenInLevel", Answer(true)},
        {"closeAd", CloseAd},
        {"openYsAd", PlaceAd},
        {"IsAD2", Answer(false)},
        {"getChannel", [](const Arguments&) { return Result(Setting("channel")); }},
        {"getPrjid", [](const Arguments&) { return Result(Setting("projectId")); }},
        {"openPrivacyPolicy", Say(Trazzle::Ui::OkPopupType::Privacy)},
        {"openUserAgreementByWeb", Say(Trazzle::Ui::OkPopupType::Terms)},
        {"openInnerUrl", Answer({})},
        {"openMarketPlus", Answer({})},
        {"isSupportExit", Answer(false)},
        {"openExitGame", Answer({})},
        {"isMoreGameBtn", Answer(false)},
        {"openMoreGame", Answer({})},
        {"openMarket", Answer({})},
        {"login", Later([] { SocialManager::Instance().LoginCallBack("false"); })},
        {"getUserInfo", Later([] { SocialManager::Instance().GetUserInfoCallBack("#false"); })},
        {"applicationExit",
         [](const Arguments&) {
             Engine::Application::Quit();
             return Result();
         }},
        {"shockPhoneTime", Answer({})},
        {"TJCustomEvent", Answer({})},
        {"startLevel", Answer({})},
        {"finishLevel", Answer({})},
        {"failLevel", Answer({})},
        {"nativeGetConfigString", Answer(std::string())},
        {"exposure", Answer({})},
        {"openMiniProgram", Answer({})},
        {"downloadApp", Answer({})},
    };
    return methods;
}

}  // namespace

const std::vector<DesktopActivity::Entry>& DesktopActivity::Log() { return Calls(); }
void DesktopActivity::SetPresenter(Presenter presenter) { ThePresenter() = std::move(presenter); }
void DesktopActivity::SetReadiness(Readiness readiness) { TheReadiness() = std::move(readiness); }

Result DesktopActivity::Call(const std::string& method, const std::vector<Argument>& arguments) {
    // At 10,000 entries the older 5,000 are dropped together, which spares moving the whole log at
    // each further call. Positions and references taken from Log() earlier no longer fit after
    // that.
    if (Calls().size() == longestLog) Calls().erase(Calls().begin(), Calls().begin() + longestLog / 2);
    Calls().push_back({method, arguments});
    const auto found = Methods().find(method);
    if (found == Methods().end()) {
        Engine::Log::Once(Engine::LogType::Error, "The publisher's SDK has no method " + method);
        return {};
    }
    return found->second(arguments);
}

}  // namespace Vq
