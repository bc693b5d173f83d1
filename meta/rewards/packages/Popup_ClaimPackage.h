/*
 * Keeps the list of packages, the position in it and the flag that bars a second claim while one
 * is running.
 */
#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/rewards/packages/BasePackageType.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// Offers the waiting packages one after another, and closes after the last.
class Popup_ClaimPackage final : public foundation::BasePopup {
public:
    void Setup(std::vector<rewards::BasePackageType> packages);
    void OnClaimPackageButtonPressed();

private:
    REFLECTED(Popup_ClaimPackage)

    void ShowNextRewardToClaim();
    void DisplayPackageContents();
    void OnClaimFailed();

    Template singleRewardItemPrefab;
    Ref<Label> claimedRewardToUnclaimedCounts, rewardPackageType;
    Ref<SceneObject> rewardItemsHolder;
    std::vector<rewards::BasePackageType> packagesToClaim_;
    // Equals the size of packagesToClaim_ once the last package is done.
    std::size_t currentPackageNumber_ = 0;
    // Set by a press, cleared when the claim succeeds or fails.
    bool isClaiming_ = false;
};

}  // namespace dezaz::meta
