/*
 * Drives the popups for founding a clan, for changing its policy and avatar, and for renaming it.
 * Opening one fills in the present values or the price; its button reads the fields back and gives
 * a task of the actor service to FinishAction. The popups don't touch the clan themselves, as the
 * actor service changes it once the server has agreed.
 */
#include "social/clans/popups/ClanEditingPopups.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/views/ClanLookChooser.h"
#include "social/clans/views/ClanPresenter.h"

namespace dezaz::social::clans {

namespace {

// Joins two requests into one result. The policy goes first, and only if it differs from the
// present one; should it fail, the avatar is not sent. If the avatar fails after it, the result is
// that failure, although the new policy stays in force.
Task<ClanResult> ChangePolicyThenAvatar(ClanMemberAdditionPolicy policy, ClanAvatarAsset avatar) {
    const Clan* clan = Clans().RetrieveClan();
    if (clan && clan->policy != policy) {
        const ClanResult result = co_await Actors().ChangePolicy(policy);
        if (!result.IsSucceed()) co_return result;
    }
    // None was chosen: the old one is no longer on offer, or the configuration has not come.
    if (avatar.id == 0) co_return ClanResult{ClanOutcome::Succeed};
    co_return co_await Actors().ChangeClanCosmetic(avatar);
}

}  // namespace

REFLECT(Popup_CreateClan, Base(foundation::BasePopup), clanNameField, chooser, createClanButton, Operation(CreateClan))
REFLECT(Popup_EditClan, Base(foundation::BasePopup), clanNameText, chooser, Operation(EditPolicyAndAvatar),
        Operation(OpenEditClanNamePopup))
REFLECT(Popup_EditClanName, Base(foundation::BasePopup), clanNameField, renameButton, Operation(EditClanName))

void Popup_CreateClan::Setup() {
    // A clan that is yet to be founded has no avatar, hence the id 0.
    chooser->Setup(0, ClanMemberAdditionPolicy::AddEveryonePolicy);
    // The cost may be absent from the terms, and the actor service then refuses to found a clan.
    createClanButton->Present(Clans().terms.createClanCost);
}

void Popup_CreateClan::CreateClan() {
    FinishAction(Actors().CreateClan(Trim(clanNameField->Text()), chooser->Avatar(), chooser->Policy()));
}

void Popup_EditClan::Open() {
    const Clan* clan = Clans().RetrieveClan();
    // The clan is checked before the popup opens, so that no unfilled popup is left on the screen.
    auto* popup = clan ? foundation::Popups().OpenPopup<Popup_EditClan>() : nullptr;
    if (!popup) return;
    popup->clanNameText->SetText(clan->name);
    // Starting from the clan's own policy lets ChangePolicyThenAvatar skip that request when the
    // player leaves it alone.
    popup->chooser->Setup(clan->avatar.id, clan->policy);
}

void Popup_EditClan::EditPolicyAndAvatar() {
    FinishAction(ChangePolicyThenAvatar(chooser->Policy(), chooser->Avatar()));
}

void Popup_EditClan::OpenEditClanNamePopup() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_EditClanName>()) popup->Setup();
}

void Popup_EditClanName::Setup() {
    renameButton->Present(Clans().terms.editClanNameCost);
}

void Popup_EditClanName::EditClanName() {
    FinishAction(Actors().ChangeClanName(Trim(clanNameField->Text())));
}

}  // namespace dezaz::social::clans
