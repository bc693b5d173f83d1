/*
 * Takes a player's own room through its life: creating, changing, upgrading, inviting and leaving.
 * Several tests begin with BuyPrivateRoom, which taps through the purchase into the lobby, and
 * then act through the settings or a view model made for the purpose. MyRoom asks the service
 * again, so the checks rest on the room as the backend reports it and not on what a view happens
 * to show. Where a request has to fail, the refusal is scripted before the taps that lead to it.
 */
#include "engine/device/RecordingDevice.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/viewmodels/InviteFriendsViewModel.h"
#include "rooms/viewmodels/settings/RoomSettingsViewModel.h"
#include "rooms/views/create/RoomPlanView.h"
#include "rooms/views/testing/RoomScreensTest.h"

namespace dezaz::rooms {
namespace {

constexpr char roomCreation[] = "POST /api/match_hub/room/";

struct OwnRoomTest : RoomScreensTest {
    Button& ButtonNamed(std::string_view name) { return *Player().WaitFor(name).GetComponent<Button>(); }
    // Settle lets the reply arrive before Get reads it. The call needs a room to exist, since
    // value() has nothing to return otherwise.
    RoomSummary MyRoom() {
        const auto room = Services().roomListService->GetMyRoom();
        Settle();
        return room.Get().value();
    }
    // Ends in the lobby of a private room whose password is "secret", with the plan that was
    // preselected.
    void BuyPrivateRoom() {
        OpenList();
        Settle({"createRoomButton", "invitation/switch", "privacy/switch"});
        Fill("roomNameInput", "اتاق من");
        Fill("passwordInput", "secret");
        Settle({"confirmBtn", "purchaseButton"});
        Player().WaitFor("RoomLobbyView");
    }
    void OpenSettings() {
        Services().settingsNavigation->ShowRoomSettings();
        Settle();
    }
};

TEST_F(OwnRoomTest, ABadNameOrPasswordKeepsTheButtonOffAndSaysWhy) {
    OpenList();
    Settle({"createRoomButton", "privacy/switch"});
    // Each row is a name, a password and part of the expected message, with nullptr for a form
    // that is accepted. Neighbouring rows differ in one field, so each refusal has one cause: "ab"
    // fails where "abc" passes, and "12" fails where "123" passes.
    const struct {
        const char *name, *password, *message;
    } cases[] = {{"   ", "123", "نام روم باید بین"},
                 {"ab", "123", "حداقل ۳ کاراکتر"},
                 {"abc", "12", "رمز عبور الزامی است"},
                 {"abc", "123", nullptr}};
    for (const auto& [name, password, message] : cases) {
        Retype("roomNameInput", name);
        Retype("passwordInput", password);
        Player().PressKey(Key::Enter);
        RunFor(1);
        // The button must be on exactly when no message is expected; name and password are printed
        // to tell which row failed.
        EXPECT_EQ(ButtonNamed("confirmBtn").IsInteractable(), !message) << name << password;
        EXPECT_TRUE(message ? IsShown(message) : !IsShown("errorMessageText")) << name << password;
    }
}

TEST_F(OwnRoomTest, FailuresKeepTheFormAndADoubleTapBuysTheHighlightedDurationOnce) {
    OpenList();
    // The refusal is used up by the first confirmation. The second tap on confirmBtn follows
    // without any retyping, so it reaches the plans only if the form has kept its name.
    backend.AnswerOnce("/api/match_hub/room/type", standin::Reply::Refusal(500));
    Play({"createRoomButton", "invitation/switch"});
    Fill("roomNameInput", "اتاق من");
    Settle({"confirmBtn"});
    EXPECT_FALSE(IsShown("ChooseRoomTypeView") || LoadingOverlayPresenter::IsVisible());

    // Refuses the first purchase. The plans stay open behind the message, with the three hours
    // still chosen.
    backend.AnswerOnce(roomCreation, standin::Reply::Refusal(500));
    Settle({"confirmBtn", "۳ ساعت", "purchaseButton"});
    EXPECT_FALSE(LoadingOverlayPresenter::IsVisible());
    Play({"متوجه شدم"});

    Button& purchase = ButtonNamed("purchaseButton");
    // Both clicks are emitted before the client runs again, so the second one comes while the
    // first purchase is still under way.
    purchase.onClick.Emit();
    purchase.onClick.Emit();
    Settle();
    Player().WaitFor("RoomLobbyView");
    // One refused request and one successful one. A third would mean that the double tap had
    // bought twice.
    EXPECT_EQ(backend.Requests(roomCreation).size(), 2u);
    const RoomSummary room = MyRoom();
    EXPECT_TRUE(room.CanJoinViaDeepLink);
    // The room ends about three hours from the backend's present time, which is the duration
    // picked before the refusal. The tolerance of 0.1 hours is six minutes.
    EXPECT_NEAR((room.EndTime - backend.Lock()->Now()).TotalHours(), 3, 0.1);
}

TEST_F(OwnRoomTest, APrivateRoomIsSavedWithoutItsPasswordAndUpgraded) {
    BuyPrivateRoom();
    OpenSettings();
    EXPECT_TRUE(IsShown("اتاق عادی : ۱ ساعت"));
    // Nothing has been changed yet, so there is nothing to confirm.
    EXPECT_FALSE(ButtonNamed("confirmButton").IsInteractable());
    Play({"readiness/switch", "changeRoomInfoBtn"});
    // Typed without naming a field: the text goes to the name input that the rename button has
    // just activated.
    Player().Type("نام تازه");
    const std::string id = MyRoom().RoomId;
    // Another name arrives from outside in the middle of the edit. The typed one must survive it,
    // which the check after the upgrade confirms.
    Services().events->RoomInfoUpdated.Emit({id, {.Name = "دیگری"}});
    Settle({"confirmButton"});
    const auto updates = backend.Requests(Format("/api/match_hub/room/{}/update/", id));
    ASSERT_EQ(updates.size(), 1u);
    // The password was left alone, so the update must not mention it; the room was private before
    // and nothing new was entered.
    EXPECT_FALSE(Contains(updates[0].text, "password"));

    Settle({"changeRoomToVip", "upgradeButton"});
    const RoomSummary room = MyRoom();
    EXPECT_EQ(room.Name, "نام تازه");
    EXPECT_TRUE(room.IsVip && room.IsReadyToPlay);
    Player().WaitFor("RoomSaleView");
}

TEST_F(OwnRoomTest, TheVipCommandBuysTheFirstDurationOnce) {
    BuyPrivateRoom();
    const auto settings = std::make_shared<RoomSettingsViewModel>(MyRoom(), true, true);
    // The second call follows before the first has been answered, so it must be ignored and not
    // charged.
    for (int twice = 0; twice < 2; ++twice) settings->ConvertToVipCommand.Execute();
    Player().WaitFor("RoomSaleView");
    EXPECT_TRUE(settings->IsVipRoom.Value());
    // One upgrade leaves 80 gems; a second charge would show as a lower amount.
    EXPECT_EQ(backend.Lock()->holdings.Amount(Services().player.AccountId, "gem"), 80);

    Player().Back();
    Play({"sponsor"});
    Player().WaitFor("میخوای میز رو مهمونی کنی؟\n۲۰درصد تخفیف روی هزینه اتاق اعمال شده است.");
}

TEST_F(OwnRoomTest, TooLittleMoneyIsSaidAndKeepsThePlans) {
    OpenList();
    // Takes the coins away in the backend's books, so that the remainder can't pay for the plan.
    // It is an ASSERT because the rest would prove nothing if the coins were still there.
    ASSERT_TRUE(backend.Lock()->holdings.Spend(Services().player.AccountId, {{"coin", 1950}}));
    Play({"createRoomButton"});
    Fill("roomNameInput", "اتاق من");
    Play({"confirmBtn", "purchaseButton"});
    Player().WaitFor("موجودی شما کافی نیست.");
    Player().Back();
    // Closing the message returns to the plans, with no loading overlay left on top.
    EXPECT_TRUE(IsShown("ChooseRoomTypeView") && !LoadingOverlayPresenter::IsVisible());
}

TEST_F(OwnRoomTest, EveryWayOfInvitingGivesALinkToTheRoom) {
    BuyPrivateRoom();
    Settle({"RoomLobbyView/invite"});
    OpenSettings();
    Settle({"inviteBtn"});
    RecordingDevice& device = RecordingDevice::Current();
    // Emptied so that the text read below can only come from the copy command and not from an
    // earlier invitation.
    device.clipboardText.clear();
    InviteFriendsViewModel invite;
    invite.CopyDeepLinkCommand.Execute();
    Settle();

    // One text was shared from the lobby and one from the settings. Copying goes to the clipboard
    // and adds nothing here.
    ASSERT_EQ(device.shared.size(), 2u);
    EXPECT_TRUE(Contains(device.shared[0].text, "نیلوفر"));
    const RoomSummary room = MyRoom();
    for (const std::string& text : {device.shared[0].text, device.shared[1].text, device.clipboardText}) {
        // Each text is read back by the parser, so a link counts only if both the room id and the
        // code can be recovered from it.
        const auto link = InviteShareService::TryParse(text);
        EXPECT_TRUE(link && link->RoomId == room.RoomId && link->DeepLinkCode == room.DeepLinkCode) << text;
    }
}

TEST_F(OwnRoomTest, ARenameChangesNothingElse) {
    BuyPrivateRoom();
    // The test gives up its own pointer to the view model as soon as this statement ends, so the
    // rename has to finish without the test keeping it alive.
    std::make_shared<RoomSettingsViewModel>(MyRoom(), true, true)->ChangeRoomInfo();
    Fill("nameInputField", "new name");
    Settle({"confirmBtn"});
    const RoomSummary room = MyRoom();
    // The room must still be private: sending a new name may not reset the join type.
    EXPECT_TRUE(room.Name == "new name" && room.IsPrivate());
    EXPECT_TRUE(IsShown("new name"));
}

TEST_F(OwnRoomTest, ARefusedExitKeepsTheLobbyAndADeletionLeadsToTheList) {
    BuyPrivateRoom();
    OpenSettings();
    // Only the first exit is refused, so the same button can succeed the second time.
    backend.AnswerOnce("/api/match_hub/room/me/owner-leave/", standin::Reply::Refusal(500));
    Settle({"exitBtn", "ConfirmPopupButtonView"});
    EXPECT_TRUE(IsShown("RoomLobbyView") && RoomOwnerPrefs::HasOwnerRoomId());

    // The option row is tapped in between, which turns the exit into a deletion.
    Settle({"exitBtn", "toggleOptionRow", "ConfirmPopupButtonView"});
    EXPECT_TRUE(IsShown("RoomListView") && !IsShown("RoomLobbyView") && !IsShown("ConfirmPopupView"));
    // The remembered ids have to go as well, both that of the owned room and that of the joined
    // one.
    EXPECT_FALSE(RoomOwnerPrefs::HasOwnerRoomId() || RoomMembershipPrefs::HasJoinedRoomId());
}

TEST_F(OwnRoomTest, ThePlanCardSellsOnlyADurationThatHasAPrice) {
    OpenList();
    auto* card = Instantiate<RoomPlanView>(Player().WaitFor("RoomListView"));
    // Two durations but a single price: "short" comes first and sells as price 7, while "long" is
    // left without one.
    card->Init({.PriceOptions = {{.Duration = "short"}, {.Duration = "long"}}, .ConvertedPrices = {{7, "gem", 20}}});
    int bought = 0;
    card->OnPurchaseClicked.Connect([&bought](int priceId) { bought = priceId; });
    Play({"dropDown", "short", "purchaseButton", "dropDown", "long"});
    EXPECT_EQ(bought, 7);
    // The last choice was "long", and the button has to disappear instead of offering something
    // without a price.
    EXPECT_FALSE(IsShown("purchaseButton"));
}

}  // namespace

}  // namespace dezaz::rooms
