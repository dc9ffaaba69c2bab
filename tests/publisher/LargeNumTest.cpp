#include <gtest/gtest.h>

#include "publisher/LargeNum.h"

using Qe::LargeNum;

TEST(LargeNumTest, ReadsAndWritesEveryForm) {
    struct {
        const char* text;
        const char *plain, *grouped, *brief;
    } cases[] = {
        {"1234567", "1234567", "1,234,567", "1.23m"},
        {"1,234,567", "1234567", "1,234,567", "1.23m"},
        {"1004000", "1004000", "1,004,000", "1m"},
        {"1005000", "1005000", "1,005,000", "1.01m"},
        {"1.5k", "1500", "1,500", "1.5k"},
        {"2.3456m", "2345600", "2,345,600", "2.35m"},
        {"7ab", "7000000000000000000", "7,000,000,000,000,000,000", "7ab"},
        {"1E+6", "1000000", "1,000,000", "1m"},
        {"1.25e+1", "12", "12", "12"},
        {"12.9", "12", "12", "12"},
        {"0", "0", "0", "0"},
        {"", "0", "0", "0"},
        {"rubbish", "0", "0", "0"},
        {"1,x,3", "0", "0", "0"},
        {"1E+999999999", "0", "0", "0"},
        {"1cc", "1000000000000000000000000000000000000000", "1,000,000,000,000,000,000,000,000,000,000,000,000,000",
         "1cc"},
        {"1000cc", "0", "0", "0"},  // fifteen groups
    };
    for (const auto& one : cases) {
        const LargeNum number{std::string_view(one.text)};
        EXPECT_EQ(number.ToString(), one.plain) << one.text;
        EXPECT_EQ(number.ToStringN(), one.grouped) << one.text;
        EXPECT_EQ(number.ToShortString(), one.brief) << one.text;
    }
    EXPECT_EQ(LargeNum(UINT64_MAX).ToString(), "18446744073709551615");
}

TEST(LargeNumTest, Counts) {
    LargeNum number(999'999);
    EXPECT_EQ(number.Add(1).ToString(), "1000000");
    EXPECT_EQ(number.Decrease(1).ToString(), "999999");
    EXPECT_EQ(number.Add("1.5k").Decrease("1,500").ToString(), "999999");
    EXPECT_EQ(LargeNum::Add(number, {1, 2}).ToString(), "1000002");
    EXPECT_EQ(LargeNum().Decrease(1).Add(1), LargeNum());  // wraps, and back
    EXPECT_EQ(LargeNum(1'500).Multiply(0.5).ToString(), "750");
    EXPECT_EQ(LargeNum(1'000'000).Multiply(1.234567).ToString(), "1234567");
    EXPECT_EQ(LargeNum(5).Multiply(-1.0).ToString(), "5");
    EXPECT_EQ(LargeNum(5).Multiply(1e308).ToString(), "5");
    EXPECT_EQ(LargeNum(UINT64_MAX).Multiply(UINT64_MAX).ToString(), "340282366920938463426481119284349108225");
    EXPECT_TRUE(LargeNum(2'001).LargerThan(1'999));
    EXPECT_TRUE(LargeNum(1'999).LitterThan(2'001));
    EXPECT_FALSE(LargeNum(7).LargerThan(7));
    EXPECT_FALSE(LargeNum().LitterThan(0));
}
