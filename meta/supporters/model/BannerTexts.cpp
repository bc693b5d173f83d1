/*
 * Turns ages, long texts and counts into short display strings, with no state of its own.
 */
#include "meta/supporters/model/BannerTexts.h"

#include "engine/base/Format.h"
#include "engine/base/Utf8.h"

namespace dezaz::meta {
namespace {

std::string Ago(int large, std::string_view largeUnit, int small, std::string_view smallUnit) {
    if (small == 0) return Format("{} {} پیش", large, largeUnit);
    return Format("{} {} و {} {} پیش", large, largeUnit, small, smallUnit);
}

}  // namespace

std::string ToRelativeTime(TimeSpan age) {
    if (age.TotalMinutes() < 1) return "لحظاتی پیش";
    const int hours = static_cast<int>(age.TotalHours()), days = hours / 24;
    // A month is taken as 30 days and there is no larger unit: 45 days give 1 month and 15 days,
    // 400 days give 13 months and 10 days.
    if (days >= 30) return Ago(days / 30, "ماه", days % 30, "روز");
    if (days >= 1) return Ago(days, "روز", hours % 24, "ساعت");
    const int minutes = static_cast<int>(age.TotalMinutes());
    return hours >= 1 ? Ago(hours, "ساعت", minutes % 60, "دقیقه") : Format("{} دقیقه پیش", minutes);
}

std::string TrimWithEllipsis(std::string_view text, size_t maxLength) {
    const std::string kept(TruncateUtf16(text, maxLength));
    return kept.size() == text.size() ? kept : kept + "...";
}

std::string FormatReactionAmount(int amount) {
    if (amount < 1000 || amount >= 1'000'000'000) return ToText(amount);
    const bool isMillions = amount >= 1'000'000;
    // Works in tenths of the unit: 1250 / 100 gives 12, shown as 1.2k, and 1000 gives 10, whose
    // zero tenth is dropped for 1k.
    const int tenths = static_cast<int>(static_cast<float>(amount) / (isMillions ? 100'000.f : 100.f));
    return Format("{}{}{}", tenths / 10, tenths % 10 ? Format(".{}", tenths % 10) : "", isMillions ? "M" : "k");
}

}  // namespace dezaz::meta
