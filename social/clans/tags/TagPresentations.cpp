/*
 * Runs the panes for typing a new tag, extending the present one and searching the released ones.
 * Prices and permitted lengths come from Clans().terms, and a missing submit cost means that
 * length is not on offer. In the submit pane, the input's characterLimit holds the chosen length,
 * which both the dashes and the final check read. In the released list, a row opens
 * Popup_ClanSubmitPresetTag with its own tag.
 */
#include "social/clans/tags/TagPresentations.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/support/Utility.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/messages/ClanMessagePresenterService.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/tags/TagPopups.h"
#include "social/clans/views/ClanPresenter.h"
#include "social/clans/views/PagedListView.h"

namespace dezaz::social::clans {

REFLECT(SubmitTagPresentation, Base(Component), twoLetters, threeLetters, tagInputField, dashDisplay, submitButton,
        Operation(ShowChosenLength), Operation(ShowDashes), Operation(SubmitTag), Operation(OnClickInfo))
REFLECT(ExtendTagPresentation, Base(Component), tagName, expirationTimeTitle, expirationTimeMessage, extenstionTime,
        extendText, extendTagButton, Operation(ExtendTag), Operation(OnClickInfo))
REFLECT(ClanSearchTagPresenter, Base(Component), tagQuery, releasedTags, Operation(SearchTag),
        Operation(OnQueryChanged), Operation(OnClickInfo))
REFLECT(ClanReleasedTagRowItemPresenter, Base(Component), tagName, submitTagButton, Operation(Choose))

std::string TagTimeLeftText(TimeSpan left) {
    // Catches negative spans as well as the last 59 seconds, so a deadline already passed reads as
    // zero minutes.
    if (left.TotalMinutes() < 1) return "۰ دقیقه";
    return data::TimeLeftText(static_cast<std::int64_t>(left.TotalSeconds()), data::TimeLeftFormat::LargestUnit);
}

void SubmitTagPresentation::Setup() {
    const bool offersThree = Clans().terms.SubmitCostOf(3).has_value();
    twoLetters->GetObject().SetActive(Clans().terms.SubmitCostOf(2).has_value());
    // Three letters are preselected when they are on offer, otherwise two.
    threeLetters->GetObject().SetActive(offersThree);
    (offersThree ? threeLetters : twoLetters)->SetIsOn(true);
    ShowChosenLength();
}

void SubmitTagPresentation::ShowChosenLength() {
    const int length = twoLetters->IsOn() ? 2 : 3;
    // The limit has to be set before ShowDashes, which works out the missing letters from it. Text
    // typed for the longer length is cut to fit: "ABC" becomes "AB" on switching to two letters.
    tagInputField->characterLimit = length;
    tagInputField->SetText(std::string(TruncateUtf16(tagInputField->Text(), length)));
    submitButton->Present(Clans().terms.SubmitCostOf(length));
    ShowDashes();
    RefreshVisualState((length == 2 ? twoLetters : threeLetters)->GetObject());
}

void SubmitTagPresentation::RefreshVisualState(SceneObject& chosen) {
    constexpr float squeezedScale = 0.7f, scaleAnimationDuration = 0.25f;
    // The chosen toggle shrinks to 0.7 in 0.125 seconds and grows back to full size in another
    // 0.125.
    Sequence(&chosen)
        .Append(Tweens::Scale(chosen, squeezedScale, scaleAnimationDuration / 2).SetEase(Ease::Linear))
        .Append(Tweens::Scale(chosen, 1, scaleAnimationDuration / 2).SetEase(Ease::Linear));
}

void SubmitTagPresentation::ShowDashes() {
    const std::string& typed = tagInputField->Text();
    const int missing = tagInputField->characterLimit - static_cast<int>(Utf16Length(typed));
    // With a limit of 3, "a" shows as "A--". The max matters because a negative count would turn
    // into a huge unsigned length for the string. Capitals are for display only; SubmitTag sends
    // the text as typed.
    dashDisplay->SetText(ToUpper(typed) + std::string(std::max(0, missing), '-'));
}

void SubmitTagPresentation::SubmitTag() {
    const std::string& typed = tagInputField->Text();
    // The limit keeps a tag from being too long but not from being too short, so the exact length
    // is checked before anything is sent.
    if (static_cast<int>(Utf16Length(typed)) != tagInputField->characterLimit)
        return Present({ClanOutcome::IncorrectTagCharacterCountError});
    FinishAction(Actors().SubmitTag(typed));
}

void SubmitTagPresentation::OnClickInfo() {
    OpenGuide(Clans().terms.info.submitTag);
}

void ExtendTagPresentation::Setup(const ClanTag& tag) {
    const Color yellow{0xF4 / 255.f, 0xE8 / 255.f, 0x8F / 255.f, 1}, red{1, 0x40 / 255.f, 0x31 / 255.f, 1};
    const DateTime now = server::Utility::GetDateTimeUtc();
    const bool hasRunOut = Clans().GetTagState() == TagState::InPenaltyTime;
    // The same reading of the clock picks the deadline and is subtracted from it, so the two
    // cannot disagree.
    const std::string left = TagTimeLeftText(Clans().terms.DeadlineOf(tag, now) - now);
    // With no extension on offer the pane is still filled in, from a default TagExtension.
    const TagExtension extension = Clans().terms.ExtensionOf(tag).value_or(TagExtension());
    tagName->SetText(tag.name);
    expirationTimeTitle->SetText(hasRunOut ? "با تمدید تگ، امکان استفاده مجدد از آن فعال میشود."
                                           : "مدت اعتبار باقی مانده از اشتراک تگ:");
    expirationTimeTitle->SetColor(hasRunOut ? Color::White() : yellow);
    // Once the tag has run out, the time shown is what is left for taking it back, and it turns
    // red.
    expirationTimeMessage->SetText(hasRunOut ? left + " از این فرصت باقی مانده!" : left);
    expirationTimeMessage->SetColor(hasRunOut ? red : yellow);
    // The cast drops any part of a day: 30.9 days read as 30.
    const std::string days = PersianNumber(static_cast<std::int64_t>(extension.duration.TotalDays()));
    extenstionTime->SetText("با تمدید تگ به مدت " + days + " روز به اشتراک شما اضافه میشود.");
    extendText->SetText(hasRunOut ? "بازیابی تگ" : "تمدید تگ");
    extendTagButton->Present(extension.cost);
}

void ExtendTagPresentation::ExtendTag() {
    // The state is read at the press, not remembered from Setup, so a tag that ran out while the
    // pane was open is renewed instead of extended.
    FinishAction(Clans().GetTagState() == TagState::InPenaltyTime ? Actors().RenewTag() : Actors().ExtendTag());
}

void ExtendTagPresentation::OnClickInfo() {
    OpenGuide(Clans().terms.info.extendTag);
}

void ClanSearchTagPresenter::Setup() {
    // Cleared without notice because OnQueryChanged would otherwise list all tags when an earlier
    // search is still in shownQuery_, and the next line would list them again.
    tagQuery->SetTextWithoutNotify("");
    ShowMatchesOf("");
}

void ClanSearchTagPresenter::SearchTag() {
    const std::string query = Trim(tagQuery->Text());
    if (query.empty()) return Present({ClanOutcome::TagIDIsEmptyError});
    ShowMatchesOf(query);
    releasedTags->onNothingFound = [] { foundation::Toast("تگی با این شناسه وجود ندارد."); };
}

void ClanSearchTagPresenter::OnQueryChanged(const std::string& text) {
    // Only emptying the field has an effect here; other edits wait for SearchTag. After a search
    // for "FOX", clearing the text brings back the full list once, and shownQuery_ is then empty,
    // which stops a repeat.
    if (text.empty() && !shownQuery_.empty()) ShowMatchesOf("");
}

void ClanSearchTagPresenter::ShowMatchesOf(const std::string& query) {
    shownQuery_ = query;
    // The query is captured by value because the parameter is a reference that may be gone when a
    // later page is requested.
    releasedTags->Show<ClanReleasedTagRowItemPresenter, ClanTag>(
        [query](int page) { return RequestToGetReleasedTags(query, page); });
}

void ClanSearchTagPresenter::OnClickInfo() {
    OpenGuide(Clans().terms.info.releasedTag);
}

void ClanReleasedTagRowItemPresenter::Setup(const ClanTag& tag) {
    // Kept for Choose, which hands it to the popup when the row is picked.
    tag_ = tag;
    tagName->SetText(tag.name);
    const std::optional<Cost> cost = Clans().terms.SubmitCostOf(tag.LetterCount());
    // A tag of a length without a price stays in the list but cannot be bought, as its button is
    // hidden.
    submitTagButton->GetObject().SetActive(cost.has_value());
    submitTagButton->Present(cost);
}

void ClanReleasedTagRowItemPresenter::Choose() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_ClanSubmitPresetTag>()) popup->Setup(tag_);
}

}  // namespace dezaz::social::clans
