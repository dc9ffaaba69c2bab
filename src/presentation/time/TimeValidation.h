#pragma once

#include <memory>
#include <string>

#include "engine/base/Listening.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "game/ITimeValidator.h"

namespace Trazzle {

class IBackgroundService;

enum class TimeValidationStatus : uint8_t { None = 0, NotRequested = 1, WaitingResponse = 2, GotResponse = 3 };
ENUM_NAMES(TimeValidationStatus, None, NotRequested, WaitingResponse, GotResponse)

// The answer of a time server, exactly "2024-05-01T12:30:45.123Z"; nothing for any other text.
std::optional<Engine::DateTime> ParseServerTime(std::string answer);

// Takes the device's clock at the start, or the last noted time if that is later, and counts on by itself. The answer
// of a time server replaces that start. It is asked once, at construction; without an address, never.
class TimeValidation final : public Engine::Listener, public ITimeValidator {
public:
    TimeValidation(IBackgroundService& backgroundService, std::string url);
    ~TimeValidation() override;

    // From here on it notes the time: each minute, when the game ends or goes to the background, and when an error is
    // logged. So played time counts also while the device's clock lies behind what was believed once.
    void Initialize() override;
    void Deinitialize() override { StopListening(); }

    bool WasValidated() const override { return currentStatus == TimeValidationStatus::GotResponse; }
    TimeValidationStatus CurrentStatus() const { return currentStatus; }
    Engine::DateTime ValidNow() const override { return ValidUtcNow().ToLocal(); }
    Engine::DateTime ValidUtcNow() const override;
    bool AllowTimeCheating() const override { return allowTimeCheating; }
    void SetAllowTimeCheating(bool value) override { allowTimeCheating = value; }
    Engine::DateTime CheatUtcNow() const override;
    Engine::DateTime LastBackgroundEnterRealUtcTime() const override;

private:
    void StartAt(Engine::DateTime utcNow);
    void CheckServerTime();
    void HandleAnswer(Engine::WebRequest& answer);
    void NoteTime(bool isSavedAtOnce = false);
    void HandleSuspend(bool isEnteredBackground, Engine::TimeSpan);
    void HandleLog(Engine::LogType type, const std::string& message);

    IBackgroundService& backgroundService;
    std::string url;
    TimeValidationStatus currentStatus = TimeValidationStatus::NotRequested;
    double validStartupTimeStamp = 0;  // the Unix time when the program's own clock stood at zero
    bool allowTimeCheating = false;
    std::shared_ptr<Engine::WebRequest> request;
    bool isNoting = false;
    double lastSave = -1;
    double lastNote = 0;
};

}  // namespace Trazzle
