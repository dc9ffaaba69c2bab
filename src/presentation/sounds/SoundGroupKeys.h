#pragma once

#include <string>
#include <vector>

namespace Trazzle {

// Sounds that may stand for each other. Each call draws one, never the same twice in a row.
struct SoundGroupKeys {
    static std::string RandomHitKey();
    static std::string RandomCharacterEmotionKey();
    static std::string RandomBossEmotionKey();
    // One for each stage of a boss, over and over.
    static std::string GetBossLaughterKey(int stage);
    static std::string RandomLimbChopOffKey();
    static std::string RandomWoodBreakKey();
    static std::string RandomRicochetKey();
    static std::string RandomBodyFallDownKey();
    static std::string RandomBoxFallDownKeys();
    static std::string RandomBigSphereFallDownKeys();
    static std::string RandomSmallSphereFallDownKeys();
    static std::string RandomLevelMusicKey();
    static std::string RandomBossLevelMusicKey();
    static std::string RandomBonusLevelMusicKey();
    static std::string RandomMinigunShotKey();
    static std::string RandomScaryEnemiesKey();
    static std::string RandomCoinClaimKey();
    static std::string RandomArrowWallKey();
    static std::string RandomMetalFallKey();
    static std::string RandomStoneFallKey();
    static std::string RandomEnemyLaughKey();

    // The draw itself. The only one of a group may come again and again; an empty group gives an empty key.
    static std::string RandomKey(const std::vector<std::string>& keys, std::string& lastRandomedKey);
};

}  // namespace Trazzle
