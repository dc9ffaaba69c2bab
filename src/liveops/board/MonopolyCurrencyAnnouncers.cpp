/*
 * Shows a sign such as "+50" that moves and fades over a node, and returns it to its pool later.
 * Nothing here watches for the end of a sign: each new one first gives back those that have
 * finished, and Deinitialize gives back the rest. Initialize fetches the settings that hold the
 * pictures and animations.
 */
#include "liveops/board/MonopolyCurrencyAnnouncers.h"

#include "core/pool/PoolManager.h"
#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

void MonopolyCurrencyAnnouncers::Initialize() {
    settings = IngameData::Settings().boltwing.currencyAnnouncerSettings.Get();
}

void MonopolyCurrencyAnnouncers::PlayAnnouncer(Engine::Node& root, const CurrencyReward& currencyReward) {
    PlayAnnouncer(root, currencyReward.currencyType, currencyReward.value);
}

void MonopolyCurrencyAnnouncers::PlayAnnouncer(Engine::Node& root, CurrencyType currencyType, float currencyCount) {
    GiveBack(false);
    MonopolyCurrencyAnnouncer* announcer = Content::Management().CreateCurrencyMonopolyAnnouncer(&root);
    if (!announcer || !settings) return;
    announcer->SetupValues(settings->FindSprite(currencyType), Engine::Format("+{0}", currencyCount));
    announcer->SetupData(settings->announcerMoveAnimation, settings->announcerAlphaAnimation,
                         settings->announcerScaleAnimation);
    announcer->PlayLocal({}, settings->announcerOffsetMove);
    announcers.push_back(announcer);
}

void MonopolyCurrencyAnnouncers::GiveBack(bool isAll) {
    std::erase_if(announcers, [isAll](const auto& announcer) {
        // A sign that is gone already is just forgotten.
        if (!announcer) return true;
        if (!isAll && announcer->IsTweenActive()) return false;
        announcer->Deinitialize();
        // The sign is shut down before it is pushed; without a pool for it, it is only dropped
        // from the list.
        if (auto* pool = Pool::PoolManager::Instance().GetComponentPool(announcer.Get(), false))
            pool->Push(announcer.Get());
        return true;
    });
}

}  // namespace Trazzle
