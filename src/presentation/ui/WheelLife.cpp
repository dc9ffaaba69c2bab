/*
 * Derives the wheel's speed from its rotation in successive frames and lets the arrow, the click
 * sound, the face and the spectators follow from it. It only reads the wheel, whatever turns it.
 */
#include "presentation/ui/WheelLife.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<WheelLife> component("WheelLife");

namespace {

// In degrees, and degrees a second.
constexpr float hardestClick = 26;
constexpr float softestClick = 9;
constexpr float speedOfHardestClick = 600;
constexpr float speedOfDizziness = 240;
constexpr float speedOfRest = 1;
constexpr float arrowReturn = 14;  // how fast the arrow comes back

}  // namespace

void WheelLife::Fields(Engine::FieldVisitor& visit) {
    FIELDS(wheel, arrow, calmFace, dizzyFace, spectators, degreesBetweenLines, clickSound);
}

void WheelLife::OnLateUpdate() {
    const float seconds = Engine::Clock::DeltaTime();
    // Avoids a division by zero; lastAngle stays, so the way counts in the next frame.
    if (seconds <= 0) return;
    const float angle = wheel->LocalEuler().z;
    // Takes the shorter way round: from 350 to 10 is 20, not -340.
    const float way = std::remainder(angle - std::exchange(lastAngle, angle), 360.0f);
    const float speed = std::abs(way) / seconds;
    const auto lineAt = [this](float degrees) { return std::floor(degrees / degreesBetweenLines); };
    // Uses angle - way rather than the old angle, so that 350 to 10 compares -10 with 10 and finds
    // the line at 0.
    if (speed > speedOfRest && lineAt(angle) != lineAt(angle - way)) {
        // A speed of 300 gives 13 degrees, against the turn.
        arrowAngle =
            -std::copysign(std::clamp(hardestClick * speed / speedOfHardestClick, softestClick, hardestClick), way);
        SoundManager::Instance()->PlayOneShot(clickSound);
    }
    // The exponential makes the return independent of the frame rate.
    arrowAngle *= std::exp(-arrowReturn * seconds);
    arrow->SetLocalEuler({0, 0, arrowAngle});
    if (speed > speedOfDizziness) MakeDizzy();
    // True only in the frame in which turning ends.
    if (std::exchange(isTurning, speed > speedOfRest) && !isTurning) Cheer();
}

void WheelLife::MakeDizzy() {
    if (std::exchange(isDizzy, true)) return;
    calmFace->SetActive(false);
    dizzyFace->SetActive(true);
}

void WheelLife::Cheer() {
    for (const Spectator& each : spectators) {
        each.figure->State()->SetAnimation(0, each.cheer, false);
        each.figure->State()->AddAnimation(0, each.idle, true);
    }
}

}  // namespace Trazzle
