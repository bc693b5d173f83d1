#pragma once

#include "match/link/contract/PlayerRoleDto.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Everything by which the whole table learns a player's role or side before the end. A catch-up only sets the plate.
class RoleRevealsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> AnnounceDezaz(int playerId);
    Task<> AnnounceWizard(int playerId);
    Task<> AnnounceIdentityDisclosure(PlayerRoleDto player);
    void ShowDisclosedRole(PlayerRoleDto player);
    void CacheRevealedRole(PlayerRoleDto player);
};

}  // namespace dezaz::match
