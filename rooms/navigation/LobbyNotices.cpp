// The lobby's questions, notices and toasts.
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/ConfirmPopupView.h"
#include "rooms/views/ViewFactory.h"

namespace dezaz::rooms {
namespace {

// Shared by the notices, whose one button says it, and by the start question, where it is the
// button that declines.
constexpr char okText[] = "باشه";

void CloseConfirmPopup() {
    Views().CloseViews<ConfirmPopupView>();
}

// For notices that ask for nothing further: the button just closes the popup. Where reading it
// must lead somewhere, use ShowNoticeThen.
void ShowNotice(std::string title, std::string text) {
    ConfirmPopupView::Open(std::move(title), std::move(text)).AddCloseButton(okText);
}

// The back button does what the only other button does.
void ShowNoticeThen(std::string title, std::string text, const Action& onRead) {
    ConfirmPopupView& popup = ConfirmPopupView::Open(std::move(title), std::move(text));
    // The action is given to the back button and to the visible one, so the notice cannot be left
    // without it. AddButton is not AddCloseButton, which is why notices that stay in the lobby
    // pass CloseConfirmPopup as their action.
    popup.SetBackCallback(onRead);
    popup.AddButton(okText, onRead);
}

void ReturnToList() {
    Services().settingsNavigation->ShowRoomList();
}

std::string GivenOr(const std::string& text, const char* fallback) {
    // Spaces alone count as no text, so a message of "  " gives the fallback.
    return IsBlank(text) ? fallback : text;
}

}  // namespace

void RoomLobbyNavigation::ShowRoomRemovedPopup() {
    ShowNoticeThen("اتاق حذف شد", "این اتاق حذف شده است. برای ادامه، به لیست اتاقها برگردید.", ReturnToList);
}

void RoomLobbyNavigation::ShowRoomBannedPopup() {
    ShowNoticeThen("شما بن شدید", "دسترسی شما به این اتاق مسدود شده است.", ReturnToList);
}

void RoomLobbyNavigation::ShowRoomKickedPopup() {
    ShowNoticeThen("شما اخراج شدید", "شما از این اتاق اخراج شدید.", ReturnToList);
}

void RoomLobbyNavigation::ShowTableKickedPopup() {
    // Losing the seat does not end the visit, so reading this closes the popup and leaves the
    // player in the lobby. The room notices above go back to the list.
    ShowNoticeThen("اخراج از میز", "شما از میز اخراج شدید.", CloseConfirmPopup);
}

void RoomLobbyNavigation::ShowBecameOwnerPopup() {
    ShowNoticeThen("شما صاحب اتاق شدید", "از این پس شما صاحب این اتاق هستید.", CloseConfirmPopup);
}

void RoomLobbyNavigation::ShowMatchStartedNotAtTablePopup() {
    // The room is left at once, before the notice is read. Without a lobby there is nothing to
    // leave, but the notice still appears.
    if (lobby_) lobby_->RequestLeaveRoom(true, false, false);
    ShowNoticeThen("بازی شروع شد",
                   "بازی این اتاق شروع شد و شما پشت میز نیستید. برای دیدن اتاقها به لیست اتاقها برگردید.", [] {
                       // Both markers are cleared before the list opens, so that whatever reads
                       // them from there on no longer finds this room. This waits until the notice
                       // is read.
                       RoomMembershipPrefs::ClearJoinedRoomId();
                       RoomOwnerPrefs::ClearOwnerRoomId();
                       ReturnToList();
                   });
}

void RoomLobbyNavigation::ShowReportWillBeReviewedPopup() {
    ShowNotice("گزارش ثبت شد", "گزارش شما ثبت شد و بررسی خواهد شد.");
}

void RoomLobbyNavigation::ShowRoomAlreadyReportedPopup() {
    ShowNotice("گزارش قبلا ثبت شده", "این اتاق را قبلا گزارش کردهاید و گزارش شما در حال بررسی است.");
}

void RoomLobbyNavigation::ShowAlreadyPaidPopup() {
    ShowNotice("هزینه پرداخت شده", "قبلا هزینه پرداخت شده است.");
}

void RoomLobbyNavigation::ShowTableJoinRequestFailedPopup(const std::string& message) {
    // A blank message is replaced by a general sentence, so the popup does not appear without a
    // text.
    ShowNotice("ارسال درخواست ناموفق بود", GivenOr(message, "در حال حاضر امکان ارسال درخواست وجود ندارد."));
}

void RoomLobbyNavigation::ShowTableJoinRequestSentPopup() {
    Services().toast->Show("درخواست شما برای پیوستن به میز با موفقیت ارسال شد.", ToastType::Success);
}

void RoomLobbyNavigation::ShowTableJoinRequestResultToast(const std::string& message, ToastType type) {
    // A blank message shows no toast at all. The two match toasts below put a standard sentence in
    // its place.
    if (!IsBlank(message)) Services().toast->Show(message, type);
}

void RoomLobbyNavigation::ShowMatchStartedToast(const std::string& detail) {
    Services().toast->Show(GivenOr(detail, "بازی شروع شد."), ToastType::Success);
}

void RoomLobbyNavigation::ShowMatchStartFailedToast(const std::string& detail) {
    Services().toast->Show(GivenOr(detail, "شروع بازی ناموفق بود."), ToastType::Error);
}

void RoomLobbyNavigation::ShowStartMatchConfirm() {
    // The count is taken when the popup opens and does not follow later changes; without a lobby
    // it is 0. The digits are converted after formatting, so the fixed 9 in the sentence goes
    // through the same conversion as the count.
    ConfirmPopupView& popup = ConfirmPopupView::Open(
        "شروع بازی",
        ToPersianDigits(Format(
            "{} بازیکن آماده هستند. آیا میخواهید بازی را شروع کنید؟\n"
            "شما میتوانید بازی این اتاق را با حداقل 9 بازیکن شروع کنید همچنین تمام بازیکن های دور میز باید در حالت آماده ام قرار داشته باشند.",
            lobby_ ? lobby_->GetReadyTableParticipantCount() : 0)));
    popup.SetBackCallback(CloseConfirmPopup);
    // The lobby is looked at again on the press, because it may have gone while the question stood
    // open. The count in the text only informs: StartMatch is called whatever it was.
    popup.AddButton("شروع بازی", Bind(this, [this] {
                        CloseConfirmPopup();
                        if (lobby_) lobby_->StartMatch();
                    }));
    popup.AddCloseButton(okText, ButtonType::Secondary);
}

void RoomLobbyNavigation::ShowPayGameFeeConfirm() {
    // The lobby is tested first, so without one the tutorial is not advanced either. When
    // TryAdvance takes the press as its sponsor step, no question about payment appears.
    if (!lobby_ || Tutorial().TryAdvance(RoomTutorialStepId::Sponsor)) return;
    const int discount = lobby_->ReadyActionDiscountPercent();
    const LobbyPrice price = lobby_->PayForAllPrice();
    std::string text = "میخوای میز رو مهمونی کنی؟";
    // A discount below 1 percent counts as none. The same test picks the price on the button, so
    // the sentence and the amount agree.
    if (discount >= 1) text += Format("\n{}درصد تخفیف روی هزینه اتاق اعمال شده است.", PersianNumber(discount));
    ConfirmPopupView& popup = ConfirmPopupView::Open("مهمون کردن میز", text);
    popup.SetBackCallback(CloseConfirmPopup);
    // With a discount of 20, an amount of 100 and a discounted amount of 80, the button shows 80;
    // with a discount of 0 it shows 100. Both amounts come from the lobby, and nothing is
    // calculated here.
    popup.AddButton("آره", Bind(this, &RoomLobbyNavigation::HandlePayForAllAsync))
        ->SetPrice(discount >= 1 ? price.discountedAmount : price.amount, price.currency);
    popup.AddCloseButton("نه", ButtonType::Secondary);
}

// The popup goes first: by the time of the answer it may be showing something else.
Task<> RoomLobbyNavigation::HandlePayForAllAsync() {
    using Outcome = RoomLobbyViewModel::PayForAllResult;
    CloseConfirmPopup();
    // The popup may have outlived the lobby, and then there is nobody to pay through.
    if (!lobby_) co_return;
    const Outcome outcome = co_await lobby_->PayForAllTable();
    // Two outcomes are told to the player here. Any other ends without a message from this method.
    if (outcome == Outcome::AlreadyPaid) ShowAlreadyPaidPopup();
    if (outcome == Outcome::InsufficientBalance)
        Services().toast->Show("برای پرداخت میز سکه کافی ندارید.", ToastType::Error);
}

// The question names nobody: the new owner is chosen in the inspector.
void RoomLobbyNavigation::TryTransferOwnership() {
    ConfirmPopupView& popup =
        ConfirmPopupView::Open("انتقال مالکیت", "آیا از انتقال میزبان و مالکیت خود اطمینان دارید؟");
    // Agreeing transfers nothing yet. It closes the question and opens the inspector, where the
    // choice is made.
    popup.AddButton("بله واگذار میکنم", Bind(this, [this] {
                        CloseConfirmPopup();
                        ShowRoomInspector();
                    }));
    popup.AddCloseButton("خیر", ButtonType::Secondary);
}

void RoomLobbyNavigation::ShowGodhoodRequestPopup(const std::string& requestUuid) {
    // Without an id neither answer could name its request, so the question is not asked.
    if (IsBlank(requestUuid)) return;
    ConfirmPopupView& popup = ConfirmPopupView::Open("دعوت به ناظر", "شما به ناظر این بازی دعوت شده اید؟");
    popup.SetBackCallback(CloseConfirmPopup);
    // The id is captured by value, since the parameter is a reference and the answer comes after
    // this call has returned.
    popup.AddButton("بله", Bind(this, [this, requestUuid] {
                        CloseConfirmPopup();
                        AcceptGodhood(requestUuid);
                    }));
    popup.AddButton(
        "نه",
        [requestUuid] {
            // A refusal needs nothing but the id and Services, so this handler has no use for the
            // navigation object and is not bound to it, unlike the acceptance above.
            CloseConfirmPopup();
            Services().api->DenyGodhoodRequest(requestUuid);
        },
        ButtonType::Secondary);
}

}  // namespace dezaz::rooms
