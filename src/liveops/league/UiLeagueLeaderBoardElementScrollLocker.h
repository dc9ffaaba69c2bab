#pragma once

#include "liveops/league/UiLeagueLeaderBoardElement.h"
#include "presentation/ui/RubberScrollHelper.h"

namespace Trazzle {

// Keeps a copy of the player's row at the edge of the list while the row itself is out of sight.
class UiLeagueLeaderBoardElementScrollLocker final : public Engine::Listener {
public:
    UiLeagueLeaderBoardElementScrollLocker(UiLeagueLeaderBoardElement& elementToLock, IScrollHelper& scrollHelper);

    // From here on it follows the scrolling.
    void Initialize();
    void Deinitialize();
    // For rows that move by themselves: looks in every frame.
    void StartChecking();
    void FinishChecking();

    void RefreshLocking();
    // The row has changed; its copy shows that, too.
    void RenewCopy();

private:
    void ScrollHelper_OnValueChanged(Engine::Vector2) { RefreshLocking(); }
    void SceneActorLifecycle_OnUpdate(float) { RefreshLocking(); }
    // Where a row stands at the edges of the view.
    float LockBottomPositionY() const;
    float LockTopPositionY() const;
    void CreateCopy();
    void PlaceCopy(bool isBelow);
    void DestroyCopy();

    Engine::Ref<UiLeagueLeaderBoardElement> elementToLock;
    IScrollHelper& scrollHelper;
    Engine::Ref<UiLeagueLeaderBoardElement> lockedElement;
};

}  // namespace Trazzle
