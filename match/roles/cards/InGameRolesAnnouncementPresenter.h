#pragma once

#include <vector>

#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::match {

class InGameRolesAnnouncementView;

// Shows at the start, and after each return, which roles are not in this match.
class InGameRolesAnnouncementPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;
    void PresentCachedRoles();

private:
    Ref<InGameRolesAnnouncementView> view_;
};

}  // namespace dezaz::match
