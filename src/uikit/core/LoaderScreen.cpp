#include "uikit/core/LoaderScreen.h"

#include "engine/animation/Tweens.h"
#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<LoaderScreen> component("LoaderScreen");

void LoaderScreen::Fields(Engine::FieldVisitor& visit) {
    FIELDS(loaderImage, backImage, fadeDuration, fadeCurve, loaderLayoutElement, backLayoutElement);
}

General::Utilities::ISplashHelper& LoaderScreen::SplashHelper() {
    if (!splashHelper) splashHelper = std::make_unique<General::Utilities::SplashHelper>();
    return *splashHelper;
}

void LoaderScreen::Show() {
    Engine::Tweens::Kill(this);
    const Engine::Canvas* canvas = Engine::Canvas::Of(Owner());
    const float unit = canvas ? canvas->ScaleFactor() : 1;  // sizes come in pixels
    const auto resize = [unit](Engine::LayoutElement& element, Engine::Vector2 pixels) {
        element.SetPreferredWidth(pixels.x / unit);
        element.SetPreferredHeight(pixels.y / unit);
    };
    loaderImage->Owner().SetActive(true);
    if (splash) SplashHelper().UnloadSplash(std::move(splash));
    splash = SplashHelper().LoadSplash();
    loaderImage->SetPicture(splash.get());
    loaderImage->SetTint(Engine::Color(1, 1, 1, splash ? 1.0f : 0.0f));
    if (splash) resize(*loaderLayoutElement, SplashHelper().SplashSize());
    backImage->Owner().SetActive(true);
    backImage->SetTint(Engine::Color(0, 0, 0));
    resize(*backLayoutElement,
           {static_cast<float>(Engine::Screen::Width()), static_cast<float>(Engine::Screen::Height())});
}

void LoaderScreen::Hide() {
    Engine::Tweens::Kill(this);
    if (fadeDuration <= 0) return FinishHide();
    Engine::Tweens::Fade(*backImage, 0, fadeDuration).Ease(fadeCurve).Id(this).Unscaled();
    Engine::Tweens::Fade(*loaderImage, 0, fadeDuration)
        .Ease(fadeCurve)
        .Id(this)
        .Unscaled()
        .OnComplete(this, &LoaderScreen::FinishHide);
}

void LoaderScreen::FinishHide() {
    backImage->Owner().SetActive(false);
    loaderImage->Owner().SetActive(false);
    OnLoaderHide.Raise();
}

void LoaderScreen::OnDestroyed() {
    if (splash) SplashHelper().UnloadSplash(std::move(splash));
}

}  // namespace Modules::UiKit
