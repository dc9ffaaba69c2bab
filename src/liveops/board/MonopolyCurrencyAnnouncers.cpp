#include "liveops/board/MonopolyCurrencyAnnouncers.h"

#include "core/pool/PoolManager.h"
#include "game/IngameData.h"
#include "game/content/Content.h"
#include "levels/content/ContentManagement.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

void MonopolyCurrencyAnnouncers::Initialize() {
    settings = IngameData::Settings().boltwing.currencyAnnouncerSettings.Get();
}

void MonopolyCurrencyAnnouncers::PlayAnnouncer(Engine::Node& root, const CurrencyReward& currencyReward) {
    PlayAnnouncer(root, currencyReward.currencyType, currencyReward.value);
}

void MonopolyCurrencyAnnouncers::PlayAnnouncer(Engine::Node& root, CurrencyType currencyType, float currencyCount) {
    MonopolyCurrencyAnnouncer* announcer = Content::Management().CreateCurrencyMonopolyAnnouncer(&root);
    if (!announcer || !settings) return;
    announcer->SetupValues(settings->FindSprite(currencyType), Engine::Format("+{0}", currencyCount));
    announcer->SetupData(settings->announcerMoveAnimation, settings->announcerAlphaAnimation,
                         settings->announcerScaleAnimation);
    announcer->PlayLocal({}, settings->announcerOffsetMove);
    announcers.push_back(announcer);
}

void MonopolyCurrencyAnnouncers::Deinitialize() {
    std::erase_if(announcers, [](const auto& announcer) { return !announcer; });
    Pool::ComponentPool* pool =
        announcers.empty() ? nullptr : Pool::PoolManager::Instance().GetComponentPool(announcers.front().Get(), false);
    for (const auto& announcer : announcers) {
        announcer->Deinitialize();
        if (pool) pool->Push(announcer.Get());
    }
    announcers.clear();
}

}  // namespace Trazzle
