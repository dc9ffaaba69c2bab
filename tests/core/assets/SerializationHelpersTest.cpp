#include <gtest/gtest.h>

#include "core/assets/SerializationHelpers.h"
#include "core/platform/PlatformBridges.h"
#include "core/platform/SystemPopupService.h"

using namespace Modules::General;

namespace {

struct Record {
    int number = 1;
    std::vector<int> list{1, 2};
    std::string text = "a";
    void Fields(Engine::FieldVisitor& visit) { FIELDS(number, list, text); }
};

}  // namespace

TEST(SerializableDictionary, JoinsItsTwoLists) {
    SerializableDictionary<std::string, int> dictionary;
    Engine::JsonReader::Read(R"({"keysList":["A","B","A","C"],"valuesList":[1,2,3]})", dictionary);
    EXPECT_EQ(dictionary.Count(), 2);
    EXPECT_EQ(dictionary["A"], 3);
    EXPECT_EQ(dictionary.Get("C", 7), 7);
    EXPECT_THROW(dictionary["C"], std::out_of_range);
    EXPECT_THROW(dictionary.Add("A", 4), std::invalid_argument);
    dictionary.Add("C", 4);
    EXPECT_EQ(dictionary.Keys(), (std::vector<std::string>{"A", "B", "C"}));
    EXPECT_TRUE(dictionary.ContainsValue(4));
}

TEST(SerializedValue, KeepsItsTypeOverATextForm) {
    using namespace Serialization;
    SerializedValue value(2.5f, "speed"), read;
    EXPECT_THROW(value.Set(std::string("fast")), std::invalid_argument);
    Engine::JsonReader::Read(Engine::JsonWriter::Write(value), read);
    EXPECT_EQ(read.ParameterType(), SerializedType::Float);
    EXPECT_EQ(std::get<float>(read.Get()), 2.5f);

    EXPECT_EQ(SerializedValue(Engine::LogType::Error, "log").ParameterType(), SerializedType::Integer);
    SerializedValue area(SerializedType::Rect, "area");
    area.Set(2.5f);
    Engine::JsonReader::Read(Engine::JsonWriter::Write(area), read);
    EXPECT_EQ(read.ParameterType(), SerializedType::Rect);
    EXPECT_TRUE(std::holds_alternative<std::monostate>(read.Get()));
}

TEST(JSONSerializedValue, KeepsAnyValueOverATextForm) {
    Serialization::JSONSerializedValue value, read;
    value.SetValue(Record{.number = 5, .list = {7}});
    value.Value<Record>()->text = "changed later";
    Engine::JsonReader::Read(Engine::JsonWriter::Write(value), read);
    EXPECT_EQ(read.Value<std::string>(), nullptr);
    ASSERT_NE(read.Value<Record>(), nullptr);
    EXPECT_EQ(read.Value<Record>()->list, std::vector{7});
    EXPECT_EQ(read.Value<Record>()->text, "changed later");
    read.SetValue(std::string("text"));
    Engine::JsonReader::Read(Engine::JsonWriter::Write(read), value);
    EXPECT_EQ(*value.Value<std::string>(), "text");
    value.SetValue(nullptr);
    EXPECT_EQ(value.Value<std::string>(), nullptr);
}

TEST(SerializeUtility, CarriesDifferencesToAnotherRecord) {
    Record original, changed, target;
    changed.list = {3};
    target.number = 9;
    const auto fields = Serialization::SerializeUtility::DiffFields(original, changed);
    ASSERT_EQ(fields.size(), 1u);
    for (const auto& field : fields) field.ApplyValue(target);
    EXPECT_EQ(target.list, changed.list);
    EXPECT_EQ(target.number, 9);
}

TEST(LLApplicationStateRegister, TellsOfTheBackground) {
    std::string told;
    LLApplicationStateRegister::Add([&told](bool isInBackground) { told += isInBackground ? 'b' : 'f'; });
    LLApplicationStateRegister::ApplicationChangedState(false);
    LLApplicationStateRegister::ApplicationChangedState(true);
    EXPECT_EQ(told, "bf");
}

TEST(LLSystemPopupManager, CallsTheReportedButtonOnce) {
    int pressed = 0;
    const std::string name = LLSystemPopupManager::RegisterCallback([&pressed] { ++pressed; });
    EXPECT_EQ(name.size(), 36u);
    for (const std::string& reported : {std::string(), std::string("unknown"), name, name})
        LLSystemPopupManager::PopUpManagerCallback(reported);
    EXPECT_EQ(pressed, 1);
    EXPECT_EQ(LLSystemPopupManager::RegisterCallback(nullptr), "");
}
