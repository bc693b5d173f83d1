/*
 * Runs the speaking turns of the day, of the blind day and of the game master, which differ only
 * by a kind passed along. A live turn cleans the board, waits for the sound and any banner, and
 * then shows the ring and the listeners' buttons; a caught-up turn goes straight from cleaning to
 * showing. Between turns the presenter remembers whether the server has offered the player a
 * challenge. The game master's own speech gets a panel in his footer besides.
 */
#include "match/board/turns/PlayerSpeakPresenter.h"

#include "engine/async/Tasks.h"
#include "engine/templates/Instantiate.h"
#include "match/board/emotes/PlayerEmoteButtonView.h"
#include "match/board/footer/GameMasterFooterView.h"
#include "match/board/reactions/ChallengePresenters.h"
#include "match/board/reactions/ChallengeViews.h"
#include "match/board/reactions/LikeButtons.h"
#include "match/board/reactions/StickerSender.h"
#include "match/board/seats/PlayerVisualViewFactory.h"
#include "match/board/seats/Seats.h"
#include "match/board/turns/GameMasterSpeechPanelView.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/scene/HeaderViewManagers.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {

PlayerSpeakPresenter::PlayerSpeakPresenter(MatchScene& matchScene)
    : SpeakingTurnPresenter(matchScene, {GameplayState::DaySpeakingState, GameplayState::BlindDaySpeakingState}) {
    RegisterForCleaning(scene.Get<LikeButtons>());
    RegisterForCleaning(scene.Get<StickerSender>());
    RegisterForCleaning(scene.Get<ChallengeRequestView>());
}

template <class Response>
void PlayerSpeakPresenter::Take(Handlers& handlers, Kind kind) {
    handlers.Live<Response>([=, this](const Response& message) { Present(message.PlayerTurnDto, kind); });
    handlers.CatchUp<Response>([=, this](const Response& message) { CatchUp(message.PlayerTurnDto, kind); });
}

void PlayerSpeakPresenter::Listen(Handlers& handlers) {
    Take<DayPlayerSpeakingResponse>(handlers, Kind::Day);
    Take<SpecialChallengeSpeakingResponse>(handlers, Kind::Day);
    Take<BlindDayPlayerSpeakingResponse>(handlers, Kind::BlindDay);
    Take<GameMasterChallengeSpeakingResponse>(handlers, Kind::GameMaster);
    handlers.CatchUp<PlayerChallengeAvailabilityResponse>([this] { Clean(Kind::Day, Pace::FastForward); })
        .Both<PlayerChallengeAvailabilityResponse>([this](const PlayerChallengeAvailabilityResponse& notice) {
            // The offer is dropped at once for a dead player or the game master, since neither
            // gets the listeners' buttons.
            hasPlayerChallengeAbility_ = notice.IsChallengeAvailable && MayReact();
        });
}

// Takes the turn by value because the coroutine outlives the message that it came with.
Task<> PlayerSpeakPresenter::Present(PlayerTurnDto turn, Kind kind) {
    if (kind != Kind::GameMaster) SelectForGameMaster(turn.CurrentTurn);
    // Must come before the ticket is drawn. Cleaning the speaking state also resets this
    // presenter, which counts as a new turn, so a ticket drawn earlier would be outdated at once
    // and the turn would never show.
    Clean(kind, Pace::Live);
    const Ticket ticket = BeginTurn();
    // At once: a challenge can be asked for before the sound has ended.
    scene.Model().Edit<DaySpeakingAttribute>().CurrentSpeakerId = turn.CurrentTurn;
    co_await PlayNextPlayerSound();
    // Checked after each wait, since a newer turn or a cleaned phase can overtake this one during
    // the sound as well as during the banner.
    if (!IsNewest(ticket)) co_return;
    if (kind == Kind::Day) scene.Ui().CleanState(GameplayState::GameMasterModeMessagesState);
    co_await Announce(turn, kind);
    if (IsNewest(ticket)) Show(turn, kind);
}

void PlayerSpeakPresenter::CatchUp(const PlayerTurnDto& turn, Kind kind) {
    if (kind != Kind::GameMaster) SelectForGameMaster(turn.CurrentTurn);
    // Also makes a waiting live turn give up, by resetting this presenter, so no ticket is needed
    // here. A turn that is over still cleans the board but shows nothing.
    Clean(kind, Pace::FastForward);
    if (IsOver(turn)) return;
    scene.Model().Edit<DaySpeakingAttribute>().CurrentSpeakerId = turn.CurrentTurn;
    Show(turn, kind);
}

// The game master's speech shares the state of the day, and only the blind day has its own. A live
// turn of the day thus cleans DaySpeakingState alone, while a caught-up one cleans the game
// master's messages too.
void PlayerSpeakPresenter::Clean(Kind kind, Pace pace) {
    using enum GameplayState;
    scene.Ui().CleanState(kind == Kind::BlindDay ? BlindDaySpeakingState : DaySpeakingState);
    if (kind == Kind::GameMaster) scene.Ui().CleanState(GameMasterActionPermissionGrantedState);
    // A live turn of the day leaves the game master's notices up until its sound has ended.
    if (kind == Kind::GameMaster || (kind == Kind::Day && pace == Pace::FastForward)) {
        scene.Ui().CleanState(GameMasterModeMessagesState);
    }
}

Task<> PlayerSpeakPresenter::PlayNextPlayerSound() {
    // The first speaker follows nobody, so a plain pause takes the place of the sound for the next
    // player.
    if (IsFirstOfItsSeries()) return Delay(1000);
    return scene.Get<SFXViewManager>().PlaySFXSound(SFXViewManager::Sound::NextPlayerSoundAsset);
}

Task<> PlayerSpeakPresenter::Announce(const PlayerTurnDto& turn, Kind kind) {
    // Asked before the kind, so a game master who speaks himself gets the title and banner of an
    // own turn. The other branch only sets texts and leaves nothing to wait for.
    if (IsMine(turn))
        return AnnounceOwnTurn("زمان صحبت شما", PhaseAnnouncerAssetUniqueIdentifiers::MySpeakingTurn, turn);
    scene.Get<HeaderTimerViewManager>().ResetTimer();
    kind == Kind::GameMaster ? SetTitle("صحبت ناظر بازی") : AnnounceOthersTurn(turn.CurrentTurn);
    return {};
}

void PlayerSpeakPresenter::Show(const PlayerTurnDto& turn, Kind kind) {
    ShowTurn(turn);
    if (MayReact()) ShowListenerButtons(turn, kind);
    const Seats& seats = scene.Get<Seats>();
    for (int id : seats.All()) {
        // A seat need not have an emote button, and Find gives null then.
        if (auto* emotes = seats.Find<PlayerEmoteButtonView>(id)) emotes->SetPressable(MayReact());
    }
    if (kind != Kind::GameMaster) {
        SelectForGameMaster(turn.CurrentTurn);
    } else if (IsMine(turn)) {
        ShowSpeechPanel();
    }
}

void PlayerSpeakPresenter::ShowListenerButtons(const PlayerTurnDto& turn, Kind kind) {
    scene.Get<LikeButtons>().SetVisible(!IsMine(turn));
    scene.Get<StickerSender>().SetButtonVisible(!IsMine(turn));
    if (kind == Kind::Day) ShowChallengeButton(scene, hasPlayerChallengeAbility_);
    // An offer is used up by one turn. A turn of the day shows the button and then drops the
    // offer, and the game master's turn drops it without showing it. A blind day's turn leaves it
    // for later.
    if (kind != Kind::BlindDay) hasPlayerChallengeAbility_ = false;
}

void PlayerSpeakPresenter::ShowSpeechPanel() {
    auto& footer = scene.Get<GameMasterFooterView>();
    // Built at the first speech and then reused, so the click action, the microphone button and
    // the registrations are set up once. Each later speech only shows it again.
    if (!speechPanel_) {
        speechPanel_ = Instantiate<GameMasterSpeechPanelView>(footer.GetViewPlacementForSpeakPanel());
        speechPanel_->SetClickAction(Bind(this, &PlayerSpeakPresenter::Skip));
        scene.Get<OwnMicrophone>().Attach(*speechPanel_->muteOption);
        scene.Get<PlayerVisualViewFactory>().CreatePlayerCard(scene.Me(), *speechPanel_->playerVisualContainer);
        // The footer lasts until the day is cleaned, whereas the panel goes with each speaking
        // turn.
        scene.Ui().RegisterViewToGetClean(GameplayState::DayState, &footer);
        scene.Ui().RegisterViewToGetClean(GameplayState::DaySpeakingState, speechPanel_);
    }
    footer.ShowSpeechMode();
    speechPanel_->Show();
}

// Reached from the panel's button and from the ordinary skip button alike, since the base binds a
// virtual method. The header's timer stops at once, without waiting for the server.
void PlayerSpeakPresenter::Skip() {
    SpeakingTurnPresenter::Skip();
    scene.Get<HeaderTimerViewManager>().ResetTimer();
}

// The current speaker passes this too; the buttons that he must not have are hidden by IsMine.
bool PlayerSpeakPresenter::MayReact() const {
    const Seats& seats = scene.Get<Seats>();
    return !seats.IsOut(seats.Me()) && !seats.AmIGameMaster();
}

}  // namespace dezaz::match
