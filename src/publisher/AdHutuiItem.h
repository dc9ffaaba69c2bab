#pragma once

#include "publisher/GameCtrl.h"
#include "publisher/PushItem.h"

namespace Qe {

// Shows its cross-promotion item only where the publisher's configuration allows that kind.
class AdHutuiItem : public Engine::Component {
public:
    void SetVisible(bool isShow);
    void SetEnable(bool isEnable) { Owner().SetActive(isEnable); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;

protected:
    virtual bool IsAllowed(const GameConfigs& configs) const = 0;
    virtual const char* Description() const = 0;

private:
    Engine::Ref<Vq::PushItem> pushItem;
};

class AdHutuiIcon final : public AdHutuiItem {
    bool IsAllowed(const GameConfigs& configs) const override { return configs.iconPush; }
    const char* Description() const override { return "MyHutuiIcon SetVisible {0}, iconPush={1}"; }
};

class AdHutuiVideo final : public AdHutuiItem {
    bool IsAllowed(const GameConfigs& configs) const override { return configs.videoPush; }
    const char* Description() const override { return "MyHutuiVideo SetVisible {0}, videoPush={1}"; }
};

}  // namespace Qe
