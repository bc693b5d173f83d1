/*
 * Fills a prize entry with a title and one line per currency, each line copied from a template and
 * popped in a little after the one before. Show adds lines without removing earlier ones, so it
 * expects a fresh entry.
 */
#include "meta/ecosystem/OmvexaPrizeEntryView.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "meta/ecosystem/OmvexaConfig.h"
#include "meta/ecosystem/RewardSums.h"

namespace dezaz::meta::ecosystem {

REFLECT(OmvexaPrizeCurrencyView, amountText, currencyIcon, coinDefaultIcon, gemDefaultIcon)
REFLECT(OmvexaPrizeEntryView, titleText, currencyContainer, currencyTemplate)

void OmvexaPrizeCurrencyView::Set(const CurrencySum& sum, const OmvexaConfig& config) {
    amountText->SetText(ToPersianDigits(sum.amount));
    Sprite icon = config.CurrencyIcon(sum.currency);
    // The config's icon wins. Without one, any name containing "gem" in any case, such as
    // "BigGem", gets the gem icon, and all others the coin.
    if (!icon) icon = Contains(ToLower(sum.currency), "gem") ? gemDefaultIcon : coinDefaultIcon;
    currencyIcon->SetSprite(icon);
    data::ShowRemoteImage(*currencyIcon, sum.imageUrl);
}

void OmvexaPrizeEntryView::Show(const Prize& prize, const OmvexaConfig& config) {
    titleText->SetText(prize.title);
    float delay = 0;
    for (const CurrencySum& sum : prize.lines) {
        auto* line = Instantiate<OmvexaPrizeCurrencyView>(currencyTemplate, currencyContainer);
        line->Set(sum, config);
        line->GetTransform().SetScale(0.f);
        Tweens::Scale(line->GetObject(), 1.f, 0.3f).SetEase(Ease::OutBack).SetDelay(delay).InRealTime();
        // Lines start at 0, 0.05, 0.1 seconds and so on.
        delay += 0.05f;
    }
}

}  // namespace dezaz::meta::ecosystem
