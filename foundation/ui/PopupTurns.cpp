#include "foundation/ui/PopupTurns.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace dezaz::foundation {

void PopupTurns::Enqueue(QueuedPopupRequest request) {
    const auto place =
        std::ranges::upper_bound(waiting_, request.priority, std::greater(), &QueuedPopupRequest::priority);
    waiting_.insert(place, std::move(request));
    TryNext();
}

void PopupTurns::Clear() {
    waiting_.clear();
    OnSceneLeft();
}

void PopupTurns::BeginHandoff(const Page* from) {
    if (from && activeQueuedPopup_ == from) slotReserved_ = true;
}

void PopupTurns::OnPopupOpened(Page& popup) {
    if (!popup.TakesQueueTurn()) return;
    // While a request is opening, its first popup has the turn before its onOpened callback can close it again.
    if (std::exchange(slotReserved_, false) || (opening_ && !activeQueuedPopup_)) activeQueuedPopup_ = &popup;
}

void PopupTurns::OnPopupClosed(const Page& popup) {
    if (activeQueuedPopup_ != &popup) return;
    activeQueuedPopup_ = nullptr;
    TryNext();
}

void PopupTurns::OnSceneLeft() {
    activeQueuedPopup_ = nullptr;
    slotReserved_ = actionActive_ = false;
    ++actionNumber_;
}

void PopupTurns::TryNext() {
    while (!IsTaken() && !waiting_.empty()) {
        const QueuedPopupRequest request = std::move(waiting_.front());
        waiting_.erase(waiting_.begin());
        request.runAction ? RunAction(request.runAction) : OpenPopup(request.openPopup);
    }
}

void PopupTurns::RunAction(const Callback<Action>& run) {
    actionActive_ = true;
    // The number makes the callback work once, and not at all for a turn that was taken away.
    const Action done = Bind(this, [this, number = ++actionNumber_] {
        if (number != actionNumber_) return;
        ++actionNumber_;
        actionActive_ = false;
        TryNext();
    });
    if (!RunLoggingFailure([&] { run(done); })) done();
}

void PopupTurns::OpenPopup(const std::function<Page*()>& open) {
    opening_ = true;
    if (open) RunLoggingFailure(open);
    opening_ = false;
}

}  // namespace dezaz::foundation
