#include "app/testing/ClientTest.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/inventory/views/InventoryTile.h"

namespace dezaz::shop {
namespace {

struct InventoryPanelTest : ClientTest {
    static int Me() { return *ParseInt(data::Field<data::ID>().value); }
    void Give(const std::vector<standin::Lot>& lots) { backend.Lock()->holdings.Grant(Me(), lots); }
    void Taps(std::initializer_list<std::string_view> targets) {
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
        std::vector<std::string> names;
        for (const standin::Holding& held : backend.Lock()->holdings.Of(Me())) {
            if (!held.currency->name.starts_with(prefix)) continue;
            for (const auto& selection : held.selections)
                names.push_back(held.currency->name + (selection.day ? Format("@{}", selection.day) : ""));
        }
        return Join(names, " ");
    }
    size_t Posts(const std::string& path) {
        return backend.Requests("POST /api/player/inventory/section/" + path).size();
    }
};

TEST_F(InventoryPanelTest, ACouponDraggedOntoAPinKeepsItsPlaceOverARestart) {
    StartAsGuest();
    Open();
    Taps({"closeInventory", "inventoryButton"});
    EXPECT_EQ(Posts("coupon/update/"), 0u);
    Taps({"کوپن", "card_cake", "استفاده"});
    Player().Drag(PlaceOf("ghostView"), PlaceOf("slot2"));
    Taps({"closeInventory"});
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
    EXPECT_EQ(Selected("table"), "table_item_1@1 table_item_2@2");
    Taps({"inventoryButton", "closeInventory"});
    EXPECT_EQ(Posts("table-item/select-items/"), 1u);
    Taps({"inventoryButton", "رومیزی", "slot1/actionButton", "closeInventory"});
    AwaitReplies();
    EXPECT_EQ(Selected("table"), "table_item_2@1");
}

TEST_F(InventoryPanelTest, AFailedLoadSaysSoAndIsTriedAgain) {
    StartAsGuest();
    AwaitReplies();
    for (int i = 0; i < 2; ++i) backend.AnswerOnce("/api/inventory-section/", JsonNode::Object());
    Open();
    EXPECT_TRUE(IsShown("خطا در دریافت اطلاعات"));
    Taps({"retry", "کوپن"});
}

TEST_F(InventoryPanelTest, ALoanEndsOnceUnlessItWasBought) {
    StartAsGuest();
    Give({{"sticker_9", 1, 20}, {"chair_1", 1, 20}});
    NotifyInventoryChanged();
    RunFor(2);
    AwaitReplies();
    // As on another device: nothing tells this client.
    Give({{"chair_1"}});
    RunFor(25);
    Taps({"confirmButton"});
    NotifyInventoryChanged();
    RunFor(5);
    EXPECT_FALSE(IsShown("Popup_ExpiredInventoryLoanItems"));
}

}  // namespace
}  // namespace dezaz::shop
