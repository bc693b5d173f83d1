/*
 * Answers questions about the player's own clan from the state as last loaded, without asking the
 * server.
 */
#include "social/clans/rules/ClanContainer.h"

#include "data/store/OwnPlayerId.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/Utility.h"

namespace dezaz::social::clans {

PLAIN_INSTALLER(ClanAssetManagerServiceInstaller, ClanAssetManager)

const Member* ClanContainer::Membership() const {
    return state.clan ? state.clan->MembershipOf(data::OwnPlayerId()) : nullptr;
}

ClanRole ClanContainer::GetUserClanRole() const {
    const Member* membership = Membership();
    return membership ? membership->role : ClanRole::NoneRole;
}

// The pointer leads into the state itself, so it must not be kept across a load, which replaces
// that state.
const ClanTag* ClanContainer::GetClanTag() const {
    return state.clan && state.clan->tag ? &*state.clan->tag : nullptr;
}

// Judged against the UTC time of the call, so the answer can change without a load.
TagState ClanContainer::GetTagState() const {
    return state.clan ? terms.GenerateTagState(state.clan->tag, server::Utility::GetDateTimeUtc()) : TagState::NoneTag;
}

ClanContainer& Clans() {
    return foundation::ServiceLocator::Find<ClanContainer>();
}

}  // namespace dezaz::social::clans
