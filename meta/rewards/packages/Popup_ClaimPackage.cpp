/*
 * Walks the player through a list of reward packages, one at a time. Setup takes the list and
 * shows the first; a press of the claim button sends that package's id to PackageClaimerService.
 * Success plays a sound and moves on, failure opens a message whose confirm button moves on too,
 * and after the last package the popup dismisses itself.
 */
#include "meta/rewards/packages/Popup_ClaimPackage.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "meta/rewards/packages/PackageClaimerService.h"
#include "meta/rewards/packages/SingleRewardItemPresenter.h"

namespace dezaz::meta {

REFLECT(Popup_ClaimPackage, Base(foundation::BasePopup), singleRewardItemPrefab, claimedRewardToUnclaimedCounts,
        rewardPackageType, rewardItemsHolder, Operation(OnClaimPackageButtonPressed))

void Popup_ClaimPackage::Setup(std::vector<rewards::BasePackageType> packages) {
    packagesToClaim_ = std::move(packages);
    currentPackageNumber_ = 0;
    packagesToClaim_.empty() ? Dismiss() : DisplayPackageContents();
}

void Popup_ClaimPackage::DisplayPackageContents() {
    // The index must be below the size here: Setup checks for an empty list, and
    // ShowNextRewardToClaim compares before calling.
    const rewards::BasePackageType& package = packagesToClaim_[currentPackageNumber_];
    rewardItemsHolder->DestroyChildren();
    for (const rewards::PackageItem& item : package.items)
        Instantiate<rewards::SingleRewardItemPresenter>(singleRewardItemPrefab, rewardItemsHolder)->Setup(item);
    rewardPackageType->SetText(package.displayName);
    // Counts from one: index 1 of 3 packages reads 2/3, in Persian digits.
    claimedRewardToUnclaimedCounts->SetText(
        ToPersianDigits(Format("{}/{}", currentPackageNumber_ + 1, packagesToClaim_.size())));
}

void Popup_ClaimPackage::OnClaimPackageButtonPressed() {
    // exchange returns the old flag, so a second press during a claim ends here; past the last
    // package the flag is not touched.
    if (currentPackageNumber_ >= packagesToClaim_.size() || std::exchange(isClaiming_, true)) return;
    const auto onClaimed = [this] {
        foundation::PlayUiSound(data::SoundType::OnLoadClaimReward);
        ShowNextRewardToClaim();
    };
    foundation::ServiceLocator::Find<PackageClaimerService>().ClaimPackageOfId(
        packagesToClaim_[currentPackageNumber_].packageId, Bind(this, onClaimed),
        Bind(this, &Popup_ClaimPackage::OnClaimFailed));
}

// The package stays on the server, and comes again with the next main menu.
void Popup_ClaimPackage::OnClaimFailed() {
    isClaiming_ = false;
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_ClaimPackage,
                                    .Content = data::DialogTexts::message_ClaimPackage,
                                    .ConfirmButtonTitle = data::DialogTexts::confirmButtonTitle_ClaimPackage,
                                    .ConfirmButtonAction = Bind(this, &Popup_ClaimPackage::ShowNextRewardToClaim)});
}

void Popup_ClaimPackage::ShowNextRewardToClaim() {
    isClaiming_ = false;
    // Increments before comparing: with 3 packages, 1 becomes 2 and shows the last, 2 becomes 3
    // and dismisses.
    ++currentPackageNumber_ < packagesToClaim_.size() ? DisplayPackageContents() : Dismiss();
}

}  // namespace dezaz::meta
