#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/DateTime.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Scene.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"

namespace Qe {

// One scene object that is there for good, made on first use. Others of its class are removed.
template <class T>
class SingletonSceneNode : public Engine::Component {
public:
    static T& inst();
};

// What the publisher decides for this build; the file gameconfig.json that comes with the game.
struct GameConfigs {
    int initCoin = 0;  // given once, to a new player
    bool iconPush = false;
    bool videoPush = true;
    bool allUnlock = false;
    bool wxLogin = true;
    bool skipAd = false;
    bool tool = false;
    bool simulateAds = false;
    std::string email;

    void Fields(Engine::FieldVisitor& visit);
};

// Switches of test builds.
struct GameTest {
    static inline bool isEnabled = false;
    static inline bool isSkipVideoAd = false;
    static inline bool isSkipPlaqueAd = false;
    static inline bool isAdSimulated = false;  // a desk shows all that a phone would
    static inline bool useDebugAdReady = false;
    static inline bool debugAdReady = false;

    static void CheckTestProjectId(const std::string& pid);
    // Empties the store, removes what the game has written into its data folder, and ends the game.
    static void ResetGameData();
};

// The publisher's view of the preference store.
struct GameData {
    using Prefs = Modules::General::CustomPlayerPrefs;

    static int GetInt(const std::string& name, int defaultValue = 0) { return Prefs::GetInt(name, defaultValue); }
    static void SetInt(const std::string& name, int value) { Prefs::SetInt(name, value); }
    static float GetFloat(const std::string& name, float defaultValue = 0) {
        return Prefs::GetFloat(name, defaultValue);
    }
    static void SetFloat(const std::string& name, float value) { Prefs::SetFloat(name, value); }
    static std::string GetString(const std::string& name, const std::string& defaultValue = {}) {
        return Prefs::GetString(name, defaultValue);
    }
    static void SetString(const std::string& name, const std::string& value) { Prefs::SetString(name, value); }
    static bool GetBool(const std::string& name, bool defaultValue = false) {
        return Prefs::GetBool(name, defaultValue);
    }
    static void SetBool(const std::string& name, bool value) { Prefs::SetBool(name, value); }
    // Records in plain JSON. A new one when there is none, or none that can be read.
    template <class T>
    static T LoadData(const std::string& dataKey) {
        T data{};
        const std::string text = GetString(dataKey);
        if (!text.empty() && !Engine::JsonReader::Read(text, data)) Engine::PreferenceStore::KeepUnreadable(dataKey);
        return data;
    }
    template <class T>
    static void SaveData(const std::string& dataKey, const T& data) {
        SetString(dataKey, Engine::JsonWriter::Write(data));
    }
    static void DeleteAll() { Prefs::DeleteAll(); }
};

// The publisher's part of the game: its configuration, network time, and the back key.
class GameCtrl final : public SingletonSceneNode<GameCtrl> {
public:
    // By the back key, when the platform does not ask by itself.
    static inline Engine::Event<> OnEscapeKey;

    // Calls back once the configuration is applied, whatever became of its file; at once when it was before.
    void LoadGame(Engine::Action<> onLoaded);
    // Reads a file that comes with the game. Calls back whatever becomes of it, but never without a path.
    void LoadStreamingAsset(const std::string& path, const Engine::Action<const Engine::WebRequest&>& callback);
    static bool IsFirstLoaded() { return isFirstLoaded; }
    const GameConfigs& Configs() const { return gameConfigs; }

    // The time of the network, or the device's as long as none has answered; then the second form says false.
    static Engine::DateTime GetTimeNow();
    static bool TryGetTimeNow(Engine::DateTime& time);
    static Engine::DateTime GetTimeToday() { return GetTimeNow().Date(); }
    static bool TryGetTimeToday(Engine::DateTime& today);
    static void ShokePhoneTime(int64_t milliSeconds);
    // Logs an error of the game's logic, and stops the game where it is.
    static void OnGameException(const std::string& msg);

    void OnCreated() override;
    void OnUpdate() override;

private:
    void OnLoadedGameConfig(const Engine::WebRequest& request);
    void OnGameConfigLoaded();
    static Engine::Routine Read(std::string path, Engine::Action<const Engine::WebRequest&> callback);
    Engine::Routine DetectTime();
    void AskForTime(const std::string& url);

    static inline bool isFirstLoaded = false;
    static inline bool hasDetectDateTime = false;
    static inline Engine::DateTime datetimeStart;  // when the unscaled time was zero

    GameConfigs gameConfigs;
    Engine::Action<> onFirstLoaded;
    std::vector<std::shared_ptr<Engine::WebRequest>> timeRequests;
};

template <class T>
T& SingletonSceneNode<T>::inst() {
    static Engine::Ref<T> instance;
    if (instance) return *instance;
    const std::vector<T*> rivals = Engine::Scene::FindAll<T>(true);
    Engine::Node& node = Engine::Node::Create(Engine::Classes<Engine::Component>::NameOf(typeid(T)));
    node.KeepAlive();
    instance = &node.Add<T>();
    for (T* rival : rivals) rival->Owner().DestroyNow();
    return *instance;
}

}  // namespace Qe
