/*
 * Plain records that carry a board from its reply to the screen. A type describes one board, and a
 * response holds its ranked rows, the player's own row and the banner. The own row has the same
 * shape as the others, and the -1 markers tell it apart and say when it has no rank.
 */
#pragma once

#include <vector>

#include "data/user/tags/ClanDigstedDTO.h"
#include "engine/base/DateTime.h"
#include "engine/reflect/Enum.h"

namespace dezaz::meta {

// The order matters: IsOfEvent takes LiveOps1 and whatever follows it for events. An ordinary type
// has to be added before LiveOps1, an event after it.
enum class LeaderboardTypeName {
    Weekly,
    Monthly,
    Alltime,
    Daily,
    None,
    LiveOps1,
    LiveOps2,
    LiveOps3,
    LiveOps4,
    LiveOps5
};
REFLECT_ENUM(LeaderboardTypeName, Weekly, Monthly, Alltime, Daily, None, LiveOps1, LiveOps2, LiveOps3, LiveOps4,
             LiveOps5)

struct LeaderboardType {
    // The caption of its tab.
    std::string GetName() const;
    bool IsOfEvent() const { return name >= LeaderboardTypeName::LiveOps1; }

    int id = 0;
    LeaderboardTypeName name = LeaderboardTypeName::None;
    int size = 0;
    std::string sortingKey;
    DateTime resetDate;
    TimeSpan resetTimeSpan;
};

struct LeaderboardRowData {
    static constexpr int ownUserId = -1;
    // Not the same as the default rank of 0: a row prints "-" for this value, but 0 as a digit.
    static constexpr int noRank = -1;

    int userId = 0;
    int cupAmount = 0;
    std::string avatarId;
    std::string profileName;
    int rank = 0;
    // A tag needs more than a value here: the row also treats an empty TagName as no tag.
    std::optional<data::ClanDigstedDTO> ClanDigstedDto;
    std::string profileTheme;
    int rewardAmount = 0;
};

struct LeaderBoardBannerData {
    bool bannerIsActive = false;
    std::string bannerUrl;
    std::string bannerImageUrl;
    std::string bannerPopupButtonText;
    std::string bannerPopupTitleText;
    std::string bannerPopupDescText;
    std::string bannerPopupImageUrl;
};

struct LeaderboardResponse {
    std::vector<LeaderboardRowData> leaderboardRowDatas;
    LeaderboardRowData thisPlayerLeaderboardSingleRowData;
    LeaderBoardBannerData leaderBoardBannerData;
};

// The player's own row: his name and looks as they are now, which a cached board would not know.
LeaderboardRowData WithOwnLook(LeaderboardRowData row);

}  // namespace dezaz::meta
