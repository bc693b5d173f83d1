/*
 * Loads the group and member level ladders, stores them in data fields and answers questions about
 * xp from them. A group ladder is fetched in two steps, first the configuration of options and
 * then the pages of levels, which are numbered and marked before they are stored. The position
 * lookups read the stored fields, so their results depend on a ladder having been loaded.
 * GroupProgress combines a group's level, its xp and the level limit into what a progress display
 * needs.
 */
#include "social/groups/api/GroupLevels.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

std::vector<data::LevelRewardItem> ReadRewards(const JsonNode& level) {
    std::vector<data::LevelRewardItem> items;
    for (const JsonNode& item : level["reward_package"]["items"].Items()) {
        const JsonNode& currency = item["currency"];
        items.push_back({NumberIn(item, "amount"),
                         {NumberIn(currency, "type"), GetString(currency, "name"), NumberIn(currency, "priority"),
                          GetString(currency["image"], "id")}});
    }
    return items;
}

// Expects thresholds in ascending order and gives a zero-based position. With 0, 100 and 300, xp
// 100 and 150 both give 1, and 400 gives 2. Xp below the first threshold gives 0, and an empty
// ladder gives -1, which callers have to handle.
template <class Level>
int PositionOn(const std::vector<Level>& ladder, int xp) {
    for (int position = 0; position < std::ssize(ladder); ++position) {
        if (ladder[position].Threshold == xp) return position;
        if (ladder[position].Threshold > xp) return std::max(0, position - 1);
    }
    return static_cast<int>(ladder.size()) - 1;
}

// Ids are counted from 1 in list order, so an id is one more than the position PositionOn returns.
template <class Level>
std::vector<Level> Numbered(std::vector<Level> ladder) {
    for (int id = 0; Level & level : ladder) level.Id = ++id;
    return ladder;
}

template <class Level>
void Replace(data::ListDataField<Level>& stored, const std::vector<Level>& ladder) {
    stored.WipeList();
    stored.SetValue(ladder);
}

// The configured levels count from 0 and the ids from 1, hence the + 1: an option on level 2 marks
// id 3. Each flag is set on that single level, not on the ones above it. A configured -1 would
// need id 0, which no numbered level has.
GroupLadder WithOptions(GroupLadder ladder, const GroupLevelsConfiguration& options) {
    for (data::GroupChunckResponse& level : ladder) {
        level.HasSearchable = level.Id == options.IsSearchableOptionOnLevel + 1;
        level.HasHiddenMember = level.Id == options.MemberHideOptionOnLevel + 1;
        level.HasNickname = level.Id == options.NicknameOptionOnLevel + 1;
    }
    return ladder;
}

void LoadGroupLevelPages(GroupLevelsConfiguration options, Callback<const GroupLadder&> onComplete, Action onFail) {
    const auto store = [=](const GroupLadder& levels) {
        const GroupLadder ladder = WithOptions(Numbered(levels), options);
        // Stored before onComplete runs, so the callback can already look up positions.
        Replace(data::Field<data::groupThresholds>(), ladder);
        Call(onComplete, ladder);
    };
    ReadAllPages<data::GroupChunckResponse>([](auto... page) { GroupServer().RetrieveGroupLevels(page...); }, store,
                                            std::move(onFail));
}

}  // namespace

// The order of the values must follow the fields: for each option the threshold, then the level.
GroupLevelsConfiguration GroupLevelsConfiguration::Read(const JsonNode& node) {
    return {NumberIn(node, "is_searchable_option_on_threshold"), NumberIn(node, "is_searchable_option_on_level"),
            NumberIn(node, "member_hide_option_on_threshold"),   NumberIn(node, "member_hide_option_on_level"),
            NumberIn(node, "nickname_option_on_threshold"),      NumberIn(node, "nickname_option_on_level")};
}

data::GroupChunckResponse ReadGroupLevel(const JsonNode& node) {
    return {.Threshold = NumberIn(node, "threshold"),
            .AdditionalMemberReward = NumberIn(node, "additional_member_reward"),
            .Discount = static_cast<float>(FractionIn(node, "discount")),
            .Name = GetString(node, "name"),
            .RewardPackage = ReadRewards(node),
            .DiscountDuration = server::GetDateTime(node, "discount_duration")};
}

data::MemberChunckResponse ReadMemberLevel(const JsonNode& node) {
    return {
        .Threshold = NumberIn(node, "threshold"), .Name = GetString(node, "name"), .RewardPackage = ReadRewards(node)};
}

void LoadGroupLadder(Callback<const GroupLadder&> onComplete, Action onFail) {
    const Action fail = [onFail] {
        Log::Info("Failed to get levels");
        Call(onFail);
    };
    // The levels matter without the options too, which are then marked on none of them.
    constexpr GroupLevelsConfiguration unknown{0, -1, 0, -1, 0, -1};
    const auto loadPages = [=](const GroupLevelsConfiguration& options) {
        LoadGroupLevelPages(options, onComplete, fail);
    };
    // A failed configuration request still goes on to the pages, so onFail is reached only when
    // the pages fail.
    GroupServer().RetrieveLevelsConfiguration(loadPages, [=] { loadPages(unknown); });
}

// The stored ladder is replaced only on completion, and a failure is not reported to anyone.
void LoadMemberLadder() {
    ReadAllPages<data::MemberChunckResponse>(
        [](auto... page) { GroupServer().RetrieveMembersLevels(page...); },
        [](const auto& levels) { Replace(data::Field<data::membersLevelsThresholds>(), Numbered(levels)); }, {});
}

int GroupLevelPosition(int xp) {
    return PositionOn(data::Field<data::groupThresholds>().value, xp);
}

int MemberLevelPosition(int xp) {
    return PositionOn(data::Field<data::membersLevelsThresholds>().value, xp);
}

// Gives the share of the way from current to next, between 0 and 1: xp 150 between 100 and 300
// gives 50 / 200 = 0.25. If next is not above current, the current threshold serves as the length,
// so 150 over 100 gives 0.5. When that is 0 too, the result is 0 and the division is skipped.
float LevelFill(int xp, const GroupLevelModel& current, const GroupLevelModel& next) {
    const double start = current.Threshold;
    const double length = next.Threshold > start ? next.Threshold - start : start;
    return length > 0 ? static_cast<float>(std::clamp((xp - start) / length, 0.0, 1.0)) : 0;
}

// Keeps the number between 1 and the limit: with a limit of 50, level 60 gives "50" and level 0
// gives "1". The lower bound is applied last, so a limit below 1 still gives "1"; std::clamp would
// be undefined there.
std::string GroupFrameOf(int levelId) {
    return ToText(std::max(1, std::min(levelId, data::Field<data::LevelsLimit>().value)));
}

GroupProgress GroupProgress::Of(const GroupResponse& group) {
    const int limit = data::Field<data::LevelsLimit>().value;
    const int id = group.CurrentLevel.ID;
    const std::string frame = GroupFrameOf(id);
    // Level ids count from 1 and the progress from 0. With a limit of 50, id 51 is shown as a full
    // 50, while id 50 gives 49 and a partial fill. A negative limit never ends the progress.
    if (limit >= 0 && id - 1 >= limit) return {limit, 1, true, frame};
    return {std::max(0, id - 1), LevelFill(group.CurrentXp, group.CurrentLevel, group.NextLevel), false, frame};
}

}  // namespace dezaz::social
