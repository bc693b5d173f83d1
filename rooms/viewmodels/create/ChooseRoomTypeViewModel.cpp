/*
 * Turns the chosen price into a room. PurchasePlan completes the request by ChoosePrice, sends it
 * to the server and ends in RoomCreated or CreationFailed; during the tour it makes up a room
 * instead. A second press while one is under way, or an unknown price, ends without a signal.
 */
#include "rooms/viewmodels/create/ChooseRoomTypeViewModel.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "server/support/Utility.h"

namespace dezaz::rooms {

Task<> ChooseRoomTypeViewModel::PurchasePlan(int pricingId) {
    // Keeps the view model alive while the reply is awaited, even if its screen is closed.
    const auto self = Shared(this);
    const auto busy = Purchasing.TryEnter();
    // The order matters: a press that comes while busy must not reach ChoosePrice, which would
    // change the request under way.
    if (!busy || !ChoosePrice(pricingId)) co_return;
    if (Tutorial().IsRunning() && Tutorial().CurrentContext() == RoomTutorialContext::ChooseRoomType) {
        // Before the signal, so that the lobby it opens already counts as the tour's own.
        Tutorial().EnterTutorialRoom();
        co_return RoomCreated.Emit(BuildTutorialRoomSummary());
    }

    LoadingOverlayPresenter::Show();
    std::optional<RoomSummary> room;
    std::string reason, code;
    try {
        room = co_await Services().createRoomService->CreateRoom(request_);
    } catch (const CreateRoomException& refusal) {
        reason = refusal.what();
        code = refusal.Code;
    } catch (const std::exception& failure) {
        reason = failure.what();
    }
    if (!room) {
        // A failure leaves no lobby to take the overlay down, so it is done here, before the error
        // is shown.
        LoadingOverlayPresenter::Hide();
        co_return CreationFailed.Emit(IsBlank(reason) ? "ساخت اتاق با خطا همراه شد." : reason, code);
    }
    RoomBaseAnalyticsEvents::PropagateRoomCreation(request_.IsVip, request_.RoomDuration);
    RoomCreated.Emit(*room);
}

// The id is that of a price and not of a plan, and it is also what goes into PlanId. An unknown id
// leaves the request untouched.
bool ChooseRoomTypeViewModel::ChoosePrice(int pricingId) {
    for (const PlanDetail& plan : Offer.plans) {
        for (const CurrencyDto& price : plan.PriceOptions) {
            if (price.Id != pricingId) continue;
            request_.PlanId = pricingId;
            request_.RoomTypeName = plan.RoomTypeName;
            request_.IsVip = plan.IsVip;
            request_.RoomDuration = price.Duration;
            return true;
        }
    }
    return false;
}

RoomSummary ChooseRoomTypeViewModel::BuildTutorialRoomSummary() const {
    const std::string& host = Services().player.PlayerName;
    return {.RoomId = std::string(tutorialRoomId),
            .Name = IsBlank(request_.RoomName) ? "اتاق آموزشی" : request_.RoomName,
            .HostName = IsBlank(host) ? "شما" : host,
            .MemberCount = 1,
            .JoinType = request_.JoinType,
            .EndTime = server::Utility::GetDateTimeUtc() + TimeSpan::FromHours(2),
            .IsVip = request_.IsVip,
            .CanJoinViaDeepLink = request_.DeepLinkAvailability};
}

}  // namespace dezaz::rooms
