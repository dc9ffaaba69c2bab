/*
 * Animates one currency on the result screen from its total without the bonus up to its full
 * total. PlayAnimation picks the entry for the currency, starts the count, the tint, the bounce
 * and the particle effect, and schedules the sound. The tweens and the delayed call carry this
 * object as their target, which is how Deinitialize can stop them together. The list of entries is
 * held by reference, so its owner must keep it alive as long as the helper.
 */
#include "screens/level/UiResultHappyHoursCurrencyHelper.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "liveops/LiveOpsEventController.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

void ResultCurrencyData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currencyType, showRoot, currencyCounter, graphics);
}

void UiResultHappyHoursCurrencyHelper::PlayAnimation(const LiveOpsEventController& controller,
                                                     const HappyHoursVisualSettings* visualSettings,
                                                     CurrencyType currencyType) {
    const ILevelEnvironment& environment = GameServices::Instance()->LevelEnvironment();
    const LevelProgress& progress = *environment.Progress();
    const auto found = std::ranges::find(currencyData, currencyType, &ResultCurrencyData::currencyType);
    if (found == currencyData.end() || !visualSettings || !progress.ShouldShowCurrencyOnResult(currencyType) ||
        !environment.Context()->WasLiveOpsEventActivedBeforeLevel(controller))
        return;

    const ResultCurrencyData& entry = *found;
    // Holds its own reference to the counter. The fraction is cut, not rounded, so 59.9 on the way
    // from 40 to 80 still reads 59.
    const auto show = [counter = entry.currencyCounter](float value) {
        counter->SetText(LevelProgress::ToUiView(std::trunc(value)));
    };
    // A copy, since the begin and end set next belong to this play alone and not to the shared
    // settings.
    numberAnimation = visualSettings->numberAnimation;
    numberAnimation.SetupBeginValue(progress.TotalCurrencyPerLevelEndWithoutBonus(currencyType));
    numberAnimation.SetupEndValue(progress.TotalCurrencyPerLevelEnd(currencyType));
    show(numberAnimation.beginValue);
    numberAnimation.Play({this, show}, this);

    for (const auto& graphic : entry.graphics)
        visualSettings->colorAnimation.Play({graphic.Get(), &Engine::Graphic::SetTint}, this);
    const Engine::Action<Engine::Vector3> scale(entry.showRoot.Get(), &Engine::Node::SetLocalScale);
    // Reads the settings when it runs, not now, so they must outlive the bounce in.
    const auto bounceBack = [this, visualSettings, scale] { visualSettings->bounceOutAnimation.Play(scale, this); };
    visualSettings->bounceInAnimation.Play(scale, this, {this, bounceBack});

    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIHappyHoursResult, {}, {}, entry.showRoot.Get(),
                                              TransformMode::Local);
    const auto sound = [this] { SoundManager::Instance()->PlayOneShot(sfxKey); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, sound}, visualSettings->soundDelay);
}

void UiResultHappyHoursCurrencyHelper::Deinitialize() {
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

}  // namespace Trazzle::Ui
