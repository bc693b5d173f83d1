#include "meta/matchentry/DiscountBannerUnityView.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(DiscountBannerUnityView, bannerImage, upperText, lowerText)

}  // namespace dezaz::meta
