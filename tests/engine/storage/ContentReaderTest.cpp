#include <gmock/gmock.h>

#include <fstream>

#include "EngineTest.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/SettingsAsset.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

enum class Taste { Sweet = 1, Sour = 2, Salty = 4 };
ENUM_NAMES(Taste, Sweet, Sour, Salty)

struct Topping {
    using ClassBase = Topping;
    virtual ~Topping() = default;
    virtual void Fields(FieldVisitor&) = 0;
};
struct Cream final : Topping {
    float height = 1;
    void Fields(FieldVisitor& visit) override { FIELDS(height); }
};
const ClassEntry<Topping, Cream> cream("Cream");

struct Cake final : SettingsAsset {
    int layers = 1;
    Taste taste = Taste::Sweet;
    Vector3 place;
    Color icing;
    std::vector<std::shared_ptr<Topping>> toppings;
    OrderedMap<Taste, int> guests;
    std::optional<float> price;
    Ref<Cake> next;
    Ref<Node> plate;

    void Fields(FieldVisitor& visit) override {
        FIELDS(layers, taste, place, icing, toppings, guests, price, next, plate);
    }
};
const SettingsClass<Cake> cake("Cake");

struct Plate final : Component {
    std::string text = "none";
    int size = 1;
    Ref<Plate> other;
    Ref<Cake> held;
    void Fields(FieldVisitor& visit) override { FIELDS(text, size, other, held); }
};
const ComponentClass<Plate> plate("Plate");

struct Spoon final : Component {};
const ComponentClass<Spoon> spoon("Spoon");

class ContentReaderTest : public EngineTest {
protected:
    ContentReaderTest() {
        ContentReader::OnProblem.Add([this](const std::string& problem) { problems.push_back(problem); });
    }
    ~ContentReaderTest() override { ContentReader::OnProblem.Clear(); }

    // Each file is "path.kind" with its text.
    void Content(const std::vector<std::pair<std::string, std::string>>& files) {
        std::string list;
        for (const auto& [file, text] : files) {
            const std::string path = file.substr(0, file.find('.'));
            const std::string kind = file.substr(file.find('.') + 1);
            std::filesystem::create_directories(std::filesystem::path(folder + "/" + file).parent_path());
            std::ofstream(folder + "/" + file) << text;
            list += Format("{0}{{\"path\": \"{1}\", \"kind\": \"{2}\", \"file\": \"{3}\"}}", list.empty() ? "" : ", ",
                           path, kind, file);
        }
        std::ofstream(folder + "/manifest.json") << "{\"assets\": [" + list + "]}";
        ASSERT_TRUE(Assets::Open(folder));
    }

    std::vector<std::string> problems;
};

TEST_F(ContentReaderTest, ReadsEveryAuthoredForm) {
    Cake read;
    EXPECT_TRUE(ContentReader::Read("cake", R"({
        "layers": 3, "taste": ["Sweet", "Salty"], "place": [1, 2], "icing": "#ff000080",
        "toppings": [{"type": "Cream", "height": 2}, null], "guests": {"Sour": 5}, "price": 2.5})",
                                    read));
    EXPECT_EQ(read.layers, 3);
    EXPECT_EQ(static_cast<int>(read.taste), 5);
    EXPECT_EQ(read.place, Vector3(1, 2, 0));
    EXPECT_EQ(read.icing, Color(1, 0, 0, 128 / 255.0f));
    ASSERT_EQ(read.toppings.size(), 2u);
    EXPECT_EQ(dynamic_cast<Cream&>(*read.toppings[0]).height, 2);
    EXPECT_EQ(read.guests.At(Taste::Sour), 5);
    EXPECT_EQ(read.price, 2.5f);
}

TEST_F(ContentReaderTest, ReportsWhatDoesNotFitAndGoesOn) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"layer": 2})", "x: there is no field \"layer\""},
        {R"({"layers": "two"})", "x: layers: expected a whole number"},
        {R"({"layers": 1e12})", "x: layers: the number 1000000000000 does not fit"},
        {R"({"taste": "Bitter"})", "x: taste: expected one of Sweet, Sour, Salty, not \"Bitter\""},
        {R"({"taste": "4"})", "x: taste: expected one of Sweet, Sour, Salty, not \"4\""},
        {R"({"place": [1, 2, 3, 4]})", "x: place: expected only 3 values"},
        {R"({"place": {"x": 1, "w": 2}})", "x: place: there is no field \"w\""},
        {R"({"icing": "red"})", "x: icing: expected a colour such as \"#ffcc00\" or \"#ffcc0080\""},
        {R"({"toppings": [null, {"type": "Jam"}]})", "x: toppings[1]: there is no class \"Jam\""},
        {R"({"toppings": [{"type": "Cream", "height": true}]})", "x: toppings[0].height: expected a number"},
        {R"({"guests": {"Bitter": 5}})", "x: guests.Bitter: expected one of Sweet, Sour, Salty, not \"Bitter\""},
        {R"({"next": "cakes/none"})", "x: next: there is no asset cakes/none"},
    };
    for (const auto& [json, problem] : cases) {
        problems.clear();
        Cake read;
        const std::string text = std::string(json).insert(1, "\"price\": 7, ");
        EXPECT_FALSE(ContentReader::Read("x", text, read)) << json;
        EXPECT_THAT(problems, ElementsAre(problem));
        EXPECT_EQ(read.price, 7);
    }
    problems.clear();
    Cake read;
    EXPECT_FALSE(ContentReader::Read("x", "{\n\"layers\" 2}", read));
    EXPECT_THAT(problems, ElementsAre(HasSubstr("line 2")));
}

TEST_F(ContentReaderTest, SettingsMayReferToEachOther) {
    Content({{"a.settings", R"({"type": "Cake", "next": "b", "layers": 1})"},
             {"b.settings", R"({"type": "Cake", "next": "a", "layers": 2})"},
             {"c.settings", R"({"type": "Pie"})"}});
    Cake* a = Assets::Load<Cake>("a");
    ASSERT_TRUE(a);
    EXPECT_EQ(a->next->layers, 2);
    EXPECT_EQ(a->next->next, a);
    EXPECT_THAT(problems, IsEmpty());
    EXPECT_EQ(Assets::Load<Cake>("c"), nullptr);
    EXPECT_THAT(problems, ElementsAre("c: there is no class of settings \"Pie\""));
}

TEST_F(ContentReaderTest, BuildsTemplatesWithTemplatesInside) {
    Layers::Define({"Default", "Ui"}, {"Default"});
    Content({{"cake.settings", R"({"type": "Cake", "plate": "table"})"},
             {"button.template", R"({"layer": "Ui", "scale": 2,
                "components": [{"type": "Plate", "text": "frame", "other": "@Label"}],
                "children": [{"name": "Label", "components": [{"type": "Spoon"}, {"type": "Plate", "text": "label", "other": "@", "size": 3}]}]})"},
             {"red.template", R"({"template": "button", "overrides": {":Plate": {"text": "red frame"}}})"},
             {"table.template", R"({"components": [{"type": "Plate", "other": "@Row/Play/Label", "held": "cake"}],
                "children": [{"name": "Row", "position": [5, 6], "rotation": 90, "children": [
                    {"template": "red", "name": "Play", "active": false, "children": [{"name": "Badge"}],
                     "overrides": {"Label:Plate": {"text": "PLAY", "held": "cake"}, "Label": {"position": [1, 1], "components": [{"type": "Spoon", "enabled": false}]}, ":Plate": {"enabled": false}}},
                    {"template": "red"}]}]})"}});
    Template* table = Assets::Load<Template>("table");
    ASSERT_TRUE(table);
    EXPECT_THAT(problems, IsEmpty());

    // A copy, as the game gets it: references inside the tree lead to the copy's own parts.
    Node& root = Instantiate(table->Root());
    EXPECT_EQ(root.Name(), "table");
    Node* play = root.Find("Row/Play");
    Node* label = root.Find("Row/Play/Label");
    ASSERT_TRUE(label);
    EXPECT_FALSE(play->IsActive());
    EXPECT_EQ(play->Layer(), 1);
    EXPECT_EQ(label->Layer(), 1);
    EXPECT_EQ(play->Find("Badge")->Layer(), 1);
    EXPECT_EQ(play->LocalScale(), Vector3(2, 2, 2));
    EXPECT_EQ(label->LocalPosition(), Vector3(1, 1, 0));
    EXPECT_NEAR(root.Find("Row")->LocalEuler().z, 90, 0.001f);
    EXPECT_EQ(root.Get<Plate>()->other, label->Get<Plate>());
    EXPECT_EQ(play->Get<Plate>()->text, "red frame");
    EXPECT_EQ(play->Get<Plate>()->other, label->Get<Plate>());
    EXPECT_EQ(label->Get<Plate>()->text, "PLAY");
    EXPECT_EQ(label->GetAll<Spoon>().size(), 2u);
    EXPECT_FALSE(label->GetAll<Spoon>().back()->IsEnabled());
    EXPECT_FALSE(play->Get<Plate>()->IsEnabled());
    EXPECT_EQ(label->Get<Plate>()->size, 3);
    EXPECT_EQ(label->Get<Plate>()->other, play->Get<Plate>());
    EXPECT_EQ(root.Find("Row/red/Label")->Get<Plate>()->text, "label");
    // The cake refers back to the table.
    EXPECT_EQ(label->Get<Plate>()->held->plate, &table->Root());
}

TEST_F(ContentReaderTest, TemplateProblemsNameTheNode) {
    Content({{"loop.template", R"({"children": [{"name": "In", "template": "loop"}]})"},
             {"crate.template", R"({"color": 1, "children": [{"name": "Body", "layer": 3,
                "components": [{"type": "Plate", "held": "art/crate", "other": "@Head", "sise": 2}, {"type": "Fork"}]}, "Foot",
                {"name": "Lid", "template": "lid", "overrides": {"Knob:Plate": {}}}]})"}});
    ASSERT_TRUE(Assets::Load<Template>("crate"));
    EXPECT_THAT(problems, ElementsAre("crate: there is no field \"color\"", "crate: Body.layer: expected a text",
                                      "crate: Body: there is no component \"Fork\"",
                                      "crate: expected a record in braces", "crate: Lid: there is no template lid",
                                      "crate: Lid: there is nothing to override at \"Knob:Plate\"",
                                      "crate: Body/Plate.other: there is nothing at @Head",
                                      "crate: Body/Plate.held: there is no asset art/crate",
                                      "crate: Body/Plate: there is no field \"sise\""));
    problems.clear();
    ASSERT_TRUE(Assets::Load<Template>("loop"));
    EXPECT_THAT(problems, ElementsAre(HasSubstr("the template contains itself: loop")));
}

}  // namespace
