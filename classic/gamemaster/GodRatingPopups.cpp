/*
 * Turns the answers in three popups into ratings and reports about the game master, sent through
 * the strategy of the current match. In the two score popups a press counts only if TakeAnswer
 * accepts it. An answer about a single act may lead on to the overall rating, and a "no" is also
 * reported.
 */
#include "classic/gamemaster/GodRatingPopups.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/gamemaster/GameplayStaticTexts.h"
#include "classic/gamemaster/GodTools.h"
#include "classic/model/GameModel.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

namespace {

void ReportTheGod(int reason) {
    GameModel& model = *GameModel::Instance();
    // Without a player of one's own there is no uuid to send, and the report is dropped.
    if (const PlayerModel* me = model.playerController.GetMe())
        model.Strategy().SendReportGod(me->playerData.uuid, reason);
}

// Once in a match, to a player who is out of it.
void OfferOverallScore() {
    // Seats count from 0, so seats 0 to 9 are asked and seat 10 is not.
    constexpr int lastRatingSeat = 9;
    PlayerController& players = GameModel::Instance()->playerController;
    if (players.AmIInGame() || players.hasSentGodScore || players.myId > lastRatingSeat) return;
    // Set before the popup opens, so the offer is not repeated even if it goes unanswered.
    players.hasSentGodScore = true;
    RateGod(social::Identifiers::Rate::GodOverallScore);
}

}  // namespace

REFLECT(Popup_GodActScore, Base(data::PatientPopup), text, Operation(OnYesButtonPressed), Operation(OnNoButtonPressed))
REFLECT(Popup_GodOverallScore, Base(data::PatientPopup), Operation(SendScore), Operation(OnApproveButtonPressed))
REFLECT(Popup_GodReport, Base(ReasonsPopup), reasons)

void Popup_GodActScore::Setup(const std::string& actName, int targetNumber) {
    text->SetText(
        Format(GameplayStaticTexts::godActScoreText, actName, PresenterUtility::ConvertToPersianNumber(targetNumber)));
}

void Popup_GodActScore::OnYesButtonPressed() {
    if (TakeAnswer()) OfferOverallScore();
}

void Popup_GodActScore::OnNoButtonPressed() {
    constexpr int disputedAct = 11;
    if (!TakeAnswer()) return;
    OfferOverallScore();
    // The player gives no reason here, so the report carries this fixed one.
    ReportTheGod(disputedAct);
}

void Popup_GodOverallScore::SendScore(int score) {
    if (TakeAnswer()) GameModel::Instance()->Strategy().SendGodScore(score);
}

void Popup_GodReport::OnCreated() {
    // The base class goes first, then the buttons for this popup's own reasons are made.
    ReasonsPopup::OnCreated();
    InstantiateReasonGameObjects(reasons);
}

void Popup_GodReport::Send() {
    // Each chosen reason goes out as its own report: three reasons make three, and none makes
    // none.
    for (const int reason : aprrovedReasons) ReportTheGod(reason);
    CloseWithThanks();
}

}  // namespace dezaz::classic
