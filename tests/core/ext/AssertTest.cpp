#include <gtest/gtest.h>

#include "core/ext/Assert.h"

using namespace Assertions;

TEST(Assert, TellsWhatFailedAndWhere) {
    try {
        Assert::AreEquals(2, 3);
        FAIL();
    } catch (const AssertionException& error) {
        EXPECT_STREQ(error.what(), "Assertion exception.\nExpected: '3'\nBut was: '2'");
        std::string trace = error.StackTrace();
#ifdef __SANITIZE_ADDRESS__  // it puts itself in front
        trace.erase(0, trace.find('\n') + 1);
#endif
        EXPECT_NE(trace.substr(0, trace.find('\n')).find("test_core"), std::string::npos) << trace;
    }
    EXPECT_THROW(Assert::IsNotNull(nullptr, "mine"), AssertionException);
    EXPECT_NO_THROW(Assert::IsNull(nullptr));
}
