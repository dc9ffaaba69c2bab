#pragma once

#include "engine/scene/Component.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {
class LiveOpsEventController;
}

namespace Trazzle::Proposal::Ui {

// A badge that shows that something special goes on in an event, such as happy hours.
// PROVISIONAL: the badge of happy hours has no look of its own, and no badge draws attention to itself.
class UiLiveOpsEvent : public Engine::Component, public IDeinitializable {
public:
    virtual void Initialize(LiveOpsEventController& liveOpsEventController);
    void Deinitialize() override { eventChanges.End(); }
    // Whether it shows before the player was told of the event.
    void SetForceProposePlaceAllowed(bool value);
    void RefreshVisual();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(root); }

private:
    Engine::Ref<Engine::Node> root;
    Engine::Listening eventChanges;  // also while it is hidden
    LiveOpsEventController* controller = nullptr;
    bool allowForcePropose = false;
};

}  // namespace Trazzle::Proposal::Ui
