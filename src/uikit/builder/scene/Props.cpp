#include "uikit/builder/scene/Props.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

using Engine::Ease;
using Engine::Tweens;

static const Engine::ComponentClass<BuilderCharacterAnimations> character("BuilderCharacterAnimations");
static const Engine::ComponentClass<Cannon> cannon("Cannon");
static const Engine::ComponentClass<CannonAnimation> cannonAnimation("CannonAnimation");
static const Engine::ComponentClass<HotAirBalloon> balloon("HotAirBalloon");
static const Engine::ComponentClass<LightBulbsController> bulbs("LightBulbsController");
static const Engine::ComponentClass<JudgeAnimationEventSilencer> judge("JudgeAnimationEventSilencer");

static const Engine::ComponentMethods<CannonAnimation> shots{{"ShotStart", &CannonAnimation::ShotStart},
                                                             {"ShotEnd", &CannonAnimation::ShotEnd}};
static const Engine::ComponentMethods<JudgeAnimationEventSilencer> verdicts{
    {"BestEnd", &JudgeAnimationEventSilencer::BestEnd},
    {"GoodEnd", &JudgeAnimationEventSilencer::GoodEnd},
    {"BadEnd", &JudgeAnimationEventSilencer::BadEnd}};

// People

void BuilderCharacterAnimations::OnEnabled() {
    PlayRandomPositive();
    BuilderEvents& events = BuilderService::Service()->Events();
    listening.To(events.ItemVariantPreviewed, this,
                 [this](const BuilderEvents::ItemVariantPreviewInfo& info) { ReactTo(info.itemId); });
    listening.To(events.ItemUnlocked, this,
                 [this](const BuilderEvents::ItemUnlockInfo& info) { ReactTo(info.itemId); });
}

void BuilderCharacterAnimations::ReactTo(const std::string& itemId) {
    const ItemGroup* group = Owner().GetAbove<ItemGroup>();
    if (group && group->ItemId() == itemId) PlayRandomPositive();
}

void BuilderCharacterAnimations::PlayRandomPositive() {
    std::vector<int> others;
    for (int i = 0; i < static_cast<int>(std::size(PositiveReactions)); ++i) {
        if (i != latestPositive) others.push_back(i);
    }
    latestPositive = General::ArrayExtension::RandomObject(others);
    characterAnimator->SetTrigger(PositiveReactions[latestPositive]);
}

// The cannon

void CannonAnimation::PlayShotAnimations(Engine::Action<> callback) {
    shotCallback = std::move(callback);
    animator->SetTrigger("Shot");
}

void CannonAnimation::ShotEnd() {
    powerVfxRoot->SetActive(false);
    if (shotVfx) Engine::Instantiate(*shotVfx, shotVfxRoot.Get());
    if (shotCallback) shotCallback();
}

// The balloon

void HotAirBalloon::Drift() {
    Engine::Random& random = Engine::Random::Shared();
    Engine::Sequence way = Tweens::Sequence().Unscaled().Id(this);
    const auto [x, y, z] = Owner().LocalPosition();
    for (const float height : {random.Range(0.0f, 3.0f), random.Range(-3.0f, 0.0f)}) {
        Tweens::Shaking bob;
        bob.strength = {0, 0.1f, 0};
        bob.vibrato = static_cast<float>(random.Range(1, 3));
        bob.randomness = 0;
        way.Append(Tweens::MoveLocal(Owner(), {x, positionY + height, z}, random.Range(3.0f, 5.0f)).Ease(Ease::Linear));
        way.Append(Tweens::Shake(Owner(), random.Range(0.0f, 5.0f), bob));
    }
    way.OnComplete(this, &HotAirBalloon::Drift);
}

void HotAirBalloon::OnDestroyed() { Tweens::Kill(this); }

// The bulbs

void LightBulbsController::OnCreated() {
    FindHalos(Owner());
    std::ranges::stable_sort(bulbHalos, {}, [this](const auto& halo) { return Owner().ToLocal(halo->Position()).x; });
}

void LightBulbsController::FindHalos(Engine::Node& node) {
    if (!node.IsActiveSelf()) return;
    std::string name = node.Name();
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    if (name.ends_with("_halo")) bulbHalos.push_back(&node);
    for (Engine::Node* child : node.Children()) FindHalos(*child);
}

void LightBulbsController::OnEnabled() {
    constexpr float seconds = 0.8f, largest = 1.6f;
    float start = 0;
    for (const auto& halo : bulbHalos) {
        halo->SetLocalScale({1, 1, 1});
        Tweens::Sequence()
            .Unscaled()
            .Id(this)
            .Append(Tweens::Scale(*halo, largest, seconds).Ease(Ease::OutQuad))
            .Append(Tweens::Scale(*halo, 1, seconds).Ease(Ease::InQuad))
            .Loops(Engine::Endless)
            .Advance(start);
        start += seconds / 2;
    }
}

void LightBulbsController::OnDisabled() { Tweens::Kill(this); }

}  // namespace Modules::UiKit::Builder
