#pragma once

#include "engine/ui/UiText.h"
#include "meta/rewards/RewardData.h"
#include "presentation/ui/BlendImage.h"

namespace Trazzle {

class MonopolyVisualSettings;

// A tile with a reward, which pales when the reward has been taken.
class MonopolyElement : public Engine::Component {
public:
    // Shows it as waiting.
    void SetupReward(const RewardRef& reward);
    // The very object that was given, so that whoever grants it finds its tile.
    const RewardRef& RewardData() const { return rewardData; }
    bool IsClaimed() const { return isClaimed; }
    virtual void SetClaimed(bool claimed, bool isImmediately);
    // The icon and its amount.
    virtual void RefreshVisual();
    virtual void ShowWinEffect() = 0;
    // From where a granted currency flies.
    const Engine::Node* IconCurrencyTransform() const { return iconCurrencyTransform.Get(); }
    void Deinitialize();

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using ImageList = std::vector<Engine::Ref<BlendImage>>;
    using TextList = std::vector<Engine::Ref<Engine::UiText>>;

    // What changes its look with the reward.
    virtual ImageList BlendImages() const { return {icon}; }
    virtual TextList TextToAnimateMaterial() const { return {textInfo}; }
    Engine::UiText& Amount() const { return *textInfo; }
    // Nothing for a kind of reward that it cannot show.
    virtual Engine::Sprite* GetRewardActiveSprite(const Trazzle::RewardData& reward) const = 0;
    virtual Engine::Texture* GetRewardClaimedTexture(const Trazzle::RewardData& reward) const = 0;

    static const MonopolyVisualSettings& Settings();
    static void LogUnknown(const Trazzle::RewardData& reward);

    Engine::Ref<BlendImage> icon;

private:
    void SetOutlineColor(Engine::Color color);
    void SetTextColor(Engine::Color color);

    Engine::Ref<Engine::UiText> textInfo;
    Engine::Ref<Engine::Node> iconCurrencyTransform;
    RewardRef rewardData;
    bool isClaimed = false;
};

}  // namespace Trazzle
