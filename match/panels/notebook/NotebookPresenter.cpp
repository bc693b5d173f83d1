/*
 * Joins the notebook's page, its model and the local store, and puts the button that opens it into
 * the action panel. Day announcements move the model on, and a night announcement closes the page.
 * Edits go from the view into the model at once and into the store after a pause in typing.
 * Opening, closing, a new day and the view's own request save without that pause. A change of the
 * local player's turn renders again, because it decides whether he may write.
 */
#include "match/panels/notebook/NotebookPresenter.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Tasks.h"
#include "engine/templates/Instantiate.h"
#include "match/board/actions/BottomActionPanelPresenter.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/panels/notebook/NotebookView.h"

namespace dezaz::match {

NotebookPresenter::NotebookPresenter(MatchScene& matchScene)
    : MatchPresenter(matchScene),
      view_(Instantiate<NotebookView>(Template::Find("NewGameplay/Notebook/NotebookUnityView"), scene.PopupLayer())) {
    view_->SaveRequested.Connect(this, &NotebookPresenter::SaveNow);
    view_->CloseRequested.Connect(this, &NotebookPresenter::Close);
    view_->NoteChanged.Connect(this, &NotebookPresenter::OnNoteChanged);
    scene.Ui().RegisterViewToGetClean(GameplayState::DayActionsState, view_);

    auto& panel = scene.Get<BottomActionPanelPresenter>();
    panel.LocalPlayerTurnChanged.Connect(this, [this](bool) { Render(); });
    panel.RegisterSegment({.Id = "notebook", .Label = "یادداشت", .Icon = "icons/memo"});
    panel.RegisterButton("notebook", {.Id = "notebook.open",
                                      .Label = "یادداشت",
                                      .Icon = "icons/memo",
                                      .Availability = ActionButtonAvailability::AlwaysActive,
                                      .Callback = Bind(this, &NotebookPresenter::Toggle)});
}

void NotebookPresenter::Listen(Handlers& handlers) {
    // Day 3 has note 4. The cap comes before the addition, so that even the largest int cannot
    // overflow.
    handlers
        .Both<DayAnnouncementResponse>(
            [this](const DayAnnouncementResponse& day) { HandleNote(std::min(day.Day, INT16_MAX) + 1); })
        .Both<NightAnnouncementResponse>(&NotebookPresenter::Close);
}

void NotebookPresenter::Toggle() {
    // A page that is sliding out still counts as open, so a press at that time calls Close again
    // instead of opening it.
    if (view_->IsOpen()) return Close();
    // Initialize copies the stored notes over those in memory, so the newest text has to reach the
    // store before Load reads it.
    SaveNow();
    model_.Initialize(data::Field<data::ZuraMatchId>().value, latestObservedDay_, NotebookPersistence::Load());
    // Stores the notebook under the present match, with the days just added. If the match is a new
    // one, this replaces the notes of the one before.
    SaveNow();
    view_->Open();
    // Render does nothing on a closed page, so it has to follow Open.
    Render();
}

void NotebookPresenter::Close() {
    if (!view_->IsOpen()) return;
    SaveNow();
    view_->Close();
}

void NotebookPresenter::HandleNote(int dayNumber) {
    // Kept even while the model is not initialized, so that a notebook first opened on a later day
    // starts there. The maximum stops a late or repeated announcement from turning the day back.
    latestObservedDay_ = std::max(latestObservedDay_, dayNumber);
    if (!model_.TryAdvanceToDay(dayNumber)) return;
    SaveNow();
    Render();
}

void NotebookPresenter::Render() {
    if (!view_->IsOpen()) return;
    view_->Render(model_.Notes(), model_.CurrentDay(), !scene.Get<BottomActionPanelPresenter>().IsLocalPlayerTurn());
}

Task<> NotebookPresenter::OnNoteChanged(int day, std::string text) {
    if (!model_.TryUpdateCurrentNote(day, std::move(text))) co_return;
    // A new change cancels the wait of the one before, so a run of quick edits ends in one save.
    // The fresh source is needed because SaveNow leaves the old one cancelled.
    std::exchange(pendingSave_, {}).Cancel();
    // Delay takes milliseconds: the default of 0.5 seconds gives 500.
    co_await Delay(1000 * view_->saveDebounceSeconds, pendingSave_.Token());
    SaveNow();
}

void NotebookPresenter::SaveNow() {
    // The whole notebook is written below, so a save that is still waiting would add nothing.
    pendingSave_.Cancel();
    if (model_.IsInitialized()) NotebookPersistence::Save(model_.CreatePersistenceData());
}

}  // namespace dezaz::match
