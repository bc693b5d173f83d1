/*
 * Holds the Persian texts the ports can show: lines for the moderator and the names of the roles.
 * The arrays are inline constexpr, so several source files can include them without clashing
 * definitions. The text is not ASCII, so the file has to stay in an encoding the compiler reads
 * correctly.
 */
#pragma once

namespace dezaz::classic::PortsStaticTexts {

// AskMayor shows this line or the next one to the mayor, depending on whether he can act.
inline constexpr char YouCanUseYourAbility[] = "از قدرتت میتونی استفاده کنی";
inline constexpr char YouCannotUseYourAbility[] = "الان نمیتونی از قدرتت استفاده کنی";
// Shown to the players who are not the mayor, while his decision is pending.
inline constexpr char WaitingForMayorsDecision[] = "در انتظار دستور شهردار...";
inline constexpr char ChoosingLastMoveCard[] = "انتخاب کارت حرکت آخر";

inline constexpr char Role_Mayor[] = "شهردار";
inline constexpr char Role_NormalDezaz[] = "دزازی ساده";
inline constexpr char Role_DieHard[] = "جان سخت";
inline constexpr char Role_Brontick[] = "دراوک";
inline constexpr char Role_Bomber[] = "بمب گذار";
inline constexpr char Role_NormalCitizen[] = "شهروند ساده";
inline constexpr char Role_Doctor[] = "دکتر";
inline constexpr char Role_Tavrosk[] = "تاوروسک";
inline constexpr char Role_Gunner[] = "تفنگدار";
inline constexpr char Role_Magician[] = "تردست";
inline constexpr char Role_Pemberlow[] = "مذاکره کننده";
inline constexpr char Role_Quillard[] = "فداکار";
inline constexpr char Role_Detective[] = "فداکار";
inline constexpr char Role_Professional[] = "حرفهای";
inline constexpr char Role_Psychiatrist[] = "روانپزشک";
inline constexpr char Role_Kestrune[] = "کسترون";
inline constexpr char Role_Thessamar[] = "کشیش";
inline constexpr char Role_Murrovane[] = "جادوگر";
inline constexpr char Role_God[] = "ناظر";

}  // namespace dezaz::classic::PortsStaticTexts
