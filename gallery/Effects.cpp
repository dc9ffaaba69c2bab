#include "Gallery.h"
#include "engine/render/Camera.h"
#include "engine/text/TextRenderer.h"
#include "presentation/effects/EffectManager.h"

using namespace Engine;
using Trazzle::EffectLoan;
using Trazzle::EffectManager;

namespace {

// Plays all effects of the game by their names, a sheet of them at a time. Trails are led in a circle.
class EffectSheets final : public Component {
public:
    static constexpr int Columns = 3, Rows = 4;

    int sheet = 0;

    void OnStart() override {
        manager = &Instantiate(Assets::Load<Template>("templates/effect_manager")->Root(), &Owner())
                       .GetOrAdd<EffectManager>();
        manager->Initialize();
        for (const Assets::Entry& entry : Assets::List("templates/effects"))
            keys.push_back(entry.path.substr(entry.path.rfind('/') + 1));
        ShowSheet();
    }
    void OnUpdate() override {
        shownFor += Clock::DeltaTime();
        if (shownFor > 3) {
            sheet = (sheet + 1) % static_cast<int>((keys.size() + Columns * Rows - 1) / (Columns * Rows));
            ShowSheet();
        }
        for (const Shown& shown : all) {
            if (!shown.isTrail || !shown.effect) continue;
            const float angle = shownFor * 9;
            shown.effect->Owner().SetPosition(shown.place + Vector2(std::cos(angle), std::sin(angle)) * 9);
        }
    }

private:
    struct Shown {
        EffectLoan effect;
        Vector2 place;
        bool isTrail;
    };

    void ShowSheet() {
        for (const Shown& shown : all) manager->ReturnHandlerToPool(shown.effect);
        all.clear();
        for (Node* name : names) name->Destroy();
        names.clear();
        shownFor = 0;
        const size_t first = static_cast<size_t>(sheet * Columns * Rows);
        for (size_t i = 0; i < Columns * Rows && first + i < keys.size(); ++i) {
            const Vector2 place(-41 + 41 * static_cast<float>(i % Columns), 84 - 54 * static_cast<float>(i / Columns));
            Show(keys[first + i], place);
        }
    }
    void Show(const std::string& key, Vector2 place) {
        const bool isTrail = key.find("Trail") != std::string::npos || key.find("Bullet") != std::string::npos;
        all.push_back({manager->PlaySystemOnce(key, place), place, isTrail});
        Node& name = Node::Create(key, &Owner());
        name.SetLocalPosition(place - Vector2(0, 25));
        auto& text = name.Add<TextRenderer>();
        text.SetStyle({.size = 3.4f});
        text.SetSharedMaterial(Assets::Load<Material>("ui/plain_text"));
        text.SetWidth(40);
        text.SetText(key.substr(2));

        names.push_back(&name);
    }

    Ref<EffectManager> manager;
    std::vector<std::string> keys;
    std::vector<Shown> all;
    std::vector<Node*> names;
    float shownFor = 0;
};

const GalleryPage page(
    "effect_keys", "All effects of the game by name",
    [](Node& root) { root.GetBelow<Camera>()->SetBackground(Color::Hex(0x6f9cc4)), root.Add<EffectSheets>(); }, 0.3);

}  // namespace
