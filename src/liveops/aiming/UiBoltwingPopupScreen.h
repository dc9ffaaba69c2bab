#pragma once

#include <memory>
#include <vector>

#include "engine/base/Guid.h"
#include "engine/ui/UiImage.h"
#include "levels/looks/AnimationActionHandler.h"
#include "levels/looks/IdleEffect.h"
#include "liveops/UiLiveOpsPreviewScreen.h"
#include "liveops/aiming/BoltwingVisualSettings.h"

namespace Trazzle {

class BoltwingProposeController;

// Presents the event of the aiming modes: somebody shows its weapon, and shoots at the glass of the screen. He wears
// the costume that waits at the end, if there is one.
class UiBoltwingPopupScreen final : public UiLiveOpsPreviewScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::BoltwingPreview; }

    void Deinitialize() override;
    using UiLiveOpsPreviewScreen::Show;
    void Show() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void RefreshVisual() override;
    LiveOpsProposeController& GetController() const override;
    void OnShouldShowLiveOpsScreen() override;

private:
    // The colours of a mode's country.
    struct Scenery {
        GameMode mode = GameMode::None;
        Engine::Color sky;
        Engine::Color light;
        Engine::Color trees;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, sky, light, trees); }
    };

    void ShowScenery(GameMode mode);
    void ShowPromise(const RewardData* reward);
    void SetupShooterSkin(const BoltwingVisualSettings::SkinAnimationData& look);
    void AddFxHandlers();
    void ClearFxHandlers();

    // The shot flies from one edge of the screen to the next.
    void PerformVeskShot();
    Engine::Vector3 FindEdge(Engine::Vector3 from, Engine::Vector3 direction) const;
    void Fly(Engine::Vector3 direction, const VectorAnimation& flight, bool isLast);
    void HandleHit(Engine::Vector3 place, bool isLast);
    void DestroyVeskProjectile();

    IdleEffect idleEffect;
    Engine::Ref<Engine::SkeletonGraphic> shooterSkinAnimation;
    std::vector<Scenery> sceneries;
    Engine::Ref<Engine::UiImage> sky;
    Engine::Ref<Engine::UiImage> light;
    Engine::Ref<Engine::UiImage> trees;
    Engine::Ref<Engine::UiText> promiseText;  // what waits at the end
    std::vector<std::unique_ptr<AnimationEffectPlayerHandler>> animationEffectPlayerHandlers;
    std::unique_ptr<AnimationActionHandler> animationActionHandler;
    Engine::Ref<Engine::RectTransform> veskProjectileRectTransform;
    BoltwingProposeController* controller = nullptr;
    Engine::Guid veskShotGuid;
};

}  // namespace Trazzle
