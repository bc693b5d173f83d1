/*
 * Slides the page of notes in and out and keeps one segment for each day it is given. Render
 * matches the notes to the segments by day, then waits for the layout before it scrolls to the end
 * and offers the newest note for typing. Edits and requests to save or close leave as signals, and
 * the view stores nothing itself. The page stays active until the slide-out ends, so isClosing_
 * tells a leaving page from an open one.
 */
#include "match/panels/notebook/NotebookView.h"

#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ScrollView.h"
#include "match/panels/notebook/DayNoteSegmentView.h"
#include "match/panels/notebook/NotebookModel.h"

namespace dezaz::match {

REFLECT(NotebookView, animatedContent, scrollRect, segmentsContent, scrollToEndButton, openDuration, closeDuration,
        slideOffset, saveDebounceSeconds, Operation(RequestSave), Operation(RequestClose), Operation(ScrollToEnd))

void NotebookView::Open() {
    SetActive(true);
    isClosing_ = false;
    // Without this, the end of an interrupted slide-out would hide the page that has just been
    // opened again.
    slide_.Kill();
    animatedContent->GetTransform().SetAnchoredPosition({slideOffset, 0});
    slide_ = Tweens::AnchoredMoveX(*animatedContent, 0, openDuration).SetEase(Ease::OutExpo);
}

void NotebookView::Close() {
    // A second call during the slide-out finds the flag already set and returns, so the slide does
    // not start over.
    if (!IsOpen() || std::exchange(isClosing_, true)) return;
    // A waiting SettleOn would otherwise give the keyboard to a note on a page that is leaving.
    StopAllRoutines();
    for (const auto& [day, segment] : segmentsByDay_) segment->DeactivateInput();
    slide_.Kill();
    slide_ =
        Tweens::AnchoredMoveX(*animatedContent, slideOffset, closeDuration).SetEase(Ease::InOutExpo).OnComplete([this] {
            SetActive(false);
        });
}

void NotebookView::Render(const std::vector<DayNoteData>& notes, int newestDay, bool isEditingAllowed) {
    // Segments are reused by day, so a note that is being typed in keeps its input field. With
    // segments 1 to 3 and notes 1 to 4, three are reused and one is made.
    std::map<int, Ref<DayNoteSegmentView>> unused = std::exchange(segmentsByDay_, {});
    for (const DayNoteData& note : notes) {
        // For a new day the index operator inserts an empty entry, and a reused one is emptied.
        // That is why the loop below tests a segment before destroying it.
        Ref<DayNoteSegmentView> segment = std::exchange(unused[note.dayNumber], nullptr);
        if (!segment) {
            segment = Instantiate<DayNoteSegmentView>(segmentsContent);
            segment->noteChanged.Connect(this,
                                         [this](int day, const std::string& text) { NoteChanged.Emit(day, text); });
            segment->grown.Connect(this, &NotebookView::ScrollToEnd);
        }
        segment->Initialize(note, note.dayNumber == newestDay, isEditingAllowed);
        // Moving the segments to the end one after another puts them in the order of the notes,
        // whenever they were made.
        segment->GetObject().SetAsLastSibling();
        segmentsByDay_[note.dayNumber] = segment;
    }
    for (const auto& [day, segment] : unused) {
        if (segment) segment->GetObject().Destroy();
    }
    // Of several renders in a row only the last may settle the page.
    StopAllRoutines();
    if (!isClosing_) StartRoutine(SettleOn(newestDay));
}

// A new note knows its height only once it has been laid out.
Routine NotebookView::SettleOn(int day) {
    co_await EndOfFrame();
    co_await NextFrame();
    ScrollToEnd();
    // The segment itself refuses if its note is locked. The test before it keeps the index
    // operator from adding an empty entry for a day without a note.
    if (segmentsByDay_.contains(day)) segmentsByDay_[day]->ActivateInput();
}

void NotebookView::ScrollToEnd() {
    scrollRect->SetVerticalPosition(0);
}

void NotebookView::Update() {
    const float overflow =
        scrollRect->Content().GetTransform().Size().y - scrollRect->Viewport().GetTransform().Size().y;
    // Position 0 is the end of the page. With content 1500 high, a viewport of 1200 and a position
    // of 0.4, the overflow is 300 and the button shows; it goes at the end or when everything
    // fits.
    scrollToEndButton->SetActive(overflow > 0.5f && scrollRect->NormalizedPosition().y > 0.01f);
}

void NotebookView::OnApplicationPause(bool paused) {
    // A phone may end a paused app without waking it, and an edit still waiting for its delayed
    // save would be lost.
    if (paused) RequestSave();
}

}  // namespace dezaz::match
