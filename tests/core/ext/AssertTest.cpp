#include <gtest/gtest.h>

#include "core/ext/Assert.h"

using namespace Assertions;

TEST(Assert, TellsWhatFailedAndWhere) {
    try {
        Assert::AreEquals(2, 3);
        FAIL();
    } catch (const AssertionException& error) {
        EXPECT_STREQ(error.what(), "Assertion exception.\nExpected: '3'\nBut was: '2'");
        const std::string& trace = error.StackTrace();
        const std::string all = trace.substr(0, trace.find('\n'));
        EXPECT_NE(all.find("test_core"), std::string::npos) << trace;
    }
    EXPECT_THROW(Assert::IsNotNull(nullptr, "mine"), AssertionException);
    EXPECT_NO_THROW(Assert::IsNull(nullptr));
}
