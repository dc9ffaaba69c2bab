#include "uikit/builder/scene/TrophyRoots.h"

#include <stdexcept>

#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<TrophyRoots> stands("TrophyRoots");
static const Engine::ComponentClass<TrophyAnimator> mover("TrophyAnimator");
static const Engine::StateBehaviourClass<TrophyAnimatorAppearanceStateBehaviour> appearance(
    "TrophyAnimatorAppearanceStateBehaviour");

namespace {

Engine::Ref<TrophyRoots> instance;

}  // namespace

TrophyRoots* TrophyRoots::Instance() { return instance.Get(); }

void TrophyRoots::Fields(Engine::FieldVisitor& visit) { FIELDS(trophyRoots, spawnVfx); }

void TrophyRoots::OnCreated() {
    if (instance) throw std::logic_error("There are stands for trophies already");
    instance = this;
    for (const std::string& type : BuilderData::Instance().TrophyTypes()) {
        const bool isThere = BuilderService::Service()->TrophiesService().GetLevelTrophyInLobby(type) > 0;
        trophySceneNodes.Set(type, isThere ? &CreateTrophy(type, false) : nullptr);
        GetTrophyRoot(type)->builderFreeLookTargetGo->SetActive(isThere);
    }
}

void TrophyRoots::OnDestroyed() {
    if (instance != this) throw std::logic_error("These stands for trophies were never in use");
    instance = nullptr;
}

const TrophyRoot* TrophyRoots::GetTrophyRoot(const std::string& trophyType) const {
    for (const TrophyRoot& root : trophyRoots) {
        if (root.trophyType == trophyType) return &root;
    }
    return nullptr;
}

Engine::Node* TrophyRoots::GetCameraAnchor(const std::string& trophyType) const {
    return GetTrophyRoot(trophyType)->cameraAnchor.Get();
}

Engine::Node& TrophyRoots::CreateTrophy(const std::string& trophyType, bool isVfxOn) {
    if (isVfxOn) PlaySpawnVfx(trophyType);
    const TrophiesService& trophies = BuilderService::Service()->TrophiesService();
    const int level = trophies.GetLevelTrophyInLobby(trophyType);
    return Engine::Instantiate(*trophies.GetBlueprintTrophy(trophyType, level),
                               GetTrophyRoot(trophyType)->objectAnchor.Get());
}

void TrophyRoots::PlaySpawnVfx(const std::string& trophyType) {
    constexpr float seconds = 2;
    BuilderVfxData::EndAfter(Engine::Instantiate(*spawnVfx, GetTrophyRoot(trophyType)->objectAnchor.Get()), seconds);
}

void TrophyRoots::ReplaceTrophy(const std::string& trophyType, Engine::Node& trophy) {
    auto& present = trophySceneNodes.At(trophyType);
    if (present == &trophy) return;
    if (present) present->Destroy();
    present = &trophy;
    const TrophyRoot& root = *GetTrophyRoot(trophyType);
    trophy.SetParent(root.objectAnchor.Get());
    root.builderFreeLookTargetGo->SetActive(true);
}

void TrophyAnimator::OnEnabled() {
    for (auto* behaviour : trophyAnimator->Behaviours<TrophyAnimatorAppearanceStateBehaviour>())
        listening.To(behaviour->Exit, this, [this] { AppearanceExit.Raise(*this); });
}

void TrophyAnimator::RunIdle() {
    trophyAnimator->SetTrigger("Idle");
    trophyAnimator->Advance();
}

}  // namespace Modules::UiKit::Builder
