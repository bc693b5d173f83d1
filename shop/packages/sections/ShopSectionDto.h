#pragma once

#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

namespace section_slugs {
inline constexpr char currency[] = "currency-section";
inline constexpr char daily[] = "daily-section";
inline constexpr char limited[] = "limited-section";
inline constexpr char seasonPass[] = "season-pass-section";
}  // namespace section_slugs

enum class SectionStatus { Available, Unavailable, ComingSoon };

struct ShopSectionDto {
    std::string slug;
    int priority = 0;
    // The tab's title, and the addresses of its pictures.
    std::string title;
    std::string icon, deactiveIcon;
    std::string backgroundImage, deactiveBackgroundImage;
    SectionStatus sectionStatus = SectionStatus::Unavailable;
    int packagesCount = 0;
    // Those that are paid with a watched video.
    ShopPackages adsShopPackages;
};

}  // namespace dezaz::shop::packages
