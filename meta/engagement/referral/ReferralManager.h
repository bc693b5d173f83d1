#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

enum class ReferralRewardType { Coin, Gem, Avatar, Supporter, Sticker };

struct ReferralRewardDataStructure {
    ReferralRewardType type = ReferralRewardType::Coin;
    int rewardAmount = 0;
    // Of an avatar or a sticker.
    std::string rewardAvatarID;
};

// One invitation slot. The name and the avatar are those of the player who fills it.
struct ReferralRowItemDataStructure {
    std::vector<ReferralRewardDataStructure> referralRewards;
    bool done = false;
    std::string avatarName, avatarID;
    // From 1.
    int placement = 0;
};

// Both requests go behind the loading overlay.
class ReferralManager final : public Object, public foundation::Service {
public:
    void GetReferralRowsRequest(Action onComplete, Action onFail);
    const std::vector<ReferralRowItemDataStructure>& GetReferralRows() const { return rows_; }
    // Tells the server who has invited this player.
    void InvitedPlayerUsingReferralDeepLink(Callback<const std::string& /*rewardName*/, int> onComplete, Action onFail,
                                            const std::string& inviterId);

private:
    std::vector<ReferralRowItemDataStructure> rows_;
};

}  // namespace dezaz::meta
