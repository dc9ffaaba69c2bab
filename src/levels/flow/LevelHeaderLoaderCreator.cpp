#include "levels/flow/LevelHeaderLoaderCreator.h"

#include "core/store/CustomDebug.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"

namespace Trazzle {

namespace {

// What the order of the levels has there.
class CommonHeaderLoader final : public IHeaderLoader {
    LevelHeader* Find(GameMode mode, int index, GameMode, WeaponType) override {
        return LevelsContainer::GetSublevelHeader(LevelsOrderServiceSelector::Select(mode), mode, index);
    }
};

class SceneHeaderLoader final : public IHeaderLoader {
    LevelHeader* Find(GameMode, int, GameMode specialScene, WeaponType) override {
        // Other scenes are the only level of their mode; the player draws in a hunt, too.
        if (specialScene == GameMode::Draw) return LevelsContainer::GetHeader(GameMode::Draw, "hunt_001");
        return LevelsContainer::GetSceneHeader(specialScene);
    }
};

// The level of that number, whatever the order says.
class EditorHeaderLoader final : public IHeaderLoader {
    LevelHeader* Find(GameMode mode, int index, GameMode, WeaponType) override {
        return LevelsContainer::GetHeader(mode, index);
    }
};

// While there are no bosses, the bonus level of their chapter stands in for them.
class AbTestHeaderLoader final : public IHeaderLoader {
    LevelHeader* Find(GameMode mode, int index, GameMode, WeaponType) override {
        ILevelOrderService& order = LevelsOrderServiceSelector::Select(mode);
        const auto sublevel = order.FindData(mode, index);
        if (!sublevel) return nullptr;
        if (LevelsContainer::GetLevelType(mode, sublevel->NameId) != LevelType::Boss)
            return LevelsContainer::GetSublevelHeader(order, mode, index);
        const auto bonus = order.FindData(mode, LevelType::Bonus, sublevel->ChapterIndex);
        if (bonus) return LevelsContainer::GetHeader(mode, bonus->NameId);
        Modules::General::CustomDebug::LogFormat(
            "Missing header loader. Mode = {0}, level type = {1}, chapter index = {2}", mode, LevelType::Bonus,
            sublevel->ChapterIndex);
        return nullptr;
    }
};

}  // namespace

LevelHeader* ForcemeterHeaderLoader::Find(GameMode, int, GameMode, WeaponType) {
    return LevelsContainer::GetSceneHeader(GameMode::ForcemeterScene);
}

std::unique_ptr<IHeaderLoader> LevelHeaderLoaderCreator::CreateLoader(GameMode gameMode, GameMode specialScene,
                                                                      bool isEditor) {
    if (isEditor) return std::make_unique<EditorHeaderLoader>();
    if (specialScene != GameMode::None) return std::make_unique<SceneHeaderLoader>();
    if (RemoteValues().isBossLevelsEnabled || GameModeExtension::IsBoltwingLiveOps(gameMode))
        return std::make_unique<CommonHeaderLoader>();
    return std::make_unique<AbTestHeaderLoader>();
}

}  // namespace Trazzle
