/*
 * Lets the player write an unused banner, preview it, keep it as a draft, submit it or give it up.
 * Present fills the form from the banner or its draft; ReadForm turns the fields into a request,
 * and Compose turns that into a banner with its ids looked up. The steps that wait for replies go
 * through Run, which admits one at a time and none after Finish. The preview holds no state of the
 * submission and passes its buttons back to the panel.
 */
#include "meta/supporters/writing/SubmitSupporterPanel.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/supporters/UnusedBanners.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/banner/SupporterPicture.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/writing/SubmissionEvents.h"
#include "meta/supporters/writing/SupportBannerDrafts.h"

namespace dezaz::meta {
namespace {

using foundation::Events;
using foundation::Toast;

constexpr char wrongIdText[] = "آی دی وارد شده اشتباه است. لطفا آی دی صحیح را وارد کنید!";
// Shared by a preview without a connection, a failed submission and a failed cancellation.
constexpr char submissionFailedText[] = "خطایی رخ داده است";

// Builds the own player from stored fields without a request, for drafts saved offline. An avatar
// id that is not a number becomes 0.
BannerPlayer StoredOwnPlayer() {
    return {.userId = data::OwnPlayerId(),
            .avatarId = ParseInt(data::Field<data::AvatarID>().value).value_or(0),
            .name = data::Field<data::ProfileName>().value};
}

void AnimateMark(SceneObject& mark, bool isOn) {
    // Quick toggling would otherwise leave two tweens pulling the scale in opposite directions.
    Tweens::KillAll(&mark);
    Tweens::Scale(mark, isOn ? 0.9f : 1.f, 0.25f).SetEase(Ease::OutBack);
}

}  // namespace

REFLECT(SubmitSupporterPanel, Base(foundation::BasePopup), mottoInputField, mottoHint, replySupporterInputField,
        mentionedUserIdInputField, telegramInputField, instagramInputField, rubikaInputField, relationIconContainer,
        relationToggleTemplate, scrollRect, autoScrollDuration, Operation(SaveDraft), Operation(Continue),
        Operation(AskToGiveUp))
REFLECT(SubmitSupporterPreview, Base(foundation::BasePopup), supportBannerViewPlacement, Operation(Submit),
        Operation(SaveDraft))

void SubmitSupporterPanel::Present(SharedBanner unused, Origin origin) {
    auto* panel = foundation::Popups().OpenPopup<SubmitSupporterPanel>();
    if (!panel) return;
    panel->unused_ = std::move(unused);
    panel->origin_ = origin;
    // The limit depends on the banner's type, so unused_ must be set by now.
    const int limit = SupportBaseData().MottoLimitOf(panel->unused_->supportType);
    panel->mottoInputField->characterLimit = limit;
    panel->mottoHint->SetText(ToPersianDigits(Format("شعار خود را وارد کنید  ( حداکثر {} حرف )", limit)));
    // The toggles must exist before the draft is filled in, since SetDraftData switches on the one
    // matching its relation.
    panel->CreateRelationToggles();
    panel->SetDraftData();
}

void SubmitSupporterPanel::CreateRelationToggles() {
    for (const JsonNode& relation : SupportBaseData().mentionTypes.Items()) {
        const std::string slug = relation["slug"].AsString();
        Toggle* toggle = Instantiate<Toggle>(relationToggleTemplate, relationIconContainer);
        toggle->GetObject().SetName("relation_" + slug);
        ShowSupporterPicture(*toggle->GetObject().Find("icon")->GetComponent<Image>(), relation["icon_url"].AsString());
        SceneObject* mark = toggle->GetObject().Find("whenOn");
        toggle->onValueChanged.Connect(mark, [mark](bool isOn) { AnimateMark(*mark, isOn); });
        // SetDraftData and ReadForm both walk this list to match a toggle with its slug.
        relations_.emplace_back(slug, toggle);
    }
}

void SubmitSupporterPanel::SetDraftData() {
    mottoInputField->SetText(unused_->motto);
    if (unused_->repliedSupport) replySupporterInputField->SetText(ToText(unused_->repliedSupport->id));
    // The field takes the public id, so the draft restores that and not the player's name.
    if (unused_->mentioned) mentionedUserIdInputField->SetText(unused_->mentioned->organizationId);
    // Indexed by the numeric value of SocialMediaType, so the order must follow that enum: a
    // reordering would put links into the wrong fields.
    const Field handles[] = {instagramInputField, telegramInputField, rubikaInputField};
    for (const SocialMediaDto& social : unused_->socials) {
        const Field& field = handles[static_cast<int>(social.Type)];
        // With two links for one network, the first wins.
        if (field->Text().empty()) field->SetText(social.Link);
    }
    for (const auto& [slug, toggle] : relations_) toggle->SetIsOn(slug == unused_->relationType);
}

// Both id fields lie in the middle of the form.
void SubmitSupporterPanel::ShowWrongId(data::FixedCustomRTLInputField& field) {
    field.InvokeError(wrongIdText);
    // An earlier scroll may still be running if the player retries quickly, and both would set the
    // position.
    scrollTween_.Kill();
    const auto scrollTo = [this](float position) { scrollRect->SetVerticalPosition(position); };
    scrollTween_ = Tweens::FromTo(this, scrollRect->NormalizedPosition().y, 0.5f, autoScrollDuration, scrollTo)
                       .SetEase(Ease::OutCubic);
}

// Reads the fields as they are now and normalises them, so " ۲۵ " becomes "25" for the reply.
// Nothing is looked up here; wrong ids are left for Compose to reject.
SubmitSupporterDto SubmitSupporterPanel::ReadForm() {
    SubmitSupporterDto form{.SupportId = unused_->id,
                            .Message = mottoInputField->Text(),
                            .ReplyTo = ToAsciiDigits(Trim(replySupporterInputField->Text())),
                            .MentionedUser = ToAsciiDigits(Trim(mentionedUserIdInputField->Text())),
                            .handles = {{SocialMediaType::Telegram, telegramInputField->Text()},
                                        {SocialMediaType::Instagram, instagramInputField->Text()},
                                        {SocialMediaType::Rubika, rubikaInputField->Text()}}};
    // Blank handles are dropped, so they reach neither the banner nor the request.
    std::erase_if(form.handles, [](const SocialMediaDto& handle) { return IsBlank(handle.Link); });
    // Gives a numeric id one spelling. Text that is no number stays as typed, so that it can be
    // reported instead of passing for an empty field.
    if (const std::optional<int> id = ParseInt(form.ReplyTo)) form.ReplyTo = ToText(*id);
    for (const auto& [slug, toggle] : relations_) {
        if (toggle->IsOn()) form.MentionType = slug;
    }
    return form;
}

// Returns null after marking the wrong id field, so callers just stop. A banner without a
// supporter means that the own player could not be fetched, and each caller decides what to do
// about it.
Task<SharedBanner> SubmitSupporterPanel::Compose(SubmitSupporterDto form) {
    const auto banner = std::make_shared<SupportBannerModel>();
    banner->id = unused_->id;
    banner->supportType = unused_->supportType;
    banner->purchaseType = unused_->purchaseType;
    banner->motto = IsBlank(form.Message) ? "" : form.Message;
    banner->socials = form.handles;
    // This request doubles as the connection check: any failure to get the player, including a
    // refusal, counts as being offline.
    banner->supporter = co_await RequestBannerPlayer(data::Field<data::ID>().value);
    // Without a connection the ids cannot be checked, and are kept as typed.
    const bool isOnline = banner->supporter.has_value();
    // The banner shows a mention only when both the player and the relation are given.
    if (!form.MentionedUser.empty() && !form.MentionType.empty()) {
        banner->relationType = form.MentionType;
        // Offline, the typed id stands in for the name. Online, the lookup replaces this player,
        // and an empty result marks the field as wrong.
        banner->mentioned = BannerPlayer{.name = form.MentionedUser};
        if (isOnline) banner->mentioned = co_await RequestBannerPlayerByPublicId(form.MentionedUser);
        if (!banner->mentioned) {
            ShowWrongId(*mentionedUserIdInputField);
            co_return nullptr;
        }
        // Set in both cases, because SetDraftData restores the field from it.
        banner->mentioned->organizationId = form.MentionedUser;
    }
    if (form.ReplyTo.empty()) co_return banner;
    // Online, 25 is fetched and an unknown 999 yields null. Offline, 25 becomes a bare banner with
    // only its id. Text such as "../config" takes neither branch and stays null, which is the
    // error below.
    if (const std::optional<int> id = ParseInt(form.ReplyTo); id && isOnline) {
        banner->repliedSupport = co_await RequestBanner(*id);
    } else if (id) {
        banner->repliedSupport = std::make_shared<SupportBannerModel>(SupportBannerModel{.id = *id});
    }
    if (!banner->repliedSupport) {
        ShowWrongId(*replySupporterInputField);
        co_return nullptr;
    }
    // The quoted banner is kept one level deep, without its reactions or the banner it replies to
    // in turn.
    banner->repliedSupport->reactions.reset();
    banner->repliedSupport->repliedSupport.reset();
    co_return banner;
}

// The gate for the panel's waiting steps: a tap during another step or after Finish does nothing.
// The overlay lives as long as this coroutine's scope, so it covers the whole wait.
Task<> SubmitSupporterPanel::Run(Task<> (SubmitSupporterPanel::*step)()) {
    if (isFinished_ || std::exchange(isBusy_, true)) co_return;
    const data::OverlayScope overlay;
    co_await (this->*step)();
    isBusy_ = false;
}

void SubmitSupporterPanel::Continue() {
    Run(&SubmitSupporterPanel::OpenPreview);
}

void SubmitSupporterPanel::SaveDraft() {
    Run(&SubmitSupporterPanel::StoreDraft);
}

void SubmitSupporterPanel::Submit() {
    Run(&SubmitSupporterPanel::SendSubmission);
}

void SubmitSupporterPanel::AskToGiveUp() {
    // Asking is not a step of its own. Only the confirming answer goes through Run, and declining
    // changes nothing.
    data::OpenMessagePopup().Setup(data::DialogTexts::title_supporterDiscad,
                                   data::DialogTexts::message_supporterDiscard, "بله", "خیر",
                                   Bind(this, [this] { Run(&SubmitSupporterPanel::GiveUp); }), [] {});
}

Task<> SubmitSupporterPanel::OpenPreview() {
    const SharedBanner banner = co_await Compose(ReadForm());
    if (!banner) co_return;
    // A preview needs the real player, so being offline ends here with a message, while StoreDraft
    // accepts the same banner.
    if (!banner->supporter) co_return Toast(submissionFailedText);
    preview_ = foundation::Popups().OpenPopup<SubmitSupporterPreview>();
    if (preview_) preview_->Setup(*this, banner);
}

Task<> SubmitSupporterPanel::StoreDraft() {
    const SharedBanner draft = co_await Compose(ReadForm());
    if (!draft) co_return;
    // The draft popup shows the supporter as well, so the gap is filled from the stored profile.
    if (!draft->supporter) draft->supporter = StoredOwnPlayer();
    CacheSupportBannerData(*draft);
    Toast(
        "حامی شما به‌صورت پیش‌نویس ذخیره شد. در زمان مناسب می‌توانید آن را تکمیل کنید");
    Finish();
}

Task<> SubmitSupporterPanel::SendSubmission() {
    // The form is read again from the panel's fields, which remain behind the preview; the banner
    // composed for the preview is not what gets sent.
    const SubmitSupporterDto form = ReadForm();
    const bool isAccepted = co_await RequestToSubmitSupport(form);
    // Leaves both popups open with the text intact, so the player can try again.
    if (!isAccepted) co_return Toast(submissionFailedText);
    Finish();
    SendEvents(form);
    Toast("شعار شما با موفقیت ثبت شد و درصورت تایید منتشر می شود.");
}

Task<> SubmitSupporterPanel::GiveUp() {
    const bool isGivenUp = co_await RequestToCancelSupport(unused_->id);
    // A failed cancellation keeps the panel, since the banner may still be unused.
    isGivenUp ? Finish() : Toast(submissionFailedText);
}

void SubmitSupporterPanel::SendEvents(const SubmitSupporterDto& form) {
    if (!form.ReplyTo.empty()) Events().Propagate(SupportSubmissionWithReplyEvent(), this);
    if (!form.MentionedUser.empty()) {
        Events().Propagate(SupportSubmissionWithMentionEvent(), this);
        Events().Propagate(SupportSubmissionWithRelationSignEvent(ReplaceAll(form.MentionType, " ", "")), this);
    }
    // The id joins tier and slug, as in "3:gold". A type without a whole-number tier is logged and
    // sends no such event, but the remaining ones still go out.
    if (const JsonNode& tier = SupportBaseData().SupportTypeOf(unused_->supportType)["tier"]; tier.IsInteger()) {
        Events().Propagate(SupportSubmissionWithSpecificTypeEvent(
                               Format("{}:{}", tier.AsInt(), ReplaceAll(unused_->supportType, " ", ""))),
                           this);
    } else {
        Log::Error("[AdvanceSupporter] The type of banner {} has no tier", unused_->id);
    }
    if (origin_ == Origin::Draft) Events().Propagate(SupportSubmissionFromDraftEvent(), this);
}

// The common end of saving, submitting and giving up. The flag comes first so that Run refuses
// taps made while the popups close, and the event at the end makes the home icon count again.
void SubmitSupporterPanel::Finish() {
    isFinished_ = true;
    if (preview_) preview_->Dismiss();
    Dismiss();
    Events().Propagate(UpdateDraftedSupportsIconView(), this);
}

void SubmitSupporterPreview::Setup(SubmitSupporterPanel& panel, SharedBanner banner) {
    // The preview needs the panel for both of its buttons; without one they do nothing.
    panel_ = &panel;
    SupportBannerView::Create(std::move(banner), SupportBannerStyle::SupportTab, *supportBannerViewPlacement);
}

void SubmitSupporterPreview::Submit() {
    // Goes through the panel's Run, so a double tap here cannot send the banner twice.
    if (panel_) panel_->Submit();
}

void SubmitSupporterPreview::SaveDraft() {
    if (panel_) panel_->SaveDraft();
}

}  // namespace dezaz::meta
