#pragma once

#include <array>
#include <string>

#include "classic/model/Enums.h"
#include "classic/views/ViewEnums.h"
#include "data/services/sound/SoundType.h"
#include "engine/base/Math.h"

// What the presenters of the match screen share.
namespace dezaz::classic::PresenterUtility {

inline constexpr Color green{0.05f, 0.65f, 0.04f, 1};
inline constexpr Color blue{0.357f, 0.72f, 0.68f, 1};
inline constexpr Color yellow{0.9f, 0.73f, 0.015f, 1};
inline constexpr Color orange{1, 0.486f, 0.027f, 1};
inline constexpr Color red{0.937f, 0.02f, 0.023f, 1};
inline constexpr Color gray{0.5f, 0.5f, 0.5f, 1};
inline constexpr Color darkGold{0.965f, 0.745f, 0, 1};
// The colours that a countdown passes through.
inline constexpr std::array colorSequence{green, yellow, orange, red};

// By Side: the pivot that puts a thing in front of a seat.
using SidePivots = std::array<Vec2, 4>;
inline constexpr SidePivots TableTransformsPivots{{{-0.165f, 0.45f}, {1.145f, 0.45f}, {0.5f, 0.93f}, {0.5f, -0.55f}}};
inline constexpr SidePivots TableCardsTransformsPivots{{{-0.4f, 0.45f}, {1.35f, 0.45f}, {0.5f, 1.2f}, {0.5f, -0.4f}}};
inline constexpr SidePivots TableBombTransformsPivots{{{-0.6f, 0.45f}, {1.35f, 0.45f}, {0.5f, 1.2f}, {0.5f, -0.4f}}};
Vec2 GetPlayerFrontPivot(Side side, float increaseRange, const SidePivots& pivots);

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

// How much larger the stage and the table may be drawn on this screen, and how wide the bars around them.
struct PresenterScale {
    float stage = 1;
    float players = 1;
    float width = 0;
};
PresenterScale CalcPresenterScale(float widthMin, float widthMax);

// Breaks a text into lines of about that many characters, wherever they fall.
std::string InsertNewLines(std::string_view text, int newLineIndex);

}  // namespace dezaz::classic::PresenterUtility
