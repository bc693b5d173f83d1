/*
 * Turns room types from the backend into the Persian texts and plan details that the player sees.
 * Durations pass through ParsePlanDuration into FormatExpiration, which ToPlanDetail uses for each
 * active price. FindRoomSale goes its own way, from the discounts of a type to a banner text.
 */
#include "rooms/service/PlanTexts.h"

#include <regex>

#include "engine/base/Strings.h"
#include "rooms/service/RoomSummaryMapper.h"

namespace dezaz::rooms {
namespace {

// One sign is enough: any of the four names, the config's own flag, or the VIP number as id or
// index.
bool IsVipType(const RoomTypeResult& type) {
    const PlanConfigDto& config = type.Config;
    for (const std::string& name :
         {config.Id, type.Name, config.GetLocalization("fa").Name, config.GetLocalization("en").Name}) {
        if (RoomSummaryMapper::IsVipRoomType(name)) return true;
    }
    return config.IsVip() || type.Id == RoomSummaryMapper::vipRoomTypeId ||
           type.Index == RoomSummaryMapper::vipRoomTypeId;
}

RoomSale BuildSale(const MatchDiscountDto& discount) {
    const std::string matches =
        discount.MatchNumber < 2 ? "بازی پیش رو را" : Format("{} بازی پیش رو را", discount.MatchNumber);
    return {"تخفیف ویژه اتاق", Format("{}  با {} درصد تخفیف بازی کن", matches, discount.DiscountPercent),
            "این تخفیف به طور خودکار اعمال می شود", discount.DiscountPercent};
}

}  // namespace

// A bare number counts as days. Otherwise "1.02:30" is a day, two hours and thirty minutes, or
// 1590 minutes; parts left out count as 0.
std::optional<TimeSpan> ParsePlanDuration(std::string_view text) {
    if (const std::optional<int> days = ParseInt(text)) return TimeSpan::FromDays(*days);
    static const std::regex form(R"((-)?(?:(\d{1,7})\.)?([01]?\d|2[0-3]):([0-5]?\d)(?::([0-5]?\d(?:\.\d{1,7})?))?)");
    // Needs a name of its own, as the match results point into it.
    const std::string trimmed = Trim(text);
    std::smatch parts;
    if (!std::regex_match(trimmed, parts, form)) return std::nullopt;
    const auto part = [&parts](int index) { return ParseDouble(parts.str(index)).value_or(0); };
    const TimeSpan span = TimeSpan::FromSeconds(((part(2) * 24 + part(3)) * 60 + part(4)) * 60 + part(5));
    return parts[1].matched ? -span : span;
}

std::string FormatExpiration(const std::string& initExpiration) {
    const std::optional<TimeSpan> span = ParsePlanDuration(initExpiration);
    if (!span) return initExpiration;
    // Negative spans show as zero minutes, and 90 minutes as one hour and 30.
    const auto minutes = std::max<std::int64_t>(0, span->TotalMinutes());
    if (minutes < 60) return Format("{} دقیقه", minutes);
    return minutes % 60 == 0 ? Format("{} ساعت", minutes / 60) : Format("{} ساعت {} دقیقه", minutes / 60, minutes % 60);
}

PlanDetail ToPlanDetail(const RoomTypeResult& type) {
    const PlanLocalizationDto texts = type.Config.GetLocalization("fa");
    std::vector<CurrencyDto> prices;
    for (const Pricing& price : type.Pricing) {
        if (price.IsActive)
            prices.push_back({price.Id, price.Currency.Name, price.Amount, FormatExpiration(price.InitExpiration)});
    }
    return {.PlanId = type.Id,
            .RoomTypeName = type.Name,
            .PlanName = texts.Name.empty() ? type.Name : texts.Name,
            .PlanFeatures = texts.Features,
            .PriceOptions = prices,
            .ConvertedPrices = prices,
            .IsVip = type.Config.IsVip(),
            .ConfigId = type.Config.Id,
            .IsForceJoin = type.Config.IsForceJoin()};
}

// The first fitting discount in list order wins, not the highest. Inactive ones and those under
// one percent are passed over.
std::optional<RoomSale> FindRoomSale(const std::vector<RoomTypeResult>& types, bool isVipRoom) {
    for (const RoomTypeResult& type : types) {
        if (IsVipType(type) != isVipRoom) continue;
        for (const MatchDiscountDto& discount : type.MatchDiscounts) {
            if (discount.IsActive && discount.DiscountPercent >= 1) return BuildSale(discount);
        }
    }
    return std::nullopt;
}

}  // namespace dezaz::rooms
