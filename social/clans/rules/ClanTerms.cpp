/*
 * Looks up prices by a tag's letter count and works out a tag's stage from a time that the caller
 * passes in.
 */
#include "social/clans/rules/ClanTerms.h"

namespace dezaz::social::clans {

const TagType* ClanTerms::TagTypeOf(int letterCount) const {
    const auto found = tagTypeByLetterCount.find(letterCount);
    return found == tagTypeByLetterCount.end() ? nullptr : &found->second;
}

std::optional<Cost> ClanTerms::SubmitCostOf(int letterCount) const {
    const TagType* type = TagTypeOf(letterCount);
    return type ? type->submitCost : std::nullopt;
}

std::optional<TagExtension> ClanTerms::ExtensionOf(const ClanTag& tag) const {
    const TagType* type = TagTypeOf(tag.LetterCount());
    return type ? type->extension : std::nullopt;
}

TagState ClanTerms::GenerateTagState(const std::optional<ClanTag>& tag, DateTime now) const {
    if (!tag) return TagState::NoneTag;
    if (tag->expiration > now) {
        // With 3 alarm days, a tag with 5 days left has its alarm 2 days ahead and is active; with
        // exactly 3 days left it is already close to its deadline.
        const DateTime alarm = tag->expiration - TimeSpan::FromDays(daysBeforeTagExpirationToShowAlarm);
        return alarm > now ? TagState::ActiveTag : TagState::CloseToDeadline;
    }
    return tag->expiration + reacquiringOpportunityDuration > now ? TagState::InPenaltyTime : TagState::NoneTag;
}

DateTime ClanTerms::DeadlineOf(const ClanTag& tag, DateTime now) const {
    if (tag.expiration > now) return tag.expiration;
    // The end that came with the tag goes first; the general duration only stands in for it.
    return tag.reservationEnd.value_or(tag.expiration + reacquiringOpportunityDuration);
}

}  // namespace dezaz::social::clans
