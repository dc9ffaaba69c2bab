#include "liveops/league/UiLeagueLeaderBoardElement.h"

#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle {

static const Engine::ComponentClass<UiLeagueLeaderBoardElement> component("UiLeagueLeaderBoardElement");

namespace {

void Show(Engine::UiImage& image, Engine::Sprite* sprite) {
    image.SetPicture(sprite);
    image.SetNativeSize();
}

}  // namespace

void UiLeagueLeaderBoardElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(layoutElement, selectorImages, selectorOutlines, numberText, medalImage, medals, shooterImage,
           shooterBackImage, shooterBackColors, nickNameText, leagueIconImage, leagueIconArrowRoot, rewardCurrencyImage,
           rewardChestImage, rewardCountText, skullsCountText, mask, body, playerScale, appearAnimation);
}

// What it shows

void UiLeagueLeaderBoardElement::SetupOwnerType(LeaderBordItemType value) {
    ownerType = value;
    for (auto& selector : selectorImages) selector.Select(value);
    for (auto& selector : selectorOutlines) selector.Select(value);
}

void UiLeagueLeaderBoardElement::SetupLeagueType(LeagueType value) {
    leagueType = value;
    Show(*leagueIconImage, controller->VisualSettings()->FindElementLeagueIconSprite(value, ownerType));
}

void UiLeagueLeaderBoardElement::SetupNumber(int value) {
    number = value;
    numberText->SetText(std::to_string(value));
    const bool hasMedal = value > 0 && value <= static_cast<int>(medals.size());
    medalImage->Owner().SetActive(hasMedal);
    if (hasMedal) medalImage->SetPicture(medals[static_cast<size_t>(value - 1)].Get());
}

void UiLeagueLeaderBoardElement::SetupRewardVisual(LeagueType league, int position) {
    const auto reward = controller->RewardController().GetLeagueRewardPreviewData(position, league);
    const bool isChest = reward && reward->ChestType() != ChestType::None;
    const bool isCurrency = reward && !isChest;
    rewardChestImage->Owner().SetActive(isChest);
    rewardCurrencyImage->Owner().SetActive(isCurrency);
    rewardCountText->Owner().SetActive(isCurrency);
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    if (isChest) Show(*rewardChestImage, looks.FindChestIconSprite(ownerType, reward->ChestType()));
    if (!isCurrency) return;
    Show(*rewardCurrencyImage, looks.FindCurrencyTypeIconSprite(ownerType, reward->CurrencyType()));
    rewardCountText->SetText(reward->AmountLabel());
}

void UiLeagueLeaderBoardElement::SetupShooterType(Trazzle::ShooterSkinType value) {
    shooterSkinType = value;
    Show(*shooterImage, controller->VisualSettings()->FindShooterIconSprite(value));
    if (!shooterBackColors.empty())
        shooterBackImage->SetTint(shooterBackColors[static_cast<size_t>(value) % shooterBackColors.size()]);
}

void UiLeagueLeaderBoardElement::SetupNickName(const std::string& value) {
    nickName = value;
    nickNameText->SetText(value);
}

void UiLeagueLeaderBoardElement::SetupSkullsCount(float value) {
    skullsCount = value;
    skullsCountText->SetText(FloatExtension::ToShortFormat(value));
}

void UiLeagueLeaderBoardElement::SetupNextLeagueAchived(bool value) {
    isNextLeagueAchived = value;
    leagueIconArrowRoot->SetActive(value);
}

void UiLeagueLeaderBoardElement::CopyFrom(const UiLeagueLeaderBoardElement& other) {
    SetupController(*other.controller);
    SetupOwnerType(other.ownerType);
    SetupLeagueType(other.leagueType);
    SetupNumber(other.number);
    SetupRewardVisual(other.leagueType, other.number - 1);
    SetupShooterType(other.shooterSkinType);
    SetupNickName(other.nickName);
    SetupSkullsCount(other.skullsCount);
    SetupNextLeagueAchived(other.isNextLeagueAchived);
}

// Its life

void UiLeagueLeaderBoardElement::Initialize() {
    Owner().SetLocalScale({1, 1, 1});
    layoutElement->SetIgnoresLayout(false);
    mask->Owner().SetActive(false);
    PlaceBody({1, 0, 0});
}

void UiLeagueLeaderBoardElement::Deinitialize() { Engine::Tweens::Kill(this); }

void UiLeagueLeaderBoardElement::PlayAppearAnimation(float delay) {
    PlaceBody(appearAnimation.beginValue);
    appearAnimation.Play({this, &UiLeagueLeaderBoardElement::PlaceBody}, this).Delay(delay);
}

void UiLeagueLeaderBoardElement::PlaceBody(Engine::Vector3 value) {
    const float scale = value.x * (ownerType == LeaderBordItemType::Player ? playerScale : 1);
    body->Owner().SetLocalScale({scale, scale, 1});
    body->SetAnchoredPosition({0, value.y});
}

void UiLeagueLeaderBoardElement::EnableMask(float rowHeights) {
    mask->Owner().SetActive(true);
    const Engine::Vector2 place = mask->AnchoredPosition();
    mask->SetAnchoredPosition({place.x, (mask->Height() - layoutElement->PreferredHeight()) * rowHeights});
}

}  // namespace Trazzle
