/*
 * Fills the event's page according to the state the server gave it. Setup writes the common texts,
 * switches the parts of the page on or off, and then goes one of three ways: an active event shows
 * its board, a finished one loads its winners, and an upcoming one only counts down. The star
 * count comes from the player's score on the board if there is one, otherwise from the wallet. The
 * buttons' callbacks are kept from Setup until they are pressed.
 */
#include "meta/liveops/Popup_LiveOpsMainPage.h"

#include "data/assets/images/RemoteImage.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/leaderboards/LeaderboardContentPerTypeController.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/liveops/LiveOpsEvents.h"

namespace dezaz::meta {

REFLECT(Popup_LiveOpsMainPage, Base(foundation::BasePopup), title, starCount, ticketCount, entryCostCount,
        upcomingDescriptionText, bannerImage, leaderboardGeneral, winners, activeStateFooter, finishStateFooter,
        upcomingStateFooter, upcomingTimer, Operation(OnClickStartMatchMaking), Operation(OnTicketsButtonPressed),
        Operation(OnMultiplierButtonPressed), Operation(LoadWinners))

std::string Popup_LiveOpsMainPage::GetFormattedTimeSpan(std::int64_t seconds) {
    // For 93,780 seconds this gives 1 day, 26 % 24 = 2 hours and 1563 % 60 = 3 minutes. Days do
    // not wrap, and a unit that comes to zero is left out.
    std::vector<std::string> parts;
    for (const auto& [count, unit] :
         {std::pair{seconds / 86400, "روز"}, {seconds / 3600 % 24, "ساعت"}, {seconds / 60 % 60, "دقیقه"}}) {
        if (count > 0) parts.push_back(Format("{} {}", PersianNumber(count), unit));
    }
    return Join(parts, " ");
}

void Popup_LiveOpsMainPage::Setup(const LiveOpsElement& event, const LeaderboardType& board, int tickets,
                                  Actions actions) {
    const LiveOpsState state = event.liveOpsState;
    actions_ = std::move(actions);
    title->SetText(event.name);
    ticketCount->SetText(PersianNumber(tickets));
    entryCostCount->SetText(Isolate(PersianNumber(event.EntryCost()) + "x"));
    upcomingDescriptionText->SetText(event.introData.description);
    data::ShowRemoteImage(*bannerImage, event.mainPageData.bannerLink);

    upcomingStateFooter->SetActive(state == LiveOpsState::Upcoming);
    // An active event without a match type still shows its board but no footer, as starting a
    // match needs that type.
    activeStateFooter->SetActive(state == LiveOpsState::Active && event.matchTypeData);
    finishStateFooter->SetActive(state == LiveOpsState::Finished);
    leaderboardGeneral->SetActive(state == LiveOpsState::Active);
    winners->SetActive(state == LiveOpsState::Finished);
    // Set before CountTo, so that the countdown has its format from the start.
    upcomingTimer->formatter = GetFormattedTimeSpan;
    upcomingTimer->CountTo(event.Start());

    // Must come before LoadWinners, which takes no argument, being a reflected operation too, and
    // reads the id from this field.
    liveOpsID_ = event.id;
    // Returns early because ShowBoard sees to the star count itself; loading the wallet here as
    // well could overwrite the score.
    if (state == LiveOpsState::Active) return ShowBoard(board);
    if (state == LiveOpsState::Finished) LoadWinners();
    ShowWalletStars();
}

void Popup_LiveOpsMainPage::ShowBoard(const LeaderboardType& board) {
    constexpr float secondsBeforeBoard = 1;
    // The callback gets no score when the player has none on this board, and the wallet's stars
    // are shown then.
    leaderboardGeneral->Setup(board, Bind(this, [this](std::optional<int> ownScore) {
                                  ownScore ? starCount->SetText(PersianNumber(*ownScore)) : ShowWalletStars();
                              }));
    // Picks the current period as a press would, one second after the board was set up.
    RunAfter(secondsBeforeBoard, [this] { leaderboardGeneral->OnThisPeriodClick(); });
}

void Popup_LiveOpsMainPage::LoadWinners() {
    const auto show = [this](const GetAllLiveOpsWinnersResponse& reply) {
        winners->InstantiateLeaderboardRows(reply.winners);
    };
    std::make_shared<GetAllLiveOpsWinnersRequest>(liveOpsID_)
        ->SendRequest(Bind(this, show), Bind(this, [this](const std::string&) { winners->ShowFailure(); }));
}

void Popup_LiveOpsMainPage::ShowWalletStars() {
    const auto show = [this](const data::GetWalletResponseData& reply) {
        starCount->SetText(PersianNumber(reply.WalletResponseDeserializer.starCount));
    };
    // There is no failure handler, so if the request fails, the star count is left as it was.
    std::make_shared<data::GetWalletRequest>()->SendRequest(Bind(this, show), {});
}

}  // namespace dezaz::meta
