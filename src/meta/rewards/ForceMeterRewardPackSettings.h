#pragma once

#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

// What the strength meter gives, one reward for each slot: the first for nothing, each further one for a video.
class ForceMeterRewardPackSettings final : public SequenceForcemeterRewardPackSettings {
public:
    using SegmentData = ForceMeterSegmentData;

    Rewards GetSequenceData(int showIndex) override;
    Rewards SelectSequenceRewardData(const Rewards& allCurrentSequenceReward) override {
        return allCurrentSequenceReward;
    }
    // Without the looks that the sequence shows.
    Rewards GetCommonShowRewardPack() override;

    int SegmentsCount() const { return static_cast<int>(segmentData.size()); }
    // What stands on a slot. Nothing for a currency without a row.
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType currencyType) const;
    static Engine::Sprite* GetShooterSkinSprite(ShooterSkinType skin);
    static Engine::Sprite* GetWeaponSkinSprite(WeaponSkinType skin);
    static Engine::Sprite* GetPetSkinSprite(PetSkinType skin);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    RewardRef SelectReward(SegmentData& segment, const Rewards& ignored = {}) const;
    void SetReceiveTypes();

    std::vector<SegmentData> segmentData;  // by slot
    std::vector<CommonRewardSettings::CurrencySpritesSettings> currencySpritesSettings;
};

}  // namespace Trazzle
