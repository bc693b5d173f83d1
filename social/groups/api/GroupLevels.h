#pragma once

#include "data/store/GroupRecords.h"
#include "engine/base/Action.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz::social {

using GroupLadder = std::vector<data::GroupChunckResponse>;

// The experience and the level position at which each option of a group unlocks.
struct GroupLevelsConfiguration {
    static GroupLevelsConfiguration Read(const JsonNode& node);

    int IsSearchableOptionOnThreshold = 0, IsSearchableOptionOnLevel = 0;
    int MemberHideOptionOnThreshold = 0, MemberHideOptionOnLevel = 0;
    int NicknameOptionOnThreshold = 0, NicknameOptionOnLevel = 0;
};

// A level's id is its place in the whole ladder, so these leave it 0.
data::GroupChunckResponse ReadGroupLevel(const JsonNode& node);
data::MemberChunckResponse ReadMemberLevel(const JsonNode& node);

// Each loads a whole ladder, numbers it from 1 and stores it. After a failure the stored one stays.
void LoadGroupLadder(Callback<const GroupLadder&> onComplete = {}, Action onFail = {});
void LoadMemberLadder();

// The position, from 0, of so much experience on the stored ladder; -1 while that is empty.
int GroupLevelPosition(int xp);
int MemberLevelPosition(int xp);

// The way from one level to the next, from 0 to 1.
float LevelFill(int xp, const GroupLevelModel& current, const GroupLevelModel& next);

// The number of the frame that a group wears at the level with this id.
std::string GroupFrameOf(int levelId);

// What a group's level bar and frame show.
struct GroupProgress {
    static GroupProgress Of(const GroupResponse& group);

    int level = 0;
    float fill = 0;
    bool isAtTop = false;
    std::string frame = "1";
};

}  // namespace dezaz::social
