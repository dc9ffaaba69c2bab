#include "publisher/AdHutui.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "publisher/GameCtrl.h"

namespace Qe {

static const Engine::ComponentClass<AdHutui> adHutui("AdHutui");

void AdHutui::Show() {
    isShowing = true;
    isWillRestore = false;
    const GameConfigs& configs = GameCtrl::inst().Configs();
    if (hutuiVideo) hutuiVideo->SetActive(configs.videoPush);
    if (hutuiIcon) hutuiIcon->SetActive(configs.iconPush);
    Engine::Log::Info(Engine::Format("Hutui Show: video={0}  icon={1} ", configs.videoPush, configs.iconPush));
}

void AdHutui::Hide(bool willRestore) {
    if (!willRestore) isShowing = false;
    isWillRestore = willRestore;
    if (hutuiVideo) hutuiVideo->SetActive(false);
    if (hutuiIcon) hutuiIcon->SetActive(false);
    Engine::Log::Info("Hutui Hide");
}

void AdHutui::Fields(Engine::FieldVisitor& visit) { FIELDS(hutuiVideo, hutuiIcon); }

}  // namespace Qe
