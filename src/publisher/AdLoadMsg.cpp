#include "publisher/AdLoadMsg.h"

#include "core/ioc/ServiceType.h"
#include "engine/scene/ComponentMethods.h"
#include "publisher/AD.h"
#include "publisher/sdk/ADManager.h"

namespace Qe {

static const Engine::ComponentClass<AdLoadMsg> adLoadMsg("AdLoadMsg");
static const Engine::ComponentMethods<AdLoadMsg> adLoadMsgMethods{
    {"ShowAd", static_cast<void (AdLoadMsg::*)()>(&AdLoadMsg::ShowAd)}, {"CloseAd", &AdLoadMsg::CloseAd}};

// The place is there for authors to see, not for players.
void AdLoadMsg::OnCreated() { adRect->Owner().GetOrAdd<Engine::UiImage>().SetEnabled(false); }

void AdLoadMsg::ShowAd(const Engine::Object* objFrom) {
    isOpened = true;
    Engine::Log::Info("调用原生广告 - " + (objFrom ? Foundation::Ioc::TypeDisplayName(typeid(*objFrom)) : ""));
    Vq::ADManager::Instance().OpenNativeAd(*adRect, AdNames::LoadMsg);
}

void AdLoadMsg::CloseAd() {
    if (!std::exchange(isOpened, false)) return;
    Engine::Log::Info("关闭原生广告");
    Vq::ADManager::Instance().CloseAd(AdNames::LoadMsg);
}

}  // namespace Qe
