#pragma once

#include <mutex>
#include <string>
#include <vector>

#include "core/assets/TextureManager.h"
#include "engine/base/Event.h"
#include "engine/base/Log.h"

// The device's native layer. A desktop has no counterpart of most of it: the calls keep their bookkeeping and do
// nothing, and the reports never come.
namespace Modules::General {

struct LLSystemSharingManager {
    static void Share(const std::string& /*text*/, const std::string& /*imagePath*/, const std::string& /*url*/) {}
    static void Share(const std::string& /*text*/, const Engine::Texture& /*imageTexture*/,
                      const std::string& /*url*/) {}
    static void Share(const std::string& /*text*/, const std::vector<uint8_t>& /*imageBytes*/, int /*widthImage*/,
                      int /*heightImage*/, const std::string& /*url*/) {}
};

struct LLSwipeHandlerManager {
    static void Update() {}
    static std::string PopHistory() { return {}; }
};

struct LLRatePopupManager {
    static constexpr bool IsAvalaiblePopUp() { return false; }
    static void ShowPopUp() {}
};

class LLMemoryWarningManager {
public:
    static void RegisterMemoryWarning(const Engine::Action<>& callback) { OnMemoryWarning.Add(callback); }
    static void UnregisterMemoryWarning(const Engine::Action<>& callback) { OnMemoryWarning.Remove(callback); }
    // Called by the native layer.
    static void MemoryWarningCallback() { OnMemoryWarning.Raise(); }

private:
    static inline Engine::Event<> OnMemoryWarning;
};

// Tells whether the application went into the background. Reports may come from any thread.
class LLApplicationStateRegister {
public:
    static void Add(const Engine::Action<bool>& onApplicationEnteredBackground) {
        std::lock_guard hold(eventSubscriberLock);
        subscribers.Add(onApplicationEnteredBackground);
    }
    static void Remove(const Engine::Action<bool>& onApplicationEnteredBackground) {
        std::lock_guard hold(eventSubscriberLock);
        subscribers.Remove(onApplicationEnteredBackground);
    }
    // Called by the native layer with whether the application is in front.
    static void ApplicationChangedState(bool result) {
        Engine::Event<bool> snapshot;
        {
            std::lock_guard hold(eventSubscriberLock);
            snapshot = subscribers;
        }
        snapshot.Raise(!result);
    }

private:
    static inline std::mutex eventSubscriberLock;
    static inline Engine::Event<bool> subscribers;
};

// Pictures that the native layer decodes.
struct LLTextureManager {
    // Nothing is registered: the texture manager decodes by itself.
    static void RuntimeInitialize() {}

    class LLTextureLoader final : public TextureManager::ITextureLoader {
    public:
        void Init(Callback callbackLoad, Callback callbackFail) override {
            callbackTextureLoad = std::move(callbackLoad);
            callbackTextureFail = std::move(callbackFail);
        }
        TextureManager::TextureInfo GetInfo(const std::string& /*imagePath*/) override { return {}; }
        Engine::Image LoadTexture(const std::string& /*imagePath*/) override { return {}; }
        int LoadTextureAsync(const std::string& /*imagePath*/) override { return 0; }
        void ReleaseTexture(int /*textureId*/) override {}
        void Deinit() override { callbackTextureLoad = callbackTextureFail = nullptr; }

        // Called by the native layer. Whoever hears of it may end the loader.
        static void OnTextureLoad(int textureId, const Engine::Image& image) {
            if (const Callback callback = callbackTextureLoad) callback(textureId, image);
        }
        static void OnTextureFail(int textureId, const Engine::Image& image) {
            if (const Callback callback = callbackTextureFail) callback(textureId, image);
        }

    private:
        static inline Callback callbackTextureLoad;
        static inline Callback callbackTextureFail;
    };
};

// For code that must attach its thread before it calls the native layer.
struct ThreadDispatcher {
    static bool IsMainThread() { return Engine::Log::IsMainThread(); }
    static void CheckThreadAttach(const Engine::Action<>& callback) { callback(); }
};

// Where a build names what only content uses, so that it is kept. This one keeps everything.
struct CodeStrippingResolver {
    static void Initialize() {}
};

}  // namespace Modules::General
