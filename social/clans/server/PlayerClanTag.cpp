#include "social/clans/server/PlayerClanTag.h"

#include "data/store/OwnPlayerId.h"
#include "data/user/tags/ClanActivationService.h"
#include "server/support/Utility.h"
#include "social/clans/messages/ClanMessagePresenterService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanRequests.h"

namespace dezaz::social::clans {

Task<> PlayerClanTag::FetchTag() {
    if (!data::AreClansActive()) co_return propagator_.PropagateData(nullptr);
    const Result<ClanTag> tag = co_await RequestGetPlayerTag();
    // One that has run out can still be taken back, but nobody wears it.
    if (!tag || tag->expiration <= server::Utility::GetDateTimeUtc()) co_return propagator_.PropagateData(nullptr);

    // Whether he hides it is part of his membership, which is not loaded before the clan's page was opened.
    Clan clan = Clans().state.clan.value_or(Clan());
    if (clan.members.empty()) clan = (co_await RequestToGetMyClan()).ValueOr({});
    const Member* membership = clan.MembershipOf(data::OwnPlayerId());
    tag_ = {tag->name, std::make_shared<data::TagCosmeticImplementation>(), membership && membership->isTagHidden};
    propagator_.PropagateData(&tag_);
}

Task<> PlayerClanTag::SendAppearance(bool isTagHidden) {
    const RequesterResult answer = co_await RequestToChangeTagAppearance(isTagHidden);
    if (!answer) {
        Present(*answer.failure);
        // The switch goes back.
        co_return propagator_.PropagateData(&tag_);
    }
    tag_.isTagHidden = isTagHidden;
    if (const Member* membership = Clans().Membership())
        Clans().state.clan->FindMember(membership->id)->isTagHidden = isTagHidden;
}

}  // namespace dezaz::social::clans
