/*
 * Tells the player why a match could not be joined or started, and stores the ends of bans.
 * ShowJoinRefusal chooses the message by the code in the reply, and bans go on to a text with the
 * time that remains. StoreBan shows nothing and ShowJoinRefusal stores no ban, so a caller that
 * wants both must call both. Ends of bans are compared with the server's clock.
 */
#include "meta/matchentry/JoinRefusals.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/SectionType.h"
#include "meta/matchentry/JoinRequests.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/MetaUtilitty.h"
#include "meta/matchentry/modes/Popup_GodInsufficientCup.h"

namespace dezaz::meta {

using data::Field;

namespace {

namespace refusal_texts = data::DialogTexts;

std::string TimeUntil(std::int64_t end) {
    return ToPersianDigits(GetRemainingBlockTime(end));
}

void ShowJoinBan(const CanJoinResponseData& refusal, JoinSeat seat) {
    // The game master's own ban shows when that seat was asked for and the reply names its end.
    // Otherwise the general ban shows; a missing end becomes 0, which lies in the past and leaves
    // the remaining time blank.
    if (seat != JoinSeat::GameMaster || !refusal.godUnblockTime) return ShowBan(refusal.unblockTime.value_or(0));
    data::OpenMessagePopup().Setup(
        refusal_texts::title_YouAreBlocked,
        Format(refusal_texts::message_YouAreBlockedAsAGod, TimeUntil(*refusal.godUnblockTime), refusal.godBlockReason));
}

// A ban for good ends later than the stored fields can say.
int StorableTime(std::int64_t time) {
    // Negative times become 0 and those beyond 2147483647 become that value. Without the clamp,
    // the cast could turn a distant end into a wrong or negative one.
    return static_cast<int>(std::clamp<std::int64_t>(time, 0, std::numeric_limits<int>::max()));
}

}  // namespace

void ReportLackOfCoins() {
    // Set before the event goes out, so that its listeners already find the field true.
    Field<data::NotEnoughCreditPopupShowed>().SetValue(true);
    foundation::Events().Propagate(foundation::micro_events::NotEnoughCredit("coin"), nullptr);
}

void OfferCoins() {
    const auto openShop = [] {
        foundation::Events().Propagate(
            foundation::GoToShopEvent(std::make_shared<foundation::VirtualCurrencySectionType>()), nullptr);
    };
    // Has to happen before the message opens, or the message would be closed along with the
    // others.
    foundation::Popups().CloseAllPopups();
    ReportLackOfCoins();
    data::OpenMessagePopup().Setup({.Title = refusal_texts::title_notEnoughCredits,
                                    .Content = refusal_texts::message_notEnoughCredits,
                                    .ConfirmButtonTitle = refusal_texts::title_notEnoughCreditsConfirmButtontitle,
                                    .ConfirmButtonAction = openShop});
}

void ShowBan(std::int64_t end) {
    data::OpenMessagePopup().Setup(refusal_texts::title_YouAreBlocked,
                                   Format(refusal_texts::message_YouAreBlocked, TimeUntil(end)));
}

void ShowStartFailure(std::string_view source, Action returnHome) {
    using namespace refusal_texts;
    // Only the source "mw" gets the text about a terminated match; every other source gets the one
    // about not being allowed to play.
    const bool lacksPlayers = source == "mw";
    foundation::PlayUiSound(data::SoundType::HardError);
    data::OpenBlockingMessagePopup().Setup(
        {.Title = lacksPlayers ? title_MatchTerminatedServerResponseError : title_MatchNotAllowedToPlay,
         .Content = lacksPlayers ? message_MatchTerminatedServerResponseError : message_MatchNotAllowedToPlay,
         .ConfirmButtonTitle = confirmButtonTitle_MatchNotAllowedToPlay,
         .ConfirmButtonAction = std::move(returnHome)});
    // The clock ends right away, while returnHome waits for the confirm button.
    MatchJoinFlowHandlerService::EndSearchClock();
    foundation::Events().Propagate(foundation::micro_events::MatchmakingUnsuccessful(), nullptr);
}

void StoreBan(const CanJoinResponseData& reply) {
    // An end that the reply leaves out keeps its stored value, and the reason is stored only
    // together with the game master's end.
    if (reply.unblockTime) Field<data::UnBlockTime>().SetValue(StorableTime(*reply.unblockTime));
    if (!reply.godUnblockTime) return;
    Field<data::GodUnBlockTime>().SetValue(StorableTime(*reply.godUnblockTime));
    Field<data::GodBlockReason>().SetValue(reply.godBlockReason);
}

void ShowJoinRefusal(const CanJoinResponseData& refusal, JoinSeat seat) {
    using namespace refusal_texts;
    // Codes are compared exactly, including the capitals of ALREADY_IN_GAME and the full stop in
    // the one about cups. That last code shows something only for the game master's seat.
    const std::string& code = refusal.code;
    if (code == "not_enough_credits") {
        OfferCoins();
    } else if (code == "you_are_blocked") {
        ShowJoinBan(refusal, seat);
    } else if (code == "server_not_available") {
        data::OpenMessagePopup().Setup(title_ServerNotAvailable, message_ServerNotAvailable);
    } else if (code == "maintenance_mode") {
        data::OpenBlockingMessagePopup().Setup(title_ServerUpdating, message_ServerUpdating);
    } else if (code == "ALREADY_IN_GAME") {
        data::OpenMessagePopup().Setup(title_AlreadyInGame, message_AlreadyInGame);
    } else if (code == "Insufficient_cup_to_play." && seat == JoinSeat::GameMaster) {
        foundation::Popups().CloseAllPopups();
        // Opening may yield no popup, and then there is nothing to set up.
        if (auto* popup = foundation::Popups().OpenPopup<Popup_GodInsufficientCup>()) popup->Setup();
    }
}

// A text that parses as JSON is taken for an answer from the backend, and one that does not for a
// failure on the way. An empty text does not count as a connection failure.
bool IsConnectionFailure(std::string_view failure) {
    return !failure.empty() && !JsonNode::Parse(failure);
}

void ShowNoConnection() {
    data::OpenMessagePopup().Setup(refusal_texts::title_internetIsntConnected,
                                   refusal_texts::message_internetIsntConnected);
}

std::string GetRemainingBlockTime(std::int64_t deadline) {
    const std::int64_t now = MetaUtilitty::GetTimeUtcBasedOnServer();
    if (deadline <= now) return {};
    // Whole minutes, rounded down, so 59 seconds give 0 and in the end an empty text.
    const std::int64_t minutes = (deadline - now) / 60;
    // With 86700 seconds left there are 1445 minutes: 1 day, 24 % 24 = 0 hours and 5 minutes.
    // Parts that are zero are left out below, and each one written ends in a space.
    const std::pair<std::int64_t, const char*> parts[] = {
        {minutes / (24 * 60), "روز"}, {minutes / 60 % 24, "ساعت"}, {minutes % 60, "دقیقه"}};
    std::string text;
    for (const auto& [count, unit] : parts) {
        if (count != 0) text += Format("{} {} ", Padded(count), unit);
    }
    return text;
}

}  // namespace dezaz::meta
