#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class ScrollView;
}  // namespace dezaz

namespace dezaz::match {

class DayNoteSegmentView;
struct DayNoteData;

// The page of notes that slides in from the side.
class NotebookView final : public UnityView {
public:
    // Also while it slides out.
    bool IsOpen() const { return GetObject().IsActiveSelf(); }
    void Open();
    void Close();
    // Then scrolls to the newest note, and gives it the keyboard if it can be edited.
    void Render(const std::vector<DayNoteData>& notes, int newestDay, bool isEditingAllowed);
    void ResetView() override { RequestClose(); }

    // By its button, and whenever the notes might be lost otherwise.
    Signal<> SaveRequested;
    Signal<> CloseRequested;
    Signal<int, const std::string&> NoteChanged;
    float saveDebounceSeconds = 0.5f;

private:
    REFLECTED(NotebookView)
    void RequestSave() { SaveRequested.Emit(); }
    void RequestClose() { CloseRequested.Emit(); }
    void ScrollToEnd();
    Routine SettleOn(int day);
    void Update() override;
    void OnDisabled() override { RequestSave(); }
    void OnApplicationPause(bool paused) override;

    Ref<SceneObject> animatedContent;
    Ref<ScrollView> scrollRect;
    Ref<SceneObject> segmentsContent;
    Ref<SceneObject> scrollToEndButton;
    float openDuration = 0.35f;
    float closeDuration = 0.25f;
    float slideOffset = 1080;
    std::map<int, Ref<DayNoteSegmentView>> segmentsByDay_;
    Tween slide_;
    bool isClosing_ = false;
};

}  // namespace dezaz::match
