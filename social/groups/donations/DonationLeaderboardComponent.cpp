/*
 * Shows the donors of the open group by rank, and the player's own row apart from them. The server
 * is asked anew each time the component is enabled. OnSuccess sorts the answer, fills the own row
 * and then hands the donors to the list. A tap on a row goes up to the component, whose donorTap
 * gets the row's user id.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/leaderboards/LeaderboardSingleRowController.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/friends/ProfileTap.h"

namespace dezaz::social {

namespace {

class DonationLeaderboardSingleRowController final : public meta::LeaderboardSingleRowController {
public:
    void SetupDonor(const GroupMemberLeaderboardDto& donor) {
        // The values are matched by position, so their order must stay that of the type that Setup
        // takes.
        Setup({donor.User.ID,
               donor.Xp,
               donor.User.AvatarId,
               donor.User.ProfileName,
               donor.Rank,
               {},
               donor.User.ProfileTheme});
        xpAmount->SetText(" x " + PersianNumber(donor.Xp));
    }
    // Defined below DonationLeaderboardComponent, because it needs that type to be complete.
    void OpenDonor();

    Ref<Label> xpAmount;
};
REFLECT(DonationLeaderboardSingleRowController, Base(meta::LeaderboardSingleRowController), xpAmount,
        Operation(OpenDonor))

// The members by what they have given, with the player's own row again below them.
class DonationLeaderboardComponent final : public Component {
public:
    void Execute() {
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().GetDonationLeaderboard(
            OpenGroupId(), data::AfterOverlay<const Donors&>(Bind(this, &DonationLeaderboardComponent::OnSuccess)),
            data::AfterOverlay(Bind(this, [this] { state->ShowFailed(); })));
    }

    Ref<LoadStateView> state;
    Ref<RecyclingListView> list;
    Ref<DonationLeaderboardSingleRowController> thisPlayerLeaderboardItem;
    ProfileTap donorTap;

private:
    using Donors = std::vector<GroupMemberLeaderboardDto>;

    void OnEnabled() override {
        state->ShowLoading();
        Execute();
    }

    // Takes its own copy, which it can sort and then move into the list.
    void OnSuccess(Donors donors) {
        StableSort(donors, std::less(), &GroupMemberLeaderboardDto::Rank);
        state->ShowLoaded(donors.size());
        // This points into donors, so the own row has to be filled before the vector is moved away
        // below.
        const auto* own = FindIf(donors, [](const auto& donor) { return donor.User.ID == data::OwnPlayerId(); });
        // The pointer serves as the condition: it is null when the player is not among the donors,
        // and his row is then hidden.
        thisPlayerLeaderboardItem->SetActive(own);
        if (own) thisPlayerLeaderboardItem->SetupDonor(*own);
        list->Show<DonationLeaderboardSingleRowController>(std::move(donors),
                                                           &DonationLeaderboardSingleRowController::SetupDonor);
    }
};
REFLECT(DonationLeaderboardComponent, Base(Component), state, list, thisPlayerLeaderboardItem, Operation(Execute))

void DonationLeaderboardSingleRowController::OpenDonor() {
    // The board is found through the row's parents, so each row, the player's own included, must
    // lie below the component in the scene.
    auto* board = GetObject().GetComponentInParent<DonationLeaderboardComponent>();
    board->donorTap.OpenFromList(board, UserId());
}

}  // namespace

}  // namespace dezaz::social
