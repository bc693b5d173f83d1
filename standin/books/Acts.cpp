/*
 * Holds the fixed table of deeds with their XP and looks them up by code. MatchBooks stores only
 * the codes in a seat and adds up the XP from this table whenever it needs a total.
 */
#include "standin/books/Acts.h"

#include "engine/base/Lists.h"

namespace dezaz::standin {
namespace {

// A code that is renamed or removed here is no longer found in stored matches and drops out of
// their totals. Rows worth 0 still matter: AddActs records a known code and discards an unknown
// one. Negative rows lower a match's total, which XpOfActs stops at 0.
constexpr Act knownActs[] = {
    {"play", "شرکت در بازی", 10},
    {"win", "پیروزی", 30},
    {"survive", "زنده ماندن تا آخر", 10},
    {"vote_dezaz", "رأی درست", 5},
    {"night_hit", "اقدام موفق در شب", 10},
    // Those of the classic match alone.
    {"shoot_dezaz", "شلیک حرفه‌ای به دزاز", 20},
    {"sixth_sense", "حس ششم درست", 20},
    {"independent_survives", "ماندن نقش مستقل تا آخر", 20},
    {"save_shot_citizen", "نجات شهروند از شلیک", 15},
    {"negotiation", "مذاکرهٔ موفق", 15},
    {"revive_citizen", "بازگرداندن شهروند", 15},
    {"beautiful_mind", "حدس درست با ذهن زیبا", 15},
    {"inquiry_right", "استعلام درست", 10},
    {"boss_day_three", "ماندن رئیس تا روز سوم", 10},
    {"shoot_key_role", "شلیک به نقش کلیدی", 10},
    {"disable", "گرفتن توانایی یک نقش", 10},
    {"dezaz_day_three", "ماندن دزاز تا روز سوم", 8},
    {"green_path", "مسیر سبز برای شهروند", 5},
    {"face_off_dezaz", "تغییر چهره با دزاز", 5},
    {"face_off_independent", "تغییر چهره با نقش مستقل", 5},
    {"face_off_citizen", "تغییر چهره با شهروند", 5},
    {"defence", "دفاع موفق", 5},
    {"citizen_day_three", "ماندن شهروند تا روز سوم", 5},
    {"silence_dezaz", "ساکت کردن دزاز", 5},
    {"silence_key_role", "ساکت کردن نقش کلیدی", 5},
    {"save_citizen", "مراقبت از شهروند", 3},
    {"inquiry_wrong", "استعلام بی‌نتیجه", 0},
    {"disable_nobody", "شعبدهٔ بی‌اثر", 0},
    {"vote_everyone", "رأی دادن به همه", -2},
    {"vote_citizen", "رأی به خروج شهروند", -3},
    {"save_dezaz", "مراقبت از دزاز", -3},
    {"shot_healed", "شلیک به نجات‌یافته", -3},
    {"negotiation_failed", "مذاکرهٔ ناموفق", -3},
    {"independent_exposed", "افشای نقش مستقل", -3},
    {"got_investigated", "لو رفتن در استعلام", -5},
    {"early_exit", "خروج زودهنگام دزاز", -5},
    {"independent_guessed", "باختن به ذهن زیبا", -5},
    {"save_shot_dezaz", "نجات دزاز از شلیک", -10},
    {"shoot_citizen", "شلیک حرفه‌ای به شهروند", -10},
    {"revive_dezaz", "بازگرداندن دزاز", -10},
    {"disconnected", "رها کردن میز", -20},
};

}  // namespace

// The table lasts as long as the program, so callers may keep the span and pointers into it.
std::span<const Act> AllActs() {
    return knownActs;
}

// Compares whole codes one by one. The result points into the table, not into the local span.
const Act* FindAct(std::string_view code) {
    const auto acts = AllActs();
    return FindIf(acts, [code](const Act& act) { return act.code == code; });
}

}  // namespace dezaz::standin
