#pragma once

#include "engine/async/Tasks.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/panels/notebook/NotebookModel.h"

namespace dezaz::match {

class NotebookView;

// The player's private notes, behind a button of the action panel. He can write in that of the present day, except
// in his own speaking turn.
class NotebookPresenter final : public MatchPresenter {
public:
    explicit NotebookPresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;
    void Toggle();
    void Close();

private:
    void HandleNote(int dayNumber);
    void Render();
    Task<> OnNoteChanged(int day, std::string text);
    void SaveNow();

    NotebookModel model_;
    Ref<NotebookView> view_;
    int latestObservedDay_ = 1;
    CancellationSource pendingSave_;
};

}  // namespace dezaz::match
