#pragma once

#include <string>

#include "engine/ui/SkeletonGraphic.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle::Utils {

// Tells when an animation of a skeleton in a canvas raises an event of a certain name.
class AnimationActionHandler : public Engine::Tracked {
public:
    Engine::Event<> OnEventHappened;

    AnimationActionHandler(Engine::SkeletonGraphic* skeletonGraphic, std::string eventName)
        : skeletonGraphic(skeletonGraphic), monitoredEventName(std::move(eventName)) {}

    virtual void Initialize();
    // Forgets everybody who listens.
    virtual void Deinitialize();

protected:
    virtual void OnMonitorEventHappened() { OnEventHappened.Raise(); }
    virtual void AnimationState_Event(Engine::TrackEntry& entry, const Engine::SkeletonEvent& event);

    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;

private:
    void Subscribe();

    std::string monitoredEventName;
};

// Plays an effect on a bone at each such event, and may stop it at another one.
class AnimationEffectPlayerHandler final : public AnimationActionHandler {
public:
    AnimationEffectPlayerHandler(Engine::SkeletonGraphic* skeletonGraphic, std::string eventName,
                                 std::string fxBoneName, std::string fxKey)
        : AnimationActionHandler(skeletonGraphic, std::move(eventName)),
          fxBoneName(std::move(fxBoneName)),
          fxKey(std::move(fxKey)) {}

    void SetStopFxEvent(std::string value) { stopEventName = std::move(value); }
    // Whether the effect goes on following the bone.
    void SetAttachToRoot(bool value) { shouldAttachToTransform = value; }

    void Initialize() override;
    void Deinitialize() override;

private:
    void OnMonitorEventHappened() override;
    void AnimationState_Event(Engine::TrackEntry& entry, const Engine::SkeletonEvent& event) override;
    void DropRoot();

    std::string fxBoneName;
    std::string fxKey;
    std::string stopEventName;
    bool shouldAttachToTransform = true;
    EffectLoan effectHandler;
    Engine::Ref<Engine::Node> fxRoot;
};

// The same, authored beside what it belongs to.
class AnimationEffectPlayer final : public Engine::Tracked {
public:
    Engine::Event<AnimationEffectPlayer&> OnEventHappend;

    void Initialize();
    void Deinitialize();
    void SetSortingOrders(int value);

    void Fields(Engine::FieldVisitor& visit);

private:
    void Subscribe();
    void AnimationState_Event(Engine::TrackEntry& entry, const Engine::SkeletonEvent& event);

    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
    std::string eventName;
    Engine::Ref<Engine::Node> fxRoot;
    bool isLoop = false;  // then it is the shine of a chest, until the end
    std::string fxKey;
    EffectLoan handler;
};

}  // namespace Trazzle::Utils

namespace Trazzle {
using Utils::AnimationActionHandler;
using Utils::AnimationEffectPlayer;
using Utils::AnimationEffectPlayerHandler;
}  // namespace Trazzle
