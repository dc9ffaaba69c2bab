#include "presentation/skeletons/SkelanimUtility.h"

#include "core/store/CustomDebug.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/animation/skeleton/SkeletonGraphic.h"

namespace Trazzle::Utils {

using Modules::General::CustomDebug;

namespace {

std::string NameOf(const Engine::SkeletonPlayer& skeleton) {
    const auto* component = dynamic_cast<const Engine::Component*>(&skeleton);
    return component ? component->Name() : std::string();
}

bool CanPlay(Engine::SkeletonPlayer& skeleton, const std::string& animationName) {
    if (!skeleton.State()) {
        CustomDebug::LogFormat("Skeleton asset {0} corrupted!", NameOf(skeleton));
        return false;
    }
    if (skeleton.HasAnimation(animationName)) return true;
    CustomDebug::LogFormat("No animation {0} for asset {1}!", animationName, NameOf(skeleton));
    return false;
}

void AddOnce(Engine::Event<Engine::TrackEntry&>& event, const Engine::Action<>& callback) {
    if (!callback) return;
    event.Add([callback, wasCalled = false](Engine::TrackEntry&) mutable {
        if (!std::exchange(wasCalled, true)) callback();
    });
}

}  // namespace

Engine::Node& SkelanimUtility::InstantiateBoneFollower(Player& skeleton, const std::string& boneName,
                                                       Engine::Node* parent) {
    Engine::Node& follower = Engine::Node::Create(boneName + "Fx", parent);
    if (dynamic_cast<Engine::SkeletonGraphic*>(&skeleton)) follower.Add<Engine::RectTransform>();
    follower.Add<Engine::BoneFollower>().Follow(&skeleton, boneName);
    return follower;
}

void SkelanimUtility::SafeRefreshSkeleton(Player& skeleton) {
    if (Engine::AnimationState* state = skeleton.State()) {
        state->ClearTracks();
        state->Update(0);
    }
    if (Engine::Skeleton* pose = skeleton.Pose()) pose->SetToSetupPose();
}

void SkelanimUtility::SafeSetAnimation(Player& skeleton, const std::string& animationName, int animationIndex,
                                       bool loop, const Engine::Action<>& callback) {
    if (!CanPlay(skeleton, animationName)) return;
    AddCompleteCallback(skeleton.State()->SetAnimation(animationIndex, animationName, loop), callback);
}

void SkelanimUtility::SafeAddAnimation(Player& skeleton, const std::string& animationName, int animationIndex,
                                       bool loop, float delay, const Engine::Action<>& callback) {
    if (!CanPlay(skeleton, animationName)) return;
    AddCompleteCallback(skeleton.State()->AddAnimation(animationIndex, animationName, loop, delay), callback);
}

void SkelanimUtility::AddCompleteCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback) {
    AddOnce(trackEntry.OnComplete, callback);
}

void SkelanimUtility::AddEndCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback) {
    AddOnce(trackEntry.OnEnd, callback);
}

void SkelanimUtility::SetAttachment(Player& skeleton, const std::string& slotName, const std::string& attachmentName) {
    Engine::Skeleton* pose = skeleton.Pose();
    if (pose && pose->HasAttachment(slotName, attachmentName)) pose->FindSlot(slotName)->SetAttachment(attachmentName);
}

std::shared_ptr<const Engine::SkeletonSkin> SkelanimUtility::FindSkin(const std::string& name, const Player& skeleton) {
    return skeleton.Data() ? skeleton.Data()->FindSkin(name) : nullptr;
}

}  // namespace Trazzle::Utils
