/*
 * Checks the base helpers for text, numbers, dates, weak references and signals, mostly at the
 * edges of what they accept. The lifetime tests destroy an owner and then expect a Ref to be
 * absent, and a listener or bound function not to run.
 */
#include <gtest/gtest.h>

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"

namespace dezaz {
namespace {

// It is polymorphic but no Object itself, so a Ref to it has to follow the life of the whole
// Counter.
struct Greeter {
    virtual ~Greeter() = default;
};

struct Counter : Greeter, Object {
    int total = 0;
    void Add(int amount) { total += amount; }
};

TEST(Format, FillsPlacesAndLeavesOtherBraces) {
    EXPECT_EQ(Format("{} of {}", 3, "five"), "3 of five");
    EXPECT_EQ(Format("{1}{0}", 'a', 2.5f), "2.5a");
    // Only a place with an argument is filled: there is one argument, so {7} stays as it is.
    EXPECT_EQ(Format(R"({"a":{}} {7} {)", true), R"({"a":true} {7} {)");
    // Inserted text is not searched for places again, so 1 goes to the second place.
    EXPECT_EQ(Format("{}{}", "{}", 1), "{}1");
}

TEST(Strings, ParsesOnlyWholeNumbersInRange) {
    EXPECT_EQ(ParseInt("\u00A0+12 "), 12);
    // 2147483648 is one more than a 32-bit int holds.
    for (const char* text : {"", "1x", "+-1", "1.0", "2147483648", "۱"}) EXPECT_FALSE(ParseInt(text)) << text;
    for (const char* text : {"nan", "inf", "1e999", "1,5"}) EXPECT_FALSE(ParseDouble(text)) << text;
}

TEST(Strings, ConvertsDigits) {
    EXPECT_EQ(ToAsciiDigits("۰۹١2"), "0912");
    EXPECT_EQ(PersianNumber(-123456), "-۱۲۳٬۴۵۶");
    EXPECT_EQ(PersianNumber(1000000), "۱٬۰۰۰٬۰۰۰");
}

TEST(Utf8, RefusesBrokenTextAndCountsLikeTheServer) {
    // In order: an overlong zero, a surrogate, a sequence cut short, a lone continuation byte and
    // a point above U+10FFFF.
    for (const char* text : {"\xC0\x80", "\xED\xA0\x80", "\xE2\x82", "\x80", "\xF4\x90\x80\x80"}) {
        EXPECT_EQ(DecodeUtf8(text).front(), replacementCharacter);
    }
    EXPECT_EQ(EncodeUtf8(DecodeUtf8("aس€😀")), "aس€😀");
    EXPECT_EQ(Utf16Length("aس😀"), 4u);
    // The emoji takes units 3 and 4, so a limit of 3 leaves only two units.
    EXPECT_EQ(TruncateUtf16("aس😀", 3), "aس");
}

TEST(DateTime, ReadsAndWritesIso) {
    // Digits after the seventh are cut, not rounded, and a time without a zone counts as UTC.
    const std::pair<const char*, const char*> cases[] = {
        {"2026-03-01T03:30:00.25+03:30", "2026-03-01T00:00:00.25Z"},
        {"2024-02-29 23:59:59.123456789", "2024-02-29T23:59:59.1234567Z"},
        {"0001-01-01", "0001-01-01T00:00:00Z"},
        {"2026-02-29", "none"},
        {"2026-01-01T24:00:00Z", "none"},
        {"2026-01-01T10:00Zx", "none"},
    };
    for (const auto& [text, expected] : cases) {
        const auto moment = DateTime::Parse(text);
        EXPECT_EQ(moment ? moment->ToIso() : "none", expected);
    }
    EXPECT_EQ(DateTime::FromUnixSeconds(0).ToIso(TimeSpan::FromHours(-3.5)), "1969-12-31T20:30:00-03:30");
}

TEST(Ref, ToAnInterfaceTurnsAbsent) {
    auto counter = std::make_shared<Counter>();
    const Ref<Greeter> greeter = static_cast<Greeter*>(counter.get());
    EXPECT_TRUE(greeter);
    counter.reset();
    EXPECT_EQ(greeter, nullptr);
    EXPECT_THROW(*greeter, std::exception);
}

TEST(Signal, ListenersMayChangeTheListAndDieWhileItCalls) {
    Signal<int> signal;
    auto doomed = std::make_shared<Counter>();
    Counter late;
    signal.Connect([&](int) {
        doomed.reset();
        signal.DisconnectAll();
        // Connected during Emit(1), it must first hear Emit(10); a total of 11 would mean it was
        // called too early.
        signal.Connect(&late, &Counter::Add);
    });
    signal.Connect(doomed.get(), [](int) { ADD_FAILURE() << "called after its owner died"; });
    signal.Emit(1);
    signal.Emit(10);
    EXPECT_EQ(late.total, 10);
}

TEST(Bind, DoesNotCallAnOwnerWhoseDestructorsRun) {
    struct Owner : Object {
        std::shared_ptr<void> lastWords;
    };
    auto owner = std::make_shared<Owner>();
    // A shared_ptr calls its deleter even for nullptr, here while the members of Owner are being
    // destroyed.
    owner->lastWords = {nullptr, Bind(owner.get(), [](void*) { ADD_FAILURE(); })};
    owner.reset();
}

}  // namespace
}  // namespace dezaz
