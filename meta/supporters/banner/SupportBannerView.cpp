/*
 * Draws a supporter's banner and handles the taps on it. Show stores the banner and the style,
 * picks the matching look from the theme of the support type, and hands over to ShowDetails,
 * ShowPlayers, ShowReply and ShowReactions for the parts. Since a view can be given another
 * banner, each part is also hidden or reset when the new one lacks it. A reaction goes through
 * SendReaction, which updates the shared banner, and the view then redraws its chips if it still
 * shows that banner.
 */
#include "meta/supporters/banner/SupportBannerView.h"

#include "data/services/messages/ThankForReport.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/supporters/banner/BannerPlayerView.h"
#include "meta/supporters/banner/BannerPopups.h"
#include "meta/supporters/banner/ReactionChip.h"
#include "meta/supporters/banner/SupporterPicture.h"
#include "meta/supporters/model/BannerTexts.h"
#include "meta/supporters/model/SocialNetworks.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/server/SupporterRequests.h"
#include "server/support/Utility.h"

namespace dezaz::meta {
namespace {

constexpr float bannerFadeSeconds = 1;
constexpr size_t replyPreviewLength = 50;

// It outlives the view, so that the model learns of the answer in any case.
Task<bool> SendReaction(SharedBanner banner, std::string slug) {
    // The reference stays valid across the wait because the coroutine holds its own share of the
    // banner.
    SupportReactions& reactions = *banner->reactions;
    // Sets the flag and reads its old value in one step. A second tap during a request, even from
    // another view of the same banner, gets false and sends nothing.
    if (std::exchange(reactions.isChanging, true)) co_return false;
    // Choosing one's own reaction again withdraws it: with "heart" selected, a tap on "heart"
    // sends an empty slug, while a tap on "star" sends "star".
    if (slug == reactions.MySelectedReactionSlug) slug.clear();
    const bool isConfirmed = co_await RequestToReact(banner->id, slug);
    // Released before the answer is looked at, so that a refused request does not block the next
    // try.
    reactions.isChanging = false;
    if (isConfirmed) reactions.SetMine(slug);
    co_return isConfirmed;
}

}  // namespace

REFLECT(SupportBannerView, canvasGroup, backgroundImage, bottomSection, badge, ribbon, relationIcon, replyBackground,
        supporter, mentioned, mottoText, tagText, purchaseTypeText, idText, timeText, replyText, reply, clanTag,
        ownerCosmetic, infoButton, moreImage, reactionsRow, chipsParent, plusButton, socialIcons, Operation(CopyId),
        Operation(Report), Operation(OpenInfo), Operation(OpenReply), Operation(OpenLink), Operation(OpenBubble))

SupportBannerView& SupportBannerView::Create(SharedBanner banner, SupportBannerStyle style, SceneObject& parent) {
    SupportBannerView& view = *Instantiate<SupportBannerView>(parent);
    view.Show(std::move(banner), style);
    return view;
}

void SupportBannerView::Show(SharedBanner banner, SupportBannerStyle style) {
    banner_ = std::move(banner);
    style_ = style;
    const bool isFull = style == SupportBannerStyle::SupportTab;
    const JsonNode& theme = SupportBaseData().SupportTypeOf(banner_->supportType)["theme"];
    const JsonNode& full = theme["full_style"];
    const JsonNode& look = isFull ? full : theme["compact_style"];
    ShowSupporterPicture(*backgroundImage, look["background"].AsString());
    mottoText->SetActive(!banner_->motto.empty());
    mottoText->SetText(banner_->motto);
    mottoText->SetFontSize(isFull ? 34 : 27);
    infoButton->SetActive(style == SupportBannerStyle::MainMenu);
    badge->SetActive(isFull);
    bottomSection->SetActive(isFull);
    // In the other styles the details keep what they had, since the badge and the bottom section
    // are hidden.
    if (isFull) ShowDetails(full);
    ShowPlayers(full, look);
    ShowReply(look);
    ShowReactions();
}

void SupportBannerView::ShowPlayers(const JsonNode& full, const JsonNode& look) {
    // The writer's plate comes from the full style even on a compact banner, while the mentioned
    // player's follows the current look.
    supporter->Show(banner_->supporter, full["supporter_name_background"].AsString());
    mentioned->Show(banner_->mentioned, look["mentioned_username_background"].AsString());
    for (const auto& player : {supporter, mentioned}) player->SetIntractable(style_ != SupportBannerStyle::MatchMaking);
    // A banner without a writer gets an empty one here, which hides the clan tag and the owner's
    // cosmetic.
    const BannerPlayer writer = banner_->supporter.value_or(BannerPlayer());
    clanTag->SetActive(!writer.clanTag.empty());
    tagText->SetText(ToUpper(writer.clanTag));
    ownerCosmetic->SetActive(writer.isClanOwner);
    relationIcon->SetActive(!banner_->relationType.empty());
    ShowSupporterPicture(*relationIcon, SupportBaseData().RelationIconUrl(banner_->relationType));
}

void SupportBannerView::ShowDetails(const JsonNode& full) {
    ShowSupporterPicture(*bottomSection, full["bottom_panel"].AsString());
    ShowSupporterPicture(*badge, full["badge"].AsString());
    ShowSupporterPicture(*ribbon, full["purchase_type_ribbon"].AsString());
    const JsonNode& purchaseType = SupportBaseData().Setting("purchase_types")[banner_->purchaseType];
    // A purchase type that the settings don't list gives a node that is no string, and the ribbon
    // goes away with its text.
    ribbon->SetActive(purchaseType.IsString());
    purchaseTypeText->SetText(purchaseType.AsString());
    idText->SetText(Format("ID: {}", banner_->id));
    const auto& time = banner_->submitTime;
    timeText->SetText(time ? ToPersianDigits(ToRelativeTime(server::Utility::GetDateTimeUtc() - *time)) : "");
    for (size_t index = 0; index < socialIcons.size(); ++index) {
        // The scene's icons set the limit. With 4 icons and 2 networks, icons 2 and 3 are hidden;
        // with 6 networks, the last two are not shown.
        const bool isUsed = index < banner_->socials.size();
        socialIcons[index]->SetActive(isUsed);
        if (isUsed) socialIcons[index]->SetSprite(Sprite::Find(NetworkOf(banner_->socials[index].Type).icon));
    }
}

void SupportBannerView::ShowReply(const JsonNode& look) {
    const SharedBanner& answered = banner_->repliedSupport;
    reply->SetActive(answered != nullptr);
    if (!answered) return;
    // Without a known writer, the id of the answered banner takes the place of the name.
    const std::string name = answered->supporter ? answered->supporter->name : ToText(answered->id);
    // Name and motto are shortened together, so a long name leaves less of the motto.
    replyText->SetText(TrimWithEllipsis(name + ": " + answered->motto, replyPreviewLength));
    ShowSupporterPicture(*replyBackground, look["reply_panel"].AsString());
    reply->SetInteractable(style_ != SupportBannerStyle::MatchMaking);
    moreImage->SetActive(reply->IsInteractable());
}

void SupportBannerView::ShowReactions() {
    // The count row needs both a banner that has reactions and a style other than the main menu's.
    const bool isShown = banner_->reactions && style_ != SupportBannerStyle::MainMenu;
    reactionsRow->SetActive(isShown);
    if (!isShown) return;
    plusButton->SetActive(SupportBaseData().IsReactionsActive());
    const std::vector<ReactionData>& counts = banner_->reactions->ReactionsData;
    while (chips_.size() < counts.size()) chips_.push_back(Instantiate<ReactionChip>(chipsParent));
    // Chips are kept and used again. After a banner with 5 reactions, one with 3 fills chips 0 to
    // 2 and hides chips 3 and 4, which wait for a later banner.
    for (size_t index = 0; index < chips_.size(); ++index) {
        chips_[index]->SetActive(index < counts.size());
        if (index >= counts.size()) continue;
        const std::string slug = counts[index].ReactionSlug;
        // The click keeps a copy of the slug, as the list it comes from may have changed by the
        // time of the tap.
        chips_[index]->Show(slug, slug == banner_->reactions->MySelectedReactionSlug,
                            Bind(this, [this, slug] { ToggleReaction(slug); }));
        chips_[index]->SetAmount(counts[index].Amount);
    }
}

Task<> SupportBannerView::ToggleReaction(std::string slug) {
    // Remembers which banner was tapped, because Show may replace banner_ while the request is
    // under way.
    const SharedBanner banner = banner_;
    const bool hasChanged = co_await SendReaction(banner, slug);
    // False also stands for a tap that was ignored during an earlier request. If the view has
    // moved on to another banner, the model is up to date already and there is nothing to redraw
    // here.
    if (!hasChanged || banner != banner_) co_return;
    // Has to come before the search below, which goes by the slugs that the chips are given here.
    ShowReactions();
    for (const auto& chip : chips_) {
        // Hidden chips still have the slug of an earlier banner, so the slug alone would not be
        // enough.
        if (chip->IsActive() && chip->Slug() == banner->reactions->MySelectedReactionSlug) chip->Celebrate();
    }
}

void SupportBannerView::FadeIn() {
    canvasGroup->SetAlpha(0);
    Tweens::Fade(*canvasGroup, 1, bannerFadeSeconds).SetEase(Ease::OutExpo);
}

void SupportBannerView::FadeOut() {
    // A fade-in that is still running would work against this one on the same alpha.
    Tweens::KillAll(canvasGroup.Get());
    // The banner stays visible for a while as it fades, but must not catch touches any more.
    canvasGroup->SetBlocksTouches(false);
    Tweens::Fade(*canvasGroup, 0, bannerFadeSeconds).SetEase(Ease::OutExpo).OnComplete([this] {
        GetObject().Destroy();
    });
}

void SupportBannerView::CopyId() {
    Device::Clipboard().SetText(ToText(banner_->id));
    foundation::Toast("شناسه کپی شد.", 1.5f);
}

void SupportBannerView::Report() {
    data::ThankForReport(0.5f, "گزارش شما با موفقیت ارسال شد");
}

void SupportBannerView::OpenInfo() {
    SupportInfoPopup::Present();
}

void SupportBannerView::OpenReply() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_RepliedSupportBanner>())
        popup->Setup(banner_->repliedSupport);
}

void SupportBannerView::OpenLink(int index) {
    // The index comes from the scene. One outside the banner's networks makes at() throw and does
    // not read past the end.
    const std::string address = WebAddressOf(banner_->socials.at(index));
    if (!address.empty()) Device::Launcher().OpenUrl(address);
}

void SupportBannerView::OpenBubble() {
    auto* bubble = foundation::Popups().OpenPopup<Popup_ChooseSupportReaction>();
    if (!bubble) return;
    // The banner may rotate away, or its row be used again, under the open bubble.
    const auto choose = [view = Ref(this), banner = banner_](const std::string& slug) {
        // The Ref turns false once the view is destroyed. The second test catches a view that
        // lives on with a different banner.
        if (view && view->banner_ == banner) {
            view->ToggleReaction(slug);
        } else {
            // The choice still counts for the banner that the bubble was opened on, only without a
            // redraw or an animation.
            SendReaction(banner, slug);
        }
    };
    // Reads the reactions unchecked, so the bubble may only be opened on a banner that has them.
    // The plus button belongs to the row that ShowReactions shows in just that case.
    bubble->Setup(banner_->reactions->MySelectedReactionSlug, *plusButton, choose);
}

}  // namespace dezaz::meta
