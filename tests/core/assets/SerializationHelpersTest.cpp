#include <gtest/gtest.h>

#include "core/assets/SerializationHelpers.h"
#include "core/platform/PlatformBridges.h"

using namespace Modules::General;

namespace {

struct Record {
    int number = 1;
    std::vector<int> list{1, 2};
    std::string text = "a";
    void Fields(Engine::FieldVisitor& visit) {
        visit("number", number);
        visit("list", list);
        visit("text", text);
    }
};

}  // namespace

TEST(SerializableDictionary, JoinsItsTwoLists) {
    SerializableDictionary<std::string, int> dictionary;
    Engine::JsonReader::Read(R"({"keysList":["A","B","A","C"],"valuesList":[1,2,3]})", dictionary);
    EXPECT_EQ(dictionary.Count(), 2);
    EXPECT_EQ(dictionary["A"], 3);
    EXPECT_EQ(dictionary.Get("C", 7), 7);
    EXPECT_THROW(dictionary["C"], std::out_of_range);
}

TEST(SerializedValue, KeepsItsTypeOverATextForm) {
    using namespace Serialization;
    SerializedValue value(2.5f, "speed"), read;
    EXPECT_THROW(value.Set(std::string("fast")), std::invalid_argument);
    Engine::JsonReader::Read(Engine::JsonWriter::Write(value), read);
    EXPECT_EQ(read.ParameterType(), SerializedType::Float);
    EXPECT_EQ(std::get<float>(read.Get()), 2.5f);
}

TEST(SerializeUtility, CarriesDifferencesToAnotherRecord) {
    Record original, changed, target;
    changed.list = {3};
    target.number = 9;
    const auto fields = Serialization::DiffFields(original, changed);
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
