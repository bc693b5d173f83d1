/*
 * Draws one game's row, while the decision which state to show stays with the caller. Show fills
 * in the texts and icon and plays the entrance; SetState then picks one of the layouts and adapts
 * badge, skin, glow and title colour. Show has to come before the first SetState, because it saves
 * the title colour that an unlinked row returns to. The animations run in real time.
 */
#include "meta/ecosystem/OmvexaGameRowView.h"

#include <cmath>

#include "data/assets/images/RemoteImage.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/TextInput.h"
#include "meta/ecosystem/OmvexaConfig.h"
#include "meta/ecosystem/OmvexaTooltip.h"
#include "meta/ecosystem/RewardSums.h"

namespace dezaz::meta::ecosystem {

namespace {

// Sums of 50 coin and 2 gem are joined to "۵۰ سکه و ۲ الماس" and put into the configured sentence.
// Without win rewards the result is empty, and Show hides the label.
std::string BuildWinRewardText(const Game& game, const OmvexaConfig& config) {
    std::vector<std::string> parts;
    for (const CurrencySum& sum : SumWinRewards(game))
        parts.push_back(ToPersianDigits(sum.amount) + " " + OmvexaConfig::CurrencyName(sum.currency));
    return parts.empty() ? "" : Format(config.winRewardText, Join(parts, " و "));
}

// At most one decimal, and no zero at the end.
std::string FormatPercent(float percent) {
    // Works in whole tenths and drops the sign: 7.25 becomes 73 and gives 7.3, while 10.04 becomes
    // 100 and gives 10.
    const long tenths = std::lround(std::fabs(percent) * 10);
    return ToPersianDigits(tenths % 10 == 0 ? ToText(tenths / 10) : Format("{}.{}", tenths / 10, tenths % 10));
}

// Older tweens on the object are ended first, or they would go on changing the scale alongside the
// new one.
void PopIn(SceneObject& object, float fromScale, float seconds) {
    Tweens::KillAll(&object);
    object.GetTransform().SetScale(fromScale);
    Tweens::Scale(object, 1.f, seconds).SetEase(Ease::OutBack).InRealTime();
}

}  // namespace

REFLECT(OmvexaGameRowView, unlinkedRoot, confirmRoot, linkedRoot, linkedBadge, rowBackground, gameIcon, glow,
        gameNameText, rewardsTitleText, winRewardText, purchaseRewardText, descriptionText, fieldLabelText,
        idPlaceholderText, errorText, linkedIdText, idInputField, tooltip, linkedSkin, unlinkedSkin, glowLinkedColor,
        glowUnlinkedColor, rewardsTitleLinkedColor)

void OmvexaGameRowView::Show(const Game& game, const OmvexaConfig& config) {
    // Read before any tint, so a later Show on a linked row would save the linked colour instead.
    rewardsTitleDefaultColor_ = rewardsTitleText->GetColor();
    gameNameText->SetText(game.DisplayName);
    rewardsTitleText->SetText(config.rewardsTitle);
    const std::string winReward = BuildWinRewardText(game, config);
    winRewardText->SetText(winReward);
    winRewardText->SetActive(!winReward.empty());
    purchaseRewardText->SetText(Format(config.purchaseRewardText, FormatPercent(game.PurchaseRewardPercentage)));
    descriptionText->SetText(config.rowDescription);
    fieldLabelText->SetText(config.fieldLabel);
    idPlaceholderText->SetText(Format(config.inputPlaceholder, game.Prefix));
    tooltip->Configure(game.Tooltip);
    // The configured icon fills the place until the remote one arrives. Without one, the picture
    // already in the layout stays.
    if (const Sprite icon = config.GameIcon(game.Prefix)) gameIcon->SetSprite(icon);
    data::ShowRemoteImage(*gameIcon, game.IconUrl);
    PlayIntro();
}

void OmvexaGameRowView::SetState(RowState state) {
    const bool isLinked = state == RowState::Linked;
    // Confirming and Error share a layout, so the id the player typed stays in view for
    // correction; only the error text tells them apart.
    SceneObject* layout = isLinked ? &*linkedRoot : state == RowState::Unlinked ? &*unlinkedRoot : &*confirmRoot;
    for (SceneObject* root : {&*unlinkedRoot, &*confirmRoot, &*linkedRoot}) root->SetActive(root == layout);
    errorText->SetActive(state == RowState::Error);
    linkedBadge->SetActive(isLinked);
    rowBackground->SetSkin(isLinked ? linkedSkin : unlinkedSkin);
    glow->SetColor(isLinked ? glowLinkedColor : glowUnlinkedColor);
    PopIn(*layout, 0.96f, 0.22f);
    AnimateStateChange(isLinked);
}

void OmvexaGameRowView::AnimateStateChange(bool isLinked) {
    // Ends the endless pulse of a linked row. The scale is reset because a stopped tween leaves it
    // wherever it was.
    Tweens::KillAll(&glow->GetObject());
    glow->GetTransform().SetScale(1.f);
    if (isLinked) {
        PopIn(*linkedBadge, 0, 0.35f);
        Tweens::Scale(glow->GetObject(), 1.08f, 0.9f)
            .SetEase(Ease::InOutSine)
            .SetLoops(Tween::endless, LoopType::Yoyo)
            .InRealTime();
    }
    // A quick change of state would otherwise leave two tints working towards different colours.
    Tweens::KillAll(&*rewardsTitleText);
    Tweens::Tint(*rewardsTitleText, isLinked ? rewardsTitleLinkedColor : rewardsTitleDefaultColor_, 0.3f).InRealTime();
}

void OmvexaGameRowView::PlayIntro() {
    // Rows appear one after another: the one at index 3 starts after 0.18 s and stays invisible
    // until then.
    const float delay = 0.06f * static_cast<float>(GetObject().SiblingIndex());
    CanvasGroup& group = GetObject().EnsureComponent<CanvasGroup>();
    group.SetAlpha(0);
    GetTransform().SetScale(0.85f);
    Tweens::Scale(GetObject(), 1.f, 0.35f).SetEase(Ease::OutBack).SetDelay(delay).InRealTime();
    Tweens::Fade(group, 1, 0.3f).SetDelay(delay).InRealTime();
}

void OmvexaGameRowView::SetLinkedId(const std::string& id) {
    linkedIdText->SetText(id);
}

// Sets the text only; it becomes visible with RowState::Error.
void OmvexaGameRowView::SetErrorMessage(const std::string& message) {
    errorText->SetText(message);
}

void OmvexaGameRowView::SetEnteredId(std::string id) {
    idInputField->SetText(std::move(id));
}

std::string OmvexaGameRowView::GetEnteredId() const {
    return idInputField->Text();
}

}  // namespace dezaz::meta::ecosystem
