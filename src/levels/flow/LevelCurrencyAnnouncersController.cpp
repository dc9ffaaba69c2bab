#include "levels/flow/LevelCurrencyAnnouncersController.h"

#include "core/pool/PoolManager.h"
#include "engine/text/TextRenderer.h"
#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"
#include "levels/objects/pickups/RewardCollectComponent.h"

namespace Trazzle {

using Self = LevelCurrencyAnnouncersController;

void Self::Initialize() {
    listening.To(CoinCollectComponent::OnShouldCollectCoin, this, &Self::CoinCollectComponent_OnShouldCollectCoin);
    listening.To(RewardCollectComponent::OnRewardDropped, this, &Self::RewardCollectComponent_OnRewardDropped);
}

void Self::Deinitialize() { DestroyAnnouncers(); }

void Self::CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector*) {
    PlayAnnouncer(coin->Owner().Position(), coin->CurrencyCount());
}

void Self::RewardCollectComponent_OnRewardDropped(PhysicalLevelObject* physicalLevel, CurrencyType, float count) {
    if (physicalLevel) PlayAnnouncer(physicalLevel->Owner().Position(), count);
}

void Self::PlayAnnouncer(Engine::Vector3 startPosition, float currencyCount) {
    const auto& settings = IngameData::Settings().coinLevelObjectSettings;
    Engine::TextRenderer* text = settings ? Content::Management().CreateCurrencyAnnouncer(startPosition) : nullptr;
    if (!text) return;
    text->SetText(Engine::Format("+{0}", currencyCount));

    VectorAnimation move = settings->announcerMoveAnimation;
    move.SetupBeginValue(startPosition);
    move.SetupEndValue(startPosition + settings->announcerOffsetMove);
    Engine::Node* node = &text->Owner();
    text->SetAlpha(settings->announcerAlphaAnimation.beginValue);  // it has faded in its life before
    settings->announcerAlphaAnimation.Play({text, &Engine::TextRenderer::SetAlpha}, this);
    settings->announcerScaleAnimation.Play({node, &Engine::Node::SetLocalScale}, this);
    move.Play({node, &Engine::Node::SetPosition}, this);
    announcers.emplace_back(text);
}

void Self::DestroyAnnouncers() {
    Engine::Tweens::Kill(this);
    for (const Engine::Ref<Engine::TextRenderer>& text : std::exchange(announcers, {})) {
        Pool::ComponentPool* pool = text ? Pool::PoolManager::Instance().GetComponentPool(text.Get(), false) : nullptr;
        if (pool) pool->Push(text.Get());
    }
}

}  // namespace Trazzle
