#include "social/clans/rules/ClanContainer.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/Utility.h"

namespace dezaz::social::clans {

PLAIN_INSTALLER(ClanAssetManagerServiceInstaller, ClanAssetManager)

const Member* ClanContainer::Membership() const {
    return state.clan ? state.clan->MembershipOf(OwnPlayerId()) : nullptr;
}

ClanRole ClanContainer::GetUserClanRole() const {
    const Member* membership = Membership();
    return membership ? membership->role : ClanRole::NoneRole;
}

const ClanTag* ClanContainer::GetClanTag() const {
    return state.clan && state.clan->tag ? &*state.clan->tag : nullptr;
}

TagState ClanContainer::GetTagState() const {
    return state.clan ? terms.GenerateTagState(state.clan->tag, server::Utility::GetDateTimeUtc()) : TagState::NoneTag;
}

ClanContainer& Clans() {
    return foundation::ServiceLocator::Find<ClanContainer>();
}

int OwnPlayerId() {
    return ParseInt(data::Field<data::ID>().value).value_or(0);
}

}  // namespace dezaz::social::clans
