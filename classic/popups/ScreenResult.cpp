// The part of the match screen that works out the player's result and shows it.
#include <utility>

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/chat/Popup_FriendlyChat.h"
#include "classic/model/GameModel.h"
#include "classic/popups/Popup_MatchResult.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/xp/MatchHighlights.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/loop/Time.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "realtime/link/NakamaManager.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::classic {

namespace {

// The fields fill MatchRewards by position, so they must be named in the order of its members. All
// are cast to int, so two swapped names would still compile and show the wrong amounts.
template <class... Amounts>
MatchRewards StoredRewards() {
    return {static_cast<int>(data::Field<Amounts>().value)...};
}

// The amounts were stored when the player joined.
MatchRewards RewardsFor(bool isWin) {
    using namespace data;
    if (isWin)
        return StoredRewards<ThisMatchWinCupAmount, ThisMatchWinCoinAmount, ThisMatchWinStarAmount,
                             ThisMatchWinSeasonPassAmount>();
    return StoredRewards<ThisMatchLoseCupAmount, ThisMatchLoseCoinAmount, ThisMatchLoseStarAmount,
                         ThisMatchLoseSeasonPassAmount>();
}

// Only the backend knows what the game master has earned; it shows in his wallet.
void StoreGodEarnings() {
    const auto& wallet = foundation::ServiceLocator::Find<data::WalletCurrencyRetrieverService>();
    const auto* coins = wallet.RetrieveCurrencyWithReadAccess("coin");
    const auto previous = data::Field<data::SimulationOfEnteringTheGodMode>().value;
    // What he earned is the difference from the amount stored earlier: 1250 coins now against 1000
    // then gives 250. A wallet without a coin entry gives 0 rather than a negative amount.
    data::Field<data::ThisMatchWinCoinAmount>().SetValue(coins ? coins->GetAmount() - previous : 0);
    // RewardsFor(true) reads this field as well, so a value left in it would show up as his cups.
    data::Field<data::ThisMatchWinCupAmount>().SetValue(0);
}

bool IsFriendlyMatch() {
    // TryFind allows for a service that isn't registered; the match then counts as not friendly.
    const auto* realtime = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
    return realtime && realtime->IsFriendlyMatch();
}

void OpenChat(const MainGamePresenterManager& screen) {
    // The chat can outlast the model, hence the Ref. The seat is checked against the player count
    // before the lookup, and each case without a player gives nullopt, so the chat can tell that
    // there is no id.
    const auto serverIdOf = [model = Ref(&screen.Model())](int seat) -> std::optional<int> {
        const PlayerModel* player =
            model && SeatRange{model->playerCount}.Has(seat) ? model->playerController.GetPlayerById(seat) : nullptr;
        return player ? std::optional(player->playerData.serverId) : std::nullopt;
    };
    auto* chat = foundation::Popups().OpenPopup<Popup_FriendlyChat>();
    if (!chat) return;
    // The time since the match ended counts as spent: a chat opened 90 seconds after the finish
    // starts with 90, not with a full allowance.
    chat->Setup({.spentTime = static_cast<int>((Time::UtcNow() - screen.gameFinishTime).TotalSeconds()),
                 .myLogicalId = screen.Boards().GetMyId(),
                 .myRole = screen.Boards().GetRoleList(screen.Boards().GetMyId()),
                 .serverIdOf = serverIdOf});
}

}  // namespace

void MainGamePresenterManager::OpenMatchResultPopupForGod() {
    // The overlay is started right below, so while it is up it also blocks further calls during
    // the delay and the request, when isResultOpen_ is still false.
    if (isResultOpen_ || data::Overlay().IsLoadingOverlayBeingShown()) return;
    data::Overlay().StartShowingLoadingOverlay();
    const Action open = Bind(this, [this] { OpenMatchResultPopup(true); });
    const auto refreshWallet = [open] {
        const auto onRefreshed = [open] {
            StoreGodEarnings();
            open();
        };
        // On success the earnings are stored before the result opens, because OpenMatchResultPopup
        // reads those fields at once. On failure it opens all the same, with whatever amounts they
        // hold.
        foundation::LayerOneManager::GetUserAccountManager().GetThisUserProfile(data::AfterOverlay(onRefreshed),
                                                                                data::AfterOverlay(open));
    };
    // The backend needs a moment to pay him.
    Delay(3, refreshWallet, true);
}

void MainGamePresenterManager::OpenMatchResultPopup(bool amIGod) {
    // The flag is set and its old value tested in one step. A second call ends here, before it
    // could open another popup or raise the coin event twice.
    if (std::exchange(isResultOpen_, true)) return;
    timer->StopHostTimer();

    const RoleList myRole = Boards().GetRoleList(Boards().GetMyId());
    // The game master counts as a winner whichever side won, because StoreGodEarnings puts his
    // earnings in the fields of a win.
    const bool isWin = amIGod || amIWon;
    const MatchOutcome outcome = {
        .side = amIGod ? winnerSide : PlayerInfoPresenterController::ShowAsSpecificSide(myRole, myRole),
        .isWin = isWin,
        .myRole = myRole,
        .isFriendly = IsFriendlyMatch(),
        .rewards = RewardsFor(isWin)};
    // This tests amIWon and not isWin, so being the game master isn't enough to raise the event.
    if (amIWon) {
        using namespace foundation::micro_events;
        const auto coins = static_cast<float>(outcome.rewards.coins);
        foundation::Events().Propagate(
            ResourceChangedEvent(ResourceFlow::Source, ResourceCurrencyType::Coin, coins, "Game Finish", "Win"), this);
    }
    // The outcome is captured by value, as the fetch may finish after this function has returned.
    // The actions are read from the model only then, when the fetch has ended.
    const auto open = [this, outcome] {
        MatchOutcome shown = outcome;
        shown.actionOutcomes = Model().MatchResultActs;
        // A match without a channel has nobody to chat with, so the popup gets an empty action.
        if (auto* popup = foundation::Popups().OpenPopup<Popup_MatchResult>())
            popup->Setup(shown, Model().matchChannel ? Action(Bind(this, [this] { OpenChat(*this); })) : nullptr);
    };
    FetchGameActionsFromServer(Model(), Bind(this, open));
}

}  // namespace dezaz::classic
