#pragma once

#include <memory>
#include <string>
#include <typeinfo>

#include "engine/base/Error.h"
#include "engine/base/Ref.h"
#include "shop/framework/ItemContracts.h"

// The contracts of the layer that turns shop items into views. The scene owns the views.
namespace dezaz::shop {

// What a view shows of a loaned item and the time it has left.
struct LoanItemVisualModel {
    std::shared_ptr<const shop::ImageAsset> bannerImageAsset;
    std::shared_ptr<const shop::ImageAsset> iconImageAsset;
    std::string timerText;
};

class ItemView {
public:
    virtual ~ItemView() = default;
    virtual void SetupLoanTimer(const LoanItemVisualModel& model) = 0;
    virtual void SetScale(float scale) = 0;
};

class ImageView : public ItemView {
public:
    virtual void SetImage(const shop::ImageAsset& asset) = 0;
    virtual void ShowLoading() = 0;
    virtual void HideLoading() = 0;
};

class AnimationView : public ItemView {
public:
    virtual void Setup(const shop::AnimationAsset& asset) = 0;
    virtual void Play() = 0;
};

struct PresentationType {
    virtual ~PresentationType() = default;
};
struct ImagePresentation final : PresentationType {};
struct AnimationPresentation final : PresentationType {};

struct ItemVisualConfig {
    std::shared_ptr<const shop::ViewPlacement> viewPlacement;
    std::shared_ptr<const PresentationType> presentationType;
};

class ItemViewManager {
public:
    virtual ~ItemViewManager() = default;
    virtual Ref<ItemView> Display(const shop::Item& item, const ItemVisualConfig& config) = 0;
};

class ItemViewFactory {
public:
    virtual ~ItemViewFactory() = default;

    template <class ItemKind, class ViewKind>
    Ref<ViewKind> Create(const shop::ViewPlacement& placement) {
        return dynamic_cast<ViewKind*>(CreateView(typeid(ItemKind), typeid(ViewKind), placement));
    }

private:
    virtual ItemView* CreateView(const std::type_info& itemKind, const std::type_info& viewKind,
                                 const shop::ViewPlacement& placement) = 0;
};

// ItemPresenter<> is the contract, ItemPresenter<T> the base of a presenter for the items of one class.
template <class T = void>
class ItemPresenter;

template <>
class ItemPresenter<void> {
public:
    virtual ~ItemPresenter() = default;
    virtual bool CanPresentItem(const shop::Item& item) const = 0;
    // Fails for an item that it cannot present.
    virtual Ref<ItemView> Present(const shop::Item& item, const ItemVisualConfig& config) = 0;
};

template <class T>
class ItemPresenter : public ItemPresenter<> {
public:
    bool CanPresentItem(const shop::Item& item) const final { return dynamic_cast<const T*>(&item) != nullptr; }
    Ref<ItemView> Present(const shop::Item& item, const ItemVisualConfig& config) final {
        Expect(CanPresentItem(item), "{} cannot present a {}", ReadableName(typeid(*this)), ReadableName(typeid(item)));
        return Present(dynamic_cast<const T&>(item), config);
    }

private:
    virtual Ref<ItemView> Present(const T& item, const ItemVisualConfig& config) = 0;
};

}  // namespace dezaz::shop
