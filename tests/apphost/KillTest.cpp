#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <random>

#include "apphost/serialization/Serializers.h"
#include "apphost/storage/FileSystemDataSource.h"

using namespace Modules::Vantor;

namespace {

// Whole only when all its numbers are equal.
struct Tally : Storage::DataModel {
    int32_t number = 0;
    std::vector<int32_t> copies;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(number, copies); }
};

Storage::FileSystemDataSource<Tally> TallyIn(const std::string& folder) {
    return {"", folder + "/Tally.dat", std::make_shared<Storage::CommonFileSystemStorage>(),
            std::make_shared<Serialization::JsonkitBsonSerializer>()};
}

// A program that only saves, and tells of each save that is finished.
[[noreturn]] void SaveForever(const std::string& folder, int report) {
    alarm(30);  // should nobody end it
    auto source = TallyIn(folder);
    source.Load();
    for (Tally& tally = *source.DataModel();;) {
        tally.copies.assign(500, ++tally.number);
        if (!source.Save() || write(report, &tally.number, sizeof tally.number) < 0) _exit(1);
    }
}

}  // namespace

// Kills a program while it saves, again and again: 50 times, or as often as TRAZZLE_KILLS says.
//     TRAZZLE_KILLS=1000 build/test_apphost --gtest_filter=Saving.*
TEST(Saving, OutlivesKills) {
    const char* wanted = std::getenv("TRAZZLE_KILLS");
    const int kills = wanted ? std::atoi(wanted) : 50;
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    std::mt19937 random(1);
    int32_t finished = 0;
    int inTheMiddle = 0;
    for (int i = 0; i < kills && !HasFailure(); ++i) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t program = fork();
        if (program == 0) SaveForever(folder, ends[1]);
        close(ends[1]);
        // It saves for the first time; then some moment while it goes on.
        ASSERT_EQ(read(ends[0], &finished, sizeof finished), static_cast<ssize_t>(sizeof finished));
        usleep(std::uniform_int_distribution(0, 5000)(random));
        kill(program, SIGKILL);
        int status = 0;
        waitpid(program, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it ended by itself";
        while (read(ends[0], &finished, sizeof finished) > 0) {
        }
        close(ends[0]);
        inTheMiddle += std::filesystem::exists(folder + "/Tally_tmp.dat");

        auto source = TallyIn(folder);
        source.Load();
        const Tally& tally = *source.DataModel();
        EXPECT_GE(tally.number, finished) << "after " << i + 1 << " kills";
        EXPECT_EQ(tally.copies, std::vector<int32_t>(500, tally.number)) << "after " << i + 1 << " kills";
    }
    EXPECT_GT(inTheMiddle, 0) << "no kill met a save";
    RecordProperty("kills that met a save", inTheMiddle);
    std::filesystem::remove_all(folder);
}
