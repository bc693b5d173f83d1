/*
 * Leads a player from the play button to the search for a match, on either the client-run or the
 * server-run engine. The play button, the game without a god and the live-ops match first try to
 * return to an unfinished server-run match, and stop if that succeeds. Popups then settle mode,
 * engine and seat, each handing its choice to the next step as a callback. The classic roads store
 * the desired match type, require the microphone and ask the join flow, which opens the search
 * page only when the backend agrees. State passes between these steps mostly through data store
 * fields rather than arguments.
 */
#include "meta/matchentry/MatchEntry.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "match/matchmaking/api/StartServerAuthoritativeMatchmakingEvent.h"
#include "meta/matchentry/GodModeMatchJoinFlowHandlerService.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/matchentry/MicrophoneAccess.h"
#include "meta/matchentry/modes/Popup_GameMode.h"
#include "meta/matchentry/modes/Popup_GameServerMode.h"
#include "meta/matchentry/modes/Popup_PlayerMode.h"
#include "realtime/link/MatchSettings.h"

namespace dezaz::meta {

using data::Field;
using foundation::GamePages;
using foundation::Popups;
namespace entry_events = foundation::micro_events;

namespace {

constexpr char searchAttempt[] = "TryToMatchMake";

void Announce(const foundation::GameEvent& event) {
    foundation::Events().Propagate(event, nullptr);
}

// The name has to be stored before a join check starts, because
// MatchJoinFlowHandlerService::GetMatchTypes picks the type's id and rewards by it when the reply
// arrives.
void Desire(const char* matchTypeName) {
    Field<data::DesiredMatchTypeName>().SetValue(matchTypeName);
}

GodModeMatchJoinFlowHandlerService& GodJoinFlow() {
    return foundation::ServiceLocator::Find<GodModeMatchJoinFlowHandlerService>();
}

// Reports at most one event per call. The flag for the second match is kept in the device
// preferences and set before the event goes out, so that event is sent once, while the first one
// repeats for as long as the first-session field holds.
void ReportStartFunnel() {
    KeyValueStore& preferences = Device::Preferences();
    if (Field<data::IsThisUsersFirstGameplaySession>().GetBool()) {
        Announce(entry_events::Start1stMatchFunnel());
    } else if (preferences.GetInt("ReportedMetaAfter1stGame") == 1 &&
               preferences.GetInt("ReportedStart2ndMatch") == 0) {
        preferences.SetInt("ReportedStart2ndMatch", 1);
        Announce(entry_events::Start2ndMatchFunnel());
    }
}

void OpenSearchPage(GamePages page, const foundation::GameEvent& attempt) {
    // Two checks may have run side by side.
    if (foundation::PagesHolderAndNavigator::IsOnSearchPage()) return;
    Announce(attempt);
    Announce(foundation::ChangePageEvent(page));
    Announce(foundation::MatchMakingStateLoaded());
    Announce(entry_events::MatchmakingStarted());
}

void SearchServerMatch(const char* matchTypeName, JoinSeat seat) {
    Desire(matchTypeName);
    Announce(
        match::StartServerAuthoritativeMatchmakingEvent(matchTypeName, seat == JoinSeat::Player ? "player" : "god"));
}

}  // namespace

Task<> MatchEntry::JoinMatchMaking() {
    if (co_await rejoin_.RejoinToZura()) co_return;
    if (!Field<data::IsAvailableGod>().value) co_return StartClassicMatchmaking();
    // The await above may have taken a while, and another call may have opened the popup in the
    // meantime; a second one must not be stacked on it.
    if (Popups().GetPopup<Popup_GameMode>()) co_return;
    if (auto* popup = Popups().OpenPopup<Popup_GameMode>()) popup->Setup(*this);
}

Task<> MatchEntry::PlayWithoutGod() {
    if (!co_await rejoin_.RejoinToZura())
        AskForEngine(GameMode::WithoutGod, Bind(this, &MatchEntry::StartNormalMatchmaking));
}

void MatchEntry::PlayWithGod() {
    AskForEngine(GameMode::WithGod, Bind(this, &MatchEntry::AskForSeat));
}

// A prescribed engine calls onChosen at once, before this method returns; otherwise the callback
// moves into the popup. Callers must therefore cope with both an immediate and a late call.
void MatchEntry::AskForEngine(GameMode mode, Callback<ServerModeChoice> onChosen) {
    if (const std::optional<ServerModeChoice> engine = PrescribedEngine(mode)) return onChosen(*engine);
    if (auto* popup = Popups().OpenPopup<Popup_GameServerMode>()) popup->Setup(mode, std::move(onChosen));
}

void MatchEntry::AskForSeat(ServerModeChoice engine) {
    if (auto* popup = Popups().OpenPopup<Popup_PlayerMode>()) popup->Setup(*this, engine);
}

void MatchEntry::StartNormalMatchmaking(ServerModeChoice engine) {
    ReportStartFunnel();
    // The server-run search starts straight away, without the microphone and join checks that the
    // classic road goes through.
    if (engine == ServerModeChoice::ServerAuthoritative_Zura)
        return SearchServerMatch(match_type_names::serverRun, JoinSeat::Player);
    Announce(entry_events::SimpleMatchMakingStarted());
    StartClassicMatchmaking();
}

void MatchEntry::StartClassicMatchmaking() {
    Announce(entry_events::OnMatchStartButtonPressed());
    // Only this road resets the seed; a direct call of RequestToRejoinMatchClientAuthoritative
    // leaves it as it was.
    realtime::StaticDataContainer::SetNakamaMatchmakingSeed(0);
    RequestToRejoinMatchClientAuthoritative();
}

void MatchEntry::RequestToRejoinMatchClientAuthoritative() {
    // The wish for a next match also comes here after one of another type, which this search could not find.
    Desire(match_type_names::classic);
    foundation::PlayUiSound(data::SoundType::PlayButton);
    // The search for a new match is only the continuation of this check, so an unfinished classic
    // match is dealt with first.
    rejoin_.CheckClassicRejoin(Bind(this, &MatchEntry::RequestToFindAMatch));
}

void MatchEntry::RequestToFindAMatch() {
    if (!RequireMicrophone()) return;
    const auto search = [] {
        OpenSearchPage(GamePages::MATCHMAKINGINDEX, entry_events::SimpleMatchMakingAttempt(searchAttempt));
    };
    // No callback for a refusal is needed, since CheckJoin itself shows the refusal or the lost
    // connection.
    OrdinaryJoinFlow().CheckIfCanUserCanJoinAMatch(Bind(this, search), {});
}

void MatchEntry::StartGodMatchmaking(ServerModeChoice engine, JoinSeat seat) {
    if (Field<data::IsThisUsersFirstGameplaySession>().GetBool()) Announce(entry_events::TapOnMatchTypeButtonFunnel());
    ReportStartFunnel();
    if (engine == ServerModeChoice::ClientAuthoritative_Nakama) {
        RequestToFindGodModeMatch(seat);
    } else if (seat == JoinSeat::GameMaster) {
        // This road announces its start itself, once the backend has allowed it. Falling through
        // to the events below would announce it a second time, and too early.
        return RequestToFindAMatchAsAGodZura();
    } else {
        SearchServerMatch(match_type_names::serverRunWithGod, seat);
    }
    seat == JoinSeat::Player ? Announce(entry_events::ModeratorMatchMakingStartedAsPlayer())
                             : Announce(entry_events::ModeratorMatchMakingStartedAsGod());
}

void MatchEntry::RequestToFindGodModeMatch(JoinSeat seat) {
    const bool isGod = seat == JoinSeat::GameMaster;
    // Written for both seats, so that taking a player's seat also clears the mark of an earlier
    // match as game master.
    Field<data::AmIGod>().SetValue(isGod);
    if (!RequireMicrophone()) return;
    Desire(match_type_names::classicWithGod);
    foundation::PlayUiSound(data::SoundType::PlayButton);
    // The seat is captured by value because the callback runs after this method has returned.
    const Action search = Bind(this, [isGod] {
        OpenSearchPage(GamePages::GODMODEMATCHMAKING,
                       entry_events::GodMatchMakingAttempt(isGod ? "AsGod" : "AsPlayer", searchAttempt));
    });
    isGod ? GodJoinFlow().CheckIfCanUserCanJoinAMatchAsGod(search, {})
          : GodJoinFlow().CheckIfCanUserCanJoinAMatch(search, {});
}

void MatchEntry::RequestToFindAMatchAsAGodZura() {
    if (!RequireMicrophone()) return;
    Desire(match_type_names::serverRunWithGod);
    foundation::PlayUiSound(data::SoundType::PlayButton);
    // Runs only after the backend's yes, so neither the attempt nor the start is reported for a
    // game master who was turned away.
    const auto search = [] {
        Announce(entry_events::GodMatchMakingAttempt("AsGod", searchAttempt));
        SearchServerMatch(match_type_names::serverRunWithGod, JoinSeat::GameMaster);
        Announce(entry_events::ModeratorMatchMakingStartedAsGod());
    };
    GodJoinFlow().CheckIfCanUserCanJoinAMatchAsGod(Bind(this, search), {});
}

Task<> MatchEntry::StartLiveOpsMatch() {
    // No join check and no microphone question precede this search; only an unfinished server-run
    // match keeps it from starting.
    if (!co_await rejoin_.RejoinToZura()) SearchServerMatch(match_type_names::liveOps, JoinSeat::Player);
}

void MatchEntry::CreateFriendlyMatch() {
    using namespace data;
    // Stays up until CheckIfCanUserCanJoinFriendlyLobby has its reply, which lowers it before
    // opening the popup.
    Overlay().StartShowingLoadingOverlay();
    // Forgets the previous lobby along with the ids of the last matches. LastMatchID is among
    // them, so a later classic rejoin check no longer finds the old match.
    for (StringDataField* field : std::initializer_list<StringDataField*>{
             &Field<LastFriendlyLobbyID>(), &Field<LastFriendlyRoomName>(), &Field<LastFriendlyMatchID>(),
             &Field<LastMatchID>(), &Field<LastSpectatingID>(), &Field<LastFriendlyLobbyOwner>(),
             &Field<LastFriendlyLobbyOwnerName>()})
        field->SetValue("");
    foundation::PlayUiSound(data::SoundType::PlayButton);
    OrdinaryJoinFlow().CheckIfCanUserCanJoinFriendlyLobby();
}

}  // namespace dezaz::meta
