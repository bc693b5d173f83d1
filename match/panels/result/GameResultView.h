/*
 * Declares the popup that closes a match: a title, a picture, confetti, reward rows and three
 * buttons whose actions come from outside. GameReward has one optional amount for each of the five
 * RewardCounter rows here, and a row whose counter gets no amount hides itself.
 */
#pragma once

#include "engine/base/Signal.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "match/panels/result/GameReward.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

class RewardCounter;
struct GameResultAsset;

// How the match ended for the player, and what he earned.
class GameResultView final : public PopupView {
public:
    void SetCurrencies(const GameReward& reward);
    // Apart from SetCurrencies because GameReward carries amounts and no sprites, while
    // RewardCounter takes its icon in a call of its own.
    void SetupSeasonPassCurrencyImage(const Sprite& icon);
    void SetPlayerSideGameResultAnimation(const GameResultAsset& result);

    void SetContinueButtonAction(Action action);
    void SetTalkButtonAction(Action action);
    void SetXpReportButtonAction(Action action);
    // As if its button were pressed.
    void OpenXpReportPopup();

private:
    REFLECTED(GameResultView)

    Ref<Label> title;
    Ref<Image> picture;
    Ref<SceneObject> confetti;
    Ref<RewardCounter> coinCurrency;
    Ref<RewardCounter> cupCurrency;
    Ref<RewardCounter> seasonPassCurrency;
    Ref<RewardCounter> starCurrency;
    Ref<RewardCounter> xpAmount;
    Ref<Button> continueButton;
    Ref<Button> talkButton;
    Ref<Button> openXpReportPopupButton;
};

}  // namespace dezaz::match
