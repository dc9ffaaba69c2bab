#include "Entrance.h"

#include "GuestBook.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"

using namespace Modules::Vantor;

namespace {

// Who rings is greeted.
class Doorman final : public Engine::Component {
public:
    Ioc::ServiceRef<GuestBook> guestBook;

    void OnEnabled() override { listening.To(bell->OnClick, this, &Doorman::Bell_OnClick); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(bell, speech); }

private:
    void Bell_OnClick() { speech->SetText(Engine::Localization::Text("doorman/welcome", guestBook->NoteVisit())); }

    Engine::Ref<Engine::Button> bell;
    Engine::Ref<Engine::UiText> speech;
};
const Engine::ComponentClass<Doorman> doorman("Doorman");

}  // namespace

// The application has started when he stands there.
Foundation::Task<> Entrance::RunAsync(IAppHost& appHost) {
    Engine::Node& door = Engine::Instantiate(Engine::Assets::Load<Engine::Template>("games/doorman/door")->Root());
    door.Get<Doorman>()->guestBook = appHost.ServiceContainer().GetRequiredService<GuestBook>();

    const Foundation::Task<> isThere;
    Engine::Node& figure = *door.Find("Figure");
    const Engine::Vector3 size = figure.LocalScale();
    figure.SetLocalScale({size.x, 0, size.z});
    Engine::Tweens::Scale(figure, size, 0.5f).Ease(Engine::Ease::OutBack).OnComplete([isThere] {
        isThere.SetResult();
    });
    return isThere;
}
