/*
 * Shows search results a batch at a time. Execute replaces the old results and adds the first
 * batch, and ViewMore adds the next. The size of rows_ is also the index of the next result to
 * show.
 */
#include "social/groups/search/GroupSearchBtn.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/ScrollView.h"
#include "social/groups/search/GroupSearchSingleRow.h"

namespace dezaz::social {

REFLECT(GroupSearchBtn, Base(Component), list, viewMore, amountOfDefaultSearchItems, Operation(ViewMore))

void GroupSearchBtn::Execute(std::vector<GroupResponse> results) {
    // The exchange empties rows_, without which AddBatch would start in the middle of the new
    // results.
    for (const auto& row : std::exchange(rows_, {})) {
        row->SetActive(false);
        row->Destroy();
    }
    results_ = std::move(results);
    AddBatch();
    viewMore->SetActive(std::ssize(results_) >= amountOfDefaultSearchItems);
    list->SetVerticalPosition(1);
}

void GroupSearchBtn::ViewMore() {
    AddBatch();
    viewMore->SetActive(rows_.size() < results_.size());
}

void GroupSearchBtn::AddBatch() {
    // With 23 results and batches of 10, three calls add 10, 10 and 3 rows.
    for (int added = 0; added < amountOfDefaultSearchItems && rows_.size() < results_.size(); ++added) {
        auto* row = Instantiate<GroupSearchSingleRow>(list->Content());
        row->Setup(results_[rows_.size()]);
        rows_.push_back(&row->GetObject());
    }
    // New rows land behind the button, so it has to be moved back to the end.
    viewMore->SetAsLastSibling();
}

}  // namespace dezaz::social
