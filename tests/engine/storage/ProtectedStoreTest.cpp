#include <fstream>

#include "EngineTest.h"
#include "engine/storage/ProtectedStore.h"

using Engine::ProtectedStore;

TEST_F(EngineTest, AProtectedTextIsReadOnlyAsItWasWritten) {
    const std::string keys = folder + "-config";
    setenv("XDG_CONFIG_HOME", keys.c_str(), 1);
    EXPECT_TRUE(ProtectedStore::SetString("a", "secret"));
    EXPECT_TRUE(ProtectedStore::SetString("b", "other"));
    EXPECT_EQ(ProtectedStore::GetString("a"), "secret");
    const std::string place = folder + "/protected/";
    std::filesystem::copy_file(place + "b.bin", place + "c.bin");
    EXPECT_EQ(ProtectedStore::GetString("c"), "");  // another one's text
    std::fstream changed(place + "a.bin", std::ios::in | std::ios::out | std::ios::binary);
    const int byte = changed.seekg(30).get();
    changed.seekp(30).put(static_cast<char>(byte ^ 1)).flush();
    EXPECT_EQ(ProtectedStore::GetString("a"), "");
    EXPECT_TRUE(ProtectedStore::SetString("b", ""));
    EXPECT_EQ(ProtectedStore::GetString("b"), "");

    // Without its key it is lost.
    EXPECT_TRUE(ProtectedStore::SetString("a", "secret"));
    std::filesystem::remove_all(keys);
    EXPECT_EQ(ProtectedStore::GetString("a"), "");
    EXPECT_TRUE(ProtectedStore::SetString("a", "again"));
    EXPECT_EQ(ProtectedStore::GetString("a"), "again");
    std::filesystem::remove_all(keys);
}
