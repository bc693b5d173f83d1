/*
 * Leads the player from an event's button to its page and on to the popups behind that page's
 * buttons. Opening starts with a request for the player's tickets; when they arrive, the main page
 * opens with callbacks bound to this object, and the introduction follows. Starting a match writes
 * the choice of match into shared data fields before the matchmaking callback runs. The methods
 * read the same copy of the event's record, taken at construction.
 */
#include "meta/liveops/LiveOpsController.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/Popup_Guide.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/leaderboards/Popup_Banner.h"
#include "meta/liveops/LiveOpsEvents.h"
#include "meta/liveops/Popup_LiveOpsMainPage.h"
#include "meta/liveops/Popup_LiveOpsTickets.h"
#include "meta/liveops/Popup_LiveopsMultiplier.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "realtime/link/MatchSettings.h"

namespace dezaz::meta {

// Adds nothing to Popup_Banner but a type of its own, which OpenPopup needs as its template
// argument.
class Popup_LiveOpsIntroduction final : public Popup_Banner {};

REFLECT(Popup_LiveOpsIntroduction, Base(Popup_Banner))

LiveOpsController::LiveOpsController(LiveOpsElement liveOpsInfo, Action startMatchmakingCallback, int leaderboardOrder)
    : liveOpsInfo_(std::move(liveOpsInfo)),
      leaderboardTypeName_(
          static_cast<LeaderboardTypeName>(static_cast<int>(LeaderboardTypeName::LiveOps1) + leaderboardOrder)),
      startMatchmakingCallback_(std::move(startMatchmakingCallback)) {
    // An order of 0 gives the LiveOps1 board, and each later event moves one enum value on. The
    // check keeps the sum from passing LiveOps5.
    Expect(leaderboardTypeName_ <= LeaderboardTypeName::LiveOps5, "How many concurrent LiveOps, man?! Limit is 5!");
}

void LiveOpsController::ShowMainPopup() {
    const auto open = [this](const GetSpecificLiveOpsTicketsResponse& reply) { OpenMainPage(reply.tickets); };
    const auto fail = [](const std::string&) {
        data::OpenMessagePopup().Setup("خطا در جمع اوری داده ها", "خطایی در جمع اوری داده ها از سرور رخ داده است.");
    };
    // The tickets are asked for on each opening, so the page opens only once the reply is in. On
    // failure a message popup appears in its place.
    data::SendUnderOverlay(std::make_shared<GetSpecificLiveOpsTicketsRequest>(liveOpsInfo_.id), Bind(this, open),
                           Bind(this, fail));
}

void LiveOpsController::OpenMainPage(const std::vector<LiveOpsTicketData>& tickets) {
    constexpr int boardSize = 10;
    auto* page = foundation::Popups().OpenPopup<Popup_LiveOpsMainPage>();
    // Without a page there is nothing to introduce, so the introduction is skipped as well.
    if (!page) return;
    // The board takes its end and its length from the event's own times, so both finish together.
    const LeaderboardType board{
        liveOpsInfo_.mainPageData.leaderboardId,     leaderboardTypeName_, boardSize, "cup", liveOpsInfo_.End(),
        TimeSpan::FromSeconds(liveOpsInfo_.duration)};
    // The tickets callback captures its own copy of the list, because the reply that holds it is
    // gone by the time the button is pressed.
    page->Setup(liveOpsInfo_, board, tickets.size(),
                {.onStartMatchMaking = Bind(this, &LiveOpsController::StartMatchmaking),
                 .onShowTickets = Bind(this, [this, tickets] { ShowTicketsPopup(tickets); }),
                 .onMultiplierPressed = Bind(this, &LiveOpsController::ShowMultiplierPopup)});
    ShowIntroductionPopup();
}

void LiveOpsController::ShowIntroductionPopup() const {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_LiveOpsIntroduction>()) {
        popup->Setup(liveOpsInfo_.name, liveOpsInfo_.introData.description, "بستن", liveOpsInfo_.introData.bannerLink);
    }
}

void LiveOpsController::ShowIntroductionPopupOneOff() const {
    auto& shown = data::Field<data::LiveOpsShownPopupIds>();
    const std::string id = ToText(liveOpsInfo_.id);
    // The commas around both texts make only whole ids match: a stored "12,7" is searched as
    // ",12,7,", where ",2," is not found although 12 contains a 2.
    if (Contains("," + shown.value + ",", "," + id + ",")) return;
    ShowIntroductionPopup();
    shown.SetValue(shown.value + "," + id);
}

void LiveOpsController::ShowTicketsPopup(const std::vector<LiveOpsTicketData>& tickets) {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_LiveOpsTickets>()) {
        popup->Setup(tickets, liveOpsInfo_.ticketsPopupData,
                     Bind(this, &LiveOpsController::ShowTicketIntroductionPopup));
    }
}

void LiveOpsController::ShowTicketIntroductionPopup() {
    if (auto* guide = foundation::Popups().OpenPopup<data::Popup_Guide>())
        guide->Setup("", liveOpsInfo_.introData.description);
}

// The event must have a match type, since the optional is dereferenced here. The main page keeps
// its active footer off for an event without one.
void LiveOpsController::ShowMultiplierPopup() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_LiveopsMultiplier>())
        popup->Setup(liveOpsInfo_.coefsData, *liveOpsInfo_.matchTypeData);
}

void LiveOpsController::StartMatchmaking() {
    // The callback takes no arguments, so the match type, the seed and the type's name have to be
    // in their shared places before it is called. As above, the event must have a match type.
    data::Field<data::MatchType>().SetValue(liveOpsInfo_.matchTypeData->id);
    realtime::StaticDataContainer::SetNakamaMatchmakingSeed(liveOpsInfo_.GenerateMatchMakingSeed());
    data::Field<data::DesiredMatchTypeName>().SetValue(match_type_names::liveOps);
    Call(startMatchmakingCallback_);
}

}  // namespace dezaz::meta
