#pragma once

#include "match/link/contract/RoleResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// The first night, in which the dezaz get to know each other.
class AnnounceIntroNightPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Announce();
    void CatchUp();
    void WriteHeader(TitleTicket ticket);
    void Introduce(const IntroNightVisiblePlayersResponse& message);
    void MarkSeat(PlayerRoleDto player);
    void ShowWizardLook();
};

}  // namespace dezaz::match
