#pragma once

#include <memory>

#include "game/ILevelEnvironment.h"

namespace Trazzle {

class LevelEnvironment final : public ILevelEnvironment {
public:
    LevelEnvironment();
    ~LevelEnvironment() override;

    LevelContext* Context() const override { return context.get(); }
    LevelProgress* Progress() const override { return progress.get(); }
    std::optional<LevelFacts> Facts() const override;
    float CurrencyPerLevelEnd(CurrencyType type) const override;

    void LoadEnvironment(GameMode mode, int levelIndex, bool isEditor, WeaponType loadedWeapon, GameMode sceneMode,
                         LevelType levelType, const LevelData& levelData, int projectilesCount) override;
    void Unload() override;

private:
    std::unique_ptr<LevelContext> context;
    std::unique_ptr<LevelProgress> progress;
};

}  // namespace Trazzle
