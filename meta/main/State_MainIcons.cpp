// What stands around the play button: the events, the side icons and the experience bar.
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpPresentation.h"
#include "classic/xp/XpProgressionPresenter.h"
#include "data/assets/images/ImageLoadManager.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/ecosystem/OmvexaMainMenuIcon.h"
#include "meta/engagement/referral/Popup_Referral.h"
#include "meta/engagement/referral/ReferralManager.h"
#include "meta/engagement/wheel/Popup_LuckyWheelPresenter.h"
#include "meta/liveops/LiveOpsButtonController.h"
#include "meta/liveops/LiveOpsEvents.h"
#include "meta/main/SpecialOfferIconPresenter.h"
#include "meta/main/State_Main.h"
#include "meta/rewards/free/Popup_SocialMediaLinks.h"
#include "shop/offers/special/Popup_SpecialOffer.h"
#include "shop/offers/special/SpecialOfferManager.h"
#include "shop/offers/starter/StarterPackPresenter.h"

namespace dezaz::meta {

using data::Field;
using foundation::ServiceLocator;

// Registered here because the class has no source file of its own.
REFLECT(SpecialOfferIconPresenter, iconTitle)

void State_Main::SetupLiveOpsButtons() {
    // Makes one button per event, in the order of the reply, numbered from 0: two events get 0 and
    // 1. They all share one action, which starts the match through this page's entry. An empty
    // list adds no buttons, and neither does a failed request, which has no handler here.
    const auto createButtons = [this](const GetAllLiveOpsEventsResponse& reply) {
        const Action startMatch = Bind(&entry_, &MatchEntry::StartLiveOpsMatch);
        int order = 0;
        for (const LiveOpsElement& event : reply.liveOps) {
            Instantiate<LiveOpsButtonController>(liveOpsButtonPrefab, leftSideIconsParent)
                ->Setup(event, startMatch, order++);
        }
    };
    std::make_shared<GetAllLiveOpsEventsRequest>()->SendRequest(Bind(this, createButtons), {});
}

void State_Main::CreateSideIcons() {
    Instantiate<Button>(freeRewardIconPrefab, rightSideIconsParent)
        ->SetListener(this, &State_Main::OnFreeRewardIconPressed);
    // The reward for an invitation is claimed only while referrals are active. Otherwise the
    // stored inviter is left as it is.
    if (Field<data::ReferralActive>().value) {
        Instantiate<Button>(referralIconPrefab, rightSideIconsParent)
            ->SetListener(this, &State_Main::OnReferralIconPressed);
        ClaimReferralReward();
    }
    // The presenter is expected on the page's own object.
    GetObject().GetComponent<shop::offers::StarterPackPresenter>()->TrySetStarterPackMenuIcon(*rightSideIconsParent);
    CreateSpecialOfferIcon();
    ecosystem::OmvexaMainMenuIcon::TrySpawnIcon(*sideIconsParent);
    if (Field<data::SponsoredAdActive>().value) Instantiate(sponsoredOfferIconPrefab, sideIconsParent);
}

// Needs both an offer and the setting that allows it. If either is missing, specialOfferIcon stays
// empty, which OnEvent tests before it hides the icon.
void State_Main::CreateSpecialOfferIcon() {
    const auto& offer = shop::offers::SpecialOffers().GetSpecialOfferData();
    if (!offer || !Field<data::OccasionalOfferActive>().value) return;
    specialOfferIcon = Instantiate<Button>(specialOfferIconPrefab, rightSideIconsParent);
    specialOfferIcon->SetListener(this, &State_Main::OnSpecialOfferIconPressed);

    const std::string& iconTitle = offer->iconTitle;
    // Without a title the label keeps the text of its template.
    if (!iconTitle.empty()) specialOfferIcon->GetObject().GetComponent<SpecialOfferIconPresenter>()->Setup(iconTitle);
    const std::string presenterUrl = offer->presenterUrl;
    if (presenterUrl.empty()) return;
    // The template must have a child called "Icon" with an Image on it.
    Image* picture = specialOfferIcon->GetObject().Find("Icon")->GetComponent<Image>();
    // The picture may arrive long after this returns, so the callback is bound to the image it
    // changes. If the download fails, the icon keeps the picture it has and the failure is only
    // logged.
    ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        presenterUrl, Bind(picture, [picture](const Texture& texture) { picture->SetSprite(Sprite(texture)); }), false,
        [presenterUrl] { Log::Info("Can't download Image because of {0}", "a failed request for " + presenterUrl); });
}

// Claims the reward for the inviter whose id was stored from a deep link; an empty id means there
// is nothing to claim. The callbacks hold nothing of the page, so they do not depend on it when
// the reply comes.
void State_Main::ClaimReferralReward() {
    const std::string inviterId = Field<data::OpenedUsingReferralDeepLink>().value;
    if (inviterId.empty()) return;
    const auto onClaimed = [](const std::string& rewardName, int amount) {
        // Clearing the id is what keeps the next home page from claiming again. After a failure
        // the id stays, so the next home page tries once more.
        Field<data::OpenedUsingReferralDeepLink>().SetValue("");
        // Runs only when the message is confirmed, so it takes copies of the name and the amount.
        // The references passed to onClaimed may be gone by then.
        const auto showReward = [=] {
            if (auto* result = foundation::Popups().OpenPopup<data::Popup_RewardResult>())
                result->Setup(rewardName, amount, "");
        };
        data::RefreshWalletAndAnnounce();
        data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_ReferralDeepLink,
                                        .Content = data::DialogTexts::message_ReferralDeepLink,
                                        .ConfirmButtonAction = showReward});
    };
    const auto onFailed = [] {
        Log::Error("[State_Main]: Referral use link request failed ");
        // Perhaps only the reply was lost.
        data::RefreshWalletAndAnnounce();
    };
    // The success handler comes first, then the failure handler.
    ServiceLocator::Find<ReferralManager>().InvitedPlayerUsingReferralDeepLink(onClaimed, onFailed, inviterId);
}

// OpenPopup can return null, here and in the two handlers below. Nothing is set up then, and the
// press has no effect.
void State_Main::OnFreeRewardIconPressed() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_SocialMediaLinks>()) popup->Setup();
}

void State_Main::OnReferralIconPressed() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_Referral>()) popup->Setup();
}

void State_Main::OnSpecialOfferIconPressed() {
    if (auto* popup = foundation::Popups().OpenPopup<shop::offers::Popup_SpecialOffer>()) popup->Setup();
}

void State_Main::OnLuckywheelIconPressed() {
    Popup_LuckyWheelPresenter::Open(this);
}

// Builds the bar only after the request for the user's data has ended, because the stored
// experience is read inside the callback and not now.
void State_Main::SetupXpBar() {
    if (!classic::IsXpSystemActive()) return;
    // Lets the presenter write experience and level back to the store, so that the two are kept
    // together.
    const auto remember = [](int xp, int level) {
        Field<data::Xp>().SetValue(xp);
        Field<data::Level>().SetValue(level);
    };
    const Action show = Bind(this, [this, remember] {
        _xpProgressionPresenter =
            std::make_shared<classic::XpProgressionPresenter>(xpPresentation, Field<data::Xp>().value, remember);
        _xpProgressionPresenter->Setup();
    });
    // The same action serves success and failure: if the request fails, the bar still appears,
    // with the experience stored so far.
    ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest(show, show);
}

}  // namespace dezaz::meta
