/*
 * Plays out the end of a match when the server announces it. Finish stores the response, shows the
 * winners' banner, reveals the roles one after another and then offers a button that opens the
 * result. The result popup and the XP report are built later from the stored finish_, so it is set
 * before anything is awaited. The announcement can arrive more than once, so the season points and
 * the button are each guarded against a second round.
 */
#include "match/panels/result/FinishGamePresenter.h"

#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpReportPopupView.h"
#include "classic/xp/XpRepository.h"
#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/device/Device.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/assets/AuthoredAssets.h"
#include "match/assets/SharedAssets.h"
#include "match/board/footer/GameMasterFooterView.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchDataCleaner.h"
#include "match/link/contract/ChatMessages.h"
#include "match/panels/MatchPanels.h"
#include "match/panels/result/GameResultView.h"
#include "match/panels/result/MetaNavigator.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/phases/RoleMappings.h"
#include "match/roles/RoleMarks.h"
#include "meta/seasonpass/SeasonPassService.h"

namespace dezaz::match {
namespace {

// Both pictures are seen from this side: win is for its members when it wins, loss for its members
// when another side does.
struct SideEnding {
    WinnerSide side;
    PhaseAnnouncerAssetUniqueIdentifiers banner;
    SoundTypeAssetUniqueIdentifier sound;
    std::optional<SoundTypeAssetUniqueIdentifier> cleanSheetSound;
    GameResultAssetUniqueId win;
    GameResultAssetUniqueId loss;
};

// Null for a side that this client does not know.
const SideEnding* EndingOf(WinnerSide side) {
    using Banner = PhaseAnnouncerAssetUniqueIdentifiers;
    using enum SoundTypeAssetUniqueIdentifier;
    using enum GameResultAssetUniqueId;
    // Static, so the pointer handed out stays valid after the return. The independent side has no
    // clean sheet sound, hence the empty value in its row.
    static constexpr SideEnding endings[] = {
        {WinnerSide::Citizen, Banner::CitizenWin, CityWinSoundAsset, CityCleanSheetWin, CitizenWin, CitizenLose},
        {WinnerSide::Dezaz, Banner::DezazWin, DezazWinSoundAsset, DezazCleanSheet, DezazWin, DezazLose},
        {WinnerSide::Independent, Banner::IndependentWin, IndependentWinSoundAsset, {}, WizardWin, WizardLose},
    };
    for (const SideEnding& ending : endings) {
        if (ending.side == side) return &ending;
    }
    return nullptr;
}

// The second-game event goes out once: the start of that match must have been marked with 1, and
// the result mark goes from 0 to 1 here, which closes the branch for later calls. The
// first-session branch comes first and leaves that mark untouched.
void ReportResultFunnel(Object* sender) {
    KeyValueStore& preferences = Device::Preferences();
    if (data::Field<data::IsThisUsersFirstGameplaySession>().GetBool()) {
        foundation::Events().Propagate(foundation::micro_events::MatchResultAfter1stGameFunnel(), sender);
    } else if (preferences.GetInt("ReportedStart2ndMatch") == 1 && preferences.GetInt("ReportedResult2ndGame") == 0) {
        preferences.SetInt("ReportedResult2ndGame", 1);
        foundation::Events().Propagate(foundation::micro_events::MatchResultAfter2ndGameFunnel(), sender);
    }
}

}  // namespace

void FinishGamePresenter::Listen(Handlers& handlers) {
    handlers.Both<FinishGameResponse>(&FinishGamePresenter::Finish);
}

Task<> FinishGamePresenter::Finish(FinishGameResponse finish) {
    finish_ = finish;
    // Can be null, so each use below tests it. std::exchange returns the old flag: the first
    // announcement gets false and counts the points, a repeated one gets true and skips them.
    // Without the service the flag is not touched.
    auto* season = foundation::ServiceLocator::TryFind<meta::season::SeasonPassService>();
    // The server tells the end again to one who reconnects.
    if (season && !std::exchange(hasCountedSeasonPoints_, true)) season->Progress(finish.playerRewards.seasonPassToken);
    // A download takes no longer than the banner and the roles do.
    seasonPassIcon_ = scene.Assets<CurrencyIconAssetContainer>().GetAsset(season ? season->CurrencyImageUrl() : "");
    if (Table().AmIGameMaster()) scene.Get<GameMasterFooterView>().Hide();
    Clean({PlayerExitState});
    Header().ResetTitle();
    scene.Get<HeaderTimerViewManager>().ResetTimer();

    // With an unknown side the banner and the sounds are skipped, but the roles and the result
    // button still follow.
    const SideEnding* ending = EndingOf(finish.side);
    if (ending) {
        Play(ending->sound);
        co_await Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(ending->banner);
    }
    // Walks this call's own copy, because a repeated announcement could replace finish_ during one
    // of the waits and pull the list from under the loop.
    for (const PlayerRoleDto& player : finish.rolePlayers) co_await RevealPlayerRole(scene, player);
    if (ending && ending->cleanSheetSound && KeptCleanSheet(finish.side)) Play(*ending->cleanSheetSound);
    // The exit button of a player whom the last vote killed has come up meanwhile.
    Clean({PlayerExitState});
    OfferTheResult();
}

// Only the first player of each role counts.
bool FinishGamePresenter::KeptCleanSheet(WinnerSide side) const {
    // Say seats 3 and 5 hold the same role, listed in that order. If only 5 is eliminated, the
    // sheet stays clean, because 3 has already entered the role in the set. If 3 is eliminated, it
    // is not. The insert has to stay first in the condition, so that each role is noted when it is
    // first met.
    std::set<RoleType> seen;
    return std::ranges::none_of(finish_.rolePlayers, [&](const PlayerRoleDto& player) {
        return seen.insert(player.Role).second && RoleMappings::GetSide(player.Role) == side &&
               Table().IsEliminated(player.PlayerId);
    });
}

void FinishGamePresenter::OfferTheResult() {
    // A repeated announcement finds the button already there and adds no second one.
    if (openGameResultButton_) return;
    openGameResultButton_ =
        Instantiate<Button>(Template::Find("OpenGameResultButton"), scene.Get<MatchPanels>().prompts);
    openGameResultButton_->SetListener(this, &FinishGamePresenter::OpenTheResult);
}

void FinishGamePresenter::OpenTheResult() {
    GameResultView& result = *Instantiate<GameResultView>(scene.PopupLayer());
    const MatchRewards& earned = finish_.playerRewards;
    GameReward reward{.coin = earned.coin,
                      .cup = earned.cups,
                      .seasonPass = {},
                      .star = earned.star,
                      .xpLevel = earned.addedMaturity};
    // Does not wait for the download. If it is unfinished or brought no picture, the popup keeps
    // its own icon and the season pass amount stays at its default.
    if (const Sprite icon = seasonPassIcon_.IsDone() ? seasonPassIcon_.Get() : Sprite()) {
        result.SetupSeasonPassCurrencyImage(icon);
        reward.seasonPass = earned.seasonPassToken;
    }
    result.SetCurrencies(reward);
    result.SetContinueButtonAction([] {
        MetaNavigator::NavigateToMyRoomOrMeta();
        MatchDataCleaner::CleanMatch();
    });
    result.SetXpReportButtonAction(Bind(this, &FinishGamePresenter::ShowXpReport));
    result.SetTalkButtonAction(Bind(this, [this] { scene.Server().SendGeneralRequest(JoinToChatRoomRequest{}); }));
    result.SetPlayerSideGameResultAnimation(scene.Assets<GameResultAssetContainer>().GetAsset(MyResult()));
    result.OpenPopup();
    ReportResultFunnel(this);
    // Carries on after this method has returned, so it gets a Ref it can test after its pause.
    OpenXpReportOnce(&result);
}

GameResultAssetUniqueId FinishGamePresenter::MyResult() const {
    const WinnerSide mySide = RoleMappings::GetSide(Model().Read<MyCurrentRoleAttribute>().Role);
    const SideEnding* winners = EndingOf(finish_.side);
    // If Dezaz wins, the game master and the players of that side get DezazWin, while a citizen
    // gets CitizenLose. The game master is let through first because he shares the winners'
    // picture whichever side his role maps to.
    return winners && (Table().AmIGameMaster() || mySide == finish_.side) ? winners->win : EndingOf(mySide)->loss;
}

Task<> FinishGamePresenter::OpenXpReportOnce(Ref<GameResultView> result) {
    auto& hasSeen = data::Field<data::HasAlreadySeenXpReportPopup>();
    if (!classic::IsXpSystemActive() || hasSeen.value) co_return;
    co_await Seconds(1);
    // The player may have left the result during the pause. The flag is still unset then, so the
    // report is offered again after a later match.
    if (!result || result->IsClosing()) co_return;
    // Works by clicking the report button, so it relies on the action that OpenTheResult has set
    // on it.
    result->OpenXpReportPopup();
    hasSeen.SetValue(true);
}

void FinishGamePresenter::ShowXpReport() {
    std::vector<classic::XpOutcomeData> outcomes;
    // Finds nothing if the server listed no acts for this player; the popup then opens with an
    // empty list.
    const auto* mine = FindIf(finish_.roleActs, [&](const PlayerRoleActDto& acts) { return acts.PlayerId == Me(); });
    const auto* catalogue = foundation::ServiceLocator::TryFind<classic::XpRepository>();
    if (mine && catalogue) {
        for (const std::string& code : mine->Actions) {
            // A code that the catalogue does not know is left out, and a code that occurs twice
            // gives two rows.
            if (const auto* row = catalogue->FindAct(code)) outcomes.push_back({row->act->name, row->maturity});
        }
    }
    Instantiate<classic::XpReportPopupView>(scene.PopupLayer())->Setup(std::move(outcomes));
}

}  // namespace dezaz::match
