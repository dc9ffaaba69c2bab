/*
 * Turns three lists of sound names into string constants, grouped as AudioKeys::Ingame, Music and
 * Ui. Each list is a macro that takes another macro and applies it to its pairs of identifier and
 * text, so a new constant needs just one new entry. The text is what travels on: SoundManager asks
 * its categories in turn, and the first whose container has a template of that name plays it. The
 * group a constant stands in has no part in that choice. SoundGroupKeys spells its keys out again
 * as patterns and literals, so renaming a sound that it draws means changing both places.
 */
#pragma once

namespace Trazzle {

// clang-format off
#define TRAZZLE_INGAME_SOUNDS(KEY) \
    KEY(ACIDCUBESPHEREDESTRUCT, "AcidCubeSphereDestruct") KEY(ACID_DESTRUCTION, "Acid_destruction") \
    KEY(ACID_DESTUCTION_2, "Acid_destuction_2") KEY(ACID_LOOP, "Acid_loop") KEY(ACID_SHOOT, "Acid_shoot") \
    KEY(AUDIO_CHARACTER_AAA_1, "Audio_Character_Aaa_1") KEY(AUDIO_CHARACTER_AAA_2, "Audio_Character_Aaa_2") \
    KEY(AUDIO_CHARACTER_AAA_3, "Audio_Character_Aaa_3") KEY(AUDIO_CHARACTER_KHEE, "Audio_Character_Khee") \
    KEY(AUDIO_CHARACTER_OOO_1, "Audio_Character_Ooo_1") KEY(AUDIO_CHARACTER_OOO_2, "Audio_Character_Ooo_2") \
    KEY(AUDIO_CHARACTER_OUCH, "Audio_Character_Ouch") KEY(AUDIO_CHARACTER_PHHOUCH, "Audio_Character_Phhouch") \
    KEY(BOSSDEATH, "BossDeath") KEY(BOSSDEATH_EXPLOSION, "BossDeath_explosion") KEY(BOSSLAUGHTER, "BossLaughter") \
    KEY(BOSSLAUGHTER_02, "BossLaughter_02") KEY(BOSSLAUGHTER_03, "BossLaughter_03") \
    KEY(BOSSLEVELSTART, "BossLevelStart") KEY(BOSSPAIN_01, "BossPain_01") KEY(BOSSPAIN_02, "BossPain_02") \
    KEY(BOSSPAIN_03, "BossPain_03") KEY(BOSSPAIN_04, "BossPain_04") KEY(BOSSPAIN_05, "BossPain_05") \
    KEY(BOSSPAIN_06, "BossPain_06") KEY(BOSSPAIN_07, "BossPain_07") KEY(BOSSPAIN_08, "BossPain_08") \
    KEY(BOSS_SHOT, "Boss_shot") KEY(BOTTLE_CRASH, "Bottle_crash") KEY(EXPLODE_1, "Explode_1") \
    KEY(GRAVYGUNBEAMLOOP, "GravyGunBeamLoop") KEY(GRAVYGUNDRYSHOT, "GravyGunDryShot") \
    KEY(GRAVYGUNSHOOTOUT, "GravyGunShootOut") KEY(GRAVYGUNTARGETCLOUDLOOP, "GravyGunTargetCloudLoop") \
    KEY(GRAVYGUNTARGETSHOOTIN, "GravyGunTargetShootIn") KEY(HUMANLITTLEOBJECTS01, "HumanLittleObjects01") \
    KEY(HUMANLITTLEOBJECTS02, "HumanLittleObjects02") KEY(HUMANLITTLEOBJECTS03, "HumanLittleObjects03") \
    KEY(HUMANLITTLEOBJECTS04, "HumanLittleObjects04") KEY(HUMANLITTLEOBJECTS05, "HumanLittleObjects05") \
    KEY(PORTAL, "Portal") KEY(SHOTGUN_RELOAD, "ShotGun_reload") KEY(SHOTGUN, "Shotgun") KEY(SNIPER_1, "Sniper_1") \
    KEY(SPHEREWOODHIT01, "SphereWoodHit01") KEY(SPHEREWOODHIT02, "SphereWoodHit02") \
    KEY(SPHEREWOODHIT03, "SphereWoodHit03") KEY(SPHEREWOODHIT04, "SphereWoodHit04") \
    KEY(SPICESCUBEMOVE01, "SpicesCubeMove01") KEY(SPICESCUBEMOVE02, "SpicesCubeMove02") KEY(WEAPONBGF, "WeaponBGF") \
    KEY(WEAPONBGFRELOAD, "WeaponBGFReload") KEY(WEAPONBLASTERFORTNITE, "WeaponBlasterFortnite") \
    KEY(WEAPONCROSSBOW, "WeaponCrossbow") KEY(WEAPONDUBSTEP, "WeaponDubstep") KEY(WEAPONGAUS, "WeaponGaus") \
    KEY(WEAPONGHOSTBUSTERSBEAMLOOP, "WeaponGhostBustersBeamLoop") \
    KEY(WEAPONGHOSTBUSTERSDRYSHOT, "WeaponGhostBustersDryShot") \
    KEY(WEAPONGHOSTBUSTERSSHOOTIN, "WeaponGhostBustersShootIn") \
    KEY(WEAPONGHOSTBUSTERSSHOOTOUT, "WeaponGhostBustersShootOut") KEY(WEAPONVANTOR, "WeaponVantor") \
    KEY(WEAPONJAM, "WeaponJam") KEY(WEAPONKUNAISHURIKEN_HIT, "WeaponKunaiShuriken_Hit") KEY(WEAPONLAVA, "WeaponLava") \
    KEY(WEAPONLUSIO, "WeaponLusio") KEY(WEAPONMAGICWANDBEAMLOOP, "WeaponMagicWandBeamLoop") \
    KEY(WEAPONMAGICWANDCLOUDLOOP, "WeaponMagicWandCloudLoop") KEY(WEAPONMAGICWANDDRYSHOT, "WeaponMagicWandDryShot") \
    KEY(WEAPONMAGICWANDSHOOTIN, "WeaponMagicWandShootIn") KEY(WEAPONMAGICWANDSHOOTOUT, "WeaponMagicWandShootOut") \
    KEY(WEAPONMANDALORIANRIFLE, "WeaponMandalorianRifle") KEY(WEAPONMINECRAFT, "WeaponMinecraft") \
    KEY(WEAPONMOLOTOVCOCTAIL, "WeaponMolotovCoctail") KEY(WEAPONPISTOL, "WeaponPistol") KEY(WEAPONSHIT, "WeaponShit") \
    KEY(WEAPONSHOVELLAUNCHER, "WeaponShovelLauncher") KEY(WEAPONVACUUMCLEANERBEAMLOOP, "WeaponVacuumCleanerBeamLoop") \
    KEY(WEAPONVACUUMCLEANERDRYSHOT, "WeaponVacuumCleanerDryShot") \
    KEY(WEAPONVACUUMCLEANERSHOOTIN, "WeaponVacuumCleanerShootIn") \
    KEY(WEAPONVACUUMCLEANERSHOOTOUT, "WeaponVacuumCleanerShootOut") KEY(ARROWS_BREAKS, "arrows_breaks") \
    KEY(BLOOD_FOUNTAIN_1, "blood_fountain_1") KEY(BLOOD_FOUNTAIN_2, "blood_fountain_2") \
    KEY(BLOOD_FOUNTAIN_3, "blood_fountain_3") KEY(BODY_FALL_DOWN_01, "body_fall_down_01") \
    KEY(BODY_FALL_DOWN_02, "body_fall_down_02") KEY(BODY_FALL_DOWN_03, "body_fall_down_03") \
    KEY(BODY_FALL_DOWN_04, "body_fall_down_04") KEY(CHALLENGE_LOCK_CLOSE, "challenge_lock_close") \
    KEY(CHALLENGE_LOCK_OPEN, "challenge_lock_open") KEY(CHALLENGE_PROGRESSBAR_FULL, "challenge_progressbar_full") \
    KEY(CHALLENGE_PROGRESSBAR_RISEUP, "challenge_progressbar_riseup") \
    KEY(CHALLENGE_PROGRESSBAR_VERTICAL, "challenge_progressbar_vertical") \
    KEY(CHALLENGE_WHITE_LOCKS_OPEN, "challenge_white_locks_open") KEY(COIN_01, "coin_01") KEY(COIN_02, "coin_02") \
    KEY(COIN_03, "coin_03") KEY(COIN_04, "coin_04") KEY(COIN_05, "coin_05") KEY(COIN_06, "coin_06") \
    KEY(CUBE_FALL_DOWN_HIT_01, "cube_fall_down_hit_01") KEY(CUBE_FALL_DOWN_HIT_02, "cube_fall_down_hit_02") \
    KEY(CUBE_FALL_DOWN_HIT_03, "cube_fall_down_hit_03") KEY(CUBE_FALL_DOWN_HIT_04, "cube_fall_down_hit_04") \
    KEY(CUBE_SCRAPE, "cube_scrape") KEY(DART_FLYING_LOOP, "dart_flying_loop") KEY(DRAW_LOOP, "draw_loop") \
    KEY(ENEMY_VOICE_SCARED_01, "enemy_voice_scared_01") KEY(ENEMY_VOICE_SCARED_02, "enemy_voice_scared_02") \
    KEY(ENEMY_VOICE_SCARED_03, "enemy_voice_scared_03") KEY(ENEMY_VOICE_SCARED_04, "enemy_voice_scared_04") \
    KEY(ENEMY_VOICE_SCARED_05, "enemy_voice_scared_05") KEY(ENEMY_VOICE_SCARED_06, "enemy_voice_scared_06") \
    KEY(ENEMY_VOICE_SCARED_07, "enemy_voice_scared_07") KEY(ENEMY_VOICE_SCARED_08, "enemy_voice_scared_08") \
    KEY(FATALITY_MAN_1, "fatality_man_1") KEY(FATALITY_MAN_2, "fatality_man_2") KEY(FATALITY_MAN_3, "fatality_man_3") \
    KEY(FATALITY_MAN_4, "fatality_man_4") KEY(FATALITY_MAN_5, "fatality_man_5") KEY(FATALITY_NORM, "fatality_norm") \
    KEY(HIT_1, "hit_1") KEY(HIT_2, "hit_2") KEY(HIT_3, "hit_3") KEY(HIT_4, "hit_4") KEY(HIT_5, "hit_5") \
    KEY(HIT_6, "hit_6") KEY(HIT_7, "hit_7") KEY(HIT_8, "hit_8") KEY(LOOT_PICKUP, "loot_pickup") \
    KEY(RICOCHET_01, "ricochet_01") KEY(RICOCHET_02, "ricochet_02") KEY(RICOCHET_03, "ricochet_03") \
    KEY(RICOCHET_04, "ricochet_04") KEY(RICOCHET_05, "ricochet_05") KEY(RICOCHET_06, "ricochet_06") \
    KEY(ROCKETS_EXPLOSIONS, "rockets_explosions") KEY(SPHERE_BIG_HIT_01, "sphere_big_hit_01") \
    KEY(SPHERE_BIG_HIT_02, "sphere_big_hit_02") KEY(SPHERE_BIG_HIT_03, "sphere_big_hit_03") \
    KEY(SPHERE_BIG_HIT_04, "sphere_big_hit_04") KEY(SPHERE_BIG_ROLL_LOOP, "sphere_big_roll_loop") \
    KEY(SPHERE_SMALL_HIT_01, "sphere_small_hit_01") KEY(SPHERE_SMALL_HIT_02, "sphere_small_hit_02") \
    KEY(SPHERE_SMALL_HIT_03, "sphere_small_hit_03") KEY(SPHERE_SMALL_HIT_04, "sphere_small_hit_04") \
    KEY(SPHERE_SMALL_ROLL_LOOP, "sphere_small_roll_loop") KEY(TIMER, "timer") KEY(TIMER_OFF, "timer_off") \
    KEY(WEAPON_MACHINEGUN_01, "weapon_machinegun_01") KEY(WEAPON_MACHINEGUN_02, "weapon_machinegun_02") \
    KEY(WEAPON_MACHINEGUN_03, "weapon_machinegun_03") KEY(WEAPON_MACHINEGUN_04, "weapon_machinegun_04") \
    KEY(WEAPON_MACHINEGUN_05, "weapon_machinegun_05") KEY(WEAPON_MACHINEGUN_06, "weapon_machinegun_06") \
    KEY(WEAPON_MACHINEGUN_RELOAD, "weapon_machinegun_reload") KEY(WEAPON_PORTALGUN_01, "weapon_portalgun_01") \
    KEY(WEAPON_PORTALGUN_02, "weapon_portalgun_02") KEY(WEAPON_PORTALGUN_IDLE, "weapon_portalgun_idle") \
    KEY(WOOD_BREAK_01, "wood_break_01") KEY(WOOD_BREAK_02, "wood_break_02") KEY(WOOD_BREAK_03, "wood_break_03") \
    KEY(WOOD_BREAK_04, "wood_break_04") KEY(WPN_CROSSBOW_SHOT, "wpn_crossbow_shot") \
    KEY(ARROW_WALL_01, "arrow_wall_01") KEY(ARROW_WALL_02, "arrow_wall_02") KEY(ARROW_WALL_03, "arrow_wall_03") \
    KEY(BOW_DRAW, "bow_draw") KEY(ENEMY_LAUGH_01, "enemy_laugh_01") KEY(ENEMY_LAUGH_02, "enemy_laugh_02") \
    KEY(ENEMY_LAUGH_03, "enemy_laugh_03") KEY(HERO_HUP, "hero_hup") KEY(METAL_FALL_01, "metal_fall_01") \
    KEY(METAL_FALL_02, "metal_fall_02") KEY(METAL_FALL_03, "metal_fall_03") KEY(STONE_FALL_01, "stone_fall_01") \
    KEY(STONE_FALL_02, "stone_fall_02") KEY(STONE_FALL_03, "stone_fall_03")

// Entries are parted by spaces, not commas, because the macro passed in as KEY brings its own
// semicolon. Each line but the last must end in a backslash with nothing after it, and a line
// comment inside would swallow the rest of the list, since lines are joined before comments are
// removed. MusicLoop01 to MusicLoop06 are also built by number in
// SoundGroupKeys::RandomLevelMusicKey, so a MusicLoop07 added here is not drawn until the count
// there goes from 6 to 7.
#define TRAZZLE_MUSIC_SOUNDS(KEY) \
    KEY(TRAZZLE_LIVEOPS_MAP_THEME, "Trazzle_LiveOps_Map_Theme") KEY(MUSICLOOP01, "MusicLoop01") \
    KEY(MUSICLOOP02, "MusicLoop02") KEY(MUSICLOOP03, "MusicLoop03") KEY(MUSICLOOP04, "MusicLoop04") \
    KEY(MUSICLOOP05, "MusicLoop05") KEY(MUSICLOOP06, "MusicLoop06") KEY(LOSE_01, "lose_01") \
    KEY(MUSIC_BONUSGAME_01, "music_bonusgame_01") KEY(MUSIC_BOSS_01, "music_boss_01") \
    KEY(MUSIC_BOSS_02, "music_boss_02") KEY(MUSIC_DISCO_ROOM, "music_disco_room") \
    KEY(MUSIC_KILLER_ROOM, "music_killer_room") KEY(MUSIC_LOOP_POPUP_WAITING, "music_loop_popup_waiting") \
    KEY(MUSIC_MENU, "music_menu") KEY(MUSIC_ROOM_SUPER_HEROS, "music_room_super_heros") \
    KEY(MUSIC_SCARY_ROOM, "music_scary_room") KEY(WIN_01, "win_01") KEY(BOSS_FANFARE, "boss_fanfare") \
    KEY(STAGE_STING, "stage_sting")

// The text has to match the template name letter for letter, since AudioLoader looks it up in a
// map of strings: "muscle_PB_01" keeps its capitals although the identifier is MUSCLE_PB_01.
// SHOTGUN_RELOAD stands in the in-game list too, with the same text. That compiles because the
// lists are expanded in different structs, and both constants lead to the same template, the same
// cached config and the same delay in the limiter. Within one list an identifier may appear just
// once, or the struct would declare the same member twice.
#define TRAZZLE_UI_SOUNDS(KEY) \
    KEY(BUYITEM, "BuyItem") KEY(CHESTOPEN, "ChestOpen") KEY(SHOPENTER, "ShopEnter") \
    KEY(SHOTGUN_RELOAD, "ShotGun_reload") KEY(WEAPONSKINSWIPE, "WeaponSkinSwipe") \
    KEY(WHEEL_SECTOR_WIN, "Wheel_sector_win") KEY(WHEEL_START, "Wheel_start") \
    KEY(WHEEL_WIN_FLYING_COLLECT, "Wheel_win_flying_collect") KEY(BUTTON_OFF, "button_off") \
    KEY(BUTTON_ON, "button_on") KEY(LIVEOPS_MAP_SCROLL, "liveops_map_scroll") \
    KEY(LIVEOPS_MAP_UNLOCK, "liveops_map_unlock") KEY(LIVEOPS_POPUP_APPEAR, "liveops_popup_appear") \
    KEY(LIVEOPS_POPUP_PRESS_PLAY, "liveops_popup_press_play") \
    KEY(LIVEOPS_POPUP_TRANSITION_IN, "liveops_popup_transition_in") \
    KEY(LIVEOPS_POPUP_TRANSITION_OUT, "liveops_popup_transition_out") \
    KEY(MONOPOLY_DICE_HIT_NUMBER, "monopoly_dice_hit_number") KEY(MONOPOLY_JUMP, "monopoly_jump") \
    KEY(MONOPOLY_LAP_FLAG, "monopoly_lap_flag") KEY(MONOPOLY_THROW_DICE, "monopoly_throw_dice") \
    KEY(MUSCLE_PB_01, "muscle_PB_01") KEY(MUSCLE_PB_01_FEMALE, "muscle_PB_01_female") \
    KEY(MUSCLE_PB_01_MALE, "muscle_PB_01_male") KEY(MUSCLE_PB_02, "muscle_PB_02") \
    KEY(MUSCLE_PB_02_FEMALE, "muscle_PB_02_female") KEY(MUSCLE_PB_02_MALE, "muscle_PB_02_male") \
    KEY(MUSCLE_PB_03, "muscle_PB_03") KEY(MUSCLE_PB_03_FEMALE, "muscle_PB_03_female") \
    KEY(MUSCLE_PB_03_MALE, "muscle_PB_03_male") KEY(MUSCLE_PB_CHAR_SHINING, "muscle_PB_char_shining") \
    KEY(POPUP_FINAL_ACID_BOTTLE, "popup_final_acid_bottle") KEY(POPUP_FINAL_GRAVY_GUN, "popup_final_gravy_gun") \
    KEY(POPUP_FINAL_HOSTAGE, "popup_final_hostage") KEY(POPUP_FINAL_SHOTGUN, "popup_final_shotgun") \
    KEY(POPUP_FINAL_SNIPER, "popup_final_sniper") KEY(POPUP_LEVEL_COMPLETE, "popup_level_complete") \
    KEY(SKIN_NEW_OPEN, "skin_new_open") KEY(SKULL_ADD, "skull_add") KEY(SWAP_SCREENS, "swap_screens") \
    KEY(COIN_COUNT, "coin_count") KEY(GEM_COUNT, "gem_count") KEY(PROGRESS_FILL, "progress_fill")
// clang-format on

// The names of all sounds: each is the file name of its template.
struct AudioKeys {
// Makes one constant from one entry: KEY(COIN_01, "coin_01") becomes static constexpr const char*
// COIN_01 = "coin_01"; and needs no definition in a source file, as static constexpr members are
// inline. The constants are plain pointers, so comparing two of them with == compares addresses;
// compare them as std::string to compare the text. The macro is removed again after the last
// struct, so that such a short name doesn't leak into files that include this one. The three lists
// stay defined and can be expanded with another macro.
#define KEY(name, value) static constexpr const char* name = value;
    // A scope of its own for each list is what lets the same identifier stand in two of them.
    // Nothing has to be created to use it: AudioKeys::Ingame::PORTAL is enough, and it turns into
    // a std::string where SoundManager::PlaySound takes its key.
    struct Ingame {
        // Written by hand and not as an entry of the list, so that expanding the list with another
        // macro gives real sounds only. For the same reason no entry may be called NONE: it would
        // clash with this member.
        static constexpr const char* NONE = "";
        // KEY is passed by its bare name. It isn't expanded as an argument, because no parenthesis
        // follows it there; the list puts it before its pairs, and the preprocessor then expands
        // each of them. KEY must therefore be defined before this line and removed only after the
        // last list.
        TRAZZLE_INGAME_SOUNDS(KEY)
    };
    // Being listed here doesn't give a sound the music player. SoundCategory chooses that player
    // when its category is MusicCategory::Music, and the sound gets there through that category's
    // container. This matters for short pieces such as WIN_01 and LOSE_01 as much as for the
    // loops.
    struct Music {
        // Repeated in each struct because the three share no base: a caller that works with music
        // keys can stay within Music.
        static constexpr const char* NONE = "";
        // Gives, among others, MUSIC_BOSS_01 and MUSIC_BOSS_02. Having a constant doesn't put a
        // sound into a random draw: RandomBossLevelMusicKey knows just "music_boss_02".
        TRAZZLE_MUSIC_SOUNDS(KEY)
    };
    // Whether these sounds fall silent with MuteCategory(MusicCategory::Ui, true) depends on the
    // container that holds their templates, not on this struct.
    struct Ui {
        static constexpr const char* NONE = "";
        // The last expansion that needs KEY; a further list has to be expanded above the line that
        // removes the macro.
        TRAZZLE_UI_SOUNDS(KEY)
    };
#undef KEY
};

}  // namespace Trazzle
