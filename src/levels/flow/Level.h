#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/LevelEvents.h"

namespace Trazzle {

enum class GameMode;
enum class WeaponType;
class IHeaderLoader;
class ILevelControllerService;
class ILevelEndHandler;
class ILevelEnvironment;
class ILevelLoader;
class LevelObject;
struct LevelData;
struct LevelObjectData;

// The one running level: builds it from its records, runs its states, and takes it down.
class Level final : public Engine::Component, public LevelEvents {
public:
    using Objects = std::vector<Engine::Ref<LevelObject>>;
    using Record = std::shared_ptr<LevelObjectData>;

    static constexpr int DoubleSkinProgressLevelIndex = 8;

    // Whatever decides on the level's end has reported its result.
    Engine::Event<LevelResult> OnLevelEnd;

    Level();
    ~Level() override;

    void Initialize();
    // A scene mode loads that scene's level instead of an ordinary one. False, and nothing loaded, when there is none.
    bool LoadLevel(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode);
    void PlayLevel(bool isReloaded);
    // Finished, then unloaded.
    void FinishPlayLevel();
    void UnloadLevel();

    LevelState CurrentState() const { return currentState; }
    void ChangeState(LevelState state);
    void ForcePlay() { ChangeState(LevelState::Playing); }
    // For a new attempt. Whatever stands in the level is made anew from its records, so nothing that an object has become
    // is left. Only those on whom the finger and the stages hang go back in place.
    void BeginAnew();

    // In the order in which they were made.
    const Objects& LevelObjects() const { return levelObjects; }
    const IHeaderLoader* HeaderLoader() const { return headerLoader.get(); }
    // Configured and registered, but not started. Nothing for a record whose template is missing.
    LevelObject* CreateObject(const Record& data);
    // Takes them out of the level.
    void ClearObjects(const Objects& toClear);
    // Joins what hangs together in the level.
    void LinkObjects(const LevelData& body);
    void StartObject(LevelObject& object, Engine::Node& levelTransform);

    // For the developer menu: another picture by its number, or a plain colour.
    void ChangeBackground(const std::string& backgroundName);
    void ChangeBackgroundColor(Engine::Color color);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(objectsRoot); }

private:
    // What isn't seen and yet decides where things fly: chance, and the order in which the solver meets them.
    static void ForgetAttempt();
    // What has broken would fly on in splinters beside the whole thing.
    void SweepUp();
    std::vector<Record> RecordsToMakeAnew(const LevelData& body) const;
    void CreateObjects(const std::vector<Record>& records);
    bool LoadData(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode);
    void Register(LevelObject& object);
    void SubscribeToControllers();

    void HandleNeedCreate(const Record& data);
    void HandleGameFinished(LevelObject* object);
    void HandleStartChangeStage();
    void EndLevel(LevelResult result);

    Engine::Ref<Engine::Node> objectsRoot;
    Engine::Ref<Engine::Node> decor;
    Objects levelObjects;
    std::unique_ptr<IHeaderLoader> headerLoader;
    std::unique_ptr<ILevelLoader> levelLoader;
    std::unique_ptr<ILevelEndHandler> levelEndHandler;
    ILevelEnvironment* levelEnvironment = nullptr;
    ILevelControllerService* levelControllerService = nullptr;
    Engine::Listening toControllers;  // while a level is loaded
    LevelState currentState = LevelState::None;
};

}  // namespace Trazzle
