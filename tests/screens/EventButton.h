#pragma once

#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "liveops/UiProposal.h"

// A feature whose state the test decides.
struct Feature final : Engine::Tracked, Trazzle::IProposalController {
    bool isAvailable = true, isEnough = true, isActive = true, canForce = true, startsWhenAsked = false;

    bool IsMechanicAvailable() const override { return isAvailable; }
    bool IsEnoughLevelsFinished() const override { return isEnough; }
    bool IsActive() const override { return isActive; }
    bool CanForcePropose() const override { return canForce; }
    bool ShouldShowAlert() const override { return isActive; }
    std::string TimeUi() const override { return "2h"; }
    void AttemptStartProposal() override {}
    void MarkForceProposed() override { calls += "mark "; }

    static inline std::string calls;
};

// Its button in the menu.
class EventButton final : public Trazzle::UiProposal {
public:
    // Below the parent, with all its parts.
    static EventButton& Make(Engine::Node& parent, const std::string& name) {
        Engine::Node& node = Engine::Node::Create(name, &parent);
        node.Add<Engine::RectTransform>();
        for (const char* part : {"Root", "Root/Button", "Root/Time", "Root/Alert", "Fade"}) {
            const std::string path = part;
            const size_t slash = path.find('/');
            Engine::Node& above = slash == std::string::npos ? node : *node.Find(path.substr(0, slash));
            Engine::Node::Create(path.substr(slash + 1), &above).Add<Engine::RectTransform>();
        }
        node.Find("Root/Button")->Add<Engine::Button>();
        node.Find("Root/Time")->Add<Engine::UiText>();
        node.Find("Fade")->Add<Engine::UiImage>();
        node.Find("Fade")->SetActive(false);
        auto& made = node.Add<EventButton>();
        const std::optional<Engine::Json> json = Engine::ParseContent("test", R"({
            "rootRectTransform": "@Root", "scalableSwipeRect": "@Root", "openButton": "@Root/Button",
            "timerText": "@Root/Time", "fadeImage": "@Fade", "alertImage": "@Root/Alert",
            "openFxRoot": "@Root/Button"})");
        Engine::ContentTree reader(*json, "test", {}, &node);
        reader.Visit(made);
        return made;
    }

    Engine::Node& Part(const char* path) const { return *Owner().Find(path); }
    Engine::Button& OpenButton() const { return *Part("Root/Button").Get<Engine::Button>(); }

    Feature feature;
    Engine::Action<> onClick;

protected:
    Trazzle::IProposalController& IProposalController() const override { return const_cast<Feature&>(feature); }
    bool ShouldDestroyTutorialCanvasAfterClick() const override { return true; }
    const Trazzle::PressButtonUtility::Data& PressButtonData() const override {
        static const Trazzle::PressButtonUtility::Data press{0.2f, 0.2f, 0.2f, 0.2f};
        return press;
    }
    void OnClickOpenButton(bool isForced) override {
        Feature::calls += isForced ? "open-forced " : "open ";
        onClick();
    }
};
