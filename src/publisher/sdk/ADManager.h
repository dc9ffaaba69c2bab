#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/ui/RectTransform.h"
#include "publisher/sdk/MonoSingleton.h"

namespace Vq {

// Advertisements of the publisher. All sound is paused while somebody waits for the end of one.
class ADManager final : public MonoSingleton<ADManager> {
public:
    using Finished = Engine::Action<bool>;

    // Does nothing, and never calls back, when the advertisement is not ready.
    void OpenAd(const std::string& adName, Finished callBackFun = nullptr);
    bool IsAdReady(const std::string& adName) const;
    bool IsAdBeOpenInLevel(const std::string& adName, int level) const;
    void CloseAd(const std::string& adName);
    // A rectangle in a space of the given size, from its lower left.
    void OpenAdYs(const std::string& adName, Engine::Rect place, Engine::Vector2 winSize);
    // Where an element of the interface is.
    void OpenNativeAd(const Engine::RectTransform& rect, const std::string& adName);

    // Several may wait for one advertisement; all are told by the next answer.
    void AddCallBackFun(const std::string& adName, Finished callBackFun);

    // From the SDK: "name#true" or "name#false", and the name of what was touched.
    void VideoCallBack(const std::string& param);
    void AdClicked(const std::string& adName);
    void RegisterAdClickedCallFun(Engine::Action<const std::string&> callFun) { adClickFun = std::move(callFun); }
    void UnRegisterAdClickedCallFun() { adClickFun = nullptr; }

private:
    void Place(const std::string& adName, Engine::Rect place, Engine::Vector2 winSize, bool isMarked);

    Engine::OrderedMap<std::string, Engine::Event<bool>> callFunDt;
    Engine::Action<const std::string&> adClickFun;
    bool wasSoundPaused = false;  // before the first of them
};

}  // namespace Vq
