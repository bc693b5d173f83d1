#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::meta {

// The invitation slots, and the link to share.
class Popup_Referral final : public foundation::BasePopup {
public:
    void Setup();
    void OnInviteButtonClick();
    void OnHintButtonClick();

private:
    REFLECTED(Popup_Referral)

    void InstantiateRows();
    void ReferralRequestFail();

    Template rowPrefab;
    Ref<SceneObject> rowParent;
    Ref<LoadStateView> state;
    std::string installLink = "https://install.invalid/";
};

}  // namespace dezaz::meta
