#pragma once

#include "levels/flow/AnnouncersController.h"

namespace Trazzle {

// Shows a picture for every perfect hit.
class LevelAnnouncersController final : public AnnouncersController {
public:
    static constexpr float FirstAnnouncerDelay = 0.1f;

    // The developer's switch for the pictures.
    static bool IsEnabled();
    static void SetIsEnabled(bool value);

    void Initialize() override;

protected:
    bool ShouldShow() const override { return IsEnabled(); }

private:
    void CurrencyManager_OnPerfectReceived(PerfectType type, Engine::Vector3 position, LevelTarget* levelTarget);
};

}  // namespace Trazzle
