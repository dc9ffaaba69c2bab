#pragma once

#include "engine/ui/LayoutElement.h"
#include "game/types/LeagueType.h"
#include "liveops/league/UiLeagueLeaderBoardElementSelectors.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class LeagueProposeController;

// A row of the league's board. Rows come from a pool.
class UiLeagueLeaderBoardElement final : public Engine::Component {
public:
    // The controller first, then the kind of row, then the rest.
    void SetupController(LeagueProposeController& value) { controller = &value; }
    void SetupOwnerType(LeaderBordItemType value);
    void SetupLeagueType(LeagueType value);
    // As it is shown: the first place is 1.
    void SetupNumber(int value);
    // The position counts from 0. One without a reward shows nothing.
    void SetupRewardVisual(LeagueType league, int position);
    void SetupShooterType(ShooterSkinType value);
    void SetupNickName(const std::string& value);
    void SetupSkullsCount(float value);
    void SetupNextLeagueAchived(bool value);

    void Initialize();
    void Deinitialize();
    // Drops into its place, after so many seconds.
    void PlayAppearAnimation(float delay);

    void CopyFrom(const UiLeagueLeaderBoardElement& other);
    // For a copy that stands at the edge of the list: shades the rows that pass behind it.
    void EnableTopMask() { EnableMask(2); }
    void EnableBottomMask() { EnableMask(-2); }

    LeaderBordItemType CurrentOwnerType() const { return ownerType; }
    Trazzle::ShooterSkinType ShooterSkinType() const { return shooterSkinType; }
    float SkullsCount() const { return skullsCount; }
    int Number() const { return number; }
    Engine::RectTransform& RectTransform() const { return Engine::RectTransform::Of(Owner()); }
    Engine::LayoutElement& LayoutElement() const { return *layoutElement; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void EnableMask(float rowHeights);
    void PlaceBody(Engine::Vector3 value);

    Engine::Ref<Engine::LayoutElement> layoutElement;
    std::vector<UiLeagueLeaderBoardElementSelectorImage> selectorImages;
    std::vector<UiLeagueLeaderBoardElementSelectorOutline> selectorOutlines;
    Engine::Ref<Engine::UiText> numberText;
    Engine::Ref<Engine::UiImage> medalImage;
    std::vector<Engine::Ref<Engine::Sprite>> medals;  // for the first places
    Engine::Ref<Engine::UiImage> shooterImage;
    Engine::Ref<Engine::UiImage> shooterBackImage;
    std::vector<Engine::Color> shooterBackColors;
    Engine::Ref<Engine::UiText> nickNameText;
    Engine::Ref<Engine::UiImage> leagueIconImage;
    Engine::Ref<Engine::Node> leagueIconArrowRoot;
    Engine::Ref<Engine::UiImage> rewardCurrencyImage;
    Engine::Ref<Engine::UiImage> rewardChestImage;
    Engine::Ref<Engine::UiText> rewardCountText;
    Engine::Ref<Engine::UiText> skullsCountText;
    Engine::Ref<Engine::RectTransform> mask;
    Engine::Ref<Engine::RectTransform> body;
    float playerScale = 1;            // of the body on the player's row
    VectorAnimation appearAnimation;  // x is its size, y its height above its place

    LeagueProposeController* controller = nullptr;
    LeaderBordItemType ownerType = LeaderBordItemType::None;
    Trazzle::ShooterSkinType shooterSkinType = Trazzle::ShooterSkinType::None;
    LeagueType leagueType = LeagueType::None;
    int number = 0;
    std::string nickName;
    float skullsCount = 0;
    bool isNextLeagueAchived = false;
};

}  // namespace Trazzle
