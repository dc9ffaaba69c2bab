#include "Gallery.h"
#include "publisher/AD.h"
#include "services/advertising/DesktopAds.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

static const GalleryPage page(
    "advertising", "A simulated advertisement, with its countdown and its close button",
    [](Engine::Node&) {
        Vq::DesktopAds::Initialize();
        Qe::AD::OpenVideo(Qe::AdNames::Video_SkipStage, nullptr);
    },
    1);
static const GalleryPage banners(
    "banner", "The places of a banner and of a native message",
    [](Engine::Node&) {
        Vq::DesktopAds::Initialize();
        Qe::AD::OpenBanner();
        Qe::AD::OpenLoadMsg(0.5f);
    },
    0.5);
