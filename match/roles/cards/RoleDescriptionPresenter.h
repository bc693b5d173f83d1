#pragma once

#include <vector>

#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/RoleType.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

class DescriptionButtonView;
class DescriptionRolePopupView;

CardFace CardFaceOf(MatchScene& scene, RoleType role);

// The button that names the player's role, and the popup that pages through the match's roles.
class RoleDescriptionPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    // Takes the match's roles from the model. The button does not show the role yet: its card comes first.
    void Present(RoleType myRole);
    void SetDescriptionButton(RoleType role);
    void OpenPopup();
    DescriptionButtonView& ButtonView();

private:
    void Page(int direction);
    void ShowRole(RoleType role);

    std::vector<RoleType> availableRoleTypes_;
    RoleType myRoleType_ = RoleType::None;
    RoleType currentRoleType_ = RoleType::None;
    Ref<DescriptionButtonView> descriptionButtonView_;
    Ref<DescriptionRolePopupView> descriptionRolePopupView_;
};

}  // namespace dezaz::match
