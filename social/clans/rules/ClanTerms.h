#pragma once

#include <map>

#include "engine/reflect/Enum.h"
#include "social/clans/rules/Clan.h"

namespace dezaz::social::clans {

enum class TagState { NoneTag, ActiveTag, CloseToDeadline, InPenaltyTime };
REFLECT_ENUM(TagState, NoneTag, ActiveTag, CloseToDeadline, InPenaltyTime)

struct Cost {
    std::string currencyName;
    int amount = 0;
};

struct TagExtension {
    int id = 0;
    std::optional<Cost> cost;
    TimeSpan duration;
};

struct TagType {
    int id = 0;
    std::optional<Cost> submitCost;
    // Taking an expired tag back is also priced and sent as one of these.
    std::optional<TagExtension> extension;
};

// What the help buttons say.
struct ClanInfoTexts {
    std::string submitTag, extendTag, releasedTag, cancelTag, requestClan, clanTagState;
};

// The prices, limits and texts that hold for all clans. What the server has not named is absent.
struct ClanTerms {
    // Null unless tags of that length are on offer.
    const TagType* TagTypeOf(int letterCount) const;
    std::optional<Cost> SubmitCostOf(int letterCount) const;
    std::optional<TagExtension> ExtensionOf(const ClanTag& tag) const;

    TagState GenerateTagState(const std::optional<ClanTag>& tag, DateTime now) const;
    // When the tag runs out or, once it has, when it can no longer be taken back.
    DateTime DeadlineOf(const ClanTag& tag, DateTime now) const;

    std::optional<Cost> createClanCost;
    std::optional<Cost> editClanNameCost;
    int maxMemberCount = 0;
    std::map<int, TagType> tagTypeByLetterCount;
    TimeSpan reacquiringOpportunityDuration;
    int daysBeforeTagExpirationToShowAlarm = 0;
    ClanInfoTexts info;
};

}  // namespace dezaz::social::clans
