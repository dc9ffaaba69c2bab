/*
 * Turns one list of effect names into string constants at compile time. TRAZZLE_EFFECT_KEYS takes
 * the name of a macro and applies it to each entry, and EffectKeys hands it one that declares a
 * constant with the entry as both its name and its text. Each name is therefore typed once, and a
 * misspelled key in the code fails to compile instead of failing at a lookup. Nothing here loads a
 * template or checks that one exists. A new effect needs one more KEY entry in the list and a
 * template of the same name.
 */
#pragma once

namespace Trazzle {

// Holds the key for no effect apart from the list, so that it can be used without naming
// EffectKeys. The struct is only a scope for its constant: the member is static, and nobody has to
// create an object to read it.
struct EmptyKeys {
    // A static constexpr member is implicitly inline since C++17, so many sources can include this
    // header without a definition elsewhere. The type is a plain pointer: comparing two keys with
    // == compares addresses and not letters. Put one side into a std::string or std::string_view
    // to compare the text, above all when the other side was read from content or built at run
    // time.
    static constexpr const char* None = "";
};

// clang-format off
#define TRAZZLE_EFFECT_KEYS(KEY) \
    KEY(FxAcid) KEY(FxAcidDestroedCharacterBody) KEY(FxAcidDestroedCharacterLimb) KEY(FxAcidIdleBubble) \
    KEY(FxAcidIdleSmoke) KEY(FxBloodHeadNeck) KEY(FxBloodHeadShot) KEY(FxBloodLimbBurst) KEY(FxBloodSmallBurst) \
    KEY(FxBloodSpikes) KEY(FxBossExplosion) KEY(FxBossHelicopterDamageSmokeBig) KEY(FxBossHelicopterDamageSmokeSmall) \
    KEY(FxBossHelicopterPropellerMain) KEY(FxBossHelicopterPropellerSmall) KEY(FxBossRocketBlueTrail) \
    KEY(FxBossRocketDissapear) KEY(FxBossRocketGreenTrail) KEY(FxBossRocketLauncherShot) KEY(FxBossRocketRedTrail) \
    KEY(FxBossUFOExplosion) KEY(FxBossUFOLamps) KEY(FxCharacterGhostEyeShine) KEY(FxCharacterGhostHandLShine) \
    KEY(FxCharacterGhostHandRShine) KEY(FxCharacterNinjaShineBlue) KEY(FxCharacterNinjaShineGreen) \
    KEY(FxCharacterNinjaShineRed) KEY(FxCraftSlimerExplosion) KEY(FxGUIBonusLevelAppearIceBig) \
    KEY(FxGUIBonusLevelAppearIceBigGloop) KEY(FxGUIBonusLevelAppearIceMPlank) KEY(FxGUIBonusLevelAppearIceMedium) \
    KEY(FxGUIBonusLevelAppearIceSPlank) KEY(FxGUIBonusLevelAppearIceSmall) KEY(FxGUIBonusLevelAppearIceSubscription) \
    KEY(FxGUIBonusLevelExplosionCoins) KEY(FxGUIBonusLevelExplosionCoinsSubscription) \
    KEY(FxGUIBonusLevelExplosionDices) KEY(FxGUIBonusLevelExplosionDicesSubscription) \
    KEY(FxGUIBonusLevelExplosionGems) KEY(FxGUIBonusLevelExplosionGemsSubscription) \
    KEY(FxGUIBonusLevelExplosionHammers) KEY(FxGUIBonusLevelFrozenEdgeLeftDown) KEY(FxGUIBonusLevelFrozenEdgeLeftUp) \
    KEY(FxGUIBonusLevelFrozenEdgeRightDown) KEY(FxGUIBonusLevelFrozenEdgeRightUp) KEY(FxGUIBonusLevelSlowMo) \
    KEY(FxGUIBonusLevelTrailBigObject) KEY(FxGUIBonusLevelTrailChest) KEY(FxGUIBonusLevelTrailCoinBag) \
    KEY(FxGUIBonusLevelTrailGloop) KEY(FxGUIBonusLevelTrailMiddleObject) KEY(FxGUIBonusLevelTrailSmallObject) \
    KEY(FxGUIBonusLevelWeaponDisappear) KEY(FxGUIBonusPanelAppear) KEY(FxGUIBossPanelAppear) \
    KEY(FxGUIBossWinPanelEffect) KEY(FxGUIButtonBuyClick) KEY(FxGUIButtonNextClick) KEY(FxGUICharacterOpenShine) \
    KEY(FxGUIChestShineInside) KEY(FxGUICottageCharAppear) KEY(FxGUICottageGateOpen) \
    KEY(FxGUICottageGateOpenBottomShine) KEY(FxGUICottageGetHammersClick) KEY(FxGUICottageHammerUse) \
    KEY(FxGUICottageLockDestroy) KEY(FxGUICottageRoom1ShotGunShot) KEY(FxGUICottageRoom2DiscoCenterSound) \
    KEY(FxGUICottageRoom2DiscoballBodySpark) KEY(FxGUICottageRoom2DiscoballShine) KEY(FxGUICottageRoom3PumpkinEyes) \
    KEY(FxGUICottageRoom3SpiderEyes) KEY(FxGUICottageRoom4CaveBatmanSlide) KEY(FxGUICottageRoom4CaveSmoke) \
    KEY(FxGUICottageRoom4HammerLightnings) KEY(FxGUICottageRoom4IronStarkFlash) \
    KEY(FxGUICottageRoom4ThorHammerCeiling) KEY(FxGUICottageRoom4ThorHammerRock) \
    KEY(FxGUICottageRoom4ThorHammerRockHit) KEY(FxGUIDone) KEY(FxGUIDynamometerAuraMonster) \
    KEY(FxGUIDynamometerAuraSuper) KEY(FxGUIDynamometerButtonHitChange) KEY(FxGUIDynamometerButtonHitShine) \
    KEY(FxGUIDynamometerConfetti) KEY(FxGUIDynamometerFrameLamps) KEY(FxGUIDynamometerHammerPowerUp) \
    KEY(FxGUIDynamometerHammerTrail) KEY(FxGUIDynamometerHitLevel1) KEY(FxGUIDynamometerHitLevel2) \
    KEY(FxGUIDynamometerHitLevel3) KEY(FxGUIDynamometerIconReached) KEY(FxGUIDynamometerIdleShine) \
    KEY(FxGUIDynamometerLampExplode) KEY(FxGUIDynamometerLampOn) KEY(FxGUIDynamometerPipeSparkling) \
    KEY(FxGUIDynamometerScreenOverlay) KEY(FxGUIDynamometerSignFallSmoke) KEY(FxGUIDynamometerSignLamps) \
    KEY(FxGUIGoldenTicketOfferScreenShine) KEY(FxGUIHappyHoursForcePropose) KEY(FxGUIHappyHoursResult) \
    KEY(FxGUIIngameCharShineBlue) KEY(FxGUIIngameCharShineGreen) KEY(FxGUIIngameCharShineRed) KEY(FxGUIIngameCoinFade) \
    KEY(FxGUIIngameFingerTrail) KEY(FxGUILeaderBoardHeaderShine) KEY(FxGUILeagueChange) KEY(FxGUILeagueShine) \
    KEY(FxGUILeagueShineIdle) KEY(FxGUIMapBossShineEye) KEY(FxGUIMapBossShineIdle) KEY(FxGUIMapElementUnlock) \
    KEY(FxGUIMapMetaForcemeterShine) KEY(FxGUIMapMetaGemsShine) KEY(FxGUIMapMetaLevelShine) KEY(FxGUIMapMetaShopShine) \
    KEY(FxGUIMapMetaSuitcaseShine) KEY(FxGUIMenuCottageUnlock) KEY(FxGUIMenuExplosionSkulls) \
    KEY(FxGUIMenuExplosionSkulls2) KEY(FxGUIMenuLiveOpsGravigunShine) KEY(FxGUIMenuLiveOpsPortalgunShine) \
    KEY(FxGUIMenuLiveOpsShotgunShine) KEY(FxGUIMenuLiveOpsSniperShine) KEY(FxGUIMenuLiveOpsUnlock) \
    KEY(FxGUIMenuLiveOpsUnlock2) KEY(FxGUIMenuNewModeOpen) KEY(FxGUIMenuOfferUnlock) KEY(FxGUIMenuPointsAdd) \
    KEY(FxGUIMonopolyDeckShine) KEY(FxGUIMonopolyDiceShine) KEY(FxGUIMonopolyNumberAppear) \
    KEY(FxGUIMonopolyRewardCommon) KEY(FxGUIMonopolyRewardLegendary) KEY(FxGUIMonopolyRewardOpenShine) \
    KEY(FxGUIMonopolyStep) KEY(FxGUIMonopolyStepFullCycle) KEY(FxGUIPremiumShopShineIdle) \
    KEY(FxGUIPremiumShopSignLamps) KEY(FxGUIRewardChestShine) KEY(FxGUIRouletteCellWin) KEY(FxGUIRouletteSpinning) \
    KEY(FxGUIRouletteUnderShine) KEY(FxGUIRouletteUnderShineFrame) KEY(FxGUISeasonEventBestRewardShine) \
    KEY(FxGUISeasonEventPreviewGemsShine) KEY(FxGUISeasonEventRewardShine) KEY(FxGUISeasonPassActiveRewardBackShine) \
    KEY(FxGUISeasonPassCellUnlock) KEY(FxGUISeasonPassCounterUp) KEY(FxGUISeasonPassHeaderShine) \
    KEY(FxGUISeasonPassInfoIdle) KEY(FxGUISeasonPassLineAppear) KEY(FxGUISeasonPassLineDisappear) \
    KEY(FxGUISeasonPassLineLockTrailShine) KEY(FxGUISeasonPassLockDestroy) KEY(FxGUISeasonPassNumberRhombBarShine) \
    KEY(FxGUISeasonPassNumberRhombBarShineLaps) KEY(FxGUISeasonPassPreview) KEY(FxGUISeasonPassRewardBackShine) \
    KEY(FxGUISeasonPassRewardShine) KEY(FxGUISeasonPassRewardTrail) KEY(FxGUISeasonPassRhombBarBeforeTrail) \
    KEY(FxGUISeasonPassScreenSparks) KEY(FxGUISeasonPassScreenSparksShop) KEY(FxGUISeasonPassTicketShine) \
    KEY(FxGUIShopBuyItem) KEY(FxGUIShopGemsShine) KEY(FxGUIShopMoneyShine) KEY(FxGUISkinsCharacterChange) \
    KEY(FxGUISkinsCharacterChangeSubscription) KEY(FxGUISubscriptionDailyReward) KEY(FxGUISubscriptionMoneyFlow) \
    KEY(FxGUISubscriptionMoneyFlowShop) KEY(FxGUISubscriptionOfferShine) KEY(FxGUISubscriptionOfferShineShop) \
    KEY(FxGUISuitcaseOpen) KEY(FxGUITrailDices) KEY(FxGUITrailGems) KEY(FxGUITrailHammers) KEY(FxGUITrailMoney) \
    KEY(FxGUITrailSkulls) KEY(FxLaserLevelTargetExplosion) KEY(FxObjectBombExplosion) KEY(FxObjectBossCollision) \
    KEY(FxObjectBoxBigDestroyed) KEY(FxObjectBoxMediumDestroyed) KEY(FxObjectBoxSmallDestroyed) \
    KEY(FxObjectLaserDestroedBoxBig) KEY(FxObjectLaserDestroedBoxMedium) KEY(FxObjectLaserDestroedBoxSmall) \
    KEY(FxObjectLaserDestroedBoxSphereBigExplosion) KEY(FxObjectLaserDestroedBoxSphereMediumExplosion) \
    KEY(FxObjectLaserDestroedBoxSphereSmallBodyLimbSpikesExplosion) KEY(FxObjectLaserDestroedPlankBig) \
    KEY(FxObjectLaserDestroedPlankBigExplosion) KEY(FxObjectLaserDestroedPlankMedium) \
    KEY(FxObjectLaserDestroedPlankMediumExplosion) KEY(FxObjectLaserDestroedPlankSmall) \
    KEY(FxObjectLaserDestroedSphereBig) KEY(FxObjectLaserDestroedSphereMedium) KEY(FxObjectLaserDestroedSphereSmall) \
    KEY(FxObjectLaserDestroyedSpikes) KEY(FxObjectLaserRay) KEY(FxObjectLaserRayStart) KEY(FxObjectLaserWallCollision) \
    KEY(FxObjectPlankBigDestroyed) KEY(FxObjectPlankMediumDestroyed) KEY(FxObjectPlankSmallDestroyed) \
    KEY(FxObjectSphereBigDestroyed) KEY(FxObjectSphereMediumDestroyed) KEY(FxPetParrotPirateBlueAppear) \
    KEY(FxPetParrotPirateBlueDisappear) KEY(FxPetParrotPirateGreenAppear) KEY(FxPetParrotPirateGreenDisappear) \
    KEY(FxPetParrotPirateRedAppear) KEY(FxPetParrotPirateRedDisappear) KEY(FxPetParrotPirateTrailBlue) \
    KEY(FxPetParrotPirateTrailGreen) KEY(FxPetParrotPirateTrailRed) KEY(FxPetPartyCatAppear) \
    KEY(FxPetPartyCatDisappear) KEY(FxPetPartyCatMagicCloudBlue) KEY(FxPetPartyCatMagicCloudGreen) \
    KEY(FxPetPartyCatMagicCloudRed) KEY(FxPetPartyCatTrail) KEY(FxPetPixelChickenAppear) \
    KEY(FxPetPixelChickenDisappear) KEY(FxPetPixelChickenTrail) KEY(FxPetSmallDragonDisappear) \
    KEY(FxPetSmallDragonTailFire) KEY(FxPetSmallDragonTailFireUi) KEY(FxPetSmallDragonTrail) \
    KEY(FxPetSphereDroneAppear) KEY(FxPetSphereDroneDisappear) KEY(FxPetSphereDroneTrail) KEY(FxPetWeaponInception) \
    KEY(FxProjectileLaserDestroyed) KEY(FxRicochetBullet) KEY(FxTeleportAppear) KEY(FxTeleportBossFirstAppear) \
    KEY(FxTeleportFade) KEY(FxTrailWeaponArcherBowArrow) KEY(FxTrailWeaponBaguette) KEY(FxTrailWeaponBanana) \
    KEY(FxTrailWeaponCandies) KEY(FxTrailWeaponCarrot) KEY(FxTrailWeaponChainsword) KEY(FxTrailWeaponCraftBowArrow) \
    KEY(FxTrailWeaponCrossbowBolt) KEY(FxTrailWeaponFirehydrant) KEY(FxTrailWeaponFrostmourne) KEY(FxTrailWeaponGnome) \
    KEY(FxTrailWeaponHaloblade) KEY(FxTrailWeaponHltool) KEY(FxTrailWeaponIcicle) KEY(FxTrailWeaponKatana) \
    KEY(FxTrailWeaponKitchenknife) KEY(FxTrailWeaponKunai) KEY(FxTrailWeaponLinksword) KEY(FxTrailWeaponFernWhirl) \
    KEY(FxTrailWeaponMarshmallow) KEY(FxTrailWeaponOscar) KEY(FxTrailWeaponPaperairplane) KEY(FxTrailWeaponPencil) \
    KEY(FxTrailWeaponPetard) KEY(FxTrailWeaponPike) KEY(FxTrailWeaponRapier) KEY(FxTrailWeaponRocketModel) \
    KEY(FxTrailWeaponRustynail) KEY(FxTrailWeaponShotgunBullet) KEY(FxTrailWeaponShovel) KEY(FxTrailWeaponSnake) \
    KEY(FxTrailWeaponSnickers) KEY(FxTrailWeaponSniperBullet) KEY(FxTrailWeaponSniperBulletUi) KEY(FxTrailWeaponSpear) \
    KEY(FxTrailWeaponStick) KEY(FxTrailWeaponSuperCrossbowBolt) KEY(FxTrailWeaponSword) KEY(FxTrailWeaponSwordfish) \
    KEY(FxTrailWeaponTvpult) KEY(FxTrailWeaponUmbrella) KEY(FxTrailWeaponWoodpecker) KEY(FxTrailWeaponWowsword) \
    KEY(FxTrailWeaponZombiehand) KEY(FxWeaponBaguetteCollision) KEY(FxWeaponFrostmourneCollision) \
    KEY(FxWeaponGraviGunAiming) KEY(FxWeaponGraviGunAuraBarrel) KEY(FxWeaponGraviGunAuraBox) \
    KEY(FxWeaponGraviGunAuraEnemy) KEY(FxWeaponGraviGunAuraPlank1) KEY(FxWeaponGraviGunAuraPlank2) \
    KEY(FxWeaponGraviGunAuraPlank3) KEY(FxWeaponGraviGunAuraSpikeTile) KEY(FxWeaponGraviGunCollisionBarrel) \
    KEY(FxWeaponGraviGunCollisionBoxCircle) KEY(FxWeaponGraviGunCollisionEnemy) KEY(FxWeaponGraviGunCollisionPlank1) \
    KEY(FxWeaponGraviGunCollisionPlank2) KEY(FxWeaponGraviGunCollisionPlank3) KEY(FxWeaponGraviGunCollisionSpikesTile) \
    KEY(FxWeaponGraviGunShot) KEY(FxWeaponGraviGunShotGui) KEY(FxWeaponPortalGreen) KEY(FxWeaponPortalGreenGui) \
    KEY(FxWeaponPortalGreenInception) KEY(FxWeaponPortalGunBulletGreen) KEY(FxWeaponPortalGunBulletGreenMiss) \
    KEY(FxWeaponPortalGunBulletOrange) KEY(FxWeaponPortalGunBulletOrangeMiss) KEY(FxWeaponPortalGunShotGreen) \
    KEY(FxWeaponPortalGunShotOrange) KEY(FxWeaponPortalOrange) KEY(FxWeaponPortalOrangeGui) \
    KEY(FxWeaponPortalOrangeInception) KEY(FxWeaponShotGunShot) KEY(FxWeaponShotGunShotGui) \
    KEY(FxWeaponSniperRiffleShot) KEY(FxWeaponSniperRiffleShotGui) KEY(FxWeaponStickCollision) \
    KEY(FxWeaponStickCollisionGui)
// clang-format on

// The names of all effects: each is the file name of its template.
struct EffectKeys {
    // Taken from EmptyKeys, so both structs give the same pointer and there is one place to change
    // it. It is written by hand because None is not an entry of the list: another macro passed to
    // TRAZZLE_EFFECT_KEYS, for instance to fill a table of effects, meets the effects and not this
    // key. For the same reason an entry called None must not be added, as it would declare this
    // member a second time.
    static constexpr const char* None = EmptyKeys::None;
// The # turns the argument into a string literal, so KEY(FxAcid) becomes a constant FxAcid with
// the text "FxAcid". Renaming an entry changes both at once: the code that uses it stops compiling
// until it follows, but a template file does not rename itself. The spelling of an entry, odd or
// not, is thus part of the key and has to match the template letter by letter. KEY has to be
// defined before the list is expanded, and it is undefined right after, so that such a short name
// does not reach the sources that include this header.
#define KEY(name) static constexpr const char* name = #name;
    // KEY goes in without parentheses, so it is not expanded here but handed on and applied to
    // each entry. Entries are separated by spaces alone, because KEY brings its own semicolon; a
    // comma between them would break the declarations. The list is one logical line held together
    // by the backslashes, so each of its lines but the last needs one at its end. A // comment
    // inside it would swallow the entries that follow, since lines are joined before comments are
    // removed. An entry listed twice declares the same member twice and fails to compile.
    TRAZZLE_EFFECT_KEYS(KEY)
#undef KEY
};

}  // namespace Trazzle
