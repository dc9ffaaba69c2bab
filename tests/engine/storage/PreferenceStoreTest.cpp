#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstring>
#include <fstream>

#include "EngineTest.h"
#include "SpoiledSave.h"
#include "engine/storage/FolderClaim.h"
#include "engine/storage/PreferenceFile.h"
#include "engine/storage/PreferenceStore.h"

using namespace Engine;
namespace fs = std::filesystem;

namespace {

class PreferenceStoreTest : public EngineTest {
protected:
    static void Restart() {
        PreferenceStore::Stop();
        PreferenceStore::Start();
    }
    // Ends like a crash: what was not saved is gone.
    void Crash() const {
        fs::copy(folder, folder + "-copy", fs::copy_options::recursive);
        PreferenceStore::Stop();
        fs::remove_all(folder);
        fs::rename(folder + "-copy", folder);
        PreferenceStore::Start();
    }
    std::string File() const { return folder + "/preferences.db"; }
    std::vector<std::string> KeptAside() const {
        std::vector<std::string> files;
        for (const auto& entry : fs::directory_iterator(folder)) {
            const std::string name = entry.path().filename();
            if (name.starts_with("preferences.db.damaged")) files.push_back(name);
        }
        return files;
    }
};

TEST_F(PreferenceStoreTest, RemembersEachKindOfValue) {
    const std::string odd("zero \0 byte, Zo\xc3\xab", 18);
    PreferenceStore::SetInt("int", INT32_MIN);
    PreferenceStore::SetFloat("float", 0.1f);
    PreferenceStore::SetFloat("whole", 2);
    PreferenceStore::SetString("text", odd);
    PreferenceStore::SetString("empty", "");
    PreferenceStore::SetInt("gone", 1);
    PreferenceStore::SetInt("text changed to int", 1);
    PreferenceStore::Save();
    PreferenceStore::SetString("text changed to int", "x");
    PreferenceStore::Delete("gone");
    Restart();
    EXPECT_EQ(PreferenceStore::GetInt("int"), INT32_MIN);
    EXPECT_EQ(PreferenceStore::GetFloat("float"), 0.1f);
    EXPECT_EQ(PreferenceStore::GetFloat("whole"), 2);
    EXPECT_EQ(PreferenceStore::GetString("text"), odd);
    EXPECT_TRUE(PreferenceStore::Has("empty"));
    EXPECT_FALSE(PreferenceStore::Has("gone"));
    EXPECT_EQ(PreferenceStore::GetString("text changed to int"), "x");
    // A key of another kind reads as absent.
    EXPECT_EQ(PreferenceStore::GetInt("whole", 7), 7);
    EXPECT_EQ(PreferenceStore::GetString("int", "none"), "none");

    PreferenceStore::DeleteAll();
    PreferenceStore::SetInt("new", 1);
    Restart();
    EXPECT_FALSE(PreferenceStore::Has("int"));
    EXPECT_TRUE(PreferenceStore::Has("new"));
}

TEST_F(PreferenceStoreTest, SavesWhenThePlayerTurnsAway) {
    PreferenceStore::SetInt("a", 1);
    Crash();
    EXPECT_FALSE(PreferenceStore::Has("a"));

    // One who hears of the pause later still gets its state saved.
    Application::OnPause.Add([](bool) { PreferenceStore::SetInt("a", 2); });
    Application::OnPause.Raise(true);
    Frames(1);
    Crash();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 2);

    PreferenceStore::SetInt("a", 3);
    Application::OnFocus.Raise(false);
    Frames(1);
    Crash();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 3);
}

TEST_F(PreferenceStoreTest, KeepsWhatItsReadersCannotRead) {
    for (const char* text : {"{broken", "{broken", "{other"}) {
        PreferenceStore::SetString("player", text);
        PreferenceStore::KeepUnreadable("player");
    }
    EXPECT_EQ(PreferenceStore::GetString("player.unreadable"), "{broken");
    EXPECT_EQ(PreferenceStore::GetString("player.unreadable2"), "{other");
    EXPECT_FALSE(PreferenceStore::Has("player.unreadable3"));
}

TEST_F(PreferenceStoreTest, FullDiskLosesNothingThatWasSaved) {
    PreferenceStore::SetString("a", "old");
    PreferenceStore::Save();
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{100'000, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    const int errors = Log::Count(LogType::Error);
    for (int i = 0; i < 3; ++i) {
        PreferenceStore::SetString("a", "new");
        PreferenceStore::SetString("b", std::string(200'000, static_cast<char>('x' + i)));
        PreferenceStore::Save();
    }
    EXPECT_EQ(Log::Count(LogType::Error), errors + 1);
    EXPECT_EQ(PreferenceStore::GetString("a"), "new");  // the game goes on with what it has

    const fs::path copy = folder + "/copy";
    fs::create_directory(copy);
    for (const char* file : {"preferences.db", "preferences.db-wal"}) fs::copy(folder + "/" + file, copy / file);
    setrlimit(RLIMIT_FSIZE, &usual);
    PreferenceStore::Save();
    Crash();
    EXPECT_EQ(PreferenceStore::GetString("b").front(), 'z');

    // What a crash at the time of the full disk would have left.
    PreferenceStore::Stop();
    fs::remove(folder + "/preferences.db-wal");
    for (const char* file : {"preferences.db", "preferences.db-wal"})
        fs::copy(copy / file, folder + "/" + file, fs::copy_options::overwrite_existing);
    PreferenceStore::Start();
    EXPECT_EQ(PreferenceStore::GetString("a"), "old");
    EXPECT_FALSE(PreferenceStore::Has("b"));
}

// What was saved last stands in the log after a crash, and the full disk has no room for reading that as usual.
TEST_F(PreferenceStoreTest, FullDiskHidesNothingThatWasSaved) {
    PreferenceStore::SetInt("a", 1);
    PreferenceStore::Save();
    fs::copy(folder, folder + "-copy");
    PreferenceStore::Stop();
    fs::remove_all(folder);
    fs::rename(folder + "-copy", folder);
    fs::remove(File() + "-shm");
    ASSERT_GT(fs::file_size(File() + "-wal"), 0u);

    std::signal(SIGXFSZ, SIG_IGN);
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{0, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    PreferenceStore::Start();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
    EXPECT_TRUE(PreferenceStore::IsInTrouble());
    PreferenceStore::SetInt("b", 2);
    PreferenceStore::Save();
    setrlimit(RLIMIT_FSIZE, &usual);
    PreferenceStore::Save();
    EXPECT_FALSE(PreferenceStore::IsInTrouble());
    Restart();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
    EXPECT_EQ(PreferenceStore::GetInt("b"), 2);
}

TEST_F(PreferenceStoreTest, KeepsADamagedFileAndReadsWhatItCan) {
    for (int i = 0; i < 2000; ++i) PreferenceStore::SetString(Format("key{0:D4}", i), std::string(50, 'v'));
    PreferenceStore::Stop();
    const auto size = static_cast<std::streamoff>(fs::file_size(File()));
    {
        std::fstream file(File(), std::ios::in | std::ios::out | std::ios::binary);
        file.seekp(size / 2);
        file << std::string(8192, '\xee');
    }
    PreferenceStore::Start();
    int found = 0;
    for (int i = 0; i < 2000; ++i) found += PreferenceStore::Has(Format("key{0:D4}", i));
    EXPECT_LT(found, 2000);
    EXPECT_TRUE(PreferenceStore::Has("key0000"));
    EXPECT_TRUE(PreferenceStore::Has("key1999"));
    EXPECT_EQ(KeptAside().size(), 1u);
    PreferenceStore::SetInt("a", 1);
    Restart();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
    EXPECT_EQ(PreferenceStore::GetString("key0000"), std::string(50, 'v'));

    PreferenceStore::Stop();
    std::ofstream(File()) << "This is no database, but it is long enough to be taken for one."
                          << std::string(2000, ' ');
    Clock::Advance(1);
    PreferenceStore::Start();
    EXPECT_FALSE(PreferenceStore::Has("a"));
    EXPECT_EQ(KeptAside().size(), 2u);
}

TEST_F(PreferenceStoreTest, WritesEverythingAgainWhenTheFileWasDeleted) {
    PreferenceStore::SetInt("a", 1);
    PreferenceStore::Save();
    for (const auto& entry : fs::directory_iterator(folder)) fs::remove_all(entry);
    PreferenceStore::SetInt("b", 2);
    Restart();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
    EXPECT_EQ(PreferenceStore::GetInt("b"), 2);
}

TEST_F(PreferenceStoreTest, GoesOnInAFolderThatCannotBeWritten) {
    PreferenceStore::SetInt("a", 1);
    PreferenceStore::Stop();
    chmod(folder.c_str(), 0555);
    const uid_t user = geteuid();
    ASSERT_EQ(seteuid(user == 0 ? 65534 : user), 0);  // nothing is closed to root
    const int errors = Log::Count(LogType::Error);
    PreferenceStore::Start();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
    PreferenceStore::SetInt("a", 2);
    PreferenceStore::Save();
    PreferenceStore::Save();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 2);
    EXPECT_EQ(Log::Count(LogType::Error), errors + 1);
    ASSERT_EQ(seteuid(user), 0);
    chmod(folder.c_str(), 0755);
}

TEST_F(PreferenceStoreTest, NeverWritesOverWhatItCouldNotRead) {
    PreferenceStore::SetInt("a", 1);
    PreferenceStore::Stop();
    chmod(File().c_str(), 0);
    const uid_t user = geteuid();
    ASSERT_EQ(seteuid(user == 0 ? 65534 : user), 0);
    PreferenceStore::Start();
    ASSERT_EQ(seteuid(user), 0);
    chmod(File().c_str(), 0644);
    PreferenceStore::SetInt("a", 2);
    Restart();
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1);
}

// The rest happens in other processes, which are ended from outside.
class PreferenceProcessTest : public testing::Test {
protected:
    PreferenceProcessTest() {
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        options.dataFolder = mkdtemp(pattern);
        options.isUnseen = true;
    }
    ~PreferenceProcessTest() override { fs::remove_all(options.dataFolder); }

    // Runs the work in a child, and gives its id and the end of a pipe from it.
    std::pair<pid_t, int> Fork(const std::function<void(int pipe)>& work) {
        int ends[2];
        if (pipe(ends) != 0) return {-1, -1};
        const pid_t child = fork();
        if (child == 0) {
            close(ends[0]);
            work(ends[1]);
            _exit(0);
        }
        close(ends[1]);
        return {child, ends[0]};
    }

    Application::Options options;
};

TEST_F(PreferenceProcessTest, NoKillEverLosesASave) {
    const std::string path = options.dataFolder + "/preferences.db";
    int last = 0;
    for (int kill = 0; kill < 12; ++kill) {
        const auto [child, pipe] = Fork([&](int told) {
            PreferenceFile file(path);
            PreferenceMap values = *file.Load();
            for (int i = last + 1;; ++i) {
                const std::string text = Format("text{0}", i % 7);
                values["count"] = i;
                values[text] = std::string(static_cast<size_t>(i * 37 % 9000), 'a') + std::to_string(i);
                if (!file.Write(values, {"count", text}) || write(told, &i, sizeof i) != sizeof i) return;
            }
        });
        const int wanted = last + 60 + kill * 7;
        int told = 0;
        while (told < wanted && read(pipe, &told, sizeof told) == sizeof told) {
        }
        usleep(static_cast<useconds_t>(kill * 137));
        ::kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(pipe, &told, sizeof told) == sizeof told) {
        }
        close(pipe);
        ASSERT_GE(told, wanted);

        PreferenceMap values = *PreferenceFile(path).Load();
        last = std::get<int32_t>(values["count"]);
        EXPECT_GE(last, told);
        EXPECT_TRUE(std::get<std::string>(values[Format("text{0}", last % 7)]).ends_with(std::to_string(last)));
    }
    EXPECT_GE(last, 1000);
}

TEST_F(PreferenceProcessTest, TheEndOfTheSessionEndsTheGameInOrder) {
    int runs = 0;
    for (const int signal : {SIGTERM, SIGHUP}) {
        ++runs;
        const auto [child, pipe] = Fork([&](int told) {
            Application::Start(options);
            PreferenceStore::SetInt("runs", runs);
            if (write(told, "x", 1) != 1) return;
            Application::Run();
            Application::Stop();
        });
        char ready = 0;
        ASSERT_EQ(read(pipe, &ready, 1), 1);
        ::kill(child, signal);
        int status = 0;
        waitpid(child, &status, 0);
        close(pipe);
        EXPECT_TRUE(WIFEXITED(status)) << strsignal(signal);
    }
    Application::Start(options);
    EXPECT_EQ(PreferenceStore::GetInt("runs"), runs);
    Application::Stop();
}

TEST_F(PreferenceProcessTest, OneGameAtATimeHasTheSave) {
    const auto [child, pipe] = Fork([&](int told) {
        Application::Start(options);
        PreferenceStore::SetInt("a", 1);
        if (write(told, "x", 1) != 1) return;
        while (!FolderClaim::WasCalled()) usleep(1000);
        // As on a slow disk: the window is gone, and the rest is still to be written.
        FolderClaim::BeginEnd();
        if (write(told, "x", 1) != 1) return;
        usleep(100'000);
        Application::Stop();
    });
    char ready = 0;
    ASSERT_EQ(read(pipe, &ready, 1), 1);
    EXPECT_FALSE(Application::Start(options)) << "the other one is called instead";
    ASSERT_EQ(read(pipe, &ready, 1), 1);
    EXPECT_TRUE(Application::Start(options));
    EXPECT_EQ(PreferenceStore::GetInt("a"), 1) << "read before it was written";
    Application::Stop();
    waitpid(child, nullptr, 0);
    close(pipe);
}

TEST_F(PreferenceProcessTest, WhatSomebodyElseHoldsIsWaitedFor) {
    const std::string path = options.dataFolder + "/preferences.db";
    ASSERT_TRUE(PreferenceFile(path).Load());
    const auto [child, pipe] = Fork([&](int told) {
        sqlite3* connection = nullptr;
        sqlite3_open(path.c_str(), &connection);
        sqlite3_exec(connection,
                     "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; INSERT INTO preferences VALUES ('a', 7)",
                     nullptr, nullptr, nullptr);
        if (write(told, "x", 1) != 1) return;
        sleep(1);
        sqlite3_exec(connection, "COMMIT", nullptr, nullptr, nullptr);
        sqlite3_close(connection);
    });
    char ready = 0;
    ASSERT_EQ(read(pipe, &ready, 1), 1);
    EXPECT_FALSE(PreferenceFile(path).Load());
    EXPECT_TRUE(Application::Start(options));
    EXPECT_EQ(PreferenceStore::GetInt("a"), 7);
    Application::Stop();
    waitpid(child, nullptr, 0);
    close(pipe);
}

// Killed at any moment of a repair, and once with a full disk.
TEST_F(PreferenceProcessTest, ARepairLosesNothingHoweverOftenItIsCutOff) {
    const std::string path = options.dataFolder + "/preferences.db";
    ASSERT_TRUE(PreferenceFile(path).Load());
    for (int damage = 0; damage < 10; ++damage) {
        {
            PreferenceFile file(path);
            PreferenceMap values = *file.Load();
            values["wins"] = damage;
            ASSERT_TRUE(file.Write(values, {"wins"}));
        }
        ASSERT_TRUE(SpoiledSave::Make(path));
        for (int run = 0; run < 6; ++run) {
            const auto [child, pipe] = Fork([&](int) {
                std::signal(SIGXFSZ, SIG_IGN);
                const rlimit full{4096, 4096};
                if (run == 0) setrlimit(RLIMIT_FSIZE, &full);
                PreferenceFile(path).Load();
            });
            usleep(static_cast<useconds_t>((damage * 6 + run) * 731 % 9000));
            ::kill(child, SIGKILL);
            waitpid(child, nullptr, 0);
            close(pipe);
        }
        const PreferenceMap read = *PreferenceFile(path).Load();
        ASSERT_TRUE(read.contains("wins")) << damage;
        EXPECT_EQ(std::get<int32_t>(read.at("wins")), damage);
        EXPECT_LT(read.size(), SpoiledSave::Worthless) << "nothing was damaged";
    }
}

}  // namespace
