#include "EngineTest.h"
#include "core/store/BaseDataSaveHolder.h"
#include "core/store/DeviceInfo.h"
#include "core/store/PolymorphicObject.h"
#include "core/store/StatisticsManager.h"

using namespace Engine;
using namespace Modules::General;
using Prefs = CustomPlayerPrefs;

namespace Fixture {

enum class Mode { None = 0, Draw = 3 };
ENUM_NAMES(Mode, None, Draw)

struct Record : Trazzle::BaseDataSaveHolderData {
    int level = 1;
    OrderedMap<Mode, int> modes;
    DateTime date{2026, 5, 6, 7, 8, 9, DateTimeKind::Local};
    void Fields(FieldVisitor& visit) { FIELDS(level, modes, date); }
};

struct Holder : Trazzle::BaseDataSaveHolder<Record> {
    Holder() : BaseDataSaveHolder("record") {}
    using BaseDataSaveHolder::data;
    using BaseDataSaveHolder::SaveData;
};

struct Reward : Trazzle::PolymorphicObject {
    int amount = 0;
    void Fields(FieldVisitor& visit) override {
        PolymorphicObject::Fields(visit);
        FIELDS(amount);
    }
};
struct Chest : Reward {};
static const ClassEntry<Trazzle::PolymorphicObject, Chest> chest("Trazzle.Proposal.Chest");

class StoreTest : public EngineTest {
protected:
    // The store as the next run of the program finds it.
    static void Restart() {
        PreferenceStore::Save();
        PreferenceStore::Stop();
        PreferenceStore::Start();
    }
};

}  // namespace Fixture

using namespace Fixture;

TEST_F(StoreTest, KeepsEveryKindOfValueOverARestart) {
    const DateTime local(2026, 7, 8, 9, 10, 11, DateTimeKind::Local);
    Prefs::SetBool("bool", true);
    Prefs::SetFloat("float", 0.1f);
    Prefs::SetDouble("double", 0.1);
    Prefs::SetDateTime("date", local);
    Prefs::SetEnumValue("enum", Mode::Draw);
    Prefs::SetObjectValue("list", std::vector<int>{2, 14, 5});
    Restart();
    EXPECT_EQ(Prefs::GetInt("bool"), 1);
    EXPECT_EQ(Prefs::GetFloat("float"), 0.1f);
    EXPECT_EQ(Prefs::GetDouble("double"), 0.1);
    EXPECT_EQ(Prefs::GetDateTime("date"), local);
    EXPECT_EQ(Prefs::GetString("enum"), "Draw");
    EXPECT_EQ(Prefs::GetEnumValue<Mode>("enum"), Mode::Draw);
    EXPECT_EQ(Prefs::GetString("list"), "[2,14,5]");
    EXPECT_EQ(Prefs::GetObjectValue<std::vector<int>>("list", {}), (std::vector<int>{2, 14, 5}));
}

TEST_F(StoreTest, FallsBackAndKeepsWhatItCannotRead) {
    EXPECT_TRUE(Prefs::GetBool("none", true));
    Prefs::SetInt("two", 2);
    EXPECT_FALSE(Prefs::GetBool("two", true));
    Prefs::SetString("empty", "");
    EXPECT_EQ(Prefs::GetDateTime("empty", DateTime(5)), DateTime(5));
    EXPECT_FALSE(Prefs::GetObjectValue<Record>("empty"));
    EXPECT_TRUE(Prefs::HasKey("empty"));
    Prefs::SetObjectValue("null", std::shared_ptr<Record>());
    EXPECT_FALSE(Prefs::GetObjectValue<Record>("null"));
    EXPECT_FALSE(Prefs::HasKey("null.unreadable"));
    const std::pair<const char*, std::function<bool()>> readers[] = {
        {"double", [] { return Prefs::GetDouble("double", 7) == 7; }},
        {"date", [] { return Prefs::GetDateTime("date", DateTime(5)) == DateTime(5); }},
        {"enum", [] { return Prefs::GetEnumValue("enum", Mode::Draw) == Mode::Draw; }},
        {"record", [] { return !Prefs::GetObjectValue<Record>("record"); }},
    };
    for (const auto& [key, isDefault] : readers) {
        Prefs::SetString(key, "1,5");
        const int errors = Log::Count(LogType::Error);
        EXPECT_TRUE(isDefault()) << key;
        EXPECT_TRUE(isDefault()) << key;
        EXPECT_EQ(Prefs::GetString(std::string(key) + ".unreadable"), "1,5");
        EXPECT_EQ(Log::Count(LogType::Error), errors + 1) << key;
    }
    Prefs::SetString("date", "9223372036854775807");  // a number, but no date
    EXPECT_EQ(Prefs::GetDateTime("date", DateTime(5)), DateTime(5));
    Prefs::SetFloat("float", std::numeric_limits<float>::infinity());
    EXPECT_EQ(Prefs::GetFloat("float", 7), 7);

    Prefs::SetString("level", "twelve");
    Prefs::SetInt("level", 12);
    EXPECT_EQ(Prefs::GetString("level.unreadable"), "twelve") << "written over by whoever could not read it";
}

TEST_F(StoreTest, HoldsARecordAndNeverLosesAnUnreadableOne) {
    {
        Holder holder;
        holder.data.level = 7;
        holder.data.modes.Set(Mode::Draw, 4);
        holder.SaveData();
    }
    Restart();
    EXPECT_TRUE(
        Prefs::GetString("record").starts_with(R"({"level":7,"modes":{3:4},"date":{"__type":"DateTime","iso":)"));
    EXPECT_EQ(Holder().data.modes.At(Mode::Draw), 4);

    Prefs::SetString("record", "{\"level\":7,");
    const int errors = Log::Count(LogType::Error) + Log::Count(LogType::Warning);
    EXPECT_EQ(Holder().data.level, 1);
    EXPECT_GT(Log::Count(LogType::Error) + Log::Count(LogType::Warning), errors);
}

TEST_F(StoreTest, ReadsRecordsBackIntoTheirOwnClass) {
    Chest written;
    written.amount = 5;
    const std::string json = written.ToJson();
    EXPECT_NE(json.find("Trazzle.Proposal.Chest, Trazzle, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null"),
              std::string::npos);
    const auto read = Trazzle::PolymorphicObject::FromJson<Reward>(json);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->amount, 5);
    EXPECT_TRUE(std::dynamic_pointer_cast<Chest>(read));
    for (const char* bad : {"", "{", "{\"AssemblyQualifiedName\":\"System.Evil, Trazzle\"}", "[]"})
        EXPECT_FALSE(Trazzle::PolymorphicObject::FromJson(bad)) << bad;
}

TEST_F(StoreTest, MovesOldKeys) {
    Prefs::SetInt("old", 5);
    Prefs::SetInt("new", 1);
    EXPECT_TRUE(Trazzle::PrefsUtility::TryRestoreInt("old", "new"));
    EXPECT_FALSE(Trazzle::PrefsUtility::TryRestoreInt("old", "new"));
    EXPECT_EQ(Prefs::GetInt("new"), 5);
    EXPECT_FALSE(Prefs::HasKey("old"));
}

TEST_F(StoreTest, TellsOfANewLevelOnce) {
    StatisticsManager manager;
    int told = 0;
    manager.OnCurrentLevelChanged.Add([&told](int level) { told = told * 10 + level; });
    EXPECT_EQ(manager.CurrentLevelNumber(), 1);
    manager.SetCurrentLevelNumber(5);
    manager.SetCurrentLevelNumber(5);
    EXPECT_EQ(told, 5);
}

TEST_F(StoreTest, GivesTheSameDeviceIdEver) {
    EXPECT_EQ(HashUtilities::Md5Hash("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(HashUtilities::Sha1Hash("a", "bc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(HashUtilities::SHA256HMAC("data", "key"), "UDH+PZicbRU3oBP6bnOdojRj/a7DtwE32Cjjas4iG9A=");
    std::string first, second;
    DeviceInfo::RequestDeviceId([&](const std::string& id) { first = id; });
    EXPECT_EQ(first, "");
    Frames(1);
    EXPECT_EQ(first.size(), 40u);
    DeviceInfo::RequestDeviceId([&](const std::string& id) { second = id; });
    EXPECT_EQ(second, first);
}
