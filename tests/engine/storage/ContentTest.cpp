#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/storage/ContentReader.h"

using namespace Engine;

namespace {

using ContentTest = EngineTest;

TEST_F(ContentTest, EverythingAuthoredLoadsWithoutAComplaint) {
    std::vector<std::string> problems;
    ContentReader::OnProblem.Add([&](const std::string& problem) { problems.push_back(problem); });
    const std::vector<Assets::Entry> all = Assets::List("");
    EXPECT_FALSE(all.empty());
    for (const Assets::Entry& entry : all) {
        // Texts are in the table of texts, and the games beside this one have classes of their own.
        if (entry.kind == "texts" || entry.path.starts_with("games/")) continue;
        if (!Assets::Find(entry.path)) problems.push_back("cannot load " + entry.path);
    }
    EXPECT_THAT(problems, testing::IsEmpty());
    ContentReader::OnProblem.Clear();
}

}  // namespace
