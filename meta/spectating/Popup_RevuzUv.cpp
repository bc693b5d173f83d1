/*
 * Shows the running matches page by page and drops an answer that a newer load has overtaken.
 * Every load goes through RevuzUvGetMatchs, which takes a number, waits for the request and then
 * replaces the list or adds to it. Append also keeps the path from which LoadNextPage goes on. The
 * rows read matches_ by index, so a change to it has to be followed by a new count for the list.
 */
#include "meta/spectating/Popup_RevuzUv.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/spectating/RevuzUvGetMatchsRequest.h"
#include "meta/spectating/RevuzUvStrings.h"
#include "meta/spectating/SetupRevuzUvItemComponent.h"
#include "server/request/Send.h"
#include "server/request/ServerConnection.h"
#include "social/composition/api/ShowPopup.h"
#include "social/hub/tabs/RefreshTabByScrollComponent.h"

namespace dezaz::meta {

// The home page's way to the lists.
class RevuzUvBtn final : public Component {
public:
    void Execute() { social::ShowPopup(TypeOf<Popup_RevuzUv>()); }
};

REFLECT(RevuzUvBtn, Operation(Execute))
REFLECT(Popup_RevuzUv, Base(foundation::BasePopup), list, state, nextPageMark, Operation(OnSelectorBar),
        Operation(LoadNextPage))

void Popup_RevuzUv::OnStart() {
    list->GetObject().GetComponent<social::RefreshTabByScrollComponent>()->reload =
        Bind(this, [this](Action onEnded) { RevuzUvGetMatchs({}, std::move(onEnded)); });
    RevuzUvGetMatchs({});
}

void Popup_RevuzUv::OnSelectorBar(bool showsGroups) {
    kind_ = showsGroups ? revuzUvApiType::Group_Top : revuzUvApiType::Random_Top;
    state->ShowLoading();
    RevuzUvGetMatchs({});
}

void Popup_RevuzUv::LoadNextPage() {
    // After a change of kind nextPage_ still belongs to the former list until the answer comes;
    // isLoading_ keeps it from being fetched in between.
    if (isLoading_ || nextPage_.empty()) return;
    nextPageMark->SetActive(true);
    RevuzUvGetMatchs(nextPage_);
}

Task<> Popup_RevuzUv::RevuzUvGetMatchs(std::string pagePath, Action onEnded) {
    const bool isFirstPage = pagePath.empty();
    const int number = ++loadNumber_;
    isLoading_ = true;
    const auto page = co_await server::Send<RevuzUvGetMatchsRequest>(kind_, pagePath);
    Call(onEnded);
    // If load 2 starts while load 1 is under way, the answer to load 1 ends here: isLoading_, the
    // mark and the list belong to load 2.
    if (number != loadNumber_) co_return;
    isLoading_ = false;
    nextPageMark->SetActive(false);
    if (page) {
        // Cleared only now, so the former rows stay while a refresh is loading.
        if (isFirstPage) ShowMatches({});
        Append(*page);
    } else {
        foundation::Toast(RevuzUvStrings::ResponseError);
        // A later page that fails leaves the rows and nextPage_ as they were, so it can be asked
        // for again.
        if (isFirstPage) Dismiss();
    }
}

void Popup_RevuzUv::ShowMatches(std::vector<RevuzUvItemDto> matches) {
    matches_ = std::move(matches);
    state->ShowLoaded(matches_.size());
    list->Show<SetupRevuzUvItemComponent>(matches_.size(), [this](SetupRevuzUvItemComponent& row, int index) {
        row.Show(matches_[index], Bind(this, &Popup_RevuzUv::RemoveEndedMatch));
    });
}

void Popup_RevuzUv::Append(const RevuzUvGetMatchsResponse& page) {
    // The list moves on between two pages, so a match may come twice.
    for (const RevuzUvItemDto& match : page.Items) {
        if (std::ranges::count(matches_, match.GameId, &RevuzUvItemDto::GameId) == 0) matches_.push_back(match);
    }
    nextPage_ = PathOfPage(page.Next, foundation::ServiceLocator::Find<server::ServerConnection>().GetBaseUrl());
    list->SetCount(matches_.size());
    state->ShowLoaded(matches_.size());
}

void Popup_RevuzUv::RemoveEndedMatch(const std::string& gameId) {
    foundation::Toast(RevuzUvStrings::GameEnded);
    std::erase_if(matches_, [&](const RevuzUvItemDto& match) { return match.GameId == gameId; });
    list->SetCount(matches_.size());
    state->ShowLoaded(matches_.size());
}

}  // namespace dezaz::meta
