#include <gmock/gmock.h>

#include <fstream>

#include "EngineTest.h"
#include "apphost/Errors.h"
#include "apphost/interop/Java.h"
#include "apphost/storage/DataModelSingleton.h"
#include "engine/base/Format.h"
#include "engine/scene/Scene.h"

using namespace Modules::Vantor;
using namespace Modules::Vantor::Storage;
using Engine::Log;
using Engine::LogType;
using Serialization::JsonkitBsonSerializer;
using Serialization::JsonkitJsonSerializer;
namespace fs = std::filesystem;

namespace {

struct Profile : DataModelSingleton<Profile> {
    std::string name;
    int32_t saves = 0, loads = 0;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(name, saves, loads); }
    void OnAfterLoad() override { ++loads; }
    void OnBeforeSave() override { ++saves; }
};
struct Note : DataModel {
    int32_t number = 0;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(number); }
};

void Write(const std::string& path, const std::string& text) { std::ofstream(path) << text; }
std::string ErrorOf(const std::function<void()>& work) {
    try {
        work();
    } catch (...) {
        return DescribeError(std::current_exception());
    }
    return {};
}

class StorageTest : public EngineTest {
protected:
    ~StorageTest() override {
        AppHost::AttachAppHost(nullptr);
        InteropServices::JavaClass::Connect(nullptr);
    }
    void StartHost() {
        AppHost::AttachAppHost(nullptr);
        AppHost::CreateDefault()->Build()->RunAsync().GetResult();
    }
    static void Pause() {
        Engine::Application::OnPause.Raise(true);
        Engine::Application::OnPause.Raise(false);
    }
    std::shared_ptr<FileSystemDataSource<Note>> NoteIn(const std::string& path,
                                                       std::shared_ptr<IFileSystemStorage> storage = nullptr) {
        if (!storage) storage = std::make_shared<CommonFileSystemStorage>();
        return std::make_shared<FileSystemDataSource<Note>>("", path, storage,
                                                            std::make_shared<JsonkitBsonSerializer>());
    }
};

}  // namespace

// Whatever its own parts do wrong, an application keeps what it has written.
TEST_F(StorageTest, SavesThoughAPluginOrAHandlerFails) {
    struct Careless final : Engine::Tracked, IAppHostPlugin, IAppLifecycleHandler {
        std::string failsIn;

        Foundation::Task<> RunAsync(IAppHost&) override {
            Profile::Instance().name = failsIn;
            return Do("RunAsync"), Foundation::Task<>::FromResult();
        }
        void OnAppLaunch() override { Do("OnAppLaunch"); }
        void OnAppResume() override { Do("OnAppResume"); }
        void OnAppPause() override { Do("OnAppPause"); }
        void OnAppQuit() override { Do("OnAppQuit"); }
        void Do(const std::string& step) const {
            if (step == failsIn) throw std::runtime_error(step + " fails");
        }
    };
    const std::string file = folder + "/Roaming/Profile.dat";
    for (const std::string step : {"RunAsync", "OnAppLaunch", "OnAppResume", "OnAppPause", "OnAppQuit"}) {
        for (const bool isPause : {true, false}) {
            SCOPED_TRACE(step + (isPause ? ", at a pause" : ", at the end"));
            if (step == "OnAppPause" || step == "OnAppQuit") ExpectError(step + " fails");
            const auto careless = std::make_shared<Careless>();
            careless->failsIn = step;
            const auto builder = AppHost::CreateDefault();
            builder->AddPlugin(careless).AddAppLifecycleHandler(careless);
            const Foundation::Task<> start = builder->Build()->RunAsync();
            if (isPause) {
                Engine::Application::OnPause.Raise(true);
                EXPECT_TRUE(fs::exists(file));
            }
            Engine::Scene::Find("VantorAppHost")->DestroyNow();
            EXPECT_TRUE(fs::remove(file));
            AppHost::AttachAppHost(nullptr);
        }
    }
}

TEST_F(StorageTest, SavesAtAPauseAndFindsItAgain) {
    StartHost();
    const std::string actual = folder + "/Roaming/Profile.dat", backup = folder + "/Roaming/Profile_bak.dat";
    Profile::Instance().name = "Tom";
    EXPECT_EQ(Profile::Instance().loads, 1);
    Pause();
    EXPECT_TRUE(fs::exists(actual) && !fs::exists(backup));
    Profile::Instance().name = "Ann";
    Profile::Instance().Close();
    EXPECT_TRUE(fs::exists(backup) && !fs::exists(folder + "/Roaming/Profile_tmp.dat"));
    EXPECT_EQ(AppHost::Instance()->StorageService().DataSources()->Count(), 0);

    StartHost();
    EXPECT_EQ(Profile::Instance().name, "Ann");
    EXPECT_EQ(Profile::Instance().saves, 2);
    Profile::Instance().DataSource()->Close(false);
    Write(actual, "damaged");
    const int errors = Log::Count(LogType::Error);
    ExpectError("parse error");
    const auto source = AppHost::Instance()->StorageService().DataSources()->GetDataSource<Profile>();
    source->Load();
    EXPECT_EQ(source->DataModel()->name, "Tom");
    EXPECT_EQ(Log::Count(LogType::Error), errors + 1);
    source->Delete();
    EXPECT_FALSE(source->IsExists());
    EXPECT_TRUE(source->IsLoaded());
    source->Close(false);
    source->Load();
    EXPECT_EQ(source->DataModel()->name, "");
}

TEST_F(StorageTest, SavesWhatChangesAtTheEnd) {
    struct Clerk final : Engine::Tracked, IAppLifecycleHandler {
        void OnAppLaunch() override {}
        void OnAppResume() override {}
        void OnAppPause() override {}
        void OnAppQuit() override { Profile::Instance().name = "the last one"; }
    };
    const auto builder = AppHost::CreateDefault();
    builder->AddAppLifecycleHandler(std::make_shared<Clerk>());
    builder->Build()->RunAsync().GetResult();
    Engine::Scene::Find("VantorAppHost")->DestroyNow();
    StartHost();
    EXPECT_EQ(Profile::Instance().name, "the last one");
}

// The program may end before any step of a save. What the next start finds is never older than the last finished save,
// and a bad file never takes the place of a good one.
TEST_F(StorageTest, SavesForTheHostThatIsActive) {
    for (const char* name : {"Tom", "Ann"}) {
        StartHost();
        Profile::Instance().name = name;
        Pause();
    }
    StartHost();
    EXPECT_EQ(Profile::Instance().name, "Ann");
}

TEST_F(StorageTest, SaysWhoAsksTooEarly) {
    AppHost::AttachAppHost(AppHost::CreateDefault()->Build());
    EXPECT_THAT(ErrorOf([] { Profile::Instance(); }), testing::HasSubstr("no service of type"));
}

TEST_F(StorageTest, LosesNothingWhereverASaveEnds) {
    struct End {};
    struct Ending : CommonFileSystemStorage {
        explicit Ending(int steps) : left(steps) {}
        void Step() {
            if (left-- == 0) throw End();
        }
        std::unique_ptr<Io::Stream> CreateFile(const std::string& path) override {
            Step();
            auto stream = CommonFileSystemStorage::CreateFile(path);
            if (left == 0) stream->WriteText("half");
            return stream;
        }
        void DeleteFile(const std::string& path) override {
            Step();
            CommonFileSystemStorage::DeleteFile(path);
        }
        void MoveFile(const std::string& source, const std::string& destination) override {
            Step();
            CommonFileSystemStorage::MoveFile(source, destination);
        }
        int left;
    };
    const std::string path = folder + "/note.dat";
    const auto loadNote = [&](std::shared_ptr<IFileSystemStorage> storage) {
        std::string text;
        if (std::ifstream(path) >> text && text == "damaged") ExpectError("parse error");
        const auto source = NoteIn(path, std::move(storage));
        source->Load();
        return source;
    };
    for (const bool isDamaged : {false, true}) {
        bool isFinished = false;
        for (int steps = 0; !isFinished; ++steps) {
            ASSERT_LT(steps, 10);
            auto source = NoteIn(path);
            source->Delete();
            source->Load();
            for (const int number : {1, 2}) {
                source->DataModel()->number = number;
                ASSERT_TRUE(source->Save());
            }
            if (isDamaged) Write(path, "damaged");
            const int last = isDamaged ? 1 : 2;

            source = loadNote(std::make_shared<Ending>(steps));
            ASSERT_EQ(source->DataModel()->number, last);
            source->DataModel()->number = 3;
            try {
                isFinished = source->Save();
            } catch (const End&) {
            }
            source = loadNote(nullptr);
            EXPECT_GE(source->DataModel()->number, isFinished ? 3 : last) << steps << " steps, damaged: " << isDamaged;
        }
    }
}

TEST_F(StorageTest, NamesItsFiles) {
    struct {
        const char* path;
        DataSourceBackupMode mode;
        const char *temp, *backup;
    } cases[] = {{"/a/state", DataSourceBackupMode::KeepPreviousCopy, "/a/state_tmp", "/a/state_bak"},
                 {"/a/b.c.json", DataSourceBackupMode::KeepPreviousCopy, "/a/b.c_tmp.json", "/a/b.c_bak.json"},
                 {"/a/b.json", DataSourceBackupMode::Disabled, "/a/b.json", "/a/b.json"}};
    const auto storage = std::make_shared<CommonFileSystemStorage>();
    const auto serializer = std::make_shared<JsonkitJsonSerializer>();
    for (const auto& one : cases) {
        const DataSourceFiles files(one.path, storage, serializer, StorageScope::Local, one.mode);
        EXPECT_EQ(files.PathOf(DataSourceFileKind::Temp), one.temp);
        EXPECT_EQ(files.PathOf(DataSourceFileKind::Backup), one.backup);
        EXPECT_EQ(files.Scope, StorageScope::Undefined);
    }
    EXPECT_THROW(DataSourceFiles(" ", storage, serializer, StorageScope::Local, {}), ArgumentNull);
}

TEST_F(StorageTest, KeepsJsonUnderAKey) {
    const auto source = DataSourceFactory().CreateDefaultKeyValueDataSource<Note>("note");
    EXPECT_FALSE(source->Save());
    source->Load();
    source->DataModel()->number = 7;
    EXPECT_TRUE(source->DataModel()->Save());
    EXPECT_EQ(PlayerPrefsStorage().Get("note"), "{\"number\":7}");
    source->Close(false);
    PlayerPrefsStorage().Set("note", "{\"number\":\"seven\"}");
    ExpectError("expected a whole number");
    source->Load();
    EXPECT_EQ(source->DataModel()->number, 0);
    EXPECT_EQ(Log::Last(LogType::Error),
              "Failed to deserialize object from data by key 'note'. See below for details.");
}

TEST_F(StorageTest, SavesTheOthersWhenOneFails) {
    struct Broken : Note {
        void OnBeforeSave() override { throw std::runtime_error("no"); }
    };
    DataSourceHub hub;
    const auto storage = std::make_shared<InMemoryKeyValueStorage>();
    const auto add = [&]<class T>(const char* name, T*) {
        hub.Add(
            std::make_shared<KeyValueDataSource<T>>(name, name, storage, std::make_shared<JsonkitBsonSerializer>()));
        hub[name].Load();
    };
    add("a", static_cast<Note*>(nullptr));
    add("b", static_cast<Broken*>(nullptr));
    add("c", static_cast<Note*>(nullptr));
    EXPECT_EQ(ErrorOf([&] { hub.SaveAll(); }), "One or more exceptions occurred in method 'SaveAll'.\nno");
    EXPECT_TRUE(storage->ContainsKey("a") && storage->ContainsKey("c"));
    EXPECT_EQ(ErrorOf([&] { hub.CloseAll(); }), "One or more exceptions occurred in method 'CloseAll'.\nno");
    EXPECT_FALSE(hub["a"].IsLoaded());
    EXPECT_FALSE(hub.GetDataSource<Note>("x"));
    EXPECT_TRUE(
        ErrorOf([&] { hub.GetDataSource<Note>("b"); }).starts_with("Unable to reinterpret a data source of type "));
    EXPECT_THROW(hub.Add(hub.GetDataSource("a")), std::invalid_argument);
    EXPECT_THROW(hub["x"], KeyNotFound);
}

TEST_F(StorageTest, AsksTheJavaSideForItsFolders) {
    struct Java : InteropServices::IJavaSide {
        InteropServices::JavaValue CallStatic(const std::string& className, const std::string& method) override {
            calls += className.substr(className.rfind('.') + 1) + "." + method + " ";
            return "/" + method;
        }
        std::string calls;
    };
    const auto java = std::make_shared<Java>();
    InteropServices::JavaClass::Connect(java);
    StartHost();
    IStorageService& service = AppHost::Instance()->StorageService();
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(service.GetScopeLocation(StorageScope::Roaming), "/getInternalStoragePath/Roaming");
        EXPECT_EQ(service.GetScopeLocation(StorageScope::Local), "/getInternalStoragePath/Local");
        EXPECT_EQ(service.GetScopeLocation(StorageScope::Cache), "/getCacheStoragePath");
    }
    EXPECT_EQ(java->calls, "AppHost.run StorageService.getInternalStoragePath StorageService.getCacheStoragePath ");
    EXPECT_EQ(ErrorOf([&] { service.GetScopeLocation(StorageScope::Undefined); }),
              "Unable to determine a root path for storage scope '$Undefined'");
}
