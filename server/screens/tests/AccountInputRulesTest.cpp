/*
 * Checks the rules for names, addresses and codes as plain functions, without a screen. The tables
 * hold inputs on both sides of each limit, and the failing input is printed with the message.
 */
#include <gtest/gtest.h>

#include "server/screens/AccountInputRules.h"
#include "server/screens/LoginSignupErrorMassages.h"

namespace dezaz::server {

TEST(AccountInputRules, TheFirstBrokenRuleOfANameIsReported) {
    using namespace LoginSignupErrorMassages;
    // The order of the checks matters: an empty name without a tick asks for the tick first, and
    // the 13 characters of "abcdef-hijklm" are reported as too long, not for the hyphen. "ب" is
    // too short although it takes two bytes, so bytes are not what is counted.
    const std::tuple<const char*, bool, const char*> cases[] = {
        {"", false, confirmRules},
        {"", true, chooseUsername},
        {"abcdef-hijklm", true, chooseShorterUsername},
        {"ب", true, chooseLongerUsername},
        {"a-b", true, profileNamePatternIncorrect},
        {"سارا۱", true, profileNamePatternIncorrect},
        {"😀", true, profileNamePatternIncorrect},
        {"آرش_98 گیلکی", true, ""},
        {"ab", true, ""},
    };
    for (const auto& [name, isTicked, problem] : cases)
        EXPECT_EQ(FindNameProblem(name, isTicked).value_or(""), problem) << name;
}

TEST(AccountInputRules, AddressesAndCodes) {
    for (const char* good : {"a@b.ir", "a.b+c%_-@d-e.f.com"}) EXPECT_TRUE(IsValidEmail(good)) << good;
    for (const char* bad : {"", "a b@c.ir", "a.b@cd", "a@b.c", "@b.ir", "a@.ir", "a@b@c.ir", "a@b.i2", "س@b.ir"}) {
        EXPECT_FALSE(IsValidEmail(bad)) << bad;
    }
    // From three to nine digits, Latin or Persian. "۱۲" fills four bytes and is still too short.
    for (const char* good : {"123", "123456789", "۱۲۳۴۵۶۷۸۹"}) EXPECT_TRUE(IsValidOtp(good)) << good;
    for (const char* bad : {"", "۱۲", "1234567890", "12a4", "-123"}) EXPECT_FALSE(IsValidOtp(bad)) << bad;
}

}  // namespace dezaz::server
