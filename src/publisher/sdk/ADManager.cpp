/*
 * Opens and places advertisements through AndroidBridge and passes their results to those who
 * wait. OpenAd files the callback under the advertisement's name before it calls the SDK, and
 * VideoCallBack later finds it by that name. The map of waiting callbacks also governs the sound:
 * its first entry pauses it and the removal of its last one restores the earlier state. Placed
 * advertisements take another path, on which both ways of giving a rectangle end in Place.
 */
#include "publisher/sdk/ADManager.h"

#include <strings.h>

#include "engine/audio/Audio.h"
#include "engine/base/Format.h"
#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "publisher/sdk/AndroidBridge.h"

namespace Vq {

void ADManager::OpenAd(const std::string& adName, Finished callBackFun) {
    Engine::Log::Info("ADManger OpenAd : " + adName);
    // Leaving before the callback is filed matters: no answer would come for it, and the sound
    // would stay paused.
    if (!IsAdReady(adName)) return;
    if (callBackFun) AddCallBackFun(adName, std::move(callBackFun));
    AndroidBridge::CallFun("openAd", {adName});
}

bool ADManager::IsAdReady(const std::string& adName) const {
    return AndroidBridge::CallFun<bool>("isAdReady", {adName});
}
bool ADManager::IsAdBeOpenInLevel(const std::string& adName, int level) const {
    return AndroidBridge::CallFun<bool>("isAdBeOpenInLevel", {adName, level});
}

void ADManager::CloseAd(const std::string& adName) {
    Engine::Log::Info("ADManger CloseAd : " + adName);
    AndroidBridge::CallFun("closeAd", {adName});
}

void ADManager::AddCallBackFun(const std::string& adName, Finished callBackFun) {
    if (!callBackFun) throw std::invalid_argument("AddCallBackFun callBackFun is null !");
    // Only the first to wait saves the state. A later one would save the pause made here, and the
    // sound would never come back.
    if (callFunDt.IsEmpty()) {
        wasSoundPaused = Engine::Audio::IsPaused();
        Engine::Audio::SetPaused(true);
    }
    callFunDt[adName].Add(std::move(callBackFun));
}

void ADManager::VideoCallBack(const std::string& param) {
    // The last mark counts, so a name may contain one itself: "a#b#true" gives "a#b" and "true".
    // Without a mark the whole text is the name and the result counts as false.
    const size_t mark = param.rfind('#');
    const std::string adName = param.substr(0, mark);
    const std::string result = mark == std::string::npos ? "" : param.substr(mark + 1);
    Engine::Event<bool>* found = callFunDt.Find(adName);
    if (!found) return;
    // The callbacks are copied and removed, and the sound restored, before any of them runs. One
    // that opens the same advertisement again is then filed anew and waits for the next answer.
    const Engine::Event<bool> waiting = *found;
    callFunDt.Remove(adName);
    if (callFunDt.IsEmpty()) Engine::Audio::SetPaused(wasSoundPaused);
    waiting.Raise(strcasecmp(result.c_str(), "true") == 0);
}

void ADManager::AdClicked(const std::string& adName) { adClickFun(adName); }

void ADManager::OpenAdYs(const std::string& adName, Engine::Rect place, Engine::Vector2 winSize) {
    Place(adName, place, winSize, true);
}

void ADManager::OpenNativeAd(const Engine::RectTransform& rect, const std::string& adName) {
    const Engine::Canvas* canvas = Engine::Canvas::Of(rect.Owner());
    if (!canvas) return;
    const Engine::RectTransform& root = canvas->Root().Box();
    const Engine::Rect all = root.WorldRect(), part = rect.WorldRect();
    // Measured from the corner of the canvas root, since world coordinates need not start there.
    const Engine::Rect place{part.x - all.x, part.y - all.y, part.width, part.height};
    Engine::Log::Info(Engine::Format("width:{0} height:{1} x:{2} y:{3} winWidth:{4} winHeight:{5}", place.width,
                                     place.height, place.x, place.y, all.width, all.height));
    Place(adName, place, all.Size(), false);
}

void ADManager::Place(const std::string& adName, Engine::Rect place, Engine::Vector2 winSize, bool isMarked) {
    Engine::Log::Info(Engine::Format("winSizeW:{0} winSizeH:{1}", winSize.x, winSize.y));
    const int screenWidth = Engine::Screen::Width(), screenHeight = Engine::Screen::Height();
    // Scales from the caller's space to screen pixels. With a width of 1000 on a screen of 2000,
    // sx is 2, so x 100 and width 300 become 200 and 600. Fractions are cut off, and winSize must
    // not be zero in either direction.
    const float sx = static_cast<float>(screenWidth) / winSize.x, sy = static_cast<float>(screenHeight) / winSize.y;
    const int width = static_cast<int>(sx * place.width), height = static_cast<int>(sy * place.height),
              x = static_cast<int>(sx * place.x), y = static_cast<int>(sy * place.y);
    Engine::Log::Info(
        Engine::Format(" w: {0}  h:{1}  x:{2}  y:{3}, {4},{5}", width, height, x, y, screenWidth, screenHeight));
    std::vector<Argument> arguments{adName, width, height, x, y};
    if (isMarked) arguments.emplace_back(1);
    AndroidBridge::CallFun("openYsAd", arguments);
}

}  // namespace Vq
