/*
 * Collects pages from a loader into one list without duplicates. LoadNextPage starts a load when a
 * page is left and none is running, Append merges the result, and ShowEntries brings list and
 * state view up to date.
 */
#include "social/clans/views/PagedListView.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/clans/messages/ClanMessagePresenterService.h"

namespace dezaz::social::clans {

REFLECT(PagedListView, Base(Component), list, state, Operation(LoadNextPage))

void PagedListView::Restart(PageLoader<Entry> load) {
    load_ = std::move(load);
    // Cleared here, so a caller has to set it after Restart.
    onNothingFound = {};
    entries_.clear();
    seenIds_.clear();
    nextPage_ = 1;
    // Makes a load still running from the previous show recognise itself as outdated; isLoading_
    // is reset because that load will no longer do it.
    ++showNumber_;
    isLoading_ = false;
    list->Show<SceneObject>(0, [this](SceneObject& row, int index) { entries_[index].bind(row); });
    state->ShowLoading();
}

void PagedListView::Remove(int id) {
    // The id stays in seenIds_, so reading a page again cannot bring the entry back. If page 3 was
    // next, page 2 is read again and its known items are skipped.
    std::erase_if(entries_, [id](const Entry& entry) { return entry.id == id; });
    // The server's later items have moved up, one of them onto a page that was read already.
    if (nextPage_ > 1) --*nextPage_;
    ShowEntries();
    if (entries_.empty()) LoadNextPage();
}

void PagedListView::LoadNextPage() {
    if (nextPage_ && !isLoading_) LoadPage(*nextPage_);
}

Task<> PagedListView::LoadPage(int pageNumber) {
    isLoading_ = true;
    const int showNumber = showNumber_;
    const Result<PaginatedData<Entry>> page = co_await load_(pageNumber);
    // After a Restart the result belongs to another list and must not touch the new one's state.
    if (showNumber != showNumber_) co_return;
    isLoading_ = false;
    if (page) {
        Append(*page, pageNumber);
    } else if (entries_.empty()) {
        // With nothing to show, the failure takes the whole view; otherwise the entries stay and a
        // message appears. The next page is unchanged, so a retry asks for the same one.
        state->ShowFailed();
    } else {
        Present({});
    }
}

void PagedListView::Append(const PaginatedData<Entry>& page, int pageNumber) {
    const size_t countBefore = entries_.size();
    for (const Entry& entry : page.items) {
        // Entries with id 0 are exempt from the check for duplicates and are all kept.
        if (entry.id == 0 || seenIds_.insert(entry.id).second) entries_.push_back(entry);
    }
    // A next page that does not lie beyond the current one counts as the end, which keeps loading
    // from going round in circles.
    nextPage_ = page.nextPage > pageNumber ? page.nextPage : std::nullopt;
    ShowEntries();
    // A list that has not grown will not tell of its end again.
    if (entries_.size() == countBefore) LoadNextPage();
    // Waits for the last page, as an empty one may have others after it.
    if (entries_.empty() && !nextPage_) Call(onNothingFound);
}

void PagedListView::ShowEntries() {
    list->SetCount(entries_.size());
    // Empty with pages left still counts as loading, so the empty state does not flash up in
    // between.
    entries_.empty() && nextPage_ ? state->ShowLoading() : state->ShowLoaded(entries_.size());
}

}  // namespace dezaz::social::clans
