#include "Player.h"
#include "engine/scene/Template.h"

namespace Kit {

// Shows what the player wears from a list, as a living figure.
class Wardrobe final : public Engine::Component {
public:
    void OnEnabled() override {
        if (figure) figure->Destroy();
        auto* item = Player::Worn(list);
        Engine::Node* worn = item ? item->GetPreviewObject() : standard.Get();
        figure = worn ? &Engine::Instantiate(*worn, &Owner()) : nullptr;
    }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(list, standard); }

private:
    std::string list;
    Engine::Ref<Engine::Node> standard;
    Engine::Ref<Engine::Node> figure;
};

static const Engine::ComponentClass<Wardrobe> component("Wardrobe");

}  // namespace Kit
