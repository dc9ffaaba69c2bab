#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"

namespace Qe {

// The publisher's names for the places of advertisements.
struct AdNames {
    static constexpr const char* Video_ResultDoubleReward = "level_win_mfzs";
    static constexpr const char* Video_FreeWeapon = "dj_mfzs";
    static constexpr const char* Video_FreeSkin = "skin_mfzs";
    static constexpr const char* Video_FreeChoujiang = "rotary_mfzs";
    static constexpr const char* Video_VipFreeReward = "gift_mfzs";
    static constexpr const char* Video_ResultWeaponReward = "home_mfzs";
    static constexpr const char* Video_ResultFreeBox = "box_mfzs";
    static constexpr const char* Video_ResultSkinReward = "skin";
    static constexpr const char* Video_SuperHit = "item_mfzs";
    static constexpr const char* Video_SeasonReward = "mission_mfzs";
    static constexpr const char* Video_SkipStage = "pass_mfzs";
    static constexpr const char* Video_ExtraHammer = "extra_mfzs";
    static constexpr const char* Video_ExtraDice = "fast_mfzs";
    static constexpr const char* Video_BonusDoubleReward = "double_mfzs";
    static constexpr const char* Plaque_ResultSingleReward = "level_win";
    static constexpr const char* Plaque_BaseClickBack = "";
    static constexpr const char* Plaque_TimeLimitClickBack = "game_fail";
    static constexpr const char* Plaque_ExitGame = "exit_game";
    static constexpr const char* Plaque_RestartGame = "restart_game";
    static constexpr const char* Plaque_BackToHome = "game_out";
    static constexpr const char* LoadMsg = "load_msg";
    static constexpr const char* Banner = "banner";
};

// The publisher's advertisements, by their names.
class AD {
public:
    using Text = const std::string&;
    using OnPlayed = Engine::Action<bool>;

    // Interstitials. All sound is paused while one is up.
    static void OpenPlaqueByLevel(Text adName, int level);
    static void OpenPlaque(Text adName);
    static void ClosePlaque(Text adName);
    static void CloseAD(Text adName);

    // One banner at a time.
    static void OpenBanner();
    static void CloseBanner();
    static bool isBannerShowing() { return haveOpenedBanner; }

    // With isForUI, a ready video counts as offered to the player.
    static bool IsVideoReady(Text adName, bool isForUI);
    // Never calls back when the video is not ready.
    static void OpenVideo(Text adName, OnPlayed onPlayed);
    static void ReadyThenOpenVideo(Text adName, OnPlayed onPlayed, Engine::Action<> onNotReady = nullptr);

    // Called after every video that was watched to the end. Without multi, a listener is in the list once.
    static void RegEventVideoComplete(const Engine::Action<>& handler, bool multi = false);
    static void UnRegEventVideoComplete(const Engine::Action<>& handler);

    // A square advertisement at the top of the screen. The rate is its size as a part of the screen's width.
    static void OpenLoadMsg(float rate);
    static void CloseLoadMsg();
    static bool isLoadMsgOpened() { return isLoadMsgOpen; }

    // The block that advertises other games, if the running scene has one.
    static void ShowHutui();
    static void HideHutui(bool willRestore);
    static void RestoreHutui();

private:
    static void onOpenAdCallback(Text adName, bool isPlayed, const OnPlayed& onPlayed);

    static inline std::vector<Engine::Action<>> eventVideoComplete;
    static inline bool haveOpenedBanner = false;
    static inline bool isLoadMsgOpen = false;
};

}  // namespace Qe
