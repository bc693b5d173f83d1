/*
 * Turns match values into what the screen shows or plays: a colour index, a role's name and
 * wake-up sound, and numbers and times in Persian digits. The functions keep no state and can be
 * called in any order. The two role switches end in a default, so a role without an entry gets an
 * empty name or the default sound instead of an error.
 */
#include "classic/ui/PresenterUtilities.h"

#include "classic/ports/PortsStaticTexts.h"
#include "engine/base/Strings.h"
#include "server/support/ServerClock.h"

namespace dezaz::classic::PresenterUtility {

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
        // Both values share one name, so the text can't be turned back into a role.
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

// Narrower than IsDezaz: Pemberlow and NormalDezaz belong to that side but get Default here, so
// the one can't be derived from the other.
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
    return ToPersianDigits(number);
}

std::string GetPersianTime(int remainSeconds) {
    return ToPersianDigits(server::UnixTime::GetTimeInStringFormatMinuteAndSeconds(remainSeconds));
}

// Looks the reaction up inside "01": "0" and "1" are found there and are no stickers, while an id
// such as "12" is not found and is one.
bool IsSticker(std::string_view react) {
    return !Contains("01", react);
}

}  // namespace dezaz::classic::PresenterUtility
