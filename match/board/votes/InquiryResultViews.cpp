/*
 * Shows the result of an inquiry as three cards, one for each side, that slide in and count up in
 * turn. The counts are only stored by the setters, so they must be set before ShowContent reads
 * them.
 */
#include "match/board/votes/InquiryResultViews.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(InquiryResultButtonView, Base(ButtonView))
REFLECT(InquirySideResultView, card, countText, verticalOffset, duration)
REFLECT(InquiryResultPopupView, title, citizens, dezaz, wizards, Operation(OnClose))

void InquiryResultButtonView::SetOnInputAction(Action action) {
    SetClickAction(std::move(action));
    Show();
}

void InquirySideResultView::ShowView(int count, float delay) {
    const auto showCount = [this](int shown) { countText->SetText(PersianNumber(shown)); };
    // The start state is set at once, so that the card stays invisible during its delay.
    showCount(0);
    card->SetAlpha(0);
    card->GetTransform().SetAnchoredPosition({0, verticalOffset});
    Sequence(this)
        .AppendInterval(delay)
        .Append(Tweens::AnchoredMoveY(card->GetObject(), 0, duration))
        .Join(Tweens::Fade(*card, 1, duration))
        .Append(Tweens::FromTo(this, 0, count, 0.5f, showCount).SetEase(Ease::OutCubic))
        .InRealTime();
}

void InquiryResultPopupView::SetHeaderTitle(std::string text) {
    title->SetText(ToPersianDigits(text));
}

void InquiryResultPopupView::ShowContent() {
    // With the default duration of 0.5, each card starts to slide as the one before it starts to
    // count.
    citizens->ShowView(citizenCount_, 0);
    dezaz->ShowView(dezazCount_, 0.5f);
    wizards->ShowView(wizardCount_, 1);
}

void InquiryResultPopupView::OnClose() {
    closeAction_ ? Call(closeAction_) : ClosePopup();
}

}  // namespace dezaz::match
