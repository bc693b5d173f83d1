/*
 * Plays the inventory panel as a player would, with taps and drags in a running client, and checks
 * the outcome in the screens, the client's data and the records of a test backend. Give and Lend
 * change what the player holds in that backend, Taps carries the client from screen to screen, and
 * Selected and Posts read back what reached the backend. Settings and planted replies must be in
 * place before the step that makes the client ask for them.
 */
#include "app/testing/ClientTest.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/standin/Configuration.h"
#include "shop/inventory/InventoryRequests.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/inventory/views/InventoryTile.h"

namespace dezaz::shop {
namespace {

// In seconds, the unit in which the tests also step the engine.
constexpr int anHour = 3600;

struct InventoryPanelTest : ClientTest {
    static int Me() { return data::OwnPlayerId(); }
    // Changes the backend alone. The client is not told, so a test grants before it opens the
    // panel or announces the change itself.
    void Give(const std::vector<standin::Lot>& lots) { backend.Lock()->holdings.Grant(Me(), lots); }
    // For an hour, which no slowness of a test uses up. The client hears of it as after a purchase.
    void Lend(const std::vector<std::string>& items) {
        for (const std::string& item : items) Give({{item, 1, anHour}});
        data::RefreshWalletAndAnnounce();
        NotifyInventoryChanged();
        RunFor(2);
        AwaitReplies();
    }
    void Taps(std::initializer_list<std::string_view> targets) {
        // One target at a time, with half a second and the replies awaited between, so that the
        // next target is sought on a settled screen.
        for (const std::string_view target : targets) {
            Play({target});
            RunFor(0.5);
            AwaitReplies();
        }
    }
    void Open() { Taps({"playerAvatar", "inventoryButton"}); }
    Vec2 PlaceOf(std::string_view name) { return Driver::PlaceOf(Player().WaitFor(name)); }
    // Such as "chair_1 table_item_2@1".
    std::string Selected(std::string_view prefix) {
        // One entry per selection: an item chosen for two days is named twice, one chosen for none
        // is left out, and day 0 is written without "@".
        std::vector<std::string> names;
        for (const standin::Holding& held : backend.Lock()->holdings.Of(Me())) {
            if (!held.currency->name.starts_with(prefix)) continue;
            for (const auto& selection : held.selections)
                names.push_back(held.currency->name + (selection.day ? Format("@{}", selection.day) : ""));
        }
        return Join(names, " ");
    }
    // A count, so that a test can also show that closing the panel sent nothing.
    size_t Posts(const std::string& path) {
        return backend.Requests("POST /api/player/inventory/section/" + path).size();
    }
};

TEST_F(InventoryPanelTest, ACouponDraggedOntoAPinKeepsItsPlaceOverARestart) {
    StartAsGuest();
    Open();
    // Closing with nothing changed must not post.
    Taps({"closeInventory", "inventoryButton"});
    EXPECT_EQ(Posts("coupon/update/"), 0u);
    Taps({"کوپن", "card_cake", "استفاده"});
    // The use button has brought out the ghost, and dropping it on slot2 gives Cake the priority 2
    // expected below. The coupon that was not pinned has 0.
    Player().Drag(PlaceOf("ghostView"), PlaceOf("slot2"));
    Taps({"closeInventory"});
    // After a restart the order can't come from the panel's memory.
    Restart();
    AwaitMainMenu();
    AwaitReplies();
    const auto& sorter = foundation::ServiceLocator::Find<InventoryDataSorterService>();
    EXPECT_EQ(sorter.PriorityOf(SortedItems::Coupons, "Cake"), 2);
    EXPECT_EQ(sorter.PriorityOf(SortedItems::Coupons, "egg"), 0);
    EXPECT_EQ(Posts("coupon/update/"), 1u);
}

TEST_F(InventoryPanelTest, ARefusedChairIsToldAndSentAgainWhenTheCardCloses) {
    StartAsGuest();
    Give({{"chair_2"}});
    Open();
    // Stands in for a single reply, so the first save is refused and the next one reaches the
    // backend's own handling.
    backend.AnswerOnce("/api/player/inventory/section/decorative/select-items/", standin::Reply(500, "{}"));
    Taps({"تزیینات", "slot1/button", "card_chair_2", "استفاده", "closeInventory"});
    EXPECT_TRUE(IsShown("تغییرات ذخیره نشد"));
    EXPECT_EQ(Selected("chair"), "chair_Default");
    Player().Back();
    RunFor(1);
    AwaitReplies();
    EXPECT_EQ(Selected("chair"), "chair_2");
}

TEST_F(InventoryPanelTest, DaysAreFilledAndEmptiedOverSeveralClosesWithoutPlacingTwice) {
    StartAsGuest();
    Give({{"table_item_1"}, {"table_item_2"}});
    Open();
    Taps({"رومیزی", "plusSlot", "card_table_item_1", "استفاده", "plusSlot", "card_table_item_2", "استفاده",
          "closeInventory"});
    // The first item took day 1 and the second day 2.
    EXPECT_EQ(Selected("table"), "table_item_1@1 table_item_2@2");
    Taps({"inventoryButton", "closeInventory"});
    EXPECT_EQ(Posts("table-item/select-items/"), 1u);
    // Emptying day 1 moves the later item up: table_item_2 goes from "@2" to "@1".
    Taps({"inventoryButton", "رومیزی", "slot1/actionButton", "closeInventory"});
    AwaitReplies();
    EXPECT_EQ(Selected("table"), "table_item_2@1");
}

TEST_F(InventoryPanelTest, AFailedLoadSaysSoAndIsTriedAgain) {
    StartAsGuest();
    // Lets the requests of the start finish, or one of them could use up a reply planted below.
    AwaitReplies();
    for (int i = 0; i < 2; ++i) backend.AnswerOnce("/api/inventory-section/", JsonNode::Object());
    Open();
    EXPECT_TRUE(IsShown("خطا در دریافت اطلاعات"));
    Taps({"retry", "کوپن"});
}

TEST_F(InventoryPanelTest, AnUnreadableItemIsLeftOutAndTheOthersStay) {
    StartAsGuest();
    // The first item has an array for its id and the second an object for its currency type. Only
    // the third can be read, and it must survive its neighbours.
    const PlayerInventoryGetterResponse reply(*JsonNode::Parse(R"([{"section_slug": "table-item", "items": [
        {"id": [null], "currency": {"type": 5}}, {"id": 2, "currency": {"type": {}}},
        {"id": 3, "currency": {"type": 5}}]}])"));
    const std::vector<data::TableItem> items = reply.ToItems().tableItems;
    ASSERT_EQ(items.size(), 1u);
    EXPECT_EQ(items[0].Id, 3);
}

TEST_F(InventoryPanelTest, ALoanEndsOnceUnlessItWasBought) {
    StartAsGuest();
    Lend({"sticker_9", "chair_1"});
    // As on another device: nothing tells this client.
    Give({{"chair_1"}});
    // Backend and client both move two hours on, past the one-hour loans. By then chair_1 is owned
    // as well, while sticker_9 is only lent.
    backend.Lock()->AdvanceClock(2 * anHour);
    engine->Step(2 * anHour);
    Taps({"confirmButton"});
    // A second notice after the popup was confirmed must not bring it back.
    NotifyInventoryChanged();
    RunFor(5);
    EXPECT_FALSE(IsShown("Popup_ExpiredInventoryLoanItems"));
}

TEST_F(InventoryPanelTest, ALentAvatarGoesWithOnePopupInTheMenuAndWhileTheGameIsClosed) {
    StartAsGuest();
    // The first pass lets the loan end while the client runs, the second while it is closed.
    for (const bool isClosed : {false, true}) {
        SCOPED_TRACE(isClosed);
        // A separate avatar for each pass, so that the first can't affect the checks of the
        // second.
        const std::string id = isClosed ? "20" : "21";
        Lend({"avatar_" + id});
        EXPECT_TRUE(Contains(data::Field<data::AvatarInventory>().value, id));
        backend.Lock()->AdvanceClock(2 * anHour);
        if (isClosed) RestartEngine();
        const DateTime later = backend.Lock()->Now();
        // Steps by the gap between the two clocks, whatever it is after a restart of the engine.
        // Start comes afterwards, so the closed client wakes with the loan already over.
        engine->Step((later - Time::UtcNow()).TotalSeconds());
        if (isClosed) Start();
        Taps({"Popup_ExpiredInventoryLoanItems/confirmButton"});
        RunFor(5);
        EXPECT_FALSE(IsShown("Popup_ExpiredInventoryLoanItems"));
        EXPECT_FALSE(Contains(data::Field<data::AvatarInventory>().value, id));
    }
}

TEST_F(InventoryPanelTest, WithTheServersSwitchOffThereIsNoButton) {
    standin::SetConfigurationEntry(*backend.Lock(), "Inventory_feature_activation", {{"is_active", false}});
    StartAsGuest();
    Taps({"playerAvatar"});
    // Shows that the profile has opened. Without this wait the missing button would prove nothing.
    Player().WaitFor("editAvatar");
    EXPECT_FALSE(IsShown("inventoryButton"));
}

}  // namespace
}  // namespace dezaz::shop
