#pragma once

#include "engine/scene/Component.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {
class LiveOpsEventController;
}

namespace Trazzle::Proposal::Ui {

// A badge that shows that something special goes on in an event, such as happy hours.
class UiLiveOpsEvent : public Engine::Component, public IDeinitializable {
public:
    virtual void Initialize(LiveOpsEventController& liveOpsEventController);
    void Deinitialize() override { eventChanges.End(); }
    // Whether it shows before the player was told of the event.
    void SetForceProposePlaceAllowed(bool value);
    void RefreshVisual();
    // Tells the player of the event, once.
    void ForcePropose();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(root); }

protected:
    virtual void OnForcePropose() {}

private:
    Engine::Ref<Engine::Node> root;
    Engine::Listening eventChanges;  // also while it is hidden
    LiveOpsEventController* controller = nullptr;
    bool allowForcePropose = false;
};

}  // namespace Trazzle::Proposal::Ui
