/*
 * Queues toast requests and shows them while fewer than five are up. A toast that closes frees its
 * place and drains the queue again, so nothing has to poll.
 */
#include "match/panels/dialogs/ToastViewManager.h"

#include "engine/templates/Instantiate.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/MatchPanels.h"
#include "match/panels/dialogs/ToastView.h"

namespace dezaz::match {
namespace {

constexpr int maxConcurrentToasts = 5;

}  // namespace

void ToastViewManager::Show(std::string text, float duration) {
    queue_.push_back({std::move(text), duration});
    DrainQueue();
}

void ToastViewManager::DrainQueue() {
    // The request is popped after the loop body, so it stays valid while its toast is set up. Of
    // seven sent together five show at once, and the first to close lets the sixth in.
    for (; activeCount_ < maxConcurrentToasts && !queue_.empty(); queue_.pop_front()) {
        ToastView& toast = *Instantiate<ToastView>(scene_.Get<MatchPanels>().toasts);
        toast.Closed.Connect(this, [this] {
            --activeCount_;
            DrainQueue();
        });
        toast.Show(queue_.front().content, queue_.front().duration);
        ++activeCount_;
    }
}

}  // namespace dezaz::match
