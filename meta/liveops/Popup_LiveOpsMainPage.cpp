#include "meta/liveops/Popup_LiveOpsMainPage.h"

#include "data/assets/images/RemoteImage.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/leaderboards/LeaderboardManager.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/liveops/LiveOpsEvents.h"

namespace dezaz::meta {

REFLECT(Popup_LiveOpsMainPage, Base(foundation::BasePopup), title, starCount, ticketCount, entryCostCount,
        upcomingDescriptionText, bannerImage, leaderboardGeneral, activeStateFooter, finishStateFooter,
        upcomingStateFooter, timeLeft, upcomingTimer, liveOpsTimer, Operation(OnClickStartMatchMaking),
        Operation(OnTicketsButtonPressed), Operation(OnMultiplierButtonPressed))

std::string Popup_LiveOpsMainPage::GetFormattedTimeSpan(std::int64_t seconds) {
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
    activeStateFooter->SetActive(state == LiveOpsState::Active && event.matchTypeData);
    finishStateFooter->SetActive(state == LiveOpsState::Finished);
    timeLeft->SetActive(state == LiveOpsState::Active);
    leaderboardGeneral->SetActive(state != LiveOpsState::Upcoming);
    upcomingTimer->formatter = GetFormattedTimeSpan;
    upcomingTimer->CountTo(event.Start());
    liveOpsTimer->formatter = BoardTimeLeftText;
    liveOpsTimer->CountTo(event.End());

    constexpr float secondsBeforeBoard = 1;
    if (state == LiveOpsState::Active) return void(RunAfter(secondsBeforeBoard, [this, board] { LoadBoard(board); }));
    if (state == LiveOpsState::Finished) LoadWinners(event.id);
    ShowWalletStars();
}

void Popup_LiveOpsMainPage::LoadBoard(const LeaderboardType& board) {
    auto& manager = foundation::ServiceLocator::Find<LeaderboardManager>();
    const auto show = [this, &manager](const LeaderboardType&) {
        leaderboardGeneral->Show(manager.GetleaderboardShownRowData());
        const LeaderboardRowData& own = manager.GetleaderboardShownRowData().thisPlayerLeaderboardSingleRowData;
        own.rank == LeaderboardRowData::noRank ? ShowWalletStars() : starCount->SetText(PersianNumber(own.cupAmount));
    };
    manager.GetLeaderboardRowDataFromServer(board, Bind(this, show), ReportBoardFailure);
}

void Popup_LiveOpsMainPage::LoadWinners(int eventId) {
    const auto show = [this](const GetAllLiveOpsWinnersResponse& reply) {
        leaderboardGeneral->InstantiateLeaderboardRows(reply.winners);
    };
    std::make_shared<GetAllLiveOpsWinnersRequest>(eventId)->SendRequest(
        Bind(this, show), [](const std::string&) { ReportBoardFailure(); });
}

void Popup_LiveOpsMainPage::ShowWalletStars() {
    const auto show = [this](const data::GetWalletResponseData& reply) {
        starCount->SetText(PersianNumber(reply.WalletResponseDeserializer.starCount));
    };
    std::make_shared<data::GetWalletRequest>()->SendRequest(Bind(this, show), {});
}

}  // namespace dezaz::meta
