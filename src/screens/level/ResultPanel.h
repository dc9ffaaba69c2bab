#pragma once

#include "engine/scene/Node.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Trazzle::Ui {

class ResultScreen;

class IResultBehaviour : public IUiBehaviour {
public:
    // No second press is taken; what is shown stays.
    virtual void DisableButtons() = 0;
};

// Base of the panels: shows and hides its nodes.
class ResultPanel : public Engine::Listener, public IResultBehaviour {
public:
    void Enable() override { ShowObjects(true); }
    void Disable() override;
    void DisableButtons() override { buttons.End(); }
    void Deinitialize() override {}

protected:
    using AdActionResultType = Modules::General::Abstraction::AdActionResultType;

    ResultPanel(ResultScreen& resultScreen, std::vector<Engine::Ref<Engine::Node>> objects)
        : resultScreen(resultScreen), objects(std::move(objects)) {}

    // Of the mode being played, from 1.
    static int NumberOfLevel();
    static void ShowInterstitial(const char* placement,
                                 Modules::General::IAdvertisingManager::AdCallback callback = nullptr);

    ResultScreen& resultScreen;
    Engine::Listening buttons;

private:
    void ShowObjects(bool isShown);

    std::vector<Engine::Ref<Engine::Node>> objects;
};

}  // namespace Trazzle::Ui
