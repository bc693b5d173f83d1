/*
 * Checks reflection from end to end through a small family of classes and one record that holds
 * many kinds of field. The types are shaped to provoke the hard cases: several bases, private
 * members, late registration of bases, renamed members and two classes of one short name. The
 * tests then cover exact round trips, tolerant reading, error messages, lookup with creation, and
 * enumerator names.
 */
#include "engine/reflect/Reflect.h"

#include <gtest/gtest.h>

namespace dezaz {
namespace {

// The gap after Hearts leaves values without a name, and the 8-bit type makes 256 the first number
// out of range.
enum class Suit : std::uint8_t { Hearts, Spades = 5, Clubs };
REFLECT_ENUM(Suit, Hearts, Spades, As(Clubs, "CLUB-S"))

struct Priced {
    // A virtual function lets the real class behind a Priced pointer be found when it is written.
    virtual ~Priced() = default;
    int price = 0;
};

struct Ware : Object {
    int id = 0;
};

// Both bases hold data, so they cannot share an address and at least one cast has to apply an
// offset.
class Medallion : public Ware, public Priced {
    REFLECTED(Medallion)

public:
    const std::string& Title() const { return title_; }

private:
    void Rename(const std::string& title) { title_ = title; }

    std::string title_;
};

// Before its bases, as may happen between source files.
REFLECT(Medallion, Base(Ware), Base(Priced), FullName("Shop.Medallion"), title_, Operation(Rename))
REFLECT(Ware, id)
REFLECT(Priced, price)

struct Hand {
    int seat = 0;
    bool isDefault = false;
    float share = 0;
    // Not empty, so that a null in the JSON can be seen to leave it alone.
    std::string note = "none";
    Suit trump = Suit::Hearts;
    DateTime dealt;
    // Starts with a value, so that reading null has to clear it.
    std::optional<std::int64_t> bid = 1;
    std::vector<bool> shown;
    std::set<int> voters;
    std::map<int, std::vector<std::string>> bySeat;
    std::map<Suit, std::pair<int, bool>> bySuit;
    std::vector<std::shared_ptr<Priced>> stakes;
    Vec2 place;
    JsonNode extra;
};
REFLECT(Hand, Required(seat), As(isDefault, "default"), share, note, trump, dealt, bid, shown, voters, bySeat, bySuit,
        stakes, place, extra)

namespace elsewhere {
// Shares its short name with the Ware above, which makes a plain lookup of "Ware" ambiguous.
struct Ware {};
REFLECT(Ware)
}  // namespace elsewhere

TEST(Reflect, WritesWhatItRead) {
    // Compared as a whole, so members stand in the order of the REFLECT line. An enumeration is
    // written as a number in a field but by name as a map key, unless it has no name, as with 9.
    // Only the stake whose class differs from Priced carries a $type.
    const std::string text =
        R"({"seat":3,"default":true,"share":0.1,"note":"نه","trump":5,"dealt":"2026-01-01T10:00:00.25Z","bid":null,)"
        R"("shown":[true,false],"voters":[1,4],"bySeat":{"-1":[],"2":["a"]},)"
        R"("bySuit":{"Spades":{"Item1":7,"Item2":true},"9":{"Item1":0,"Item2":false}},)"
        R"("stakes":[null,{"price":2},{"$type":"Shop.Medallion","id":1,"price":9,"title":"t"}],)"
        R"("place":{"x":1.5,"y":-2},"extra":{"z":[1]}})";
    const Result<Hand> hand = FromJsonText<Hand>(text);
    EXPECT_EQ(ToJson(*hand).Dump(), text);
    EXPECT_EQ(hand->stakes[2]->price, 9);
    EXPECT_EQ(dynamic_cast<Medallion&>(*hand->stakes[2]).Title(), "t");
}

TEST(Reflect, ReadsLooseText) {
    // Covers member names in another case, a number in quotes, an unknown member, null for a text,
    // and a map key given as a number. The part of $type after the comma is ignored.
    const Result<Hand> hand =
        FromJsonText<Hand>(R"({"SEAT":"4","new":{},"note":null,"trump":"club-s","default":"True","bySuit":{"5":null},)"
                           R"("stakes":[{"$type":"Shop.Medallion, Game, Version=1"}]})");
    EXPECT_EQ(hand->seat, 4);
    EXPECT_EQ(hand->note, "none");
    EXPECT_EQ(hand->trump, Suit::Clubs);
    EXPECT_TRUE(hand->isDefault);
    EXPECT_TRUE(hand->bySuit.contains(Suit::Spades));
    EXPECT_EQ(TypeOf(*hand->stakes[0]), TypeOf<Medallion>());
}

TEST(Reflect, NamesTheBadMember) {
    // Each message starts with the path to the bad value, with dots for members and keys and
    // brackets for list positions. The cases without a seat show that a bad member is reported
    // ahead of a missing one. 2147483648 is one more than a 32-bit int holds.
    const std::pair<const char*, const char*> cases[] = {
        {"null", "expected an object, found null"},
        {"{}", "seat: is required"},
        {R"({"seat":2147483648})", "seat: the number is out of range"},
        {R"({"seat":1.5})", "seat: expected a whole number, found a decimal number"},
        {R"({"trump":256})", "trump: the number is out of range"},
        {R"({"share":1e300})", "share: expected a number, found a decimal number"},
        {R"({"bySeat":{"2":["a",{}]}})", "bySeat.2[1]: expected a text, found an object"},
        {R"({"bySeat":{"x":[]}})", "bySeat.x: expected a whole number, found a text"},
        {R"({"stakes":[{"$type":"Hand"}]})", R"(stakes[0]: "Hand" names no one kind of Priced)"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(FromJsonText<Hand>(text).Message(), message) << text;
}

TEST(Reflect, FindsAndCreatesByName) {
    const TypeInfo* medallion = FindType("Shop.Medallion");
    ASSERT_EQ(medallion, FindType("Medallion"));
    EXPECT_TRUE(medallion->IsA<Priced>());
    EXPECT_FALSE(TypeOf<Ware>().IsA(*medallion));
    EXPECT_EQ(FindType("Nothing"), nullptr);
    // Both classes called Ware match. Naming a base, as in the next check, leaves one.
    EXPECT_THROW(FindType("Ware"), Error);
    EXPECT_EQ(FindType("Ware", TypeOf<Ware>()), &TypeOf<Ware>());

    const std::shared_ptr<Medallion> made = medallion->Create<Medallion>();
    // Works only if the new object is owned as an Object, since it must hand out a share of
    // itself.
    EXPECT_EQ(Shared(made.get()), made);
    EXPECT_EQ(medallion->Create<Priced>()->price, 0);
    // Hand is not among the bases, so the result is null although a Medallion could be created.
    EXPECT_EQ(medallion->Create<Hand>(), nullptr);

    Reading reading;
    // Reaches a private method, which the REFLECTED line permits.
    EXPECT_TRUE(medallion->FindOperation("Rename")->invoke(made.get(), "gold", reading));
    EXPECT_EQ(made->Title(), "gold");
}

TEST(Reflect, NamesEnumerators) {
    EXPECT_EQ(EnumName(Suit::Clubs), "CLUB-S");
    // 1 lies in the gap between Hearts and Spades.
    EXPECT_EQ(EnumName(static_cast<Suit>(1)), "");
    EXPECT_EQ(ParseEnum<Suit>("spades"), std::nullopt);
    EXPECT_EQ(ParseEnum<Suit>("spades", LetterCase::Ignore), Suit::Spades);
    EXPECT_EQ(EnumValues<Suit>(), (std::vector{Suit::Hearts, Suit::Spades, Suit::Clubs}));
}

}  // namespace
}  // namespace dezaz
