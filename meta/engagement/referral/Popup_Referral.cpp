/*
 * Fills the popup with invitation slots and shares the player's invitation link. Setup asks
 * ReferralManager for the rows and returns at once; the reply later calls either InstantiateRows
 * or ReferralRequestFail. The invite button does not depend on that request, since its link is
 * built from the player's own id.
 */
#include "meta/engagement/referral/Popup_Referral.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/engagement/referral/ReferralManager.h"
#include "meta/engagement/referral/ReferralRowItem.h"

namespace dezaz::meta {

using foundation::ServiceLocator;

REFLECT(Popup_Referral, Base(foundation::BasePopup), rowPrefab, rowParent, state, installLink, Operation(Setup),
        Operation(OnInviteButtonClick), Operation(OnHintButtonClick))

void Popup_Referral::Setup() {
    ServiceLocator::Find<ReferralManager>().GetReferralRowsRequest(Bind(this, &Popup_Referral::InstantiateRows),
                                                                   Bind(this, &Popup_Referral::ReferralRequestFail));
}

void Popup_Referral::InstantiateRows() {
    // The manager stores the new rows before it calls back, so reading them here gives the reply
    // just received. Reading them straight after the request in Setup would give the old ones.
    const auto& rows = ServiceLocator::Find<ReferralManager>().GetReferralRows();
    state->ShowLoaded(rows.size());
    for (const auto& row : rows) Instantiate<ReferralRowItem>(rowPrefab, rowParent)->Setup(row);
}

void Popup_Referral::ReferralRequestFail() {
    state->ShowFailed();
    data::OpenMessagePopup().Setup(data::DialogTexts::title_ReferralRequestError,
                                   data::DialogTexts::message_ReferralRequestError);
}

void Popup_Referral::OnInviteButtonClick() {
    // The id put in the link is the code the invited player's game sends back as referral_code, so
    // it must be the sharer's own. The same text goes to the clipboard and to the share sheet.
    const std::string link = ServiceLocator::Find<foundation::ApplicationManager>().GenerateDeepLinkUrl(
        foundation::DeepLinkType::Referral, {{"id", data::Field<data::VelkorID>().value}});
    const std::string text = data::DialogTexts::message_ReferralDescription + installLink + "\n" +
                             data::DialogTexts::message_ReferralDescription2 + link;
    Device::Clipboard().SetText(text);
    Device::Sharing().ShareText(text, data::DialogTexts::title_ReferralHint);
}

void Popup_Referral::OnHintButtonClick() {
    data::OpenMessagePopup().Setup(data::DialogTexts::title_ReferralHint, data::DialogTexts::message_ReferralHint);
}

}  // namespace dezaz::meta
