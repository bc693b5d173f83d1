#pragma once

#include <vector>

#include "foundation/ui/Page.h"

namespace dezaz::foundation {

// Lets popups and actions that must not overlap take turns: higher priority first, equal ones as they came.
class PopupTurns final : public Object {
public:
    struct QueuedPopupRequest {
        int priority = 0;
        // Exactly one of the two is set.
        std::function<Page*()> openPopup;
        Callback<Action> runAction;
    };

    void Enqueue(QueuedPopupRequest request);
    void Clear();
    bool HasQueuedPopups() const { return !waiting_.empty() || IsTaken(); }

    void BeginHandoff(const Page* from);
    void OnPopupOpened(Page& popup);
    void OnPopupClosed(const Page& popup);
    // Whoever had the turn is about to go with the scene and will never give it back.
    void OnSceneLeft();
    void TryNext();

private:
    bool IsTaken() const { return activeQueuedPopup_ || slotReserved_ || actionActive_ || opening_; }
    void RunAction(const Callback<Action>& run);
    void OpenPopup(const std::function<Page*()>& open);

    std::vector<QueuedPopupRequest> waiting_;
    Ref<Page> activeQueuedPopup_;
    bool slotReserved_ = false;
    bool actionActive_ = false;
    bool opening_ = false;
    int actionNumber_ = 0;
};

}  // namespace dezaz::foundation
