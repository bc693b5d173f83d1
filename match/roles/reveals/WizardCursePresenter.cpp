/*
 * Keeps a single crow on the table, over the player cursed last. A live announcement goes to Fly,
 * which starts from the previous target's seat, or from the player's own when there was none. A
 * catch-up goes to Restore, which shows the crow in place. Both hide every crow first and file the
 * new one under WizardCrowState, so that cleaning that state resets it.
 */
#include "match/roles/reveals/WizardCursePresenter.h"

#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"

namespace dezaz::match {

void WizardCursePresenter::Listen(Handlers& handlers) {
    handlers.Live<WizardCurseSelectionAnnounceResponse>(&WizardCursePresenter::Fly)
        .CatchUp<WizardCurseSelectionAnnounceResponse>(&WizardCursePresenter::Restore);
}

void WizardCursePresenter::Fly(const WizardCurseSelectionAnnounceResponse& curse) {
    const int from = curse.PreviousSelectedPlayer == noPlayer ? Me() : curse.PreviousSelectedPlayer;
    const auto* start = Table().GetOrCreate<PlayerCrowView>(from);
    auto* crow = Table().GetOrCreate<PlayerCrowView>(curse.SelectedPlayer);
    HideAllCrows();
    if (!crow) return;
    if (start) crow->SetPlacement(start->GetPlacement());
    crow->MoveTo(crow->GetPlacement(), {});
    scene.Ui().RegisterViewToGetClean(WizardCrowState, crow);
}

void WizardCursePresenter::Restore(const WizardCurseSelectionAnnounceResponse& curse) {
    HideAllCrows();
    // By the time of a catch-up the target may be out of the game; then all crows stay hidden.
    if (Table().IsEliminated(curse.SelectedPlayer)) return;
    if (auto* crow = Table().GetOrCreate<PlayerCrowView>(curse.SelectedPlayer)) {
        crow->Show();
        scene.Ui().RegisterViewToGetClean(WizardCrowState, crow);
    }
}

void WizardCursePresenter::HideAllCrows() {
    for (int id : Table().All()) {
        if (auto* crow = Table().Find<PlayerCrowView>(id)) crow->Hide();
    }
}

}  // namespace dezaz::match
