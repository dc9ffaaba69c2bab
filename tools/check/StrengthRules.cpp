/*
 * Compares the settings of a strength meter with its level object and with the skeleton of its
 * machine. CheckMeter makes sure that settings, rewards and machine are there, compares their
 * counts, and hands each stage to CheckStage, which looks up the animations and bones that the
 * settings name. What does not fit is gathered in the problems passed along.
 */
#include "Rules.h"
#include "engine/animation/skeleton/SkeletonData.h"
#include "game/IngameData.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/strength/ForcemeterLevelObject.h"

using namespace Engine;
using namespace Trazzle;

// Whoever has struck waits until the meter has risen, and the meter for the strike of its machine.

namespace {

void CheckStage(const ForceMeterUiSettings& settings, int stage, const SkeletonData& machine, Problems& problems) {
    const auto* data = settings.FindStageData(stage);
    const SkeletonClip* strike = data ? machine.FindAnimation(data->forcemeterObjectName) : nullptr;
    // A missing stage, clip or event list counts as not told. The order of these tests matters,
    // since front() needs a list that is not empty.
    const bool isTold =
        strike && !strike->events.empty() && strike->events.front().name == settings.forcemeterFillProgressEvent;
    Require(isTold, problems,
            Format("stage {0}: the machine's animation must tell of \"{1}\" first", stage,
                   settings.forcemeterFillProgressEvent));
    // Without data there was no clip either, so the problem is already noted above.
    if (!data) return;
    Require(machine.FindAnimation(data->elementAnimationName), problems,
            Format("stage {0}: there is no animation \"{1}\"", stage, data->elementAnimationName));
    const auto requireBone = [&](const std::string& bone) {
        // Bones are found by index, so 0 is a bone like others and only a negative result means
        // none.
        Require(machine.FindBone(bone) >= 0, problems, Format("stage {0}: there is no bone \"{1}\"", stage, bone));
    };
    requireBone(data->rewardElementBone);
    for (const auto& lamps : data->lampsStageAnimationData) {
        for (const std::string& bone : lamps.forcemeterLightBones) requireBone(bone);
    }
}

void CheckMeter(ForcemeterLevelObject& meter, Problems& problems) {
    const auto& settings = IngameData::Settings().forceMeterUiSettings;
    const auto& pack = IngameData::Settings().forceMeterRewardPackSettings;
    const SkeletonData* machine = meter.SkeletonAnimation() ? meter.SkeletonAnimation()->Data() : nullptr;
    Require(settings && pack && machine, problems, "a strength meter needs a machine and its settings");
    // Require notes a problem but does not stop, so this return keeps the null pointers from being
    // used below.
    if (!settings || !pack || !machine) return;
    const int stages = settings->StageAnimationDataLength();
    // Stages count from 0: with 3 stages, slot 2 must exist and slot 3 must not.
    const bool hasSlots = meter.GetRewardElement(stages - 1) && !meter.GetRewardElement(stages);
    const bool hasButtons = settings->FindButtonData(stages - 1) != nullptr;
    Require(hasSlots && hasButtons && pack->SegmentsCount() == stages, problems,
            Format("each of its {0} stages needs a slot, a button and something to win", stages));
    Require(machine->FindAnimation(settings->forcemeterFillProgressName), problems,
            Format("there is no animation \"{0}\"", settings->forcemeterFillProgressName));
    for (int stage = 0; stage < stages; ++stage) CheckStage(*settings, stage, *machine, problems);
}

const ContentCheck meter(CheckMeter);

}  // namespace
