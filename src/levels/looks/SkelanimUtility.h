#pragma once

#include <memory>
#include <string>

#include "engine/animation/skeleton/SkeletonPlayer.h"
#include "engine/scene/Node.h"

namespace Trazzle {
enum class ShooterColorType;
enum class ShooterSkinType;
enum class WeaponType;
}  // namespace Trazzle

namespace Trazzle::Utils {

// Plays and dresses skeletons, in the world or in a canvas, without failing on missing data.
struct SkelanimUtility {
    using Player = Engine::SkeletonPlayer;

    // A new node, named after the bone, that stays on it.
    static Engine::Node& InstantiateBoneFollower(Player& skeleton, const std::string& boneName, Engine::Node* parent);

    // Stops all animations and goes back to the setup pose.
    static void SafeRefreshSkeleton(Player& skeleton);
    // The callback runs once, when the animation has run through for the first time. An animation that is missing is
    // logged and changes nothing.
    static void SafeSetAnimation(Player& skeleton, const std::string& animationName, int animationIndex, bool loop,
                                 const Engine::Action<>& callback = nullptr);
    // After what plays on that track.
    static void SafeAddAnimation(Player& skeleton, const std::string& animationName, int animationIndex, bool loop,
                                 float delay, const Engine::Action<>& callback = nullptr);
    static void SafeAddAnimation(Player& skeleton, const std::string& animationName, int animationIndex, bool loop,
                                 const Engine::Action<>& callback = nullptr) {
        SafeAddAnimation(skeleton, animationName, animationIndex, loop, 0, callback);
    }
    // Both call once.
    static void AddCompleteCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback);
    static void AddEndCallback(Engine::TrackEntry& trackEntry, const Engine::Action<>& callback);

    // Nothing happens when the skeleton has no such attachment for that slot.
    static void SetAttachment(Player& skeleton, const std::string& slotName, const std::string& attachmentName);
    // The skeleton's own place for a bone that it does not have.
    static Engine::Vector3 BoneToWorldPosition(const std::string& boneName, Player& skeleton) {
        return skeleton.BonePosition(boneName);
    }

    static void InitializeSkeletonAnimation(Player* skeleton, bool overwrite) {
        if (skeleton) skeleton->Initialize(overwrite);
    }
    // Nothing for an unknown name.
    static std::shared_ptr<const Engine::SkeletonSkin> FindSkin(const std::string& name, const Player& skeleton);
    // These two make the skeleton anew: its animations stop. A look that is missing is logged and changes nothing.
    static void SetShooterSkin(ShooterSkinType skinType, Player& skeleton, ShooterColorType colorType);
    // What the player wears now, with the weapon.
    static void SetShooterSkins(WeaponType weaponType, Player& skeleton, ShooterColorType colorType);
    // Somebody else's costume, with the player's weapon.
    static void SetShooterSkins(ShooterSkinType skinType, WeaponType weaponType, Player& skeleton,
                                ShooterColorType colorType);
};

}  // namespace Trazzle::Utils

namespace Trazzle {
using Utils::SkelanimUtility;
}
