#include "levels/flow/Level.h"

#include <algorithm>
#include <charconv>
#include <ranges>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Contains.h"
#include "engine/physics/Physics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/ManyCopies.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/GroundDecor.h"
#include "levels/flow/LevelAnnouncersController.h"
#include "levels/flow/LevelEndHandlerExtension.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/flow/LevelScreens.h"
#include "levels/flow/WonLevel.h"
#include "levels/looks/IngameCamera.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/base/Linker.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/order/LevelsContainer.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersBoltwingInputLevelController.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Engine::Physics;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;
using Modules::General::Scheduler;

static const Engine::ComponentClass<Level> level("Level");

Level::Level() = default;
Level::~Level() = default;

void Level::Initialize() {
    levelEnvironment = &GameServices::Instance()->LevelEnvironment();
    levelControllerService = &Controllers();
}

bool Level::LoadLevel(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode) {
    if (levelEnvironment->Context()) {
        Engine::Log::Error("Error. Context must be unloaded");
        UnloadLevel();
    }
    ClearObjects(Objects(levelObjects));
    ForgetAttempt();
    if (!LoadData(gameMode, levelIndex, isEditor, weapon, sceneMode)) return false;
    levelControllerService->Initialize();
    SubscribeToControllers();
    ChangeState(LevelState::Initialized);
    return true;
}

bool Level::LoadData(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode) {
    auto loader = LevelHeaderLoaderCreator::CreateLoader(gameMode, sceneMode, isEditor);
    const LevelHeader* header = loader->LoadHeader(gameMode, levelIndex, sceneMode, weapon);
    const LevelData* body = LevelsContainer::GetLevelData(header);
    if (!body) {
        CustomDebug::LogErrorFormat("There is no level {0} in mode {1}, scene {2}", levelIndex, gameMode, sceneMode);
        return false;
    }
    headerLoader = std::move(loader);

    WeaponType loadedWeapon = header->weaponType;
    // Both drawing modes have one weapon.
    const GameMode armedMode = GameModeExtension::IsDrawingMode(gameMode) ? GameMode::Draw : gameMode;
    if (sceneMode != GameMode::None) GameModesInfo::TryConvertModeToWeapon(armedMode, loadedWeapon);
    levelEnvironment->LoadEnvironment(gameMode, levelIndex, isEditor, loadedWeapon, sceneMode, header->levelType, *body,
                                      header->projectilesCount);
    CreateObjects(body->levelObjectsData);

    Engine::Retire(std::move(levelEndHandler));
    levelEndHandler = LevelEndHandlerExtension::DefineEnder(*this, {this, &Level::ChangeState});
    levelEndHandler->Initialize();
    levelEndHandler->OnEnded.Add(this, &Level::EndLevel);

    LinkObjects(*body);
    for (const Engine::Ref<LevelObject>& object : Objects(levelObjects)) {
        if (object) StartObject(*object, Owner());
    }
    if (header->levelType == LevelType::Boss) {
        LevelStageController& stage = levelControllerService->Stage();
        stage.SetupLevelHeader(*header);
        stage.SetupLevelObjects(levelObjects);
        stage.SetupLevelData(*body);
        stage.ApplyStage(0);
    }
    decor = GroundDecor::Create(*objectsRoot);
    return true;
}

void Level::ForgetAttempt() {
    EnemyAnimationNames::Chance().Seed(0);
    Physics::Renew();
    Engine::FrameLoop::BeginStepsAnew();
    IngameCamera::Instance()->StopShaking();  // or it would shift the line that is being drawn
}

void Level::BeginAnew() {
    const auto split = std::ranges::stable_partition(
        levelObjects, [](const auto& object) { return object && !object->IsHardReturnToInitialState(); });
    const Objects lasting(levelObjects.begin(), split.begin());
    ClearObjects(Objects(split.begin(), split.end()));
    SweepUp();
    ForgetAttempt();

    const LevelData& body = *LevelsContainer::GetLevelData(headerLoader->LoadedHeader());
    CreateObjects(RecordsToMakeAnew(body));
    const Objects made(levelObjects.begin() + std::ssize(lasting), levelObjects.end());
    LinkObjects(body);
    for (const Engine::Ref<LevelObject>& object : made) {
        if (object) StartObject(*object, Owner());
    }
    for (const Engine::Ref<LevelObject>& object : lasting) {
        if (object) object->ReturnToInitialState();
    }
}

void Level::SweepUp() {
    const std::vector<Engine::Node*> things(objectsRoot->Children().begin(), objectsRoot->Children().end());
    for (const Engine::Node* thing : things) {
        if (auto* effect = thing->Get<EffectHandler>()) EffectManager::Instance()->ReturnHandlerToPool(effect);
    }
}

// All but those that have fallen out of a boss's level with an earlier stage.
std::vector<Level::Record> Level::RecordsToMakeAnew(const LevelData& body) const {
    const int stage = levelEnvironment->Context()->IsBossLevel() ? LevelStages::CurrentStageIndex() : 0;
    std::vector<Record> records;
    std::ranges::copy_if(body.levelObjectsData, std::back_inserter(records), [stage](const Record& record) {
        const LevelObject* blueprint = Content::Management().FindLevelObject(record->index);
        return blueprint && blueprint->IsHardReturnToInitialState() && record->IsThereIn(stage);
    });
    return records;
}

void Level::CreateObjects(const std::vector<Record>& records) {
    const Engine::ManyCopies ofFewTemplates;
    for (const Record& record : records) CreateObject(record);
}

LevelObject* Level::CreateObject(const Record& record) {
    LevelObject* object = Content::Management().CreateLevelObject(record->index, objectsRoot.Get());
    if (!object) return nullptr;
    object->PreSetData();
    object->SetData(record);
    Register(*object);
    object->OnGameFinished.Add(this, &Level::HandleGameFinished);
    levelObjects.emplace_back(object);
    return object;
}

void Level::Register(LevelObject& object) {
    const LevelContext& context = *levelEnvironment->Context();
    if (auto* shooter = dynamic_cast<Shooter*>(&object)) {
        levelControllerService->ShootersInput().Add(*shooter);
        levelControllerService->LineInput().AddShooter(*shooter);
        shooter->Initialize(context.WeaponType(), context.ProjectilesCount());
    }
    if (auto* target = dynamic_cast<LevelTarget*>(&object)) {
        levelControllerService->Target().Add(target);
    } else if (auto* physical = dynamic_cast<PhysicalLevelObject*>(&object)) {
        levelControllerService->PhysicalObjects().Add(physical);
    } else if (auto* wall = dynamic_cast<LevelObjectMonolith*>(&object)) {
        levelControllerService->BonusLevelController().AddMonolith(*wall);
    }
}

void Level::LinkObjects(const LevelData& body) {
    Linker::LevelObjects objects;
    for (const Engine::Ref<LevelObject>& object : levelObjects) {
        if (object) objects.push_back(object.Get());
    }
    Physics::SyncTransforms();
    Linker::SetLinks(objects, body);
    Physics::SyncTransforms();
}

void Level::StartObject(LevelObject& object, Engine::Node& levelTransform) {
    const LevelContext& context = *levelEnvironment->Context();
    object.StartGame(context.Mode(), context.WeaponType(), &levelTransform);
}

void Level::ClearObjects(const Objects& toClear) {
    // Whoever came last goes first, which leaves the lists in which they stand as they are.
    for (const Engine::Ref<LevelObject>& object : toClear | std::views::reverse) {
        if (!object) continue;
        object->OnGameFinished.Remove(this, &Level::HandleGameFinished);
        object->FinishGame();
        Content::Management().PoolHelper().PushObject(object.Get());
    }
    std::erase_if(levelObjects, [&toClear](const auto& object) { return Engine::Contains(toClear, object); });
}

void Level::PlayLevel(bool) {
    const LevelContext* context = levelEnvironment->Context();
    // A level that is not there has the menu in its place.
    if (!context || context->SceneMode() == GameMode::MenuScene) return;
    Engine::Retire(std::move(levelLoader));
    levelLoader = LevelScreens::DefineLoader({this, [this] { ChangeState(LevelState::Tutorial); }});
    // Nothing when the level has been left before.
    levelLoader->LoadLevel({levelLoader.get(), [this] { ForcePlay(); }});
}

void Level::FinishPlayLevel() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    // What this level has brought is written at once and together, so that none of it counts by halves or twice.
    const Engine::PreferenceStore::Together together;
    WonLevel::Forget();
    ChangeState(LevelState::Finished);
    UnloadLevel();
    CustomPlayerPrefs::Save();
}

void Level::UnloadLevel() {
    if (WonLevel::IsCelebrated()) WonLevel::Forget();  // or the next level would count as won
    if (levelEndHandler) levelEndHandler->Deinitialize();
    Engine::Retire(std::move(levelLoader));
    toControllers.End();
    levelControllerService->Deinitialize();
    ClearObjects(Objects(levelObjects));
    if (decor) decor->Destroy();
    levelEnvironment->Unload();
    Linker::ClearSavedLinks();
    ChangeState(LevelState::Unloaded);
}

void Level::SubscribeToControllers() {
    toControllers.To(levelControllerService->OnLevelStateChanged, this, &Level::ChangeState);
    toControllers.To(levelControllerService->Stage().OnStartChangeStage, this, &Level::HandleStartChangeStage);
    toControllers.To(levelControllerService->Stage().OnFinishChangeStage, this, &Level::ForcePlay);
    toControllers.To(levelControllerService->ObjectCreator().OnNeedCreate, this, &Level::HandleNeedCreate);
}

void Level::ChangeState(LevelState state) {
    if (state == currentState) return;
    currentState = state;
    OnLevelStateChanged.Raise(state);
}

void Level::HandleNeedCreate(const Record& record) {
    if (LevelObject* object = CreateObject(record)) StartObject(*object, *objectsRoot);
}

void Level::HandleGameFinished(LevelObject* object) {
    object->OnGameFinished.Remove(this, &Level::HandleGameFinished);
    Content::Management().PoolHelper().PushObject(object);
    std::erase(levelObjects, Engine::Ref<LevelObject>(object));
}

void Level::HandleStartChangeStage() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    ChangeState(LevelState::StageChanging);
}

void Level::EndLevel(LevelResult result) {
    levelControllerService->Announcer().StopListening();
    levelControllerService->Announcer().Deinitialize();
    OnLevelEnd.Raise(result);
}

namespace {

template <class F>
void ForEachBackground(const Level::Objects& objects, F change) {
    for (const Engine::Ref<LevelObject>& object : objects) {
        auto* background = dynamic_cast<BackgroundVisualObject*>(object.Get());
        if (!background) continue;
        change(*background);
        background->RefreshUaData();
    }
}

}  // namespace

void Level::ChangeBackground(const std::string& backgroundName) {
    int index = 0;
    const char* end = backgroundName.data() + backgroundName.size();
    const auto [rest, error] = std::from_chars(backgroundName.data(), end, index);
    if (error != std::errc() || rest != end) return;
    ForEachBackground(levelObjects,
                      [index](BackgroundVisualObject& background) { background.InitializeSprite(index); });
}

void Level::ChangeBackgroundColor(Engine::Color color) {
    ForEachBackground(levelObjects, [color](BackgroundVisualObject& background) {
        background.ChangeBackgroundColor(color, {500, 500});
    });
}

}  // namespace Trazzle
