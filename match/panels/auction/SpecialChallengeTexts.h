/*
 * Pairs each text of the auction with its configuration key and a built-in Persian wording. The
 * constants hold only pointers to literals; Get does the lookup in the remote configuration cache
 * and falls back to the built-in wording.
 */
#pragma once

#include "match/panels/auction/SpecialChallengeRemoteConfigCache.h"

namespace dezaz::match {

// A text of the auction, which the common configuration may replace under its key.
struct SpecialChallengeText {
    // The lookup is made at each call, so a configuration set later still takes effect. If
    // "short_title" is configured as "", the cache gives no value and the built-in title is
    // returned.
    std::string Get() const { return SpecialChallengeRemoteConfigCache::GetText(key).value_or(builtIn); }

    // Neither pointer is owned. Both must outlive the constant, as string literals do.
    const char* key;
    const char* builtIn;
};

namespace SpecialChallengeTexts {

inline constexpr SpecialChallengeText introductionDescriptionFirstTimes{
    "introduction_description_first_times",
    "با کلیک روی دکمه ی خرید، اولین بازیکنی که دکمه را بزند، نوبت آخر صحبت در روز را برنده می شود."};
// Once the introduction limit is used up this replaces the longer text: with a limit of 1, the
// second live opening shows it.
inline constexpr SpecialChallengeText introductionDescriptionLaterTimes{"introduction_description_later_times",
                                                                        "چالش آخر را بخرید تا نوبت صحبت اضافه بگیرید."};
inline constexpr SpecialChallengeText introductionDescriptionEmpty{
    "introduction_description_empty", "با کلیک بر دکمه خرید اولین درخواست دهنده چالش آخر شوید."};
// Speaks of moving the turn over to the reader, so it fits only while somebody holds it; the text
// above speaks of being the first to ask.
inline constexpr SpecialChallengeText introductionDescriptionOwned{
    "introduction_description_owned", "با کلیک بر دکمه خرید چالش آخر را به خودتان منتقل کنید."};
inline constexpr SpecialChallengeText shortTitle{"short_title", "چالش آخر"};
inline constexpr SpecialChallengeText toastInsufficientFunds{"toast_insufficient_funds",
                                                             "موجودی شما برای خرید چالش ویژه کافی نیست."};
inline constexpr SpecialChallengeText toastYouWon{"toast_you_won", "شما صاحب فعلی چالش ویژه شدید."};
// Tells the reader that his money is back in his account, so it fits only a player who has lost a
// bid he had paid for.
inline constexpr SpecialChallengeText toastYouWereOutbid{"toast_you_were_outbid",
                                                         "صاحب چالش ویژه عوض شد. موجودی شما به حسابتان بازگشت."};
inline constexpr SpecialChallengeText toastBidProcessing{"toast_bid_processing",
                                                         "درخواست خرید قبلی شما در حال پردازش است."};
// About another player's purchase, whereas the text above is about the reader's own earlier
// request.
inline constexpr SpecialChallengeText toastSomeoneElseProcessing{"toast_someone_else_processing",
                                                                 "خرید فرد دیگری در حال پردازش است."};
inline constexpr SpecialChallengeText toastMutedByPsychiatrist{"toast_muted_by_psychiatrist",
                                                               "شما مجاز به صحبت در روز نیستید."};
inline constexpr SpecialChallengeText toastAuctionClosed{"toast_auction_closed",
                                                         "زمان خرید چالش ویژه به پایان رسیده است."};
inline constexpr SpecialChallengeText toastAlreadyBought{"toast_already_bought", "شما هم اکنون صاحب چالش ویژه هستید."};
inline constexpr SpecialChallengeText toastFailed{"toast_failed", "درخواست خرید با خطا مواجه شد."};

}  // namespace SpecialChallengeTexts
}  // namespace dezaz::match
