#pragma once

#include "data/items/ItemPresentationData.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::data {

class ItemPresentation;

// An item's picture, with the amount of what is counted.
//
//   Instantiate<RewardPresentation>(row)->Present(currency);
class RewardPresentation final : public Component {
public:
    void Present(const CurrencyImplementation& currency);
    void Present(const AssetImplementation& asset);
    void Present(const ItemPresentationData& item, std::optional<std::int64_t> count);

private:
    REFLECTED(RewardPresentation)

    Ref<ItemPresentation> picture;
    Ref<Label> amount;
    std::string amountPattern = "{}";
};

}  // namespace dezaz::data
