/*
 * Drives the popups for managing, submitting and buying a clan tag. The management popup offers
 * either the submit tab or the extend tab, depending on whether the clan has a tag, and
 * ShowOpenTab keeps the panes in step with the toggles. Actions go to Actors(), and what they
 * return is passed to FinishAction.
 */
#include "social/clans/tags/TagPopups.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Toggle.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/tags/TagPresentations.h"
#include "social/clans/views/ClanPresenter.h"

namespace dezaz::social::clans {

REFLECT(Popup_ClanTagManagement, Base(foundation::BasePopup), submitTab, extendTab, releasedTab, cancelTab, submitPane,
        extendPane, releasedPane, cancelPane, Operation(ShowOpenTab), Operation(RelinquishTag),
        Operation(OnClickCancelInfo))
REFLECT(Popup_ClanSubmitTag, Base(foundation::BasePopup), form)
REFLECT(Popup_ClanSubmitPresetTag, Base(foundation::BasePopup), tagName, submitButton, Operation(SubmitTag))

void Popup_ClanTagManagement::Setup() {
    // A tag in its penalty time still counts as a tag here, so it leads to the extend pane, where
    // it can be taken back.
    const bool hasTag = Clans().GetTagState() != TagState::NoneTag;
    hasTag ? extendPane->Setup(*Clans().GetClanTag()) : submitPane->Setup();
    (hasTag ? extendTab : submitTab)->SetIsOn(true);
    submitTab->GetObject().SetActive(!hasTag);
    extendTab->GetObject().SetActive(hasTag);
    cancelTab->SetInteractable(hasTag);
    ShowOpenTab();
}

void Popup_ClanTagManagement::ShowOpenTab() {
    // Must be read before the pane is activated below, or it would always be false. The list is
    // thus loaded when the tab opens, not on further calls while it stays open.
    const bool opensReleasedTags = releasedTab->IsOn() && !releasedPane->GetObject().IsActiveSelf();
    submitPane->GetObject().SetActive(submitTab->IsOn());
    extendPane->GetObject().SetActive(extendTab->IsOn());
    releasedPane->GetObject().SetActive(releasedTab->IsOn());
    cancelPane->SetActive(cancelTab->IsOn());
    if (opensReleasedTags) releasedPane->Setup();
}

void Popup_ClanTagManagement::RelinquishTag() {
    FinishAction(Actors().RelinquishTag());
}

void Popup_ClanTagManagement::OnClickCancelInfo() {
    OpenGuide(Clans().terms.info.cancelTag);
}

void Popup_ClanSubmitTag::Setup() {
    form->Setup();
}

void Popup_ClanSubmitPresetTag::Setup(const ClanTag& tag) {
    tagName->SetText(tag.name);
    submitButton->Present(Clans().terms.SubmitCostOf(tag.LetterCount()));
}

void Popup_ClanSubmitPresetTag::SubmitTag() {
    // The label doubles as the store for the chosen tag, so it must show the bare name and nothing
    // else.
    FinishAction(Actors().SubmitTag(tagName->Text()));
}

}  // namespace dezaz::social::clans
