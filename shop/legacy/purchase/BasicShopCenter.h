#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace dezaz::shop::legacy::center {

struct ShopPackage {
    virtual ~ShopPackage() = default;
    // What owning it means on the client.
    virtual void Apply() = 0;
};

using PackagePointer = std::shared_ptr<ShopPackage>;

struct CompositeShopPackage final : ShopPackage {
    void Apply() override {
        for (const PackagePointer& package : packages) package->Apply();
    }

    std::vector<PackagePointer> packages;
};

// Routes a purchase to the first handler that was assigned to the package's class, or to a base of it.
class BasicShopCenter final : public Object {
public:
    // Tells whether the package was bought.
    using PurchaseHandler = std::function<Task<bool>(PackagePointer)>;

    template <class T>
    void AssignPurchaseHandler(PurchaseHandler handler) {
        handlers_.push_back({IsOfKind<T>, std::move(handler)});
    }

    template <class T>
    std::vector<std::shared_ptr<T>> PackagesOfType() const {
        std::vector<std::shared_ptr<T>> found;
        for (const PackagePointer& package : packages) {
            if (IsOfKind<T>(package)) found.push_back(std::dynamic_pointer_cast<T>(package));
        }
        return found;
    }

    template <class T>
    void Clear() {
        std::erase_if(packages, IsOfKind<T>);
    }

    // A bought package is applied first; then the caller hears, and last the shop. Without a handler it fails.
    Task<> Purchase(PackagePointer package, Action onSuccess, Action onFailure);

    std::vector<PackagePointer> packages;
    Callback<const PackagePointer&> globalOnPurchaseSucceeded, globalOnPurchaseFailed;

private:
    struct PurchaseHandlingData {
        bool (*isAppliedTo)(const PackagePointer&);
        PurchaseHandler purchaseHandler;
    };

    template <class T>
    static bool IsOfKind(const PackagePointer& package) {
        return dynamic_cast<T*>(package.get()) != nullptr;
    }

    std::vector<PurchaseHandlingData> handlers_;
};

}  // namespace dezaz::shop::legacy::center
