/*
 * Keeps a UTC time that does not follow later changes of the device's clock: a fixed start plus
 * the program's running time. StartAt sets that start, first from the device or the last note and
 * again when the server answers. NoteTime stores the current value in the preferences, where the
 * next launch finds it. Until Initialize is called, only StartAt writes notes.
 */
#include "presentation/time/TimeValidation.h"

#include <algorithm>
#include <cmath>

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "engine/device/Internet.h"
#include "game/BackgroundService.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Engine::DateTime;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

// Holds the time of the latest note of any kind, not just of entering the background. With another
// text here, the times already stored would no longer be found.
constexpr const char* lastTimeKey = "time_validation_last_background_enter_real_utc_time";
constexpr float answerTimeout = 5;
// An error that comes every frame must not write to the disk every frame.
constexpr double leastSecondsBetweenSaves = 5;
constexpr double secondsBetweenNotes = 60;

}  // namespace

std::optional<DateTime> ParseServerTime(std::string text) {
    // A zero stands for any digit; every other character must match itself.
    constexpr std::string_view form = "0000-00-00T00:00:00.000Z";
    std::erase(text, '"');
    const auto fits = [](char wanted, char found) {
        return wanted == '0' ? found >= '0' && found <= '9' : found == wanted;
    };
    // The lengths are compared too, so "2024-05-01T12:30:45Z", without milliseconds, is refused.
    if (!std::equal(form.begin(), form.end(), text.begin(), text.end(), fits)) return std::nullopt;
    return DateTime::Parse(text);
}

TimeValidation::TimeValidation(IBackgroundService& backgroundService, std::string url)
    : backgroundService(backgroundService), url(std::move(url)) {
    // If the last note says 12:00 and the device's clock was set back to 10:00, the count starts
    // at 12:00.
    StartAt(std::max(CheatUtcNow(), LastBackgroundEnterRealUtcTime()));
    if (!this->url.empty() && Engine::Internet::IsReachable()) CheckServerTime();
}

TimeValidation::~TimeValidation() {
    // The request's handler is bound to this object and must not be called after it is gone.
    if (request) request->Abort();
}

void TimeValidation::StartAt(DateTime utcNow) {
    // A start of 1000.7 with the running clock at 4 gives 996; when that clock shows 10, the time
    // is 1006.
    validStartupTimeStamp = std::floor(utcNow.UnixSeconds()) - Engine::Clock::RealTime();
    NoteTime();
}

DateTime TimeValidation::ValidUtcNow() const {
    if (allowTimeCheating) return CheatUtcNow();
    return DateTime::FromUnixSeconds(validStartupTimeStamp + Engine::Clock::RealTime());
}

DateTime TimeValidation::CheatUtcNow() const { return Engine::Clock::UtcNow(); }

DateTime TimeValidation::LastBackgroundEnterRealUtcTime() const { return CustomPlayerPrefs::GetDateTime(lastTimeKey); }

void TimeValidation::Initialize() {
    listening.To(Engine::Log::OnMessage, this, &TimeValidation::HandleLog);
    listening.To(backgroundService.OnApplicationSuspend, this, &TimeValidation::HandleSuspend);
    listening.To(SceneActorLifecycle::OnQuit, this, [this] { NoteTime(); });
    listening.To(SceneActorLifecycle::OnUpdate, this, [this](float) {
        // Counted from the last note of any kind, so a note made for an error postpones this one.
        if (Engine::Clock::RealTime() - lastNote >= secondsBetweenNotes) NoteTime();
    });
}

void TimeValidation::CheckServerTime() {
    currentStatus = TimeValidationStatus::WaitingResponse;
    request = Engine::WebRequest::Send({.url = url, .timeout = answerTimeout});
    request->OnDone.Add(this, &TimeValidation::HandleAnswer);
}

// Every early return leaves the start as it was and the status at WaitingResponse, so WasValidated
// stays false.
void TimeValidation::HandleAnswer(Engine::WebRequest& answer) {
    if (answer.IsNetworkError()) return CustomDebug::LogError("Network exception");
    if (answer.Status() != 200) return;
    if (answer.Text().empty()) return CustomDebug::LogError("Data cannot be handled");
    const std::optional<DateTime> serverTime = ParseServerTime(answer.Text());
    if (!serverTime) return CustomDebug::Log("The time server answers no date: " + answer.Text());
    currentStatus = TimeValidationStatus::GotResponse;
    StartAt(*serverTime);
}

void TimeValidation::HandleSuspend(bool isEnteredBackground, Engine::TimeSpan) {
    if (isEnteredBackground) NoteTime();
}

void TimeValidation::HandleLog(Engine::LogType type, const std::string&) {
    const bool isFailure = type == Engine::LogType::Error || type == Engine::LogType::Exception;
    if (!isFailure || isNoting) return;
    isNoting = true;  // saving may log, too
    const double now = Engine::Clock::RealTime();
    // The first error is saved at once, as lastSave begins below zero. With errors at 10, 12 and
    // 15 seconds, those at 10 and 15 are saved at once and the one at 12 is only noted.
    const bool isSaved = lastSave < 0 || now - lastSave >= leastSecondsBetweenSaves;
    if (isSaved) lastSave = now;
    NoteTime(isSaved);
    isNoting = false;
}

void TimeValidation::NoteTime(bool isSavedAtOnce) {
    lastNote = Engine::Clock::RealTime();
    CustomPlayerPrefs::SetDateTime(lastTimeKey, ValidUtcNow(), isSavedAtOnce);
}

}  // namespace Trazzle
