/*
 * Declares the two views of a prize: an entry for one game, and the currency lines that it creates
 * inside itself.
 */
#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

struct CurrencySum;
struct OmvexaConfig;
struct Prize;

class OmvexaPrizeCurrencyView final : public Component {
public:
    void Set(const CurrencySum& sum, const OmvexaConfig& config);

private:
    REFLECTED(OmvexaPrizeCurrencyView)

    Ref<Label> amountText;
    Ref<Image> currencyIcon;
    // Fallbacks for a currency without an icon in the config; the name decides between them.
    Sprite coinDefaultIcon, gemDefaultIcon;
};

// What one game has paid, currency by currency.
class OmvexaPrizeEntryView final : public Component {
public:
    void Show(const Prize& prize, const OmvexaConfig& config);

private:
    REFLECTED(OmvexaPrizeEntryView)

    Ref<Label> titleText;
    Ref<SceneObject> currencyContainer;
    // Copied into currencyContainer once per currency, and must carry an OmvexaPrizeCurrencyView.
    Template currencyTemplate;
};

}  // namespace dezaz::meta::ecosystem
