#pragma once

#include <vector>

#include "match/link/contract/RoleResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class TableDistributionRoleCardView;

// Tells the player his role: by the deal at the start, and by a single card when the role is replaced.
class RoleDistributionPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    using DealtCards = std::map<int, Ref<TableDistributionRoleCardView>>;

    Task<> Distribute(RoleDistributionResponse message);
    void CatchUpWithDistribution(const RoleDistributionResponse& message);
    void RecordRole(RoleType role);
    void OverrideRole(RoleType role);
    void RefreshSeatMarkers(RoleType role, std::optional<WinnerSide> previousSide);
    void Describe(RoleType role);

    std::vector<int> PlayersAtTheTable() const;
    Task<> Deal(std::vector<int> players, RoleType role);
    void Reveal(const DealtCards& cards, RoleType role);

    // The role that was told last. A card of an earlier one does not put its name on the button.
    RoleType newestRole_ = RoleType::None;
};

}  // namespace dezaz::match
