/*
 * Shows one social link and leads the player from the press to the reward. Setup keeps the link
 * and draws it, OpenLink opens the page and waits for the player's return, and then the claim is
 * sent. If the claim fails, the list is loaded again to see whether the server has paid after all.
 * SetClaimed keeps the row's own flag, its mark and the stored data in step.
 */
#include "meta/rewards/free/SocialLinkView.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/Popup_RewardResult.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/request/Send.h"

namespace dezaz::meta {

namespace events = foundation::micro_events;

REFLECT(SocialLinkView, icon, rewardIcon, amount, linkText, done, beforeURLActionTime, updateUIAfterOnFocusTime,
        Operation(OpenLink))

template <class ForTelegram, class ForInstagram>
void SocialLinkView::Report() {
    // The events are different classes, so the choice is between two whole calls and not between
    // two arguments.
    IsTelegram() ? foundation::Events().Propagate(ForTelegram(link_.linkType), this)
                 : foundation::Events().Propagate(ForInstagram(link_.linkType), this);
}

void SocialLinkView::Setup(const SocialMediaLinkData& link) {
    link_ = link;
    SetClaimed(link.alreadyClaimed);
    icon->SetSprite(Sprite::Find(IsTelegram() ? "Images/telegram" : "Images/instagram"));
    linkText->SetText(IsTelegram() ? "کانال تلگرام" : "صفحه اینستاگرام");
    // A negative amount leaves the label as it was; zero is shown.
    if (link.amount >= 0) amount->SetText(PersianNumber(link.amount));
    if (const Sprite sprite = data::CurrencySprite(link.currency)) rewardIcon->SetSprite(sprite);
    foundation::Events().Propagate(events::FreeRewardPopupOpened(), this);
}

void SocialLinkView::SetClaimed(bool isClaimed) {
    link_.alreadyClaimed = isClaimed;
    done->SetActive(isClaimed);
    // The stored flag belongs to the network and not to the link: of two rows for the same
    // network, the one set last decides it.
    IsTelegram() ? data::Field<data::ClaimedTelegramSubReward>().SetValue(isClaimed)
                 : data::Field<data::ClaimedInstagramSubReward>().SetValue(isClaimed);
}

Task<> SocialLinkView::OpenLink() {
    // Sets the flag and looks at its old value in one step, so a second press ends here while the
    // first is still waiting or claiming.
    if (std::exchange(isOpening_, true)) co_return;
    co_await Seconds(beforeURLActionTime);
    Device::Launcher().OpenUrl(link_.url);
    // Gives the browser time to take the focus. hasFocus_ is still true right after OpenUrl, so
    // without this pause the loop below could end at once and the claim go out before the player
    // has left.
    co_await Seconds(updateUIAfterOnFocusTime);
    while (!hasFocus_) co_await NextFrame();
    co_await Seconds(updateUIAfterOnFocusTime);
    co_await ClaimSocialRewardOneOff();
    isOpening_ = false;
}

// Perhaps only the reply was lost. Then every further try would be refused.
Task<> SocialLinkView::LearnWhetherItIsPaid() {
    const auto reply = co_await server::Send<SocialMediaLinksRequest>();
    if (!reply) co_return;
    // Points into the reply, which lives until this coroutine ends.
    const auto* link = FindIf(reply->links, [this](const SocialMediaLinkData& each) { return each.id == link_.id; });
    // An unpaid link stays unclaimed, so the player can press the row again.
    if (!link || !link->alreadyClaimed) co_return;
    SetClaimed(true);
    // The claim's reply with the amount is missing here, so the wallet is loaded anew instead of
    // showing a result popup.
    data::RefreshWalletAndAnnounce();
}

Task<> SocialLinkView::ClaimSocialRewardOneOff() {
    // Comes before the check below, so a visit to a link that is already claimed is reported too.
    Report<events::FreeRewardTelegramClicked, events::FreeRewardInstaClicked>();
    if (link_.alreadyClaimed) co_return;
    const auto reward = co_await data::SendUnderOverlay(std::make_shared<SocialMediaLinksRewardRequest>(link_.id),
                                                        foundation::GeneralStaticTexts::RetryingConnection);
    if (!reward) {
        // Opened before the check, so the player sees the failure message even if the row then
        // turns out to be paid.
        data::OpenMessagePopup().Setup(data::DialogTexts::title_ClaimPackage, data::DialogTexts::message_ClaimPackage);
        co_return co_await LearnWhetherItIsPaid();
    }
    SetClaimed(true);
    Report<events::FreeRewardTelegramClaimSuccess, events::FreeRewardInstaClaimSuccess>();
    // The popup may fail to open. The row is marked as claimed by then, so just the display is
    // lost.
    if (auto* result = foundation::Popups().OpenPopup<data::Popup_RewardResult>())
        result->Setup(reward->currency, reward->amount, "");
}

}  // namespace dezaz::meta
