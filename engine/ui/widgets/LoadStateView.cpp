/*
 * Shows one of several objects according to the state. All changes go through Show(), which fills
 * the label of the state before switching the objects, and hides the view's own object once there
 * is content.
 */
#include "engine/ui/widgets/LoadStateView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(LoadStateView, Base(Component), Optional(content_), loading_, empty_, failed_, emptyLabel_, failedLabel_,
        emptyText_, failedText_, onRetry, Operation(Retry))

void LoadStateView::ShowEmpty(std::string text) {
    textOfState_ = std::move(text);
    Show(State::Empty);
}

void LoadStateView::ShowFailed(std::string text) {
    textOfState_ = std::move(text);
    Show(State::Failed);
}

void LoadStateView::Show(State state) {
    state_ = state;
    if (state == State::Empty) emptyLabel_->SetText(textOfState_.empty() ? emptyText_ : textOfState_);
    if (state == State::Failed) failedLabel_->SetText(textOfState_.empty() ? failedText_ : textOfState_);
    loading_->SetActive(state == State::Loading);
    empty_->SetActive(state == State::Empty);
    failed_->SetActive(state == State::Failed);
    if (content_) content_->SetActive(state == State::Content);
    SetActive(state != State::Content);
}

void LoadStateView::Retry() {
    // Before the event, so that a listener which has its result at once is not overwritten by the
    // loading state.
    ShowLoading();
    onRetry.Emit();
}

}  // namespace dezaz
