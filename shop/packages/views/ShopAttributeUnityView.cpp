/*
 * Colours and resets one part of a card. The first colouring remembers what each label had, and
 * the reset gives that back, so a card can be used for one package after another.
 */
#include "shop/packages/views/ShopAttributeUnityView.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "shop/packages/assets/ShopImage.h"

namespace dezaz::shop::packages {

REFLECT(ShopAttributeUnityView, Base(Component))

void ShopAttributeUnityView::SetTextColor(std::optional<Color> color) {
    if (!color) return;
    // Only the first call records colours. After red and then blue, the reset still restores the
    // template's colour, not red.
    const bool areOwnKept = !ownColors_.empty();
    for (Label* label : GetObject().GetComponentsInChildren<Label>(Inactive::Include)) {
        if (!areOwnKept) ownColors_.emplace_back(label, label->GetColor());
        label->SetColor(*color);
    }
}

void ShopAttributeUnityView::ResetView() {
    SetActivationState(false);
    // The list is emptied as it is read, so the next colouring records afresh.
    for (const auto& [label, color] : std::exchange(ownColors_, {})) label->SetColor(color);
    GetObject().VisitComponents(Inactive::Include, [](Component* component) {
        if (auto* image = dynamic_cast<ShopImage*>(component)) image->ShowPlaceholder();
        if (auto* countdown = dynamic_cast<data::CountdownLabel*>(component)) countdown->Stop();
        return false;
    });
}

}  // namespace dezaz::shop::packages
