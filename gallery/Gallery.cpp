#include "Gallery.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/DesktopActivity.h"

using namespace Engine;

GalleryPage::GalleryPage(std::string name, std::string title, Build build, double pictureAfter)
    : name(std::move(name)), title(std::move(title)), build(std::move(build)), pictureAfter(pictureAfter) {
    All().push_back(*this);
}

std::vector<GalleryPage>& GalleryPage::All() {
    static std::vector<GalleryPage> pages;
    return pages;
}

Camera& LookDown(Node& root) {
    Node& eye = Node::Create("eye", &root);
    eye.SetLocalPosition({0, 14, -22});
    eye.SetLocalEuler({31, 0, 0});
    Camera& camera = eye.Add<Camera>();
    camera.SetOrthographic(false);
    camera.SetFieldOfView(42);
    camera.SetDepth(1);
    camera.SetBackground(Color::Hex(0x8fd6ff));
    return camera;
}

namespace {

Ref<Node> shown;

// They stay when the page that asked for them goes, and would cover the next one.
void CloseAdvertisements() {
    if (Vq::DesktopActivity::OwnsBackKey()) Qe::AD::CloseAD(Qe::AdNames::Video_SkipStage);
    if (Qe::AD::isBannerShowing()) Qe::AD::CloseBanner();
    if (Qe::AD::isLoadMsgOpened()) Qe::AD::CloseLoadMsg();
}

void Show(const GalleryPage& page) {
    if (shown) shown->DestroyNow();
    CloseAdvertisements();
    Random::Shared().Seed(1);
    Clock::SetTimeScale(1);
    Node& root = Node::Create(page.name);
    shown = &root;
    Node& eye = Node::Create("camera", &root);
    eye.SetLocalPosition({0, 0, -100});
    eye.Add<Camera>().SetBackground(Color::Hex(0xc9f0ff));
    Guarded(page.name, [&] { page.build(root); });
}

// Left and right arrow turn the pages.
void TurnPages(size_t current) {
    static size_t page = current;
    const size_t count = GalleryPage::All().size();
    const size_t before = page;
    if (Input::IsDown(KeyCode::RightArrow)) page = (page + 1) % count;
    if (Input::IsDown(KeyCode::LeftArrow)) page = (page + count - 1) % count;
    if (page != before || !shown) Show(GalleryPage::All()[page]);
}

// Every page, or the named one, as a picture in the folder.
int Save(const std::string& folder, const std::string& only) {
    std::filesystem::create_directories(folder);
    int failed = 0;
    for (const GalleryPage& page : GalleryPage::All()) {
        if (!only.empty() && page.name != only) continue;
        Graphics::Resize(540, 960);  // a page may choose another size
        Input::FeedFocusLoss();      // and leave a finger down
        Show(page);
        for (int frame = 0; frame < page.pictureAfter * 60 + 1; ++frame) {
            Clock::Advance(1.0 / 60);
            FrameLoop::RunFrame();
        }
        const Image picture = Graphics::Picture();
        std::ofstream file(folder + "/" + page.name + ".png", std::ios::binary);
        file << picture.ToPng();
        const bool isSaved = file.good() && !picture.IsEmpty();
        std::printf("%s %s: %d draw calls\n", isSaved ? "saved" : "FAILED", page.name.c_str(),
                    Graphics::LastFrame().drawCalls);
        failed += !isSaved;
    }
    return failed;
}

}  // namespace

// gallery                            in a window; left and right arrow turn the pages
// gallery PAGE                       in a window, beginning with this page
// gallery --save FOLDER [PAGE]       as pictures
int main(int count, char** arguments) {
    const auto argument = [&](int i) { return i < count ? std::string(arguments[i]) : std::string(); };
    const bool isSaving = argument(1) == "--save";
    const std::string name = argument(isSaving ? 3 : 1);
    const std::vector<GalleryPage>& pages = GalleryPage::All();
    const auto found = name.empty() ? pages.begin() : std::ranges::find(pages, name, &GalleryPage::name);
    if (found == pages.end() || (isSaving && argument(2).empty())) {
        std::fprintf(stderr, "usage: gallery [PAGE | --save FOLDER [PAGE]]\n");
        return 2;
    }
    // Nothing that a page saves reaches the game.
    setenv("TRAZZLE_DATA", (std::filesystem::temp_directory_path() / "trazzle-gallery").c_str(), false);
    Application::Options options;
    options.title = "Trazzle: gallery";
    options.isUnseen = isSaving;
    options.contentFolder = TRAZZLE_CONTENT;
    options.isSaved = false;
    Qe::GameTest::isAdSimulated = true;
    if (!Application::Start(options)) return 1;
    int result = 0;
    if (isSaving) {
        result = Save(argument(2), name);
    } else {
        const auto current = static_cast<size_t>(found - pages.begin());
        FrameLoop::At(Phase::PointerEvents).Add([current](float) { TurnPages(current); });
        Application::Run();
    }
    Application::Stop();
    return result;
}
