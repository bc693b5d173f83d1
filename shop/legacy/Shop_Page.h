#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/ui/navigation/SinglePageController.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz {
class LoadStateView;
class ScrollView;
}  // namespace dezaz

namespace dezaz::shop::legacy {

class AdPresenter;

// The older shop: all that is on sale on one page. The asset Configuration/ShopPage can put it in the menu.
class Shop_Page final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;
    void GoToSection() override;

private:
    REFLECTED(Shop_Page)

    void OnCreated() override;
    void RefreshPackagesStatus() { Load(); }
    void OnClickLimitedOfferInfo();
    Task<> Load();
    Task<> OnLiveNotifyResponseUpdated();

    void ShowRegularPackages();
    void ShowOffers();
    // Null for a package whose picture this build lacks.
    SceneObject* AddCard(const Template& card, SceneObject& section, const ShopPackage& package);
    SceneObject* SectionOf(ItemKind kind) const;

    Template currencyCard;
    Template cosmeticCard;
    Template limitedCard;
    // By an offer's theme number.
    std::vector<Template> advancedOfferCards;
    Ref<ScrollView> scroll;
    Ref<LoadStateView> loadState;
    // Each has a heading and then a container for its cards.
    Ref<SceneObject> limitedOfferSection, avatarSection, stickerSection, gemSection, coinSection;
    Ref<AdPresenter> coinAdPresenter, gemAdPresenter;
    std::vector<Ref<SceneObject>> regularCards_;
    int loadNumber_ = 0;
    bool dataCached_ = false;
};

}  // namespace dezaz::shop::legacy
