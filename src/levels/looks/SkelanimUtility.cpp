/*
 * Plays animations and puts on skins for skeletons in the scene or the UI, checking first that the
 * data has what is asked for and logging where a skin or animation is missing. To dress a figure,
 * the settings give the skin's name, SkeletonFor picks the build that should hold it, FindSkin
 * fetches it and Wear applies both. Nothing on the figure changes until every skin needed has been
 * found. Animations pass through CanPlay, and completion callbacks through AddOnce, which limits
 * them to a single call.
 */
#include "levels/looks/SkelanimUtility.h"

#include "core/store/CustomDebug.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/ui/SkeletonGraphic.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"

namespace Trazzle::Utils {

using Modules::General::CustomDebug;

namespace {

std::string NameOf(const Engine::SkeletonPlayer& skeleton) {
    // A SkeletonPlayer need not be a component, so the name comes by way of a cast; one that isn't
    // gets an empty name in the log.
    const auto* component = dynamic_cast<const Engine::Component*>(&skeleton);
    return component ? component->Name() : std::string();
}

// True also promises that State() isn't null, which the callers rely on when they dereference it
// right after.
bool CanPlay(Engine::SkeletonPlayer& skeleton, const std::string& animationName) {
    if (!skeleton.State()) {
        CustomDebug::LogFormat("Skeleton asset {0} corrupted!", NameOf(skeleton));
        return false;
    }
    if (skeleton.HasAnimation(animationName)) return true;
    CustomDebug::LogFormat("No animation {0} for asset {1}!", animationName, NameOf(skeleton));
    return false;
}

// An asset that content leaves out knows no names.
template <class Settings, class Type>
std::string AssetSkin(const Engine::Ref<Settings>& settings, Type type, ShooterColorType colorType) {
    return settings ? settings->GetAssetSkin(type, colorType) : std::string();
}

// The figure's own skeleton, or that of the costume's build when it can't wear it.
Engine::SkeletonData* SkeletonFor(const std::string& skinName, ShooterSkinType type, Engine::SkeletonPlayer& skeleton) {
    Engine::SkeletonData* own = skeleton.Data();
    const auto& settings = IngameData::Settings().shooterSkinsSettings;
    // An empty name can't be searched for, so the figure keeps its skeleton, as it does when that
    // already has the skin. Otherwise the result comes from the settings and may be null, which
    // FindSkin accepts.
    if (skinName.empty() || !settings || (own && own->FindSkin(skinName))) return own;
    return settings->GetSkeletonDataAsset(type);
}

std::shared_ptr<const Engine::SkeletonSkin> FindSkin(const std::string& name, const Engine::SkeletonData* skeleton) {
    return skeleton ? skeleton->FindSkin(name) : nullptr;
}

// Both callers get here only with a skin found in data, so data isn't null. The order matters: the
// pose is fetched after Initialize has run for the new data, then given the skin, and set to its
// setup pose last, with the skin already in place.
void Wear(Engine::SkeletonPlayer& skeleton, Engine::SkeletonData* data,
          std::shared_ptr<const Engine::SkeletonSkin> skin) {
    if (skeleton.Data() != data) skeleton.SetInitialSkin({});  // only the build before knows it
    skeleton.SetData(data);
    skeleton.Initialize(true);
    skeleton.Pose()->SetSkin(std::move(skin));
    skeleton.Pose()->SetToSetupPose();
}

void AddOnce(Engine::Event<Engine::TrackEntry&>& event, const Engine::Action<>& callback) {
    if (!callback) return;
    // The flag lives in the handler itself, so each registration counts for itself. It is set
    // before the callback runs, so an event raised again from within the callback doesn't call it
    // a second time.
    event.Add([callback, wasCalled = false](Engine::TrackEntry&) mutable {
        if (!std::exchange(wasCalled, true)) callback();
    });
}

}  // namespace

Engine::Node& SkelanimUtility::InstantiateBoneFollower(Player& skeleton, const std::string& boneName,
                                                       Engine::Node* parent) {
    Engine::Node& follower = Engine::Node::Create(boneName + "Fx", parent);
    // A SkeletonGraphic belongs to the UI, so its follower gets a RectTransform, and gets it
    // before the component that does the following.
    if (dynamic_cast<Engine::SkeletonGraphic*>(&skeleton)) follower.Add<Engine::RectTransform>();
    follower.Add<Engine::BoneFollower>().Follow(&skeleton, boneName);
    return follower;
}

// Stops what is playing and then resets the pose, as two steps with a null check each, so a
// skeleton without a state still gets its pose reset. Update(0) lets no time pass.
void SkelanimUtility::SafeRefreshSkeleton(Player& skeleton) {
    if (Engine::AnimationState* state = skeleton.State()) {
        state->ClearTracks();
        state->Update(0);
    }
    if (Engine::Skeleton* pose = skeleton.Pose()) pose->SetToSetupPose();
}

void SkelanimUtility::SafeSetAnimation(Player& skeleton, const std::string& animationName, int animationIndex,
                                       bool loop, const Engine::Action<>& callback) {
    // If the animation can't play, the callback is never registered, so a caller must not count on
    // it to go on.
    if (!CanPlay(skeleton, animationName)) return;
    AddCompleteCallback(skeleton.State()->SetAnimation(animationIndex, animationName, loop), callback);
}

void SkelanimUtility::SafeAddAnimation(Player& skeleton, const std::string& animationName, int animationIndex,
                                       bool loop, float delay, const Engine::Action<>& callback) {
    if (!CanPlay(skeleton, animationName)) return;
    AddCompleteCallback(skeleton.State()->AddAnimation(animationIndex, animationName, loop, delay), callback);
}

void SkelanimUtility::AddCompleteCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback) {
    // A looping animation can complete many times; the callback runs for the first completion
    // only.
    AddOnce(trackEntry.OnComplete, callback);
}

void SkelanimUtility::AddEndCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback) {
    AddOnce(trackEntry.OnEnd, callback);
}

void SkelanimUtility::SetAttachment(Player& skeleton, const std::string& slotName, const std::string& attachmentName) {
    Engine::Skeleton* pose = skeleton.Pose();
    // The check comes first because FindSlot's result is used without a test. An unknown slot or
    // attachment leaves the figure as it is, without a log line.
    if (pose && pose->HasAttachment(slotName, attachmentName)) pose->FindSlot(slotName)->SetAttachment(attachmentName);
}

std::shared_ptr<const Engine::SkeletonSkin> SkelanimUtility::FindSkin(const std::string& name, const Player& skeleton) {
    // Qualified, because the plain name would find this class's own method and not the helper
    // above.
    return Utils::FindSkin(name, skeleton.Data());
}

void SkelanimUtility::SetShooterSkin(ShooterSkinType skinType, Player& skeleton, ShooterColorType colorType) {
    const std::string name = AssetSkin(IngameData::Settings().shooterSkinsSettings, skinType, colorType);
    Engine::SkeletonData* data = SkeletonFor(name, skinType, skeleton);
    // The skin is sought in the skeleton about to be worn, which may not be the one the figure has
    // now. On failure only a line is logged and the old look stays.
    if (auto skin = Utils::FindSkin(name, data)) {
        Wear(skeleton, data, std::move(skin));
    } else {
        CustomDebug::LogFormat("Cannot set {0} skin", skinType);
    }
}

void SkelanimUtility::SetShooterSkins(WeaponType weaponType, Player& skeleton, ShooterColorType colorType) {
    // Trazzle::Player() is the game's player; the bare name Player in this class means the
    // skeleton type of the parameters.
    SetShooterSkins(Trazzle::Player().CurrentSkin(), weaponType, skeleton, colorType);
}

void SkelanimUtility::SetShooterSkins(ShooterSkinType skinType, WeaponType weaponType, Player& skeleton,
                                      ShooterColorType colorType) {
    const IngameData::SettingsGroup& settings = IngameData::Settings();
    const std::string shooterName = AssetSkin(settings.shooterSkinsSettings, skinType, colorType);
    const std::string weaponName =
        AssetSkin(settings.projectileSkinsSettings, Trazzle::Player().GetCurrentWeaponSkin(weaponType), colorType);
    // The shooter's skin alone decides the build, and the weapon's skin must then exist in that
    // same build. If either is missing neither is put on, and the log tells which.
    Engine::SkeletonData* data = SkeletonFor(shooterName, skinType, skeleton);
    const auto shooterSkin = Utils::FindSkin(shooterName, data);
    const auto weaponSkin = Utils::FindSkin(weaponName, data);
    if (!shooterSkin || !weaponSkin) {
        CustomDebug::LogFormat("Can't set skins for {0}. Weapon: \"{1}\" {2}, shooter: \"{3}\" {4}", NameOf(skeleton),
                               weaponName, weaponSkin ? "found" : "missing", shooterName,
                               shooterSkin ? "found" : "missing");
        return;
    }
    // A pose is given one skin, so the two are merged into a new one made for this call. The skins
    // found are const and stay unchanged for other figures.
    const auto both = std::make_shared<Engine::SkeletonSkin>("shooter_and_weapon_skins");
    both->Add(*shooterSkin);
    both->Add(*weaponSkin);
    Wear(skeleton, data, both);
}

}  // namespace Trazzle::Utils
