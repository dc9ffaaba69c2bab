/*
 * Connects the desktop activity's requests for advertisements either to a real video or, with
 * `isAdSimulated`, to the simulated canvas. Present puts a request into a queue, ShowFirst plays
 * its head, and EndFirst removes it, starts the next one and answers whoever asked. A real video
 * ends through the callback given to DeskVideo, a simulated one through the canvas's hide event
 * and HandleHide. Banners and native labels stay outside the queue. All state is shared by the
 * whole file, so Initialize has to connect the handlers only once.
 */
#include "services/advertising/DesktopAds.h"

#include <algorithm>
#include <deque>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "game/GameManager.h"
#include "game/GameServices.h"
#include "game/ITimeValidator.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/DeskVideo.h"
#include "publisher/sdk/DesktopActivity.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

namespace Vq {

namespace {

using Modules::Advertising::AdActionResultType;
using Modules::Advertising::AdModule;
using Modules::Advertising::AdvertisingEditorCanvas;
using Modules::Advertising::AdvertisingEditorSettings;
using Modules::General::CustomPlayerPrefs;

// As a publisher does, who wants players to stay.
constexpr double secondsBetweenInterstitials = 60;
constexpr const char* nativeAdTemplate = "templates/native_advertisement";

// Who could press a button again at once gets no further video for a while.
struct Rest {
    const char* placement;
    // Counted from the end of the last watched video: with 15, one that ended at 12:00 is refused
    // until 12:15.
    double minutes;
};
constexpr Rest rests[] = {
    {Qe::AdNames::Video_FreeSkin, 120},   {Qe::AdNames::Video_FreeWeapon, 120}, {Qe::AdNames::Video_FreeChoujiang, 30},
    {Qe::AdNames::Video_ExtraHammer, 15}, {Qe::AdNames::Video_ExtraDice, 15},
};
// The placement's name is appended, so each placement rests by itself. Another prefix would forget
// the rests in progress.
constexpr const char* restKey = "desk_video_paid_";

// Its answer tells whether it was watched, and EndFirst gives it after the entry has left the
// queue.
struct Advertisement {
    std::string name;
    Engine::Action<bool> finished;
};

// The first one is on the screen, the others follow it.
std::deque<Advertisement>& Open() {
    static std::deque<Advertisement> open;
    return open;
}

// A wish, not what is on the screen: it survives a covering advertisement, and EndFirst draws the
// banner again from it.
bool isBannerWanted = false;
double nextInterstitial = secondsBetweenInterstitials;  // the first minute belongs to the player
Engine::OrderedMap<std::string, Engine::Ref<Engine::Node>> nativeAds;

// Whatever is not listed counts as a rewarded video. A new interstitial has to be added here, or
// IsReady would offer it even with real advertisements.
AdModule ModuleOf(const std::string& name) {
    using Qe::AdNames;
    if (name == AdNames::Banner) return AdModule::Banner;
    for (const char* interstitial :
         {AdNames::Plaque_ResultSingleReward, AdNames::Plaque_TimeLimitClickBack, AdNames::Plaque_ExitGame,
          AdNames::Plaque_RestartGame, AdNames::Plaque_BackToHome}) {
        if (name == interstitial) return AdModule::Interstitial;
    }
    return AdModule::RewardedVideo;
}

// The buttons count down by the game's own time, which is not quite the device's.
Engine::DateTime UtcNow() {
    using Trazzle::GameServices;
    return GameServices::IsInstanceExist() ? GameServices::Instance()->TimeValidator().ValidUtcNow()
                                           : Engine::Clock::UtcNow();
}

bool IsResting(const std::string& name) {
    const auto* rest = std::ranges::find(rests, name, &Rest::placement);
    if (rest == std::end(rests)) return false;
    const double minutes = (UtcNow() - Qe::GameData::Prefs::GetDateTime(restKey + name).ToUtc()).TotalMinutes();
    // A negative difference means that the clock was set back behind the stored moment. That
    // counts as no rest, or the button would stay blocked until the clock had caught up.
    return minutes >= 0 && minutes < rest->minutes;
}

bool IsReady(const std::string& name) {
    if (IsResting(name)) return false;
    if (!Qe::GameTest::isAdSimulated) return ModuleOf(name) == AdModule::RewardedVideo;
    // Simulated banners and rewarded videos have no waiting time of their own; only an
    // interstitial has to reach its moment.
    return ModuleOf(name) != AdModule::Interstitial || Engine::Clock::UnscaledTime() >= nextInterstitial;
}

// As on a phone, the game stands still behind an advertisement.
void PauseGame(bool isPaused) {
    // Pause and release must name the same sender, so the key is made once and kept.
    static const Engine::Key sender = Engine::Key::Fresh();
    if (auto* game = Trazzle::GameManager::InstanceIfExist()) game->SetGamePaused(isPaused, sender);
}

// The canvas closes what was shown last, so a banner waits for the end of whatever covers the game.
void ShowBanner(AdvertisingEditorCanvas& canvas) {
    if (!isBannerWanted || !Open().empty()) return;
    canvas.ShowBanner(Qe::AdNames::Banner, AdvertisingEditorSettings::Instance().customBannerSettings, nullptr);
}

void EndFirst(bool isWatched);

void ShowFirst() {
    const Advertisement& ad = Open().front();
    if (!Qe::GameTest::isAdSimulated) {
        PauseGame(true);
        // This callback brings no result, so reaching it counts as watched.
        return DeskVideo::Show([] { EndFirst(true); });
    }
    AdvertisingEditorCanvas& canvas = *AdvertisingEditorCanvas::Blueprint().Instance();
    const AdvertisingEditorSettings& settings = AdvertisingEditorSettings::Instance();
    // Undoes the switching off in HandleHide, which also happens between two advertisements of the
    // queue.
    canvas.SetEnabled(true);
    PauseGame(true);
    if (ModuleOf(ad.name) == AdModule::Interstitial) {
        canvas.ShowInterstitial(ad.name, settings.videoSettings, settings.interstitialModuleSettings, nullptr);
    } else {
        canvas.ShowRewardedVideo(ad.name, settings.videoSettings, settings.rewardedVideoModuleSettings, nullptr);
    }
}

// Escape may be what closed the advertisement. Waiting until it is up keeps that same press from
// also going back in the game.
Engine::Routine GiveBackKeyOnRelease() {
    while (Engine::Input::IsHeld(Engine::KeyCode::Escape)) co_await Engine::NextFrame();
    DesktopActivity::SetBackKeyTaken(false);
}

void EndFirst(bool isWatched) {
    // Copied before the entry is removed, because its name and its callback are still needed
    // below.
    const Advertisement ad = Open().front();
    Open().pop_front();
    if (isWatched && std::ranges::find(rests, ad.name, &Rest::placement) != std::end(rests))
        Qe::GameData::Prefs::SetDateTime(restKey + ad.name, UtcNow());
    // The entry is already gone here, which ShowBanner relies on: it draws nothing while the queue
    // holds anything.
    if (Open().empty()) {
        if (Qe::GameTest::isAdSimulated) ShowBanner(*AdvertisingEditorCanvas::Blueprint().Instance());
        PauseGame(false);
        Engine::Routines::Start(GiveBackKeyOnRelease());
    } else {
        ShowFirst();
    }
    // Answered last, because the callback may present another advertisement. Before the check
    // above, that one would be started by Present and then once more by ShowFirst.
    ad.finished(isWatched);
}

void HandleHide(AdModule module, AdActionResultType result) {
    // A banner has no entry in the queue, so its hiding must not end the advertisement at the
    // front.
    if (module == AdModule::Banner || Open().empty()) return;
    // The pause counts from the closing, skipped or not: after one closed at second 200 the next
    // is ready from 260.
    if (module == AdModule::Interstitial)
        nextInterstitial = Engine::Clock::UnscaledTime() + secondsBetweenInterstitials;
    // Switched off, no key closes anything any more; switched on again, it listens to its button again.
    AdvertisingEditorCanvas::Blueprint().Instance()->SetEnabled(false);
    // Comes after the switching off, because EndFirst may show the next advertisement at once, and
    // that one needs the canvas on.
    EndFirst(result == AdActionResultType::Success);
}

void Present(const std::string& name, Engine::Action<bool> finished) {
    if (Qe::GameTest::isAdSimulated) {
        AdvertisingEditorCanvas* canvas = AdvertisingEditorCanvas::Blueprint().Instance();
        // Without a canvas nothing could ever report an end, so the answer is given at once and
        // nothing is queued.
        if (!canvas) return finished(false);
        canvas->Owner().KeepAlive();
        if (ModuleOf(name) == AdModule::Banner) {
            isBannerWanted = true;
            ShowBanner(*canvas);
            return finished(true);
        }
    }
    // One answer serves everybody who waits for that name.
    const auto isSame = [&name](const Advertisement& open) { return open.name == name; };
    if (std::any_of(Open().begin(), Open().end(), isSame)) return;
    Open().push_back({name, std::move(finished)});
    DesktopActivity::SetBackKeyTaken(true);
    // Only a request that finds the queue empty starts here. If A is showing when B arrives, the
    // size is 2 and B waits for EndFirst.
    if (Open().size() == 1) ShowFirst();
}

void Close(const std::string& name) {
    if (!Qe::GameTest::isAdSimulated) return;
    if (const auto* node = nativeAds.Find(name); node && *node) (*node)->Destroy();
    nativeAds.Remove(name);
    const AdModule module = ModuleOf(name);
    // Only the advertisement on the screen can be closed; one that still waits behind it keeps its
    // turn.
    const bool isOpen = module == AdModule::Banner ? std::exchange(isBannerWanted, false)
                                                   : !Open().empty() && Open().front().name == name;
    AdvertisingEditorCanvas* canvas = isOpen ? AdvertisingEditorCanvas::Blueprint().Instance() : nullptr;
    // The queue is not touched here. The hide event arrives later, and through it EndFirst removes
    // the entry and answers false.
    if (canvas) canvas->HideAdView(module, AdActionResultType::Skip);
}

void Place(const std::string& name, const Engine::Rect& place) {
    // Closing comes first, so a known name gets a new label instead of a second one, and a place
    // without width or height just removes the old.
    Close(name);
    if (!Qe::GameTest::isAdSimulated) return;
    if (place.width <= 0 || place.height <= 0) return;
    const auto* blueprint = Engine::Assets::Load<Engine::Node>(nativeAdTemplate);
    if (!blueprint) return;
    Engine::Node& node = Engine::Instantiate(*blueprint);
    node.KeepAlive();
    nativeAds.Set(name, &node);
    // Only a label at the upper edge of its place: the screens below are not made for one of full size.
    const Engine::Vector2 top((place.x + place.width / 2) / static_cast<float>(Engine::Screen::Width()),
                              (place.y + place.height) / static_cast<float>(Engine::Screen::Height()));
    // Anchors are fractions of the screen. On 1000 by 500 pixels, a place at x 100 and y 50, 200
    // wide and 100 high, gives 200/1000 and 150/500, so (0.2, 0.3).
    Engine::RectTransform::Of(*node.Find("Place")).SetAnchors(top, top);
}

}  // namespace

void DesktopAds::Initialize() {
    // A second call connects nothing. With HandleHide added twice, one hiding would end two
    // entries of the queue.
    static const bool isConnected = [] {
        AdvertisingEditorCanvas::OnEditorAdHide.Add(&HandleHide);
        DesktopActivity::SetPresenter(&Present);
        DesktopActivity::SetReadiness(&IsReady);
        DesktopActivity::OnPlaceAd.Add(&Place);
        return true;
    }();
    (void)isConnected;
}

}  // namespace Vq
