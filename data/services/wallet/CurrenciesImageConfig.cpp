/*
 * Finds the icon of a currency by looking for the name of each configured entry inside the name
 * asked for, with CurrencySprite as the shortcut that loads the asset.
 */
#include "data/services/wallet/CurrenciesImageConfig.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {

REFLECT(CurrencyImage, Required(Name), Required(Sprite))
REFLECT(CurrenciesImageConfig, As(CurrencyImages, "currencyImages"))

Sprite CurrenciesImageConfig::FindCurrencySprite(std::string_view currencyName) const {
    const std::string name = ToLower(currencyName);
    for (const CurrencyImage& image : CurrencyImages) {
        // An entry "Coin" serves "GoldCoins" too. The order of the asset decides between several
        // matches, so a more specific name has to stand before a shorter one that it contains.
        if (Contains(name, ToLower(image.Name))) return image.Sprite;
    }
    return {};
}

Sprite CurrencySprite(std::string_view currencyName) {
    return Resources::Load<CurrenciesImageConfig>("Configuration/CurrenciesImageConfig")
        ->FindCurrencySprite(currencyName);
}

}  // namespace dezaz::data
