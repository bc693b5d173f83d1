// Kills the real program while the player buys, claims and plays. He then holds what the backend's other books say he
// has bought, claimed and won: no less and no more.
#include "app/testing/MatchMoney.h"
#include "app/testing/Phone.h"
#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/feature/standin/Offers.h"
#include "shop/feature/standin/Sale.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin {
namespace {

constexpr int killedPlayer = 1001;
// Both ids must exist among the market's packages and offers, since the lookups below dereference
// the result at once.
constexpr int fortyGems = 1, offerOfThreeItems = 301;

// By currency; what is not held is left out.
struct Amounts : std::map<std::string, int> {
    // Changes the amounts by each lot, multiplied by how often it was bought or won; a negative
    // count takes away and zero changes nothing. Entries that reach zero are erased, because maps
    // are compared whole: 100 gems less 100 must equal a map that never named gems.
    void Add(const std::vector<Lot>& lots, int times = 1) {
        for (const Lot& lot : lots) (*this)[lot.currency] += times * lot.amount;
        std::erase_if(*this, [](const auto& entry) { return entry.second == 0; });
    }
};

// Goes through Add as the expected amounts do, so a holding of zero is left out on both sides of a
// comparison.
Amounts HeldIn(World& world) {
    Amounts held;
    for (const Holding& holding : world.holdings.Of(killedPlayer)) {
        held.Add({{holding.currency->name, holding.amount}});
    }
    return held;
}

// Adds the offer's goods and takes off its price as often as the backend counts the offer as
// bought. After a kill before the purchase that count is 0 and nothing changes; a count of 2 would
// double both the goods and the price.
void BookOffer(World& world, Amounts& due) {
    const market::Offer& offer = *market::FindOffer(offerOfThreeItems);
    const int times = offer.BoughtBy(world, killedPlayer);
    due.Add(offer.package.goods, times);
    due.Add({{offer.package.unit, offer.package.price}}, -times);
}

// Every receipt is money that he has paid.
void BookReceipts(World& world, Amounts& due) {
    // The number of entries in his store record is the number of times the package's goods are
    // due.
    due.Add(market::FindPackage(fortyGems)->goods, StateOfPlayer(world, "store", killedPlayer).Size());
}

// Leaves two packages waiting for him from two different sample players, once the gifting entry of
// the configuration is switched on.
void SendTwoGifts(World& world) {
    SetConfigurationEntry(world, "Gifting_feature_activation", {{"is_active", true}});
    for (int giver = 0; giver < 2; ++giver)
        market::Deliver(world, {*market::FindPackage(fortyGems), SamplePlayerId(giver), killedPlayer});
}

void BookGifts(World& world, Amounts& due) {
    // Two gifts were sent, so those no longer waiting count as claimed: one still waiting gives 2
    // - 1 = 1 package due. The signed size keeps this subtraction out of unsigned arithmetic.
    due.Add(market::FindPackage(fortyGems)->goods, 2 - std::ssize(market::WaitingGifts(world, killedPlayer)));
}

// Every bill that is marked so has been paid on the web page.
void BookPayPages(World& world, Amounts& due) {
    // The flag serves as the count, 1 for a paid bill and 0 for an open one. Bills are not told
    // apart by player, so this holds only while nobody else pays in the same world.
    for (const auto& [token, bill] : world.State("gateway").Members())
        due.Add(market::FindPackage(fortyGems)->goods, bill["isPaid"].AsBool());
}

void BookDailyReward(World& world, Amounts& due) {
    // Each day of the streak stands for one reward of 50 coins, so a first claim makes 50 due.
    due.Add({{"coin", 50}}, StateOfPlayer(world, "daily_reward", killedPlayer)["streak"].AsInt());
}

void BookVideos(World& world, Amounts& due) {
    due.Add(market::VideoPackages().back().goods, StateOfPlayer(world, "videos", killedPlayer)["watched"].AsInt());
}

void BookMatches(World& world, Amounts& due) {
    due.Add({{"coin", CoinsFromMatches(world, killedPlayer)}});
}

// One way to gain or spend, as a script for the phone and a function that works out from the
// backend's records what the script should have changed. A new errand needs a record other than
// the holdings themselves, or the comparison would prove nothing.
struct Errand {
    const char* name;
    const char* steps;
    // Called after the play with the balance from before it, to which it adds what the records
    // show.
    void (*book)(World& world, Amounts& due);
    // Called before that balance is taken, so anything it gives him is not counted as the errand's
    // gain.
    void (*prepare)(World& world) = [](World&) {};
    // A store purchase that was cut before its verification is finished by buying it again.
    bool isRepeated = false;
    // An errand that names its own options replaces the whole list, so it must repeat the defaults
    // that it still wants, as PayPage does.
    std::vector<std::string> options = {"--guest", "--no-samples"};
};

// The suite takes its test names from this text, so each name must be unique and hold only
// letters, digits and underscores.
void PrintTo(const Errand& errand, std::ostream* out) {
    *out << errand.name;
}

const Errand errands[] = {
    {"Offer",
     "until homeTab; tap shopTab; until package1/purchaseButton; wait 3; tap limited-section-tab; wait 3; "
     "tap package301/purchaseButton; tap shopPackageUnityView/purchaseButton; until RewardReceiverOverlay",
     BookOffer},
    {.name = "Store",
     .steps = "until homeTab; tap shopTab; until package1/purchaseButton; tap package1/purchaseButton; until pay; "
              "tap pay; until RewardReceiverOverlay",
     .book = BookReceipts,
     .isRepeated = true},
    {.name = "PayPage",
     .steps = "until homeTab; tap shopTab; until package1/purchaseButton; tap package1/purchaseButton; until pay; "
              "tap pay; until RewardReceiverOverlay",
     .book = BookPayPages,
     .options = {"--guest", "--no-samples", "--market", "Website"}},
    // It is offered only with the samples.
    {.name = "DailyReward",
     .steps = "until homeTab; tap claimButton; tap Popup_RewardResult/collect; gone Popup_RewardResult",
     .book = BookDailyReward,
     .options = {"--guest"}},
    {"Gifts", "until claimSingle; tap claimSingle; until ۲/۲; tap claimAll; gone claimAll", BookGifts, SendTwoGifts},
    {"Video",
     "until homeTab; tap shopTab; until package42/purchaseButton; tap package42/purchaseButton; until collect; "
     "tap collect; until RewardReceiverOverlay",
     BookVideos},
    {"Match",
     "until homeTab; wait 4; tap newMatchButtonGameObject; until withoutGodButton; tap withoutGodButton; "
     "tap سرور اختصاصی; "
     "until openResultButton",
     BookMatches, [](World& world) { world.players.Get(killedPlayer).Set("age_range", 2); }},
};

class KilledClientsWalletTest : public testing::TestWithParam<Errand> {
protected:
    // Prepares one phone that every run copies. The order matters: the first play brings the
    // player to the home tab, then he is granted gems and the errand's own preparation, and only
    // then is his balance noted.
    KilledClientsWalletTest() {
        setenv("DEZAZ_TABLE", "seats=6 lobby=0 pace=200 seed=1", true);
        prepared.Play("until homeTab; wait 1");
        prepared.WithWorld([this](World& world) {
            world.holdings.Grant(killedPlayer, {{"gem", 100}});
            GetParam().prepare(world);
            before = HeldIn(world);
        });
        // Set last, so the preparing run uses the default options whatever the errand asks for.
        prepared.options = GetParam().options;
    }

    // Starts the phone again, adds what the errand's records show to the earlier balance, and
    // expects both the holdings and the screen to agree. The sum is returned so that the test can
    // see whether the errand moved anything.
    Amounts ExpectBooksToBalance(Phone& phone) {
        EXPECT_TRUE(phone.StartsIntoItsAccount());
        Amounts due = before;
        phone.WithWorld([&](World& world) {
            GetParam().book(world, due);
            EXPECT_EQ(HeldIn(world), due);
        });
        // The quotation marks make the number match a whole text on the screen, so 40 is not found
        // inside 140. A currency that is not held is expected to show as zero.
        for (const char* currency : {"coin", "gem"})
            EXPECT_TRUE(Contains(phone.screen, Format("\"{}\"", PersianNumber(due[currency])))) << currency;
        return due;
    }

    Phone prepared{{"--guest", "--no-samples"}};
    Amounts before;
};

INSTANTIATE_TEST_SUITE_P(Errands, KilledClientsWalletTest, testing::ValuesIn(errands),
                         testing::PrintToStringParamName());

TEST_P(KilledClientsWalletTest, NoCoinOrItemIsLostOrDoubled) {
    const Errand& errand = GetParam();
    Phone spared = prepared;
    // The uncut run measures how long the errand takes and how much it writes, which bounds the
    // random moments below. It must also change the balance, or kills during it would prove
    // nothing.
    const Killer::Moment wholeRun = spared.Play(errand.steps);
    ASSERT_NE(ExpectBooksToBalance(spared), before);

    // Takes a tenth of the kill count but at least one: 37 gives 3, and 4 gives 1 instead of 0.
    // The loop ends at the first failure.
    for (int killsLeft = std::max(KillCount() / 10, 1); killsLeft > 0 && !HasFailure();) {
        AllowTimeForOneMoreKill();
        Phone phone = prepared;
        // Each attempt starts from a copy of the prepared phone, so no kill inherits what an
        // earlier one left behind.
        const Killer::Moment end = phone.PlayUntilKilled(errand.steps, wholeRun.RandomUpTo());
        SCOPED_TRACE(Format("Killed after {} ms and {} writes", end.milliseconds, end.writes));
        // A run that finished before its moment came does not count as a kill, though its books
        // are still checked.
        killsLeft -= phone.wasKilled;
        // Repeating is harmless to the sum even when the first purchase went through, since the
        // second adds a receipt of its own.
        if (errand.isRepeated) phone.Play(errand.steps);
        ExpectBooksToBalance(phone);
    }
}

}  // namespace
}  // namespace dezaz::standin
