#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "match/link/Pace.h"
#include "match/link/contract/Response.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

class AuctionAmountView;
class AuctionBuyButton;
class SpecialChallengeIconView;
class TextReel;

// Nobody has bid, somebody holds the turn, it is sold.
enum class SpecialChallengePopupTheme { Gold, Purple, Green };

struct SpecialChallengeOwner {
    int seatNumber = 0;
    std::string displayName;
};

struct SpecialChallengeInventoryChange {
    std::string CurrencyName;
    int NewAmount = 0;
};

struct SpecialChallengePopupViewModel {
    std::vector<Currency> MyInventoryCurrencies;
    Currency CurrentPrice;
    std::string DescriptionText;
    std::string ShortTitleText;
    std::optional<SpecialChallengeOwner> Owner;
    Action OnBuyClicked;
    Action OnInsufficientFundsClicked;
};

// The bubble above the auction's icon. It hides itself some seconds after the last change or press, and unlike other
// popups can then be opened again.
class SpecialChallengePopupView final : public UnityView {
    REFLECTED(SpecialChallengePopupView)

public:
    // Without an owner it is gold and explains the offer; with one it is purple and has only a short title.
    void Setup(SpecialChallengePopupViewModel model);
    // Green closes the bubble.
    void SetTheme(SpecialChallengePopupTheme theme, Pace pace);
    void SetOwnerInfo(const std::optional<SpecialChallengeOwner>& owner, Pace pace);
    void SetPrice(const Currency& price, Pace pace);
    void SetInventory(std::vector<Currency> currencies, Pace pace);
    // A currency without a pill is skipped.
    void ApplyInventoryChanges(const std::vector<SpecialChallengeInventoryChange>& changes);
    void SetBuyEnabled(bool isEnabled);
    void SetBuyProcessing(bool isProcessing);

    // Until the closing animation has ended.
    bool IsOpen() const { return isOpen_; }
    void OpenPopup();
    void ClosePopup();
    void CloseImmediate();
    void ResetView() override { CloseImmediate(); }

    void PlayOutbidRecoil();
    void PlayLossDip();
    void PlayCurrencyDrainToIcon(const SpecialChallengeIconView& icon, const std::vector<Currency>& spent);

private:
    void ResetAutoHide();
    void RefreshAffordability();
    void PlayThemeChange(Vec2 bubbleSize);
    void SlideOwnerSectionIn();
    std::array<SceneObject*, 3> Sections() const;

    Ref<SceneObject> contentRoot;
    Ref<Image> bubble;
    Ref<Image> tail;
    Ref<Label> descriptionText;
    Ref<Label> shortTitleText;
    Ref<SceneObject> ownerSection;
    Ref<SceneObject> ownerSectionHeader;
    Ref<TextReel> ownerName;
    Ref<TextReel> ownerSeatNumber;
    Ref<SceneObject> currenciesParent;
    Ref<AuctionBuyButton> buyButton;
    Ref<AuctionAmountView> buyPrice;
    // 0 keeps it open. The common configuration may name another time.
    float autoHideDurationSeconds = 4;

    bool isOpen_ = false;
    SpecialChallengePopupTheme theme_ = SpecialChallengePopupTheme::Gold;
    Currency price_;
    std::vector<Currency> inventory_;
    std::vector<Ref<AuctionAmountView>> pills_;
    Tween openOrClose_, autoHide_, themeChange_, recoil_, dip_, slide_;
};

}  // namespace dezaz::match
