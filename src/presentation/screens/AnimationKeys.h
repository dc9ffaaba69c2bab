#pragma once

#include <array>

namespace Trazzle {

// The triggers and states of screen animators that code names.
struct AnimationKeys {
    using Name = const char*;

    struct Screen {
        static constexpr Name Show = "Show";
        static constexpr Name Hide = "Hide";
    };
    struct SkinCard {
        static constexpr Name Show = "Show";
        static constexpr Name Disabled = "Disabled";
    };
    struct SpinRouletteScreen {
        static constexpr Name ChangeSpinButtonsFromFree = "ChangeSpinButton";
        static constexpr Name ChangeSpinButtonsToFree = "SpinRouletteChangeButtonsToFree";
    };
    struct MonopolyScreen {
        static constexpr Name ChangeRollButtonsFromFree = "ChangeRollButtonsFromFree";
        static constexpr Name ChangeRollButtonsToFree = "ChangeRollButtonsToFree";
        static constexpr Name RollDiceHide = "RollHide";
        static constexpr std::array<Name, 1> RollDice{"Roll"};
    };
    struct IngameScreen {
        static constexpr Name IdleAfterShow = "UiScreenIngameIdle";
    };
    struct ResultScreen {
        static constexpr Name CommonIdleBeforeHide = "UiScreenResultIdle";
        static constexpr Name CommonToSkinClaim = "CommonToSkinClaim";
    };
    struct RateFeedback {
        static constexpr Name Switch = "UiPopupRateUsFeedbackSwitch";
    };
    struct SeasonEvent {
        static constexpr Name Lock = "Lock";
        static constexpr Name Idle = "Idle";
        static constexpr Name CanClaim = "CanClaim";
        static constexpr Name ShowLockLine = "Show";
        static constexpr Name ForceShowLockLine = "ForceShow";
        static constexpr Name HideLockLine = "Hide";
        static constexpr Name ShortHideLockLine = "ShortHide";
        static constexpr Name HidedLockLine = "Hided";
        static constexpr Name ShowAnnouncer = "Show";
        static constexpr Name BarNextLevel = "NextLevel";
        static constexpr Name BarFill = "FillBar";
    };
    struct TutorialOkButton {
        static constexpr Name Start = "Start";
        static constexpr Name Show = "Show";
        static constexpr Name Hide = "Hide";
    };
    struct TutorialFinger {
        static constexpr Name Show = "Show";
        static constexpr Name Hide = "Hide";
    };
};

}  // namespace Trazzle
