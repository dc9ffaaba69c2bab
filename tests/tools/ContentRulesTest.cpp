#include "ContentToolTest.h"

// Breaks the game's own content, one value for each rule, and asks what the check says.
class ContentRulesTest : public ContentToolTest {
protected:
    ContentRulesTest() {
        const std::filesystem::path content = std::getenv("TRAZZLE_CONTENT");
        std::filesystem::create_directories(root / "built");
        for (const auto& entry : std::filesystem::recursive_directory_iterator(content)) {
            const std::filesystem::path copy = root / "built" / std::filesystem::relative(entry.path(), content);
            if (entry.is_directory()) {
                std::filesystem::create_directories(copy);
            } else {
                std::filesystem::create_symlink(entry.path(), copy);
            }
        }
    }
    void Replace(const std::string& name, const std::string& text, const std::string& replacement) {
        const std::filesystem::path file = root / "built" / name;
        std::stringstream source;
        source << std::ifstream(file).rdbuf();
        std::string content = source.str();
        const size_t place = content.find(text);
        ASSERT_NE(place, std::string::npos) << name << " has no " << text;
        content.replace(place, text.size(), replacement);
        std::filesystem::remove(file);
        std::ofstream(file) << content;
    }
};

TEST_F(ContentRulesTest, EachIsKept) {
    struct Case {
        const char* file;
        const char* value;
        const char* wrong;
        const char* complaint;
    };
    const Case cases[] = {
        {"texts/screens.texts.json", "ЗАДАТЬ", "ЗАДАТЬ ЗАНОВО", "screens/test_tool: Label: the Russian text"},
        {"LevelsRepository/Headers/draw_001.header.json", R"({"mode")", R"({"title":"Draw 1","mode")",
         "Headers/draw_001: a title has"},
        {"LevelsRepository/Headers/sniper_001.header.json", "BoltwingLegacySniper", "MenuScene",
         "Headers/menu: a scene has one level"},
        {"LevelsRepository/Bodies/draw_001.body.json", R"("pathDistance":600)", R"("pathDistance":0)",
         "Headers/draw_001: pathDistance"},
        {"LevelsRepository/Bodies/draw_002.body.json", "[230,-150]", "[230,150]",
         "draw_002: object 1: the outline of a wall must run clockwise"},
        {"LevelsRepository/Bodies/draw_003.body.json", "[2,-4]", "[30,-4.5]",
         "draw_003: object 1: the points of a wall"},
        {"LevelsRepository/Bodies/draw_004.body.json", "[230,-150]", "[200,-150]",
         "draw_004: object 1: the edges of a wall"},
        {"LevelsRepository/Bodies/draw_005.body.json", R"("object":"objects/background")",
         R"("object":"targets/shooter")", "draw_005: the order is background"},
        {"objects/coin.template.json", R"("index":6)", R"("index":-1)",
         "draw_002: object 2: its template has no number"},
        {"targets/raven_fat.template.json", R"("index":45)", R"("index":43)",
         "targets/raven_fat: BirdHuntEnemy: index: another template has the number 43"},
        {"LevelsRepository/Bodies/draw_035.body.json", R"("links":[)",
         R"("links":[{"mainObject":"rope","linkedObjects":[]},)", "draw_035: object 10 is the main object"},
        {"LevelsRepository/Headers/draw_006.header.json", R"("weaponType":"Sniper",)", "",
         "Headers/draw_006: a level needs a weaponType"},
        {"LevelsRepository/Headers/draw_007.header.json", R"(,"projectilesCount":1)", "",
         "Headers/draw_007: projectilesCount must be"},
        {"LevelsRepository/Headers/draw_008.header.json", R"("mode":"Draw",)", "",
         "Headers/draw_008: a level needs a mode"},
        {"LevelsRepository/Bodies/draw_006.body.json", R"({"object":"objects/background"},)", "",
         "draw_006: a level needs a background"},
        {"LevelsRepository/Bodies/draw_007.body.json", R"("targets/enemy_thin")", R"("targets/hostage")",
         "draw_007: a level needs an enemy"},
        {"LevelsRepository/Bodies/draw_011.body.json", R"("targets/shooter")", R"("targets/hostage")",
         "draw_011: a level needs a shooter"},
        {"LevelsRepository/Bodies/draw_009.body.json", R"(,"colorType":"Default"})", "}", "it needs a colorType"},
        {"LevelsRepository/Bodies/draw_010.body.json", R"("colorType":"Default")", R"("colorType":4)",
         ".colorType: expected one of None, Red"},
        {"LevelsRepository/Bodies/draw_018.body.json", R"("CurrencyCount":5)", R"("CurrencyType":"Gold")",
         "draw_018: levelObjectsData[2].CurrencyType: expected one of None, Simple"},
        {"LevelsRepository/Bodies/draw_018.body.json", R"([21,-55])", R"([-55,21])",
         "draw_018: object 6: the figure stands where nobody sees it"},
        {"LevelsRepository/Bodies/draw_018.body.json", R"([-21,-55])", R"([-21,-65])",
         "draw_018: object 5: the figure stands in a wall"},
        {"LevelsRepository/Bodies/draw_018.body.json", R"([-10,-47],[10,-47])", R"([-10,100],[10,100])",
         "draw_018: object 1: the wall lies behind the level's number"},
        {"LevelsRepository/Bodies/draw_027.body.json", R"("type":"Acid")", R"("type":"None")", "a pool needs a type"},
        {"LevelsRepository/Bodies/draw_033.body.json", R"("width":26.8)", R"("width":0)", "spikes need a width"},
        {"LevelsRepository/Bodies/draw_033.body.json", R"("name":"tacks",)", R"("name":"rope",)",
         "draw_033: two objects have the name \"rope\""},
        {"LevelsRepository/Bodies/draw_032.body.json", R"("speed":18)", R"("speed":0)", "its journey needs a speed"},
        {"LevelsRepository/Bodies/draw_boss_002.body.json", R"("skinIndex":1)", R"("skinIndex":99)",
         "there is no boss with the skinIndex 99"},
        {"settings/LevelsOrder.settings.json", R"("draw_012")", R"("draw_013")",
         "Headers/draw_012: no order of levels names it"},
        {"settings/LevelsOrder.settings.json", R"(["draw_bonus_001"])", "[]", "Draw, chapter 0: a level has no stages"},
        {"settings/LevelsOrder.settings.json", R"("draw_008")", R"("draw_999")", "there is no level \"draw_999\""},
        {"settings/LevelsOrder.settings.json", "draw_bonus_002", "draw_009", "Draw, chapter 1: a chapter with a boss"},
        {"settings/LiveOpsLevelsOrder.settings.json", R"("mode":"BoltwingLegacySniper")",
         R"("mode":"BoltwingLegacyAcid")", "BoltwingLegacyAcid has no simple level"},
        {"settings/LiveOpsLevelsOrder.settings.json", R"("shotgun_boss_002")", R"("shotgun_boss_002","shotgun_001")",
         "BoltwingLegacyShotgun has 21 levels, and the map 20 points"},
        {"settings/IngameData.settings.json", R"("coinLevelObjectSettings":"settings/CoinLevelObjectSettings")",
         R"("coinLevelObjectSettings":null)", "nobody can play without coinLevelObjectSettings"},
        {"settings/ContentStorage.settings.json", "screens/result", "screens/resutl",
         "settings/ContentStorage: there is no asset screens/resutl"},
        {"screens/golden_ticket.template.json", "art/ui/icon_video", "art/ui/icon_skip",
         "screens/golden_ticket: Body/Card/Buttons/Video/RewardedVideoButton: a button that starts a video"},
        {"settings/LevelTargetSettings.settings.json", R"("baseDamageForLimb":500)", R"("baseDamageForLimb":300)",
         "Arrow: baseDamageForLimb does not kill"},
        {"settings/LevelTargetSettings.settings.json", R"("damageToExplode":6000)", R"("damageToExplode":200)",
         "head: a target must fall"},
        {"settings/LevelTargetSettings.settings.json", R"("rootBone":"leg_back")", R"("rootBone":"tail")",
         "targets/enemy_thin: LevelEnemy: a limb without damage"},
        {"settings/LevelTargetSettings.settings.json", R"("boneName":"head")", R"("boneName":"nose")",
         "boneName: skeletons/enemy has nothing named \"nose\""},
        {"settings/CommonLevelTargetSettings.settings.json", R"("minIdlesCountBeforeSpecialIdle":2)",
         R"("minIdlesCountBeforeSpecialIdle":7)", "minIdlesCountBeforeSpecialIdle must be"},
        {"settings/ShooterSettings.settings.json", R"("collisionRect":[0,0,22,30])", R"("collisionRect":[0,0,22,0])",
         "collisionRect must have"},
        {"settings/ShooterTrajectoryDrawSettings.settings.json", R"("lineSegmentSize":0.8)", R"("lineSegmentSize":0)",
         "lineSegmentSize must be"},
        {"settings/ShooterTrajectoryDrawSettings.settings.json", R"("borderRenderersOffsetSegmentsCount":1)",
         R"("borderRenderersOffsetSegmentsCount":3)", "borderRenderersOffsetSegmentsCount must be"},
        {"settings/ShooterTrajectoryDrawSettings.settings.json", R"("beginSegmentsCount":8)",
         R"("beginSegmentsCount":40)", "beginSegmentsCount and endSegmentsCount"},
        {"settings/ContentStorage.settings.json", R"("PremiumShopResult":{)", R"("RateUsScreen":{)",
         "guiScreens.PremiumShopResult must be a template with PremiumShopResultScreen"},
        {"settings/ShopResultRewardPackSettings.settings.json", R"("rewardCountInPack":3)", R"("rewardCountInPack":4)",
         "ShopResult has 3 places, and its pack 4"},
        {"settings/PremiumShopResultRewardPackSettings.settings.json", R"("skinType":"TubaDefault")",
         R"("skinType":"KeyDefault")", "TubaDefault can't be won or bought anywhere"},
        {"settings/ForceMeterUiSettings.settings.json", R"("forcemeterObjectName":"strike_2")",
         R"("forcemeterObjectName":"reach_2")", "stage 1: the machine's animation must tell of \"strike\" first"},
        {"settings/ForceMeterUiSettings.settings.json", R"("rewardElementBone":"plate_2")",
         R"("rewardElementBone":"dish_2")", "stage 2: there is no bone \"dish_2\""},
        {"settings/ForceMeterRewardPackSettings.settings.json", R"("segmentData":[)", R"("segmentData":[{},)",
         "each of its 3 stages needs a slot"},
        {"settings/ProjectileSkinsSettings.settings.json", "FxTrailWeaponArcherBowArrow", "FxBloodHeadShot",
         "trailName: FxBloodHeadShot must loop"},
        {"settings/ProjectileSkinsSettings.settings.json", "Bow_Green", "Bow_Pink",
         "skinName: skeletons/shooter has nothing named \"Bow_Pink\""},
        {"settings/ShooterSkinsSettings.settings.json", "Knight_Red", "Knight_Pink",
         "the skeleton has no skin \"Knight_Pink\""},
        {"settings/LevelTargetSkinsSettings.settings.json", R"(["Red","Red"])", R"(["Red","Pink"])",
         "targets/enemy_thin: LevelEnemy: the skeleton has no skin \"Pink\""},
        {"settings/BossLevelSettings.settings.json", R"("objectFreeFallDelay":0.4)", R"("objectFreeFallDelay":9)",
         "objectFreeFallDelay must be"},
        {"settings/BossLevelTargetSettings.settings.json", R"("leaveDelay":0.45)", R"("leaveDelay":3)",
         "a boss must be back"},
        {"settings/BossLevelTargetSettings.settings.json", R"("explosionDelay":2.3)", R"("explosionDelay":0.3)",
         "startDefeatDelay, explosionDelay"},
        {"settings/BossLevelTargetSettings.settings.json", R"("comeDuration":0.95)", R"("comeDuration":0)",
         "endCommingAnimation must be"},
        {"LevelsRepository/Bodies/draw_boss_001.body.json", R"("stageData":[{"position":[0,-46]},)", R"("stageData":[)",
         "lacks a place for a stage"},
        {"LevelsRepository/Bodies/draw_boss_001.body.json",
         R"({"colorType":"Blue","trajectory":[[-9.7,10.3],[-4,0],[16,-24],[37,-46]]})",
         R"({"colorType":"Blue","trajectory":[]},{"colorType":"Red","trajectory":[]})",
         "stage 1: a rocket goes nowhere"},
        {"LevelsRepository/Bodies/draw_boss_001.body.json", R"("position":[16,26]})", R"("position":[16,20]})",
         "stage 0: the boss does not come"},
    };
    for (const Case& c : cases) Replace(c.file, c.value, c.wrong);
    const std::string told = Check();
    EXPECT_NE(status, 0);
    for (const Case& c : cases) EXPECT_NE(told.find(c.complaint), std::string::npos) << c.complaint << "\n" << told;
}
