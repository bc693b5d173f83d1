/*
 * Runs the form of the group search. Execute checks the typed number, puts up the overlay and
 * sends one text to the backend. The reply goes to ShowResults, which sizes the area and passes
 * the groups on to the result list, while a failure brings a toast and leaves the earlier results
 * as they are. ShowToolTip explains the search in a message popup. The search popup itself is
 * registered here as a variant of the group button.
 */
#include "social/groups/search/SearchGroupByNameInputField.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/search/GroupSearchBtn.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/popups/SendSocialRequestBtn.h"
#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz::social {

namespace {

class Popup_GroupSearch final : public SocialBasePopup {};
REFLECT(Popup_GroupSearch, Base(SocialBasePopup))

const Variants searchVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_GroupSearch>>(Identifiers::GroupBtn::SearchInGroupTab)});

void ShowSearchError(Label& label) {
    // The label may still be hidden, so it is shown before it shakes. Its own text is handed back
    // to it, which leaves the wording to the scene.
    label.SetActive(true);
    ShowShakenError(label, label.Text());
}

}  // namespace

REFLECT(SearchGroupByNameInputField, Base(Component), groupNameInputField, groupIdInputField, errorMessage,
        errorMessageForInvalidGroupId, resultsArea, results, heightForNotFound, heightForSearchResults,
        Operation(Execute), Operation(ShowToolTip))

void SearchGroupByNameInputField::Execute() {
    // Hidden on each run, so that the error of an earlier try doesn't outlast a corrected number.
    errorMessageForInvalidGroupId->SetActive(false);
    const std::string& name = groupNameInputField->Text();
    // The number may be typed in Persian digits, but the check and the search are given ASCII
    // ones.
    const std::string number = ToAsciiDigits(groupIdInputField->Text());
    // The number may be left empty, for a search by name. When both are filled in, the name is
    // what gets sent, yet an invalid number still stops the search.
    if (!number.empty() && !data::InputFieldChecker::IsGroupIdValid(number))
        return ShowSearchError(*errorMessageForInvalidGroupId);
    data::Overlay().StartShowingLoadingOverlay();
    // The backend takes only a name, under which it also looks for a group's number.
    GroupServer().SearchByName(
        name.empty() ? number : name,
        data::AfterOverlay<const std::vector<GroupResponse>&>(Bind(this, &SearchGroupByNameInputField::ShowResults)),
        data::AfterOverlay([] { foundation::Toast(connectionFailedText); }));
}

void SearchGroupByNameInputField::ShowResults(const std::vector<GroupResponse>& groups) {
    resultsArea->SetActive(true);
    // Both heights are 0 unless the scene sets them.
    Tweens::PreferredHeight(*resultsArea, groups.empty() ? heightForNotFound : heightForSearchResults, 0.2f);
    // This runs for an empty answer too, so that the rows of an earlier search go away.
    results->Execute(groups);
    groups.empty() ? ShowSearchError(*errorMessage) : errorMessage->SetActive(false);
}

void SearchGroupByNameInputField::ShowToolTip() {
    data::Popup_Message& help = data::OpenMessagePopup();
    // The plain green is too pale for the card.
    const std::string text = ReplaceAll(GroupStaticTexts::SearchInfoContent, "<color=green>", "<color=#12873C>");
    help.Setup("", text, GroupStaticTexts::Confirm, "", [] {});
    // The label is found by the name of its object, which must stay the same in the message
    // popup's template.
    Label& content = *help.GetObject().Find("Content")->GetComponent<Label>();
    // Needed for the colour tag in the text to act as a colour and not be shown as letters.
    content.SetRichText(true);
    content.SetAlign(TextAlign::Right);
    content.SetFontSize(32);
}

}  // namespace dezaz::social
