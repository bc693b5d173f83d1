/*
 * Fills the popup of free rewards. The wheel and the two video cards are set up at once, while the
 * social links are asked of the server and get one row each when the reply comes. If that request
 * fails, the popup stays usable without the rows.
 */
#include "meta/rewards/free/Popup_SocialMediaLinks.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "meta/engagement/wheel/LuckyWheelButtonController.h"
#include "meta/engagement/wheel/Popup_LuckyWheelPresenter.h"
#include "meta/rewards/free/SocialLinkView.h"
#include "server/request/Send.h"
#include "shop/legacy/cards/AdPresenter.h"

namespace dezaz::meta {

REFLECT(Popup_SocialMediaLinks, Base(foundation::BasePopup), luckyWheel, coinVideoAd, gemVideoAd, socialLinkPrefab,
        socialLinksContainer, Operation(OnLuckyWheelPressed))

void Popup_SocialMediaLinks::Setup() {
    luckyWheel->SetupLuckyWheel();
    coinVideoAd->Setup();
    gemVideoAd->Setup();
    // Not awaited: Setup returns while the links are still loading.
    AddLinks();
}

Task<> Popup_SocialMediaLinks::AddLinks() {
    const auto reply = co_await server::Send<SocialMediaLinksRequest>();
    if (!reply) co_return Log::Info("[SocialMediaLinksPopup]: SendRequest in Setup() failed");
    // Rows are added to what the container already holds, so a second Setup would list each link
    // again.
    for (const SocialMediaLinkData& link : reply->links)
        Instantiate<SocialLinkView>(socialLinkPrefab, socialLinksContainer)->Setup(link);
}

void Popup_SocialMediaLinks::OnLuckyWheelPressed() {
    Popup_LuckyWheelPresenter::Open(this);
}

}  // namespace dezaz::meta
