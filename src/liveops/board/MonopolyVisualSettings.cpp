#include "liveops/board/MonopolyVisualSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<MonopolyVisualSettings> settingsClass("MonopolyVisualSettings");

namespace {

template <class Data, class Type>
const Data* Find(const std::vector<Data>& records, Type type, const MonopolyVisualSettings& settings) {
    const auto found = std::ranges::find(records, type, &Data::type);
    if (found != records.end()) return &*found;
    CustomDebug::LogFormat("No data found for type {0} in {1}", type, settings.Name());
    return nullptr;
}

template <class Data>
Engine::Sprite* ActiveIcon(const Data* data) {
    return data ? data->activeIcon.Get() : nullptr;
}
template <class Data>
Engine::Texture* ClaimedIcon(const Data* data) {
    return data && data->claimedIcon ? data->claimedIcon->Page() : nullptr;
}

}  // namespace

// The dice

const MonopolyVisualSettings::RollData* MonopolyVisualSettings::FindRollData(int number) const {
    const auto found = std::ranges::find(rollData, number, &RollData::rollNumber);
    if (found != rollData.end()) return &*found;
    CustomDebug::LogFormat("No data found for number {0} in {1}", number, Name());
    return nullptr;
}

Engine::Sprite* MonopolyVisualSettings::FindRollAnnouncer(int number) const {
    const RollData* data = FindRollData(number);
    return data ? data->announcerSprite.Get() : nullptr;
}

Engine::Vector3 MonopolyVisualSettings::FindDiceNumbersRotation(int number) const {
    const RollData* data = FindRollData(number);
    return data ? data->diceNumbersRotation : Engine::Vector3();
}

// Icons of the cells

const CurrencySkinsIconData* MonopolyVisualSettings::FindCurrencyDeskIconData(MonopolyDeskElement::ColorType color,
                                                                              CurrencyType type) const {
    static const std::vector<CurrencySkinsIconData> none;
    const DeskCurrencyIconData* ofColor = Find(deskData, color, *this);
    return Find(ofColor ? ofColor->data : none, type, *this);
}

Engine::Sprite* MonopolyVisualSettings::FindDeskCurrencyActiveIcon(MonopolyDeskElement::ColorType color,
                                                                   CurrencyType type) const {
    return ActiveIcon(FindCurrencyDeskIconData(color, type));
}

Engine::Texture* MonopolyVisualSettings::FindDeskCurrencyClaimedIcon(MonopolyDeskElement::ColorType color,
                                                                     CurrencyType type) const {
    return ClaimedIcon(FindCurrencyDeskIconData(color, type));
}

// Icons of the lap rewards

const CurrencySkinsIconData* MonopolyVisualSettings::FindCurrencyLapsIconData(CurrencyType type) const {
    return Find(lapsCurrencyIconData, type, *this);
}
const ShooterSkinsIconData* MonopolyVisualSettings::FindShooterLapsSkinsIconData(ShooterSkinType type) const {
    return Find(lapsShooterSkinsIconData, type, *this);
}
const WeaponSkinsIconData* MonopolyVisualSettings::FindWeaponLapsSkinsIconData(WeaponSkinType type) const {
    return Find(lapsWeaponSkinsIconData, type, *this);
}

Engine::Sprite* MonopolyVisualSettings::FindLapsCurrencyActiveIcon(CurrencyType type) const {
    return ActiveIcon(FindCurrencyLapsIconData(type));
}
Engine::Sprite* MonopolyVisualSettings::FindLapsShooterSkinActiveIcon(ShooterSkinType type) const {
    return ActiveIcon(FindShooterLapsSkinsIconData(type));
}
Engine::Sprite* MonopolyVisualSettings::FindLapsWeaponSkinActiveIcon(WeaponSkinType type) const {
    return ActiveIcon(FindWeaponLapsSkinsIconData(type));
}

Engine::Texture* MonopolyVisualSettings::FindLapsCurrencyClaimedIcon(CurrencyType type) const {
    return ClaimedIcon(FindCurrencyLapsIconData(type));
}
Engine::Texture* MonopolyVisualSettings::FindLapsShooterSkinClaimedIcon(ShooterSkinType type) const {
    return ClaimedIcon(FindShooterLapsSkinsIconData(type));
}
Engine::Texture* MonopolyVisualSettings::FindLapsWeaponSkinClaimedIcon(WeaponSkinType type) const {
    return ClaimedIcon(FindWeaponLapsSkinsIconData(type));
}

// Hops

const Engine::Curve& MonopolyVisualSettings::FindCharacterCurveX(MonopolyCharacter::JumpDirection direction) const {
    return direction == MonopolyCharacter::JumpDirection::Horizontal ? characterMoveHorizontalCurveX
                                                                     : characterMoveVerticalCurveX;
}

const Engine::Curve& MonopolyVisualSettings::FindCharacterCurveY(MonopolyCharacter::JumpDirection direction) const {
    switch (direction) {
        case MonopolyCharacter::JumpDirection::Horizontal:
            return characterMoveHorizontalCurveY;
        case MonopolyCharacter::JumpDirection::Vectical:
            return characterMoveVerticalCurveYUp;
        default:
            return characterMoveVerticalCurveY;
    }
}

void MonopolyVisualSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(materialBlendAnimation, characterStartMoveDelay, delayBetweenSteps, delayBetweenStepsNewLaps, autoRolldelays,
           deskData, lapsCurrencyIconData, lapsShooterSkinsIconData, lapsWeaponSkinsIconData,
           materialTextOutlineAnimation, materialTextAnimation, laspScaleAnimation, lapsFillDuration,
           deskElementBumpAnimation, numberShowScaleAnimation);
    FIELDS(numberShowAlphaAnimation, rollData, characterMoveHorizontalCurveY, characterMoveHorizontalCurveX,
           characterMoveVerticalCurveY, characterMoveVerticalCurveX, characterMoveVerticalCurveYUp,
           characterMoveAnimation, lastRewardApplyDelay, tutorialInactivityDelay, tutorialTapZonePosition,
           tutorialTapZoneSize);
}

}  // namespace Trazzle
