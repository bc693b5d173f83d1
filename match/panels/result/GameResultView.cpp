/*
 * Fills the popup at the end of a match with rewards, title, picture and confetti, and ties its
 * buttons to actions given from outside. It decides nothing about the match itself, so the opener
 * has to supply the outcome, the amounts and the actions.
 */
#include "match/panels/result/GameResultView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "match/assets/AuthoredAssets.h"
#include "match/panels/result/RewardCounter.h"

namespace dezaz::match {

REFLECT(GameResultView, Base(PopupView), title, picture, confetti, coinCurrency, cupCurrency, seasonPassCurrency,
        starCurrency, xpAmount, continueButton, talkButton, openXpReportPopupButton)

void GameResultView::SetCurrencies(const GameReward& reward) {
    coinCurrency->CountUpTo(reward.coin);
    cupCurrency->CountUpTo(reward.cup);
    seasonPassCurrency->CountUpTo(reward.seasonPass);
    starCurrency->CountUpTo(reward.star);
    xpAmount->CountUpTo(reward.xpLevel);
}

void GameResultView::SetupSeasonPassCurrencyImage(const Sprite& icon) {
    // Set apart from the amounts, because the icon is downloaded and may not be there when the
    // popup opens.
    seasonPassCurrency->SetIcon(icon);
}

void GameResultView::SetPlayerSideGameResultAnimation(const GameResultAsset& result) {
    title->SetText(result.title);
    picture->SetSprite(result.sprite);
    confetti->SetActive(result.isWin);
}

void GameResultView::SetContinueButtonAction(Action action) {
    continueButton->SetListener(this, std::move(action));
}

void GameResultView::SetTalkButtonAction(Action action) {
    talkButton->SetListener(this, std::move(action));
}

void GameResultView::SetXpReportButtonAction(Action action) {
    openXpReportPopupButton->SetListener(this, std::move(action));
}

void GameResultView::OpenXpReportPopup() {
    // Emits the button's own click, so opening the report from code and pressing the button run
    // the same action. SetXpReportButtonAction has to come first.
    openXpReportPopupButton->onClick.Emit();
}

}  // namespace dezaz::match
