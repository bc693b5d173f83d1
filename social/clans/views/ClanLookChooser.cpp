/*
 * Builds one toggle per offered emblem and keeps the chosen avatar through their callbacks, while
 * the policy is read from its toggles when asked for.
 */
#include "social/clans/views/ClanLookChooser.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/views/ClanPresenter.h"

namespace dezaz::social::clans {

REFLECT(ClanLookChooser, Base(Component), avatarsContainer, avatarCell, policyToggles)

void ClanLookChooser::Setup(int avatarId, ClanMemberAdditionPolicy policy) {
    policyToggles[static_cast<int>(policy)]->SetIsOn(true);
    const auto& offered = foundation::ServiceLocator::Find<ClanAssetManager>().initialAssets;
    for (const ClanAvatarAsset& avatar : offered) {
        auto* cell = Instantiate<Toggle>(avatarCell, avatarsContainer.Get());
        cell->GetObject().SetName(Format("emblem{}", avatar.id));
        cell->GetObject().GetComponentInChildren<ClanAvatarPresenter>()->Setup(avatar);
        // Connected before SetIsOn below, since it is this callback that stores the initial choice
        // too.
        cell->onValueChanged.Connect(this, [this, avatar](bool isOn) {
            if (isOn) avatar_ = avatar;
        });
        // Id 0 picks the first emblem, recognised by its address, which works because the loop
        // goes by reference. An id that is not on offer switches on no cell and leaves avatar_ as
        // it was.
        if (avatar.id == avatarId || (avatarId == 0 && &avatar == &offered.front())) cell->SetIsOn(true);
    }
}

ClanMemberAdditionPolicy ClanLookChooser::Policy() const {
    const auto chosen = std::ranges::find_if(policyToggles, [](const Ref<Toggle>& toggle) { return toggle->IsOn(); });
    // The toggle's position is the policy's value; with none switched on the result is value 0.
    return static_cast<ClanMemberAdditionPolicy>(chosen == policyToggles.end() ? 0 : chosen - policyToggles.begin());
}

}  // namespace dezaz::social::clans
