/*
 * Lists clans for a player who has none, first as suggestions and after a search as matches. One
 * paged list serves both: it is handed a different loader each time, and isSearched_ remembers
 * which kind is in place. A row keeps just the id of its clan, from which the detail popup loads
 * the rest.
 */
#include "social/clans/pages/SuggestedClansPresenter.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/clans/messages/ClanMessagePresenterService.h"
#include "social/clans/popups/ClanEditingPopups.h"
#include "social/clans/popups/Popup_OtherClanDetail.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/views/ClanPresenter.h"
#include "social/clans/views/PagedListView.h"

namespace dezaz::social::clans {

REFLECT(SuggestedClansPresenter, Base(Component), clanQuery, clanList, Operation(SearchClan), Operation(OnQueryChanged),
        Operation(OpenCreateClanPopup))
REFLECT(ClanRowItemPresenter, Base(Component), Operation(OpenDetail))

void SuggestedClansPresenter::Setup() {
    // Clearing the field must not count as an edit, or after a search the suggestions could be
    // loaded twice, by OnQueryChanged and by the call below.
    clanQuery->SetTextWithoutNotify("");
    ShowSuggestions();
}

void SuggestedClansPresenter::ShowSuggestions() {
    isSearched_ = false;
    clanList->Show<ClanRowItemPresenter, Clan>(RequestToGetSuggestedClans);
}

void SuggestedClansPresenter::SearchClan() {
    const std::string query = Trim(clanQuery->Text());
    // The text is trimmed first, so a query of spaces is refused too, and the list stays as it
    // was.
    if (query.empty()) return Present({ClanOutcome::ClanIDIsEmptyError});
    isSearched_ = true;
    // The loader holds its own copy of the query, because further pages are asked for after this
    // method has returned.
    clanList->Show<ClanRowItemPresenter, Clan>([query](int page) { return RequestToGetSearchedClans(query, page); });
    clanList->onNothingFound = [] { foundation::Toast("اتحادی با این شناسه وجود ندارد."); };
}

void SuggestedClansPresenter::OnQueryChanged(const std::string& text) {
    // Emptying the field leads back to the suggestions only after a search. Otherwise typing and
    // deleting a letter would reload a list that already shows them.
    if (text.empty() && isSearched_) ShowSuggestions();
}

void SuggestedClansPresenter::OpenCreateClanPopup() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_CreateClan>()) popup->Setup();
}

void ClanRowItemPresenter::Setup(const Clan& clan) {
    clanId_ = clan.id;
    GetObject().GetComponent<ClanPresenter>()->Setup(clan);
}

void ClanRowItemPresenter::OpenDetail() {
    Popup_OtherClanDetail::OpenFor(this, clanId_);
}

}  // namespace dezaz::social::clans
