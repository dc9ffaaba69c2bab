/*
 * Puts the right skin on a target and swaps its renderer between the original and the outline
 * material. The highlight follows the drawing events: it goes on when a shooter who can hit the
 * target begins to draw, and off when the drawing is given up, the target is hit, or a delay after
 * the drawing has ended. The boss variant is outlined from Enable to Disable and only changes
 * colour. Both rely on isOutlined, which tells whether the outline material is on, and on
 * outlineAnimationGuid, by which the running animation is found and killed.
 */
#include "levels/targets/components/LevelTargetLooks.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/progress/DrawingEvents.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/targets/bosses/BossHealthBar.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

const LevelTargetSkinsSettings& Settings() {
    // Default settings stand in when none are authored, so callers can search them without a
    // check. Being static, they outlive the returned reference.
    static const LevelTargetSkinsSettings plain;
    const auto& authored = IngameData::Settings().levelTargetSkinsSettings;
    return authored ? *authored : plain;
}

// The player does not draw there.
bool IsAimingMode() {
    const LevelContext* context = Context();
    // Without a level context this is false, so the highlight then works as in a drawing mode.
    return context && GameModeExtension::IsBoltwingLiveOps(context->Mode());
}

}  // namespace

// In modes without colours it wears the plain one, also when the pool has it from a level with colours.
void LevelTargetColorSkinComponent::Enable() {
    Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation();
    if (!skeleton || !skeleton->Data()) return;
    const std::string name = Settings().FindColorSkin(levelTarget->ColorType());
    // An empty name means that no skin is set for this colour; it is not looked up but logged like
    // a missing one.
    const auto skin = name.empty() ? nullptr : skeleton->Data()->FindSkin(name);
    if (!skin) {
        return CustomDebug::Log(Engine::Format("Can't set skin type {0}", skeleton->Data()->Name()) +
                                Engine::Format("\nfor {0} string {1}.", skeleton->Name(), name));
    }
    // The rebuild comes before the skin, because the skin has to go on the new pose. The setup
    // pose comes last, so that the slots take their attachments from the new skin.
    skeleton->Initialize(true);
    skeleton->Pose()->SetSkin(skin);
    skeleton->Pose()->SetToSetupPose();
}

void LevelTargetOutline::SetOutlineMaterial() {
    if (isOutlined) return CustomDebug::Log("Outline material already setted!");
    Engine::Renderer* renderer = levelTarget->Renderer();
    const Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation();
    Engine::Material* outline = skeleton ? Settings().FindOutlineMaterial(skeleton->Data()) : nullptr;
    // Without a renderer or an outline material isOutlined stays false, and PlayOutlineAnimation
    // and SetOriginalMaterial then do nothing.
    if (!renderer || !outline) return;
    renderer->SetSharedMaterial(outline);
    isOutlined = true;
}

void LevelTargetOutline::SetOriginalMaterial() {
    // The flag is cleared in the same step as it is read, so a second call in a row changes
    // nothing. That lets RemoveOutline be called from several events at once.
    if (!std::exchange(isOutlined, false)) return;
    if (Engine::Renderer* renderer = levelTarget->Renderer())
        renderer->SetSharedMaterial(Settings().FindOriginalMaterial(levelTarget->SkeletonAnimation()->Data()));
}

void LevelTargetOutline::PlayOutlineAnimation() {
    if (!isOutlined) return;
    levelTarget->Renderer()->OwnMaterial().SetColor("_OutlineColor", OutlineColor());
    // The earlier animation has the same id and would go on writing _ThresholdEnd beside the new
    // one.
    StopOutlineAnimation();
    const auto show = [this](float value) {
        // SetOriginalMaterial alone does not stop the animation, so a step can still come when the
        // outline is already off.
        if (isOutlined) levelTarget->Renderer()->OwnMaterial().SetFloat("_ThresholdEnd", value);
    };
    Settings().thresholdAnimation.Play({this, show}, outlineAnimationGuid);
}

void LevelTargetOutline::StopOutlineAnimation() { Engine::Tweens::Kill(outlineAnimationGuid); }

Engine::Color LevelTargetHighlightComponent::OutlineColor() const {
    return Settings().FindOutlineColor(levelTarget->ColorType());
}

void LevelTargetHighlightComponent::Enable() {
    // Disable makes the same check: in this mode nothing was begun, so there is nothing to undo.
    if (IsAimingMode()) return;
    // The id is needed before RemoveOutline, which kills the animation by it.
    outlineAnimationGuid = Engine::Guid::New();
    RemoveOutline();
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelTargetHighlightComponent::Level_OnLevelStateChanged);
    listening.To(DrawingEvents::OnDrawingBegun, this, &LevelTargetHighlightComponent::DrawMode_OnDrawingBegun);
    listening.To(DrawingEvents::OnDrawingGivenUp, this, &LevelTargetHighlightComponent::RemoveOutline);
    listening.To(levelTarget->OnHitted, this, &LevelTargetHighlightComponent::LevelTarget_OnHitted);
}

void LevelTargetHighlightComponent::Disable() {
    if (IsAimingMode()) return;
    Engine::Routines::Stop(resetOutlineColorRoutine);
    RemoveOutline();
}

void LevelTargetHighlightComponent::DrawMode_OnDrawingBegun(const Shooter& shooter) {
    // The player may go from one shooter to another, so the old outline goes first.
    // SetOutlineMaterial refuses a target that is still outlined, and a target this shooter can't
    // hit must end up without one.
    SetOriginalMaterial();
    if (!ColorTypesSolutions::ShouldHighlightLevelTarget(*levelTarget, shooter.ColorType())) return;
    SetOutlineMaterial();
    PlayOutlineAnimation();
}

void LevelTargetHighlightComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::FinishDrawing) return;
    // One wait at a time: the delay counts from the latest end of drawing.
    Engine::Routines::Stop(resetOutlineColorRoutine);
    resetOutlineColorRoutine = Engine::Routines::Start(ResetOutlineMaterialRoutine(), this);
}

Engine::Routine LevelTargetHighlightComponent::ResetOutlineMaterialRoutine() {
    co_await Engine::Seconds(Settings().outlineResetOnShotDelay);
    RemoveOutline();
}

Engine::Color LevelTargetConstHighlightComponent::OutlineColor() const {
    const auto* boss = dynamic_cast<const EnemyBoss*>(levelTarget);
    // A target that is no boss gets a fully transparent outline.
    return boss ? Settings().FindBossOutlineColor(boss->CurrentStageColorType()) : Engine::Color(0, 0, 0, 0);
}

void LevelTargetConstHighlightComponent::Enable() {
    outlineAnimationGuid = Engine::Guid::New();
    SetOutlineMaterial();
    ShowStageColor();
    if (auto* boss = dynamic_cast<EnemyBoss*>(levelTarget))
        listening.To(boss->OnStartCome, this, &LevelTargetConstHighlightComponent::Boss_OnStartCome);
    listening.To(LevelStages::OnStartChangeStage, this, &LevelTargetConstHighlightComponent::Stage_OnStartChangeStage);
}

void LevelTargetConstHighlightComponent::ShowStageColor() {
    // OutlineColor is asked anew on each call, so playing the animation again is also how the
    // colour changes with the stage. The health bar gets its mark even if the target has no
    // outline.
    PlayOutlineAnimation();
    const auto* boss = dynamic_cast<const EnemyBoss*>(levelTarget);
    if (boss && boss->HealthBar()) boss->HealthBar()->SetMark(Settings().FindMark(boss->CurrentStageColorType()));
}

void LevelTargetConstHighlightComponent::Disable() { RemoveOutline(); }

void LevelTargetConstHighlightComponent::Stage_OnStartChangeStage() {
    // Only the stage with index 0 is shown from here; the boss's own OnStartCome shows the colour
    // too, whatever the index.
    if (LevelStages::CurrentStageIndex() == 0) ShowStageColor();
}

}  // namespace Trazzle
