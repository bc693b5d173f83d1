// The part of the match screen that opens its popups.
#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerGunContent.h"
#include "classic/gamemaster/GodTools.h"
#include "classic/lastmove/LastMoveCardPresenterController.h"
#include "classic/lastmove/Popup_LastMove.h"
#include "classic/model/GameModel.h"
#include "classic/popups/InquiryPopups.h"
#include "classic/popups/NightDialogues.h"
#include "classic/popups/Popup_GuessRole.h"
#include "classic/popups/Popup_GuessRoleResult.h"
#include "classic/popups/Popup_KestruneLetter.h"
#include "classic/popups/Popup_KestruneLetterNightDialogue.h"
#include "classic/popups/Popup_NightEventsLog.h"
#include "classic/popups/Popup_Sticker.h"
#include "classic/ports/ICommonPort.h"
#include "classic/reports/ReportManager.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/NightStatePresenterController.h"
#include "classic/ui/Timer.h"
#include "classic/ui/hud/EmotionPresenter.h"
#include "classic/ui/hud/HudPresenter.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/loop/Time.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

namespace {

using foundation::Popups;

ReportManager& Reports() {
    return foundation::ServiceLocator::Find<ReportManager>();
}

// Once another step has begun, none of this one's time is left.
RemainTime TimeLeftOfThisStep(MainGamePresenterManager& owner) {
    // The step number is copied when the function is made and compared at each reading, so a popup
    // that stays open doesn't start to show the next step's countdown. The Ref is tested first,
    // because the popup may ask after the screen has gone.
    return [screen = Ref(&owner), step = owner.StepNumber()] {
        return screen && screen->StepNumber() == step ? screen->timer->GetRemainTime() : 0;
    };
}

// Bundles what a dialogue needs from the screen: where its answer goes, how much time is left, how
// touches are discarded and what to tidy up on timeout.
DialogueLink LinkDialogue(MainGamePresenterManager& screen, NightActionState state) {
    // The timeout may arrive when the screen is already in another step. The boards then serve
    // that step, and switching their selection off would take it away from the new question.
    const auto endSelection = [&screen, state, step = screen.StepNumber()] {
        if (screen.StepNumber() != step) return;
        if (state == NightActionState::GunCarrierShotAbility) screen.DeactivePlayersGlow();
        // The mayor goes on to pick a player in his second dialogue.
        if (state != NightActionState::MayorDecision) screen.Boards().SetPlayerSelectionActive(false, false);
    };
    return {.sendDataAction = screen.nightStatePresenterController->SetNightStates(state),
            .getRemainTimer = TimeLeftOfThisStep(screen),
            .setDiscardTouches = Bind(&screen, &MainGamePresenterManager::SetDiscardTouches),
            .onTimeoutAction = Bind(&screen, endSelection)};
}

// The index points into roles. At its default of -1, PublicRole::GetTrueRole gives
// RoleList::Default instead of reading the list.
PublicRole OnSidePlates(const InGameStaticConfigs& art, Roles roles, int correctRoleIndex = -1) {
    return {std::move(roles), correctRoleIndex, art.publicRoleCity, art.publicRoleDezaz, art.kestruneRole};
}

// Both inquiry popups are filled from the same two functions of the screen, so they differ in
// their type alone. The tip goes first, and so disappears even if no popup opens.
template <class Popup>
void OpenInquiry(MainGamePresenterManager& screen) {
    screen.stagePresenter->GetHud().SetInpuiryTipActive(false);
    auto* popup = Popups().OpenPopup<Popup>();
    if (!popup) return;
    // Both functions are needed for a result. If either is unset, the popup still opens, with an
    // empty result and 0, since calling an empty function would fail.
    if (!screen.InquiryFunc || !screen.lastInquiryDateFunc) return popup->Setup({}, 0);
    popup->Setup(screen.InquiryFunc(), screen.lastInquiryDateFunc());
}

}  // namespace

void MainGamePresenterManager::OpenNightDialoguePopup(NightActionState state, TeamsideRole side) {
    const NightActionOptionModel* options = Config().nightActionOption->GetStateOptions(state);
    // The options are looked up before the popup is opened, so a state without any leaves no blank
    // dialogue on the screen.
    auto* popup = options ? Popups().OpenPopup<Popup_NightDialogue>() : nullptr;
    if (!popup) return;
    DialogueLink link = LinkDialogue(*this, state);
    // The end is fixed once, when the notice opens. With an announcement time of 5 it lies 6
    // ahead, and because the cast drops fractions, the notice reads 5 soon after it appears.
    if (options->buttons.empty()) {
        // A notice without a button belongs to no step.
        link.getRemainTimer = [end = Time::Now() + Timers().AnnounceRevivedPlayer() + 1] {
            return static_cast<int>(end - Time::Now());
        };
        // A notice asks for no player, so its end must not switch off a selection that the current
        // step may be using.
        link.onTimeoutAction = nullptr;
    }
    popup->Setup(Art(), *options, Config().rolesActionPopupConfig->GetPopupConfig(side),
                 Boards().GetRoleName(Boards().GetMyId()), std::move(link));
}

void MainGamePresenterManager::OpenGunnerNightDialoguePopup(NightActionState state,
                                                            const Callback<TogglePresenter&>& onInitToggle) {
    const GunnerNightActionOptionModel* options = Config().nightActionOption->GetGunnerStateOptions(state);
    auto* popup = options ? Popups().OpenPopup<Gunner_Popup_NightDialogue>() : nullptr;
    if (popup) popup->Setup(Art(), *options, onInitToggle, LinkDialogue(*this, state));
}

void MainGamePresenterManager::OpenGunAbilityPopup(NightActionState state) {
    const NightActionOptionModel* options = Config().nightActionOption->GetStateOptions(state);
    auto* popup = options ? Popups().OpenPopup<Popup_GunAbility>() : nullptr;
    if (popup) popup->Setup(Art(), *options, LinkDialogue(*this, state));
}

void MainGamePresenterManager::OpenKestruneNightDialoguePopup(Callback<const std::string&> onWriteMessage) {
    auto* popup = Popups().OpenPopup<Popup_KestruneLetterNightDialogue>();
    // Writing a letter involves no board, so the popup takes the countdown alone and not a whole
    // DialogueLink.
    if (popup) popup->Setup(std::move(onWriteMessage), TimeLeftOfThisStep(*this));
}

void MainGamePresenterManager::GuessRolePopup(const Roles& roleLists, int playerId) {
    // The chosen role goes through StopTimer, so the answer and the end of the countdown come in
    // one call.
    auto onChosen = Bind(this, [this](RoleList role) { StopTimer(role, Handover::AtOnce); });
    auto* popup = Popups().OpenPopup<Popup_GuessRole>();
    if (popup) popup->Setup(OnSidePlates(Art(), roleLists), playerId, std::move(onChosen), TimeLeftOfThisStep(*this));
}

void MainGamePresenterManager::OpenGuessRolePopup(bool isSuccess) {
    if (auto* popup = Popups().OpenPopup<Popup_GuessRoleResult>()) popup->Setup(isSuccess);
}

void MainGamePresenterManager::AnnounceNightEvents(const MorningNews& news, int bombedId, bool hasGun) {
    // The tip follows hasGun alone, while the gun popup also needs the player to be alive. For a
    // dead player showGun stays empty.
    stagePresenter->GetHud().SetInpuiryTipActive(hasGun);
    Action showGun;
    if (hasGun && !news.amIDead) showGun = Bind(this, [this] { OpenGunCarrierPopup(true); });
    // Of a role that was never dealt there is as little to tell as of one that is known to be dead.
    MorningNews told = news;
    // The change is made on a copy, as the news is const. The |= keeps a true that the news
    // already holds and can only add one, when no player has the role.
    told.doesItRevealedKestruneIsDead |= !Model().playerController.GetRole(RoleList::Kestrune);
    if (auto* popup = Popups().OpenPopup<Popup_NightEventsLog>()) popup->Setup(told, bombedId, std::move(showGun));
}

void MainGamePresenterManager::OpenGunCarrierPopup(bool hasGun) {
    // The gun is shown or hidden before the check, so a call with false hides it and goes no
    // further.
    gunPresenter->SetActive(hasGun);
    if (!hasGun) return;
    gunPresenter->TurnOffInteractableButton();
    Popups().OpenPopup<Popup_GunCarrier>();
}

void MainGamePresenterManager::ShowInquiryResults(bool hasPlayersInquired) {
    if (hasPlayersInquired) OnShowInquiry();
}

void MainGamePresenterManager::OnShowInquiry() {
    OpenInquiry<Popup_InquiryResult>(*this);
}

void MainGamePresenterManager::OnDiehardInquiry() {
    OpenInquiry<Popup_DiehardInquiry>(*this);
}

void MainGamePresenterManager::ShowKestruneLetter(const std::string& message, int kestruneServerID) {
    // The id is captured by value, because the report button may be pressed long after this
    // function has returned.
    const auto report = [kestruneServerID](const std::string& letter) {
        Reports().SendKestruneLetterReport(kestruneServerID, letter);
    };
    if (auto* popup = Popups().OpenPopup<Popup_KestruneLetter>()) popup->Setup(message, report);
}

void MainGamePresenterManager::OpenTavroskAwakeningPopup() {
    Popups().OpenPopup<Popup_TavroskAwakening>();
}

void MainGamePresenterManager::OpenStickerPopup() {
    // The call works as a switch: with the picker already open it closes popups instead of opening
    // a second picker.
    if (Popups().GetPopup<Popup_Sticker>()) return CloseAllClosablePopup();
    auto* popup = Popups().OpenPopup<Popup_Sticker>(foundation::micro_events::OnOpenStickerPanel());
    if (!popup) return;
    // The picker calls these two in order: the boards get the sticker's id first, and the emotion
    // presenter hears of it once the popup has been told to close.
    popup->Setup(Bind(&Boards(), &PlayerInfoPresenterController::SendReact),
                 Bind(emotionPresenter.Get(), &EmotionPresenter::OnCloseStickerPopup));
}

void MainGamePresenterManager::OpenLastMovePopup(int exitPlayerId, const std::vector<LastMove>& lastMoves,
                                                 bool canSelect) {
    std::vector<LastMoveStruct> cards;
    for (const LastMove move : lastMoves) cards.push_back(Config().lastMoveConfig->GetLastMoveDetail(move));

    // The one who may choose gets a popup, and his choice ends the step through StopTimer. For
    // others the same cards are thrown from the front of the leaving player's board, and nothing
    // happens if that player has no board.
    if (canSelect) {
        auto* popup = Popups().OpenPopup<Popup_LastMove>();
        if (popup) popup->Setup(cards, Art(), Bind(this, [this](LastMove move) { StopTimer(move, Handover::AtOnce); }));
    } else if (const PlayerInfoPresenter* board = Boards().GetPlayerPresenter(exitPlayerId)) {
        const Vec2 spot = board->GetTransformSide().front->GetTransform().WorldPosition();
        lastMoveCardPresenterController->ThrowCardsFrontPlayer(cards, spot, Art());
    }
}

void MainGamePresenterManager::ShowLastMoveResult(int chooserId, LastMove lastMove, Action doneAction) {
    // The chooser may still have the selection open. It has to go first, since the result uses the
    // same popup type.
    CloseAllClosablePopup();
    const LastMoveStruct& card = Config().lastMoveConfig->GetLastMoveDetail(lastMove);
    auto* popup = chooserId == Boards().GetMyId() ? Popups().OpenPopup<Popup_LastMove>() : nullptr;
    // This covers the other players and also a chooser whose popup failed to open. Either way
    // doneAction is handed on, so whoever waits for the result isn't left waiting.
    if (!popup)
        return lastMoveCardPresenterController->ShowSelectedLastMoveCardToOthers(lastMove, std::move(doneAction));
    popup->ShowCard(chooserId, card, Art(), Bind(this, [doneAction] { Call(doneAction); }));
}

void MainGamePresenterManager::OnReport(int localId, int playerServerId, RoleList role) {
    // The game master is rated rather than reported, so this leaves before a list of roles is
    // built.
    if (localId == gameMasterSeat) return RateGod(social::Identifiers::Rate::GodReport);
    const Roles deck = Config().roleConfig.GetAllRoles(Model().playerCount);
    // The index is searched in the very deck that goes onto the plates, since PublicRole reads the
    // true role back by position. In a deck of Doctor, Gunner, Brontick, the role Gunner gives 1.
    Reports().CreateNewReport({localId, playerServerId}, OnSidePlates(Art(), deck, IndexOf(deck, role)));
}

void MainGamePresenterManager::OpenGodScorePopup() {
    RateGod(social::Identifiers::Rate::GodOverallScore);
}

}  // namespace dezaz::classic
