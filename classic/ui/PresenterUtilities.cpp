#include "classic/ui/PresenterUtilities.h"

#include "classic/ports/PortsStaticTexts.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Screen.h"
#include "server/support/ServerClock.h"

namespace dezaz::classic::PresenterUtility {

Vec2 GetPlayerFrontPivot(Side side, float increaseRange, const SidePivots& pivots) {
    Vec2 pivot = pivots.at(static_cast<std::size_t>(side));
    (side == Side::Left || side == Side::Right ? pivot.x : pivot.y) *= increaseRange;
    return pivot;
}

int GetColor(float remainPercent) {
    return remainPercent > 0.7f ? 0 : remainPercent > 0.4f ? 1 : remainPercent > 0.1f ? 2 : 3;
}

std::string TranslateRoleToPersian(RoleList role) {
    using namespace PortsStaticTexts;
    switch (role) {
        case RoleList::Mayor: return Role_Mayor;
        case RoleList::Bomber: return Role_Bomber;
        case RoleList::DieHard: return Role_DieHard;
        case RoleList::Brontick: return Role_Brontick;
        case RoleList::NormalCitizen1:
        case RoleList::NormalCitizen2: return Role_NormalCitizen;
        case RoleList::Doctor: return Role_Doctor;
        case RoleList::Magician: return Role_Magician;
        case RoleList::Detective: return Role_Detective;
        case RoleList::Professional: return Role_Professional;
        case RoleList::Psychiatrist: return Role_Psychiatrist;
        case RoleList::Kestrune: return Role_Kestrune;
        case RoleList::Thessamar: return Role_Thessamar;
        case RoleList::Tavrosk: return Role_Tavrosk;
        case RoleList::Gunner: return Role_Gunner;
        case RoleList::Pemberlow: return Role_Pemberlow;
        case RoleList::NormalDezaz: return Role_NormalDezaz;
        case RoleList::Quillard: return Role_Quillard;
        case RoleList::Murrovane: return Role_Murrovane;
        case RoleList::God: return Role_God;
        default: return {};
    }
}

bool IsDezaz(RoleList role) {
    using enum RoleList;
    return role == Brontick || role == Bomber || role == Magician || role == Pemberlow || role == NormalDezaz;
}

data::SoundType GetRoleWakeupType(RoleList role) {
    using data::SoundType;
    switch (role) {
        case RoleList::Bomber:
        case RoleList::Brontick:
        case RoleList::Magician: return SoundType::WakeupDezaz;
        case RoleList::DieHard: return SoundType::WakeupDiehard;
        case RoleList::Doctor: return SoundType::WakeupDoctor;
        case RoleList::Detective: return SoundType::WakeupDetective;
        case RoleList::Professional: return SoundType::WakeupProfessional;
        case RoleList::Kestrune: return SoundType::WakeupKestrune;
        case RoleList::Psychiatrist:
        case RoleList::Tavrosk: return SoundType::WakeupTavrosk;
        case RoleList::Gunner: return SoundType::WakeupGunner;
        default: return SoundType::Default;
    }
}

std::string ConvertToPersianNumber(int number) {
    return ToPersianDigits(ToText(number));
}

std::string GetPersianTime(int remainSeconds) {
    return ToPersianDigits(server::UnixTime::GetTimeInStringFormatMinuteAndSeconds(remainSeconds));
}

bool IsSticker(std::string_view react) {
    return !Contains("01", react);
}

PresenterScale CalcPresenterScale(float widthMin, float widthMax) {
    constexpr float tallest = 0.45f, design = 0.5625f, widest = 0.75f, largest = 1.25f;
    const float aspect = Screen::Aspect();
    if (aspect < design) {
        const float scale = Lerp(1.f, largest, (aspect - tallest) / (design - tallest));
        return {scale, scale, widthMin};
    }
    const float percent = (aspect - design) / (widest - design);
    const float width = percent > 1 ? widthMax : Lerp(widthMin, widthMax, Lerp(largest, 1.f, percent) * percent);
    return {Lerp(1.223f, largest, 2 * std::abs(percent - 0.5f)), largest, width};
}

std::string InsertNewLines(std::string_view text, int newLineIndex) {
    std::u32string letters = DecodeUtf8(text);
    const std::size_t breaks = newLineIndex > 0 ? letters.size() / newLineIndex : 0;
    for (std::size_t line = 1; line <= breaks; ++line) letters.insert(line * newLineIndex, 1, U'\n');
    return EncodeUtf8(letters);
}

}  // namespace dezaz::classic::PresenterUtility
