#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "game/types/ShooterColorType.h"
#include "levels/LevelContentTest.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/order/LevelsContainer.h"

using namespace Trazzle;
using Engine::Log;
using Engine::LogType;

namespace {

TEST_F(LevelContentTest, HeadersOfAModeAreInOrderOfTitleAndRepeat) {
    AddHeader("1", R"({"mode": "Draw", "title": "b"})");
    AddHeader("a", R"({"mode": "Draw", "levelType": "Boss", "isDisabled": true})");
    AddHeader("x", R"({"mode": "Draw", "title": "c"})");
    AddHeader("menu", R"({"mode": "MenuScene"})");
    OpenContent();
    for (int i = 0; i < 6; ++i)
        EXPECT_EQ(LevelsContainer::GetHeader(GameMode::Draw, i)->Title(), std::string(1, "abc"[i % 3]));
    EXPECT_EQ(LevelsContainer::GetHeader(GameMode::Draw, "b")->Name(), "1");
    EXPECT_EQ(LevelsContainer::GetHeader(GameMode::Draw, "menu"), nullptr);
    EXPECT_EQ(LevelsContainer::GetSceneHeader(GameMode::MenuScene)->Title(), "menu");
    EXPECT_EQ(LevelsContainer::GetSceneHeader(GameMode::ShopScene), nullptr);
    EXPECT_EQ(LevelsContainer::GetLevelType(GameMode::Draw, "a"), LevelType::Boss);
    EXPECT_EQ(LevelsContainer::GetLevelType(GameMode::Draw, "z"), LevelType::None);
    EXPECT_EQ(LevelsContainer::GetEnabledLevelsCount(GameMode::Draw), 2);
    EXPECT_EQ(LevelsContainer::GetLevelIndex(LevelsContainer::GetHeader(GameMode::Draw, "c")), 2);
}

TEST_F(LevelContentTest, ABodyIsFoundByTheNameOfItsHeaderAndShared) {
    AddHeader("one", R"({"mode": "Draw", "title": "other"})");
    AddHeader("two", R"({"mode": "Draw"})");
    AddBody("one", R"({"pathDistance": 300})");
    OpenContent();
    LevelData* data = LevelsContainer::GetLevelData(LevelsContainer::GetHeader(GameMode::Draw, "other"));
    EXPECT_EQ(data->pathDistance, 300);
    EXPECT_EQ(LevelsContainer::GetLevelData(LevelsContainer::GetHeader(GameMode::Draw, "other")), data);
    EXPECT_EQ(LevelsContainer::GetLevelData(LevelsContainer::GetHeader(GameMode::Draw, "two")), nullptr);
    EXPECT_EQ(Log::Last(LogType::Info), "Missing body for header. Header = two");
    EXPECT_EQ(LevelsContainer::GetLevelData(nullptr), nullptr);
}

TEST_F(LevelContentTest, AuthorsWriteNamesAndPlainSettings) {
    AddAsset("objects/crate", "template",
             R"({"name": "crate", "components": [{"type": "TestLevelObject", "index": 17}]})");
    AddHeader("one", R"({"mode": "Draw"})");
    AddBody("one", R"({
        "levelObjectsData": [
            {"object": "objects/crate", "position": [1, 2], "spriteIndex": 3, "colorType": "Blue"},
            {"object": "objects/crate", "name": "upper", "position": [1, 9], "rotation": [0, 0, 45],
             "stageData": [{"position": [4, 5]}]},
            {"object": "objects/crate", "name": "lower", "jointsPoints": [[0, 1], [0, 2]]}
        ],
        "links": [{"mainObject": "lower", "linkedObjects": ["upper"]}]
    })");
    OpenContent();
    std::vector<std::string> problems;
    Engine::ContentReader::OnProblem.Add([&](const std::string& problem) { problems.push_back(problem); });
    const LevelData& data = *LevelsContainer::GetLevelData(LevelsContainer::GetHeader(GameMode::Draw, 0));
    EXPECT_EQ(problems, std::vector<std::string>());
    ASSERT_EQ(data.levelObjectsData.size(), 3u);
    const LevelObjectData& crate = *data.levelObjectsData[0];
    EXPECT_EQ(crate.index, 17);
    EXPECT_EQ(crate.position, Engine::Vector3(1, 2));
    EXPECT_EQ(crate.additionalInfo, R"({"spriteIndex":3,"side":0})");  // as records have it
    EXPECT_EQ(crate.colorsInfo, R"({"colorType":2})");
    EXPECT_EQ(data.levelObjectsData[2]->jointsPoints.size(), 2u);
    ASSERT_EQ(data.linkerData.links.size(), 1u);
    EXPECT_EQ(data.linkerData.links[0].mainObject, 2);
    EXPECT_EQ(data.linkerData.links[0].linkedObjects, std::vector{1});
}

TEST_F(LevelContentTest, AnUnknownNameOrTemplateIsReported) {
    AddAsset("objects/crate", "template", R"({"components": [{"type": "TestLevelObject"}]})");
    AddHeader("one", R"({"mode": "Draw"})");
    AddBody("one", R"({
        "levelObjectsData": [{"object": "objects/none"}, {"object": "objects/crate", "side": "Pink"},
                             {"object": "objects/crate", "side": 1}, {"object": "objects/crate", "colour": "Red"}],
        "links": [{"mainObject": "lower", "linkedObjects": []}]
    })");
    OpenContent();
    std::string problems;
    Engine::ContentReader::OnProblem.Add([&](const std::string& problem) { problems += problem + "\n"; });
    LevelsContainer::GetLevelData(LevelsContainer::GetHeader(GameMode::Draw, 0));
    for (const char* problem :
         {"levelObjectsData[0].object: there is no asset objects/none",
          "levelObjectsData[1].side: expected one of None, Red", "levelObjectsData[2].side: expected one of None, Red",
          "levelObjectsData[3]: there is no field \"colour\"", "\"lower\""})
        EXPECT_NE(problems.find(problem), std::string::npos) << problem << "\n" << problems;
}

TEST(LevelBody, ObjectsThatGoTakeTheirLinksWithThem) {
    LevelBody body;
    auto& objects = body.data.levelObjectsData;
    for (const int index : {5, 7, 5, 5}) objects.emplace_back(std::make_shared<LevelObjectData>())->index = index;
    const auto last = objects.back();
    body.data.linkerData.links = {{2, {1, 3}}, {1, {0}}};
    body.LeaveOnlyMonolith(5);
    ASSERT_EQ(objects.size(), 3u);
    ASSERT_EQ(body.data.linkerData.links.size(), 1u);
    EXPECT_EQ(body.data.linkerData.links[0].mainObject, 1);
    EXPECT_EQ(body.data.linkerData.links[0].linkedObjects, std::vector{2});
    EXPECT_EQ(objects[2], last);

    body.UpdateBackground(3, 9, false);
    body.UpdateBackground(4, 9, false);
    EXPECT_EQ(objects.size(), 4u);
    EXPECT_EQ(objects.back()->additionalInfo, R"({"spriteIndex":3,"sortingOrder":-1})");
    body.UpdateBackground(4, 9, true);
    EXPECT_EQ(objects.size(), 4u);
    EXPECT_EQ(objects.back()->additionalInfo, R"({"spriteIndex":4,"sortingOrder":-1})");
    body.SwapLevelObjectIndexes(9, 5);
    EXPECT_EQ(objects.back()->index, 5);

    last->additionalInfo = R"({"a":{"CurrencyType":2,"CurrencyCount":10.0}}})";
    body.data.Refresh();
    EXPECT_EQ(last->additionalInfo, R"({"a":{"CurrencyType":2,"CurrencyCount":10.0}})");
}

}  // namespace

class TestLevelObject final : public LevelObject {
    struct SerializableData {
        int spriteIndex = 0;
        ShooterColorType side = ShooterColorType::None;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(spriteIndex, side); }
    };
    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
};
static const Engine::ComponentClass<TestLevelObject> testLevelObject("TestLevelObject");
