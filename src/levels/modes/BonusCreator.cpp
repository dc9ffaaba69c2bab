#include "levels/modes/BonusCreator.h"

#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Effects::EffectManager;

namespace {

const LevelBirdHuntSettings& Settings() { return *IngameData::Settings().levelBirdHuntSettings; }

}  // namespace

void BonusCreator::Initialize() {
    listening.To(EnemyBonusDropComponent::OnBonusDrop, this, &BonusCreator::EnemyBonusDropComponent_OnBonusDrop);
}

void BonusCreator::Deinitialize() {
    listening.End();
    for (const Engine::Ref<BonusView>& view : std::exchange(bonuses, {})) {
        if (view) Return(*view);
    }
}

void BonusCreator::EnemyBonusDropComponent_OnBonusDrop(const EnemyBonusDropComponent::DropInfo& info) {
    if (info.type == EnemyBonusType::Dummy) return;
    EffectManager::Instance()->PlaySystemOnce(Settings().BonusDropVfx(info.type), info.position);
    BonusView* view = Content::Management().CreateBonusView(info.type, info.position);
    if (!view) return;
    listening.To(view->OnHide, this, &BonusCreator::BonusView_OnHide);
    bonuses.emplace_back(view);
}

void BonusCreator::BonusView_OnHide(BonusView* view) {
    EffectManager::Instance()->PlaySystemOnce(Settings().BonusDisappearanceVfx(view->BonusType()),
                                              view->Owner().Position());
    std::erase(bonuses, Engine::Ref<BonusView>(view));
    Return(*view);
}

void BonusCreator::Return(BonusView& view) {
    listening.NoMoreTo(view.OnHide);
    view.Deinitialize();
    Content::Management().DestroyBonusView(&view);
}

}  // namespace Trazzle
