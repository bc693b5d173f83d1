/*
 * Fills the clan card, the capacity text and the member rows from one clan.
 */
#include "social/clans/views/ClanDetailPresentation.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/views/ClanPlayerRows.h"
#include "social/clans/views/ClanPresenter.h"

namespace dezaz::social::clans {

REFLECT(ClanDetailPresentation, Base(Component), profile, capacity, members)

void ClanDetailPresentation::Setup(const Clan& clan, ClanRole visitorRole) {
    profile->Setup(clan);
    // The maximum comes first, the reverse of ClanPresenter: 3 members of at most 50 give 50 / 3,
    // in Persian digits.
    capacity->SetText(ToPersianDigits(Format("{} / {}", Clans().terms.maxMemberCount, clan.memberCount)));
    // Tag and role are captured by value because rows are bound again as the list recycles them,
    // after Setup has returned. The tag is therefore judged once, at Setup.
    members->Show<ClanDetailMemberUserPresenter>(
        clan.members, [tag = WornTagOf(clan), visitorRole](ClanDetailMemberUserPresenter& row, const Member& member) {
            row.Setup(member, tag, visitorRole);
        });
}

}  // namespace dezaz::social::clans
