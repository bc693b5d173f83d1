#pragma once

#include <array>
#include <string>

#include "classic/model/Enums.h"
#include "data/services/sound/SoundType.h"
#include "engine/base/Math.h"

// What the presenters of the match screen share.
namespace dezaz::classic::PresenterUtility {

inline constexpr Color green{0.05f, 0.65f, 0.04f, 1};
inline constexpr Color yellow{0.9f, 0.73f, 0.015f, 1};
inline constexpr Color orange{1, 0.486f, 0.027f, 1};
inline constexpr Color red{0.937f, 0.02f, 0.023f, 1};
inline constexpr Color gray{0.5f, 0.5f, 0.5f, 1};
// The colours that a countdown passes through.
inline constexpr std::array colorSequence{green, yellow, orange, red};

// An index into colorSequence.
int GetColor(float remainPercent);

// Empty for a role that is never dealt.
std::string TranslateRoleToPersian(RoleList role);
bool IsDezaz(RoleList role);
data::SoundType GetRoleWakeupType(RoleList role);

std::string ConvertToPersianNumber(int number);
// A seat as the players know it: counted from one, in Persian digits.
inline std::string SeatNumber(int seat) {
    return ConvertToPersianNumber(seat + 1);
}
std::string GetPersianTime(int remainSeconds);

// Reactions are "0" for a like, "1" for a dislike, or a sticker's id.
bool IsSticker(std::string_view react);

}  // namespace dezaz::classic::PresenterUtility
