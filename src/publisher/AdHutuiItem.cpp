#include "publisher/AdHutuiItem.h"

#include "engine/base/Format.h"

namespace Qe {

static const Engine::ComponentClass<AdHutuiIcon> adHutuiIcon("AdHutuiIcon");
static const Engine::ComponentClass<AdHutuiVideo> adHutuiVideo("AdHutuiVideo");

void AdHutuiItem::OnCreated() {
    if (!pushItem) pushItem = Owner().GetBelow<Vq::PushItem>(true);
    SetVisible(false);
}

void AdHutuiItem::SetVisible(bool isShow) {
    const bool isAllowed = IsAllowed(GameCtrl::inst().Configs());
    Engine::Log::Info(Engine::Format(Description(), isShow, isAllowed));
    if (pushItem) pushItem->SetVisible(isAllowed && isShow);
}

void AdHutuiItem::Fields(Engine::FieldVisitor& visit) { FIELDS(pushItem); }

}  // namespace Qe
