/*
 * Fills, animates and times the auction's bubble. Setup puts everything in place without animation
 * while the bubble is closed, OpenPopup then shows it, and later setters take a pace that decides
 * between animating and jumping. The setters for owner, price and inventory restart the auto-hide
 * timer, which ends in ClosePopup; that shrinks the bubble and finishes in CloseImmediate. isOpen_
 * stays true until then. price_ and inventory_ keep the last values so that affordability can be
 * worked out again when either changes.
 */
#include "match/panels/auction/SpecialChallengePopupView.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "match/panels/auction/AuctionAmountView.h"
#include "match/panels/auction/AuctionBuyButton.h"
#include "match/panels/auction/AuctionEffects.h"
#include "match/panels/auction/SpecialChallengeIconView.h"
#include "match/panels/auction/SpecialChallengeRemoteConfigCache.h"
#include "match/panels/auction/TextReel.h"

namespace dezaz::match {
namespace {

using Theme = SpecialChallengePopupTheme;

// Opening grows the contents from this scale, and closing shrinks them back to it.
constexpr float closedBubbleScale = 0.55f;

// Rows are picked by casting the theme to an index, so their order must follow Gold, Purple,
// Green.
struct BubbleLook {
    const char* skin;
    const char* tailSprite;
    Vec2 size;
};
// By theme.
constexpr BubbleLook bubbleLooks[] = {
    {"auctionGold", "auction/tail_gold", {600, 450}},
    {"auctionPurple", "auction/tail_purple", {600, 500}},
    {"auctionGreen", "auction/tail_green", {600, 500}},
};

}  // namespace

REFLECT(SpecialChallengePopupView, Base(UnityView), contentRoot, bubble, tail, descriptionText, shortTitleText,
        ownerSection, ownerSectionHeader, ownerName, ownerSeatNumber, currenciesParent, buyButton, buyPrice,
        autoHideDurationSeconds, Operation(ClosePopup))

void SpecialChallengePopupView::Setup(SpecialChallengePopupViewModel model) {
    descriptionText->SetText(std::move(model.DescriptionText));
    shortTitleText->SetText(std::move(model.ShortTitleText));
    // Only Gold or Purple can come out here, so Setup does not run into the closing that Green
    // brings.
    SetTheme(model.Owner ? Theme::Purple : Theme::Gold, Pace::FastForward);
    SetOwnerInfo(model.Owner, Pace::FastForward);
    SetInventory(std::move(model.MyInventoryCurrencies), Pace::FastForward);
    SetPrice(model.CurrentPrice, Pace::FastForward);
    // A press counts as activity even when no purchase follows, and gives the full hiding time
    // again.
    buyButton->onPressed = [this] { ResetAutoHide(); };
    buyButton->onBuyClicked = std::move(model.OnBuyClicked);
    buyButton->onInsufficientFundsClicked = std::move(model.OnInsufficientFundsClicked);
}

void SpecialChallengePopupView::SetTheme(Theme theme, Pace pace) {
    const bool isChange = std::exchange(theme_, theme) != theme;
    const BubbleLook& look = bubbleLooks[static_cast<int>(theme)];
    bubble->SetSkin(look.skin);
    tail->SetSprite(Sprite::Find(look.tailSprite));
    descriptionText->SetActive(theme == Theme::Gold);
    shortTitleText->SetActive(theme != Theme::Gold);
    SetBuyEnabled(theme != Theme::Green);

    // A killed change may leave the bubble half resized and the sections at scale 0. Either a new
    // change takes over from there, or the lines below set the final size and scales.
    themeChange_.Kill();
    if (isChange && pace == Pace::Live) return PlayThemeChange(look.size);
    bubble->GetTransform().SetSizeDelta(look.size);
    for (SceneObject* section : Sections()) section->GetTransform().SetScale(1);
    // Reached when Green comes without animation or is set a second time. The animated change does
    // its own closing at the end.
    if (theme == Theme::Green) ClosePopup();
}

// The contents vanish, the bubble takes its new size, and they pop in again one after the other.
void SpecialChallengePopupView::PlayThemeChange(Vec2 bubbleSize) {
    // Resizing runs from 0.2 to 0.95 seconds, and the three sections start at 0.95, 1.07 and 1.19.
    // The last has popped in at 1.74, and a green bubble starts closing 0.6 later, at 2.34.
    constexpr float pause = 0.2f, resizing = 0.75f, stagger = 0.12f;
    const Sequence change(this);
    change.Insert(pause, Tweens::SizeDelta(bubble->GetObject(), bubbleSize, resizing).SetEase(Ease::OutBack));
    float start = pause + resizing;
    for (SceneObject* section : Sections()) {
        // Set at once rather than in the sequence, so the contents are already gone during the
        // pause.
        section->GetTransform().SetScale(0);
        change.Insert(start, Tweens::Scale(*section, 1, 0.55f).SetEase(Ease::OutBack));
        start += stagger;
    }
    if (theme_ == Theme::Green) change.AppendInterval(0.6f).AppendCallback([this] { ClosePopup(); });
    themeChange_ = change;
}

// The order here is the order in which the sections pop in.
std::array<SceneObject*, 3> SpecialChallengePopupView::Sections() const {
    return {&shortTitleText->GetObject(), ownerSection.Get(), currenciesParent.Get()};
}

void SpecialChallengePopupView::SetOwnerInfo(const std::optional<SpecialChallengeOwner>& owner, Pace pace) {
    ResetAutoHide();
    const bool wasShown = ownerSection->IsActiveSelf();
    ownerSection->SetActive(owner.has_value());
    if (!owner) return;
    // In a section that was hidden the reels jump to their text, since the section itself slides
    // in and there is no earlier owner to roll away from.
    const Pace reelPace = wasShown ? pace : Pace::FastForward;
    ownerName->SetText(owner->displayName, reelPace);
    ownerSeatNumber->SetText(PersianNumber(owner->seatNumber), reelPace);
    if (pace == Pace::FastForward) return;
    if (wasShown) {
        AuctionEffects::Punch(*ownerSectionHeader, 1, 0.22f, 0.45f);
    } else {
        SlideOwnerSectionIn();
    }
}

void SpecialChallengePopupView::SlideOwnerSectionIn() {
    // The resting place is read from the current position. During a slide that would be a point on
    // the way, and the section would settle too high or too low for good.
    if (slide_.IsActive()) return;
    const Vec2 rest = ownerSection->GetTransform().AnchoredPosition();
    CanvasGroup& group = ownerSection->EnsureComponent<CanvasGroup>();
    ownerSection->GetTransform().SetAnchoredPosition(rest + Vec2{0, 45});
    group.SetAlpha(0);
    slide_ = Sequence(this)
                 .Append(Tweens::AnchoredMove(*ownerSection, rest, 0.5f).SetEase(Ease::OutCubic))
                 .Join(Tweens::Fade(group, 1, 0.5f).SetEase(Ease::OutSine));
}

void SpecialChallengePopupView::SetPrice(const Currency& price, Pace pace) {
    ResetAutoHide();
    price_ = price;
    buyPrice->SetAmount(price, pace);
    RefreshAffordability();
}

void SpecialChallengePopupView::SetInventory(std::vector<Currency> currencies, Pace pace) {
    ResetAutoHide();
    // Only names and their order are compared. The same currencies with new amounts keep their
    // pills and can animate, while an added, missing or reordered one rebuilds the row.
    if (!std::ranges::equal(currencies, inventory_, {}, &Currency::name, &Currency::name)) {
        currenciesParent->DestroyChildren();
        pills_.clear();
        const Template pill = Template::Find("SpecialChallengeCurrencyPill");
        while (pills_.size() < currencies.size())
            pills_.push_back(Instantiate<AuctionAmountView>(pill, currenciesParent));
        // New pills have no earlier amount to count from.
        pace = Pace::FastForward;
    }
    inventory_ = std::move(currencies);
    // pills_ and inventory_ have the same length here: either the row was just rebuilt to fit, or
    // the names matched one to one.
    for (size_t index = 0; index < pills_.size(); ++index) pills_[index]->SetAmount(inventory_[index], pace);
    RefreshAffordability();
}

void SpecialChallengePopupView::ApplyInventoryChanges(const std::vector<SpecialChallengeInventoryChange>& changes) {
    // Working on a copy leaves inventory_ as it was for the comparison in SetInventory. The names
    // do not change, so the pills stay and their amounts can animate.
    std::vector<Currency> currencies = inventory_;
    for (const auto& change : changes) {
        for (Currency& held : currencies) {
            if (EqualsIgnoringCase(held.name, change.CurrencyName)) held.amount = change.NewAmount;
        }
    }
    SetInventory(std::move(currencies), Pace::Live);
}

void SpecialChallengePopupView::SetBuyEnabled(bool isEnabled) {
    buyButton->GetObject().GetComponent<Button>()->SetInteractable(isEnabled);
}

void SpecialChallengePopupView::RefreshAffordability() {
    const auto covers = [this](const Currency& held) {
        return EqualsIgnoringCase(held.name, price_.name) && held.amount >= price_.amount;
    };
    // A price below 1 or without a name counts as affordable. Otherwise one holding must cover it
    // alone: for a price of 50, an amount of 50 passes and 49 does not.
    buyButton->SetAffordable(price_.amount < 1 || price_.name.empty() || std::ranges::any_of(inventory_, covers));
}

void SpecialChallengePopupView::SetBuyProcessing(bool isProcessing) {
    buyButton->SetProcessing(isProcessing);
}

void SpecialChallengePopupView::OpenPopup() {
    SetActive(true);
    // Must be set before ResetAutoHide below, which does nothing for a closed bubble.
    isOpen_ = true;
    CanvasGroup& group = contentRoot->EnsureComponent<CanvasGroup>();
    group.SetInteractable(true);
    group.SetAlpha(0);
    contentRoot->GetTransform().SetScale(closedBubbleScale);
    // When reopened while closing, the old sequence must not reach its end, where it would shut
    // the bubble.
    openOrClose_.Kill();
    openOrClose_ = Sequence(this)
                       .Append(Tweens::Scale(*contentRoot, 1, 0.55f).SetEase(Ease::OutBack))
                       .Join(Tweens::Fade(group, 1, 0.55f).SetEase(Ease::OutSine));
    ResetAutoHide();
}

void SpecialChallengePopupView::ClosePopup() {
    if (!isOpen_) return SetActive(false);
    CanvasGroup& group = contentRoot->EnsureComponent<CanvasGroup>();
    // The bubble takes no presses while it shrinks, though IsOpen still says true.
    group.SetInteractable(false);
    openOrClose_.Kill();
    openOrClose_ = Sequence(this)
                       .Append(Tweens::Scale(*contentRoot, closedBubbleScale, 0.32f).SetEase(Ease::InBack))
                       .Join(Tweens::Fade(group, 0, 0.32f).SetEase(Ease::InSine))
                       .OnComplete([this] { CloseImmediate(); });
}

void SpecialChallengePopupView::CloseImmediate() {
    // A pending theme change or timer could otherwise close the bubble after it has been opened
    // again. Recoil, dip and slide are not killed, since stopping one halfway would leave its
    // object away from its resting place.
    for (const Tween& tween : {themeChange_, openOrClose_, autoHide_}) tween.Kill();
    isOpen_ = false;
    SetActive(false);
}

void SpecialChallengePopupView::ResetAutoHide() {
    if (!isOpen_) return;
    // The old timer goes first, so a time of 0 also cancels one already running.
    autoHide_.Kill();
    // The remote configuration wins over the field, even when it says 0.
    const float seconds = SpecialChallengeRemoteConfigCache::GetAutoHideSeconds().value_or(autoHideDurationSeconds);
    if (seconds > 0) autoHide_ = Tweens::DelayedCall(this, seconds, [this] { ClosePopup(); }).InRealTime();
}

void SpecialChallengePopupView::PlayOutbidRecoil() {
    if (!recoil_.IsActive()) recoil_ = AuctionEffects::Shake(*contentRoot, {22, 8.8f}, 0.4f, 16);
}

void SpecialChallengePopupView::PlayLossDip() {
    // Works on the whole object, while opening and closing fade contentRoot, so the two do not
    // compete for one alpha.
    if (!dip_.IsActive()) dip_ = AuctionEffects::Dip(GetObject(), 0.45f, 0.275f, 0.275f);
}

void SpecialChallengePopupView::PlayCurrencyDrainToIcon(const SpecialChallengeIconView& icon,
                                                        const std::vector<Currency>& spent) {
    for (const Currency& currency : spent) {
        const Sprite coin = data::CurrencySprite(currency.name);
        if (currency.amount < 1 || !coin) continue;
        // The row's own position serves as the start when no pill shows this currency.
        Vec2 start = currenciesParent->GetTransform().WorldPosition();
        for (const Ref<AuctionAmountView>& pill : pills_) {
            if (!EqualsIgnoringCase(pill->CurrencyName(), currency.name)) continue;
            pill->PlayDrainFlash();
            start = pill->CurrencyIconWorldPosition();
        }
        // The coins live on the icon's layer, so they keep flying if the bubble closes meanwhile.
        AuctionEffects::DrainCoins(icon.BidEffectParent(), coin, start, icon.SeatBadgeWorldPosition());
    }
}

}  // namespace dezaz::match
