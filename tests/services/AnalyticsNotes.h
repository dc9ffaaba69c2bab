#pragma once

#include "EngineTest.h"
#include "services/analytics/AnalyticsManager.h"

// Notes events as "name key=value key=value; ". The identifier of the running session becomes "#".
class AnalyticsNotes final : public Modules::General::IAnalyticsService {
public:
    // What came since the last call.
    std::string Take() { return std::exchange(notes, ""); }

    void SendEvent(const std::string& eventName, const Modules::General::EventParameters& parameters) override {
        notes += eventName;
        for (const auto& [key, value] : parameters)
            notes += " " + key + "=" + (key == "session_id" && !value.empty() ? "#" : value);
        notes += "; ";
    }
    bool IsAsyncWorkAvailable() const override { return false; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    Engine::Event<Modules::General::IInitializable&, Modules::General::InitializationStatus>& OnServiceInitialized()
        override {
        return onInitialized;
    }
    void SetUserConsent(bool) override {}
    void Initialize() override { onInitialized.Raise(*this, Modules::General::InitializationStatus::Success); }

private:
    std::string notes;
    Engine::Event<Modules::General::IInitializable&, Modules::General::InitializationStatus> onInitialized;
};

// Everything that is sent to the analytics is noted.
class AnalyticsNotesTest : public EngineTest {
protected:
    AnalyticsNotesTest() {
        Modules::General::AnalyticsManager::Instance().Initialize({notes});
        Frames(2);
        notes->Take();
    }

    std::shared_ptr<AnalyticsNotes> notes = std::make_shared<AnalyticsNotes>();
};
