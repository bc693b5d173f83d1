/*
 * Shows a long column through few row objects by keeping a height for every item, guessed until
 * its row is measured, and running sums of them in depths_. The public calls change the item
 * count, mark rows stale or note a wish to scroll; LateUpdate() then travels, binds the rows near
 * the view, repeats while heights turn out different, and places the rows. Rows that leave the
 * range wait in spareRows_ under their kind until one is needed again.
 */
#include "engine/ui/widgets/RecyclingListView.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz {
namespace {

// Rows this far beyond the view exist too: the scroll view may move once more before the frame is drawn.
constexpr float rowsReach = 200;
constexpr int rowsNearAnEnd = 3;
constexpr float usualRowHeight = 120;
// Measuring rows can bring others into sight.
constexpr int mostBindingPasses = 6;

}  // namespace

REFLECT(RecyclingListView, Base(Component), scrollView_, Optional(row_), spacing_, padding_, keepsAtEnd, onNearEnd,
        onNearStart)

void RecyclingListView::ShowObjects(size_t count, Callback<SceneObject&, int> bind) {
    bind_ = std::move(bind);
    SetCount(count);
    toldOfEnd_ = toldOfStart_ = false;
    // Comes after SetCount(), which may set wasAtEnd_; ScrollTo() clears it, so the new content
    // starts at its own place.
    keepsAtEnd ? ScrollToEnd() : ScrollTo(0);
}

void RecyclingListView::SetCount(size_t count) {
    // Judged before the length changes, since new items would put the view short of the end. A
    // scroll already wished for goes first.
    if (keepsAtEnd && !wantedIndex_ && IsAtEnd()) wasAtEnd_ = true;
    if (count > heights_.size()) toldOfEnd_ = false;
    while (!rows_.empty() && rows_.rbegin()->first >= static_cast<int>(count)) Release(rows_.rbegin()->first);
    for (auto& [index, row] : rows_) row.isCurrent = false;
    heights_.resize(count, GuessedHeight());
    AddUpHeights();
}

void RecyclingListView::Prepend(size_t count) {
    if (count == 0) return;
    heights_.insert(heights_.begin(), count, GuessedHeight());
    // Keys move up by count and isCurrent falls back to false, so the binder runs again and learns
    // each row's new index.
    for (auto& [index, row] : std::exchange(rows_, {})) rows_[index + count] = {row.object, row.kind};
    if (wantedIndex_) *wantedIndex_ += count;
    AddUpHeights();
    // Two new rows guessed at 100 with spacing 16 push the old ones down by 232, and the view
    // follows by as much.
    scrollView_->Shift({0, depths_[count] - depths_[0]});
    toldOfStart_ = false;
    PlaceRows();
}

SceneObject* RecyclingListView::RowOf(int index) const {
    const auto found = rows_.find(index);
    return found == rows_.end() ? nullptr : found->second.object.Get();
}

bool RecyclingListView::IsAtEnd() const {
    return Travel() >= LongestTravel() - 1;
}

void RecyclingListView::ScrollTo(int index) {
    wantedIndex_ = std::max(index, 0);
    wasAtEnd_ = false;
    scrollView_->StopMovement();
}

void RecyclingListView::LateUpdate() {
    if (GetObject().IsLayoutStale()) Layout::Now(GetObject());
    const bool staysAtEnd = std::exchange(wasAtEnd_, false) && !scrollView_->IsDragging();
    // Count() is one past the last item, so the target lies at the content's foot and
    // LongestTravel() cuts it to the last full view.
    if (staysAtEnd) wantedIndex_ = Count();
    for (int pass = 0; pass < mostBindingPasses; ++pass) {
        if (wantedIndex_) TravelTo(std::min(depths_[std::min(*wantedIndex_, Count())] - depths_[0], LongestTravel()));
        if (!BindRowsInSight()) break;
    }
    wantedIndex_.reset();
    PlaceRows();
    TellOfEnds();
}

// Gives whether any height was not what had been assumed.
bool RecyclingListView::BindRowsInSight() {
    const float top = Travel();
    const int first = IndexAt(top - rowsReach);
    const int last = std::min(IndexAt(top + GetTransform().Size().y + rowsReach), Count() - 1);
    while (!rows_.empty() && rows_.begin()->first < first) Release(rows_.begin()->first);
    while (!rows_.empty() && rows_.rbegin()->first > last) Release(rows_.rbegin()->first);

    // Rows that grow above the first one that the player has seen must not push it away.
    const auto seen = rows_.lower_bound(IndexAt(top));
    const int stillIndex = seen == rows_.end() ? IndexAt(top) : seen->first;
    const float stillDepth = depths_[stillIndex];
    bool hasChanged = false;
    for (int index = first; index <= last; ++index) {
        const float height = BindAndMeasure(index);
        hasChanged |= std::exchange(heights_[index], height) != height;
    }
    if (!hasChanged) return false;
    AddUpHeights();
    // If a row above was guessed at 120 and measures 150, the still row sinks by 30 and the view
    // goes with it.
    scrollView_->Shift({0, depths_[stillIndex] - stillDepth});
    return true;
}

float RecyclingListView::BindAndMeasure(int index) {
    // A current row skips the binder but is measured all the same, as its layout may have gone
    // stale since.
    if (!rows_.contains(index) || !rows_[index].isCurrent) {
        const Template kind = templateOf ? templateOf(index) : row_;
        if (rows_.contains(index) && rows_[index].kind != kind.Path()) Release(index);
        if (!rows_.contains(index)) {
            const auto spare = spareRows_.extract(kind.Path());
            rows_[index] = {spare ? spare.mapped().Get() : Instantiate(kind, scrollView_->Content()), kind.Path()};
        }
        BoundRow& row = rows_[index];
        Transform& place = row.object->GetTransform();
        // Hung from the content's top edge with the pivot at its own top, so that PlaceRows() can
        // use the negated depth as position.
        place.SetAnchors({0, 1}, {1, 1});
        place.SetPivot({0.5f, 1});
        place.SetSizeDelta({-2 * padding_, place.SizeDelta().y});
        row.object->SetActive(true);
        row.isCurrent = true;
        bind_(*row.object, index);
    }
    SceneObject& row = *rows_[index].object;
    if (row.IsLayoutStale()) Layout::Now(row);
    return row.GetTransform().Size().y;
}

void RecyclingListView::Release(int index) {
    const BoundRow row = rows_.extract(index).mapped();
    row.object->SetActive(false);
    spareRows_.emplace(row.kind, row.object);
}

void RecyclingListView::PlaceRows() {
    for (const auto& [index, row] : rows_) row.object->GetTransform().SetAnchoredPosition({0, -depths_[index]});
}

void RecyclingListView::TellOfEnds() {
    if (rows_.empty()) return;
    const bool isNearStart = rows_.begin()->first < rowsNearAnEnd;
    // With 20 items, row 17 is the first that counts as near. The flags fall when the rows move
    // away, so coming back tells again.
    const bool isNearEnd = rows_.rbegin()->first >= Count() - rowsNearAnEnd;
    if (!std::exchange(toldOfStart_, isNearStart) && isNearStart) onNearStart.Emit();
    if (!std::exchange(toldOfEnd_, isNearEnd) && isNearEnd) onNearEnd.Emit();
}

void RecyclingListView::AddUpHeights() {
    depths_.assign(1, padding_);
    // Padding 12, spacing 16 and heights 100 and 50 give depths 12, 128 and 194, and a content
    // height of 194 - 16 + 12 = 190.
    for (const float height : heights_) depths_.push_back(depths_.back() + height + spacing_);
    scrollView_->Content().GetTransform().SetOwnLength(1, heights_.empty() ? 0 : depths_.back() - spacing_ + padding_);
}

float RecyclingListView::GuessedHeight() const {
    if (!rows_.empty()) return rows_.begin()->second.object->GetTransform().Size().y;
    // Too low a guess would make more rows than the list ever needs.
    const float given = row_ ? Prototype(row_).GetTransform().OwnLength(1) : 0;
    return given > 0 ? given : usualRowHeight;
}

float RecyclingListView::Travel() const {
    return scrollView_->Content().GetTransform().AnchoredPosition().y;
}

float RecyclingListView::LongestTravel() const {
    return std::max(0.f, scrollView_->Content().GetTransform().Size().y - GetTransform().Size().y);
}

void RecyclingListView::TravelTo(float travel) {
    scrollView_->Shift({0, travel - Travel()});
}

int RecyclingListView::IndexAt(float depth) const {
    // The last row that begins at or above the depth: with depths 12, 128 and 194, 130 gives 1 and
    // 5 gives 0. From 194 on it gives Count(), which is no row.
    return std::max(0, static_cast<int>(std::upper_bound(depths_.begin(), depths_.end(), depth) - depths_.begin()) - 1);
}

}  // namespace dezaz
