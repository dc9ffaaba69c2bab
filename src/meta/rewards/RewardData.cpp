/*
 * Keeps rewards in the preference store as JSON text and holds the default behaviour of a reward.
 * SetData turns rewards into text; Data reads it back through FromText, which gives null for empty
 * or unreadable text. Whoever reads a single reward must therefore check for null, while a list
 * comes back without nulls.
 */
#include "meta/rewards/RewardData.h"

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

static const Engine::ClassEntry<PolymorphicObject, RewardData> rewardData("Trazzle.Proposal.RewardData");

namespace {

RewardRef FromText(const std::string& json) {
    if (json.empty()) {
        CustomDebug::Log("Empty or NULL value");
        return nullptr;
    }
    RewardRef reward = PolymorphicObject::FromJson<RewardData>(json);
    if (!reward) CustomDebug::Log("Deseralized object NULL");
    return reward;
}

}  // namespace

Engine::Sprite* RewardData::GetUiSprite() const { throw std::logic_error("A reward of no kind has no picture"); }

bool RewardData::EnoughCurrencyForPurchase() const {
    // The price counts only for rewards that are sold; a balance equal to it is enough.
    return !IsPurchasable() || Currencies().GetEarnedCurrency(priceType) >= price;
}

void RewardData::Fields(Engine::FieldVisitor& visit) {
    PolymorphicObject::Fields(visit);
    FIELDS(weight, receiveType, price, priceType, weightFromPack);
}

RewardRef RewardDataSerialization::Data() const {
    return FromText(CustomPlayerPrefs::GetObjectValue<std::string>(saveKey).value_or(std::string()));
}

void RewardDataSerialization::SetData(const RewardRef& value) const {
    if (!value) CustomDebug::Log("Try serialize NULL value");
    // Null overwrites the key with empty text, so the reward saved before is gone and Data then
    // gives null.
    CustomPlayerPrefs::SetObjectValue(saveKey, value ? value->ToJson() : std::string());
}

Rewards RewardDataSerializationArray::Data() const {
    const auto texts = CustomPlayerPrefs::GetObjectValue<std::vector<std::string>>(saveKey);
    if (!texts) {
        CustomDebug::Log("jsonArray is null");
        return {};
    }
    Rewards rewards;
    for (const std::string& text : *texts) {
        // Skipping moves later rewards forward: of three texts with an unreadable second, the
        // third ends up at index 1.
        if (RewardRef reward = FromText(text)) rewards.push_back(std::move(reward));
    }
    return rewards;
}

void RewardDataSerializationArray::SetData(const Rewards& value) const {
    std::vector<std::string> texts;
    for (const RewardRef& reward : value) {
        reward ? texts.push_back(reward->ToJson()) : CustomDebug::Log("Try serialize NULL value");
    }
    CustomPlayerPrefs::SetObjectValue(saveKey, texts);
}

}  // namespace Trazzle
