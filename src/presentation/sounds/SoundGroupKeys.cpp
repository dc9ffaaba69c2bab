/*
 * Draws a random key from groups of similar sounds. Each Random function keeps its own group for
 * the whole run, and RandomKey leaves out the key that this group gave last.
 */
#include "presentation/sounds/SoundGroupKeys.h"

#include "core/ext/CollectionExtensions.h"
#include "engine/base/Format.h"

namespace Trazzle {

namespace {

// The keys together with the last one drawn, which has to survive between calls for the draw to
// avoid it.
struct Group {
    std::vector<std::string> keys;
    std::string last;

    explicit Group(std::vector<std::string> keys) : keys(std::move(keys)) {}
    // "hit_{0}" for 8: from "hit_1" to "hit_8".
    Group(std::string_view pattern, int count) {
        for (int i = 1; i <= count; ++i) keys.push_back(Engine::Format(pattern, i));
    }
    std::string Draw() { return SoundGroupKeys::RandomKey(keys, last); }
};

}  // namespace

std::string SoundGroupKeys::RandomKey(const std::vector<std::string>& keys, std::string& lastRandomedKey) {
    // Leaving out the last key would empty a group of one, so its only key is returned directly.
    if (keys.size() == 1) return keys.front();
    std::vector<std::string> candidates = keys;
    // Works on a copy, so the group stays whole. With two keys this means strict alternation from
    // the second draw on.
    std::erase(candidates, lastRandomedKey);
    return lastRandomedKey = Modules::General::ArrayExtension::RandomObject(candidates);
}

std::string SoundGroupKeys::GetBossLaughterKey(int stage) {
    static constexpr const char* keys[] = {"BossLaughter", "BossLaughter_02", "BossLaughter_03"};
    // Stages 0, 1 and 2 take the keys in order, and 3 starts again with the first. The stage must
    // not be negative, as the remainder would be negative too.
    return keys[stage % 3];
}

std::string SoundGroupKeys::RandomCharacterEmotionKey() {
    static Group group({"Audio_Character_Aaa_1", "Audio_Character_Aaa_2", "Audio_Character_Aaa_3",
                        "Audio_Character_Khee", "Audio_Character_Ooo_1", "Audio_Character_Ooo_2",
                        "Audio_Character_Ouch", "Audio_Character_Phhouch"});
    return group.Draw();
}

// Each function gets its own static group, built on its first call, so draws from one group don't
// affect another.
#define DRAW_FROM(name, ...)             \
    std::string SoundGroupKeys::name() { \
        static Group group(__VA_ARGS__); \
        return group.Draw();             \
    }
// The pattern must give the exact template name: "{0}" makes "hit_1", while "{0:D2}" makes
// "BossPain_01".
DRAW_FROM(RandomHitKey, "hit_{0}", 8)
DRAW_FROM(RandomBossEmotionKey, "BossPain_{0:D2}", 8)
DRAW_FROM(RandomLimbChopOffKey, "blood_fountain_{0}", 3)
DRAW_FROM(RandomWoodBreakKey, "wood_break_{0:D2}", 4)
DRAW_FROM(RandomRicochetKey, "ricochet_{0:D2}", 6)
DRAW_FROM(RandomBodyFallDownKey, "body_fall_down_{0:D2}", 4)
DRAW_FROM(RandomBoxFallDownKeys, "cube_fall_down_hit_{0:D2}", 4)
DRAW_FROM(RandomBigSphereFallDownKeys, "sphere_big_hit_{0:D2}", 4)
DRAW_FROM(RandomSmallSphereFallDownKeys, "sphere_small_hit_{0:D2}", 4)
DRAW_FROM(RandomLevelMusicKey, "MusicLoop{0:D2}", 6)
DRAW_FROM(RandomBossLevelMusicKey, std::vector<std::string>{"music_boss_02"})
DRAW_FROM(RandomBonusLevelMusicKey, std::vector<std::string>{"music_bonusgame_01"})
DRAW_FROM(RandomMinigunShotKey, "weapon_machinegun_{0:D2}", 6)
DRAW_FROM(RandomScaryEnemiesKey, "enemy_voice_scared_{0:D2}", 8)
DRAW_FROM(RandomCoinClaimKey, "coin_{0:D2}", 6)
DRAW_FROM(RandomArrowWallKey, "arrow_wall_{0:D2}", 3)
DRAW_FROM(RandomMetalFallKey, "metal_fall_{0:D2}", 3)
DRAW_FROM(RandomStoneFallKey, "stone_fall_{0:D2}", 3)
DRAW_FROM(RandomEnemyLaughKey, "enemy_laugh_{0:D2}", 3)
#undef DRAW_FROM

}  // namespace Trazzle
