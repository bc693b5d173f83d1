/*
 * Watches the list each frame and asks for one older page when its first row is in sight. Update
 * sends the request through loadPage, and OnPageEnded decides from oldestId whether the server has
 * more. Whoever sets loadPage must set oldestId too.
 */
#include "social/hub/chat/PaginateComponent.h"

#include "engine/base/Bind.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

REFLECT(PaginateComponent, Base(Component), list, loadingMark)

void PaginateComponent::Update() {
    constexpr double secondsBetweenRequests = 2;
    // Once armed it stays so until a request fails. Before that, the first row can be in sight
    // merely because the list has not yet moved to its end.
    isArmed_ = isArmed_ || list->IsAtEnd() || list->GetObject().GetComponent<ScrollView>()->IsDragging();
    if (!isArmed_ || isLoading_ || !loadPage || !list->RowOf(0) || Time::RealNow() < nextRequestTime_) return;
    const std::string offset = oldestId();
    if (offset.empty() || offset == firstOfAll_) return;
    // Counted from the start of the request: one sent at 10.0 and answered at 10.5 allows the next
    // at 12.0.
    nextRequestTime_ = Time::RealNow() + secondsBetweenRequests;
    isLoading_ = true;
    loadingMark->SetActive(true);
    loadPage(offset, Bind(this, [this, offset](bool isAnswered) { OnPageEnded(offset, isAnswered); }));
}

void PaginateComponent::OnPageEnded(const std::string& offset, bool isAnswered) {
    isLoading_ = false;
    loadingMark->SetActive(false);
    if (isAnswered) {
        // An answer that left the oldest message in place brought nothing older. The id is
        // remembered rather than a flag, so paging resumes if another message becomes the oldest.
        if (oldestId() == offset) firstOfAll_ = offset;
    } else {
        // The player's next pull tries again.
        isArmed_ = false;
        foundation::Toast(fetchFailedText);
    }
}

}  // namespace dezaz::social
