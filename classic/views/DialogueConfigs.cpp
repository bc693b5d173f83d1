/*
 * Holds the lookups for the texts, buttons and frames of the night's popups, and translates the
 * sounds named in the data into those a button can make. The lookups go through lists in order and
 * give null when nothing fits, so callers must check. A found entry still belongs to its config
 * and lasts until the list changes.
 */
#include "classic/views/DialogueConfigs.h"

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(TextButtonModel, spriteType, text, soundType)
REFLECT(NightActionOptionModel, Required(state), buttons, abilityImage, moderatorMaskImage, firstMessage)
REFLECT(ToggleEntity, id, icon, title)
REFLECT(ToggleConfig, toggleReference, entities)
REFLECT(GunnerNightActionOptionModel, Required(state), As(ToggleConfig, "toggleConfig"), buttons, firstMessage)
REFLECT(NightActionOptionConfig, nightActionOptionModels, gunnerNightActionOptionModels)
REFLECT(PopupConfig, Required(side), headerImage, middleImage, footerImage, timerBGImage)
REFLECT(RolesActionPopupConfig, popupConfigs)

ButtonSoundType TextButtonModel::GetSoundType() const {
    // Sounds without a case here end in a failure that names them, so a new button sound needs its
    // own line.
    switch (soundType) {
        case data::SoundType::CancelButton: return ButtonSoundType::Cancel;
        case data::SoundType::ConfirmButton: return ButtonSoundType::Confirm;
        case data::SoundType::ClosePopup: return ButtonSoundType::Close;
        case data::SoundType::InquiryButton: return ButtonSoundType::Inquiry;
        case data::SoundType::SelectPlayer: return ButtonSoundType::SelectPlayer;
        case data::SoundType::SelectPlayerError: return ButtonSoundType::SelectPlayerError;
        case data::SoundType::ButtonClick: return ButtonSoundType::Click;
        case data::SoundType::OpenPopup: return ButtonSoundType::Back;
        default: Fail("No button makes the sound {}", EnumName(soundType));
    }
}

// Null for a state without an entry.
const NightActionOptionModel* NightActionOptionConfig::GetStateOptions(NightActionState state) const {
    return FindIf(nightActionOptionModels,
                  [state](const NightActionOptionModel& entry) { return entry.state == state; });
}

const GunnerNightActionOptionModel* NightActionOptionConfig::GetGunnerStateOptions(NightActionState state) const {
    // Runs to the end without stopping, so the last entry for a state wins: with matches at
    // positions 0 and 3, the one at 3 is returned. Leaving the loop at the first match would
    // change which options are used.
    const GunnerNightActionOptionModel* last = nullptr;
    for (const GunnerNightActionOptionModel& entry : gunnerNightActionOptionModels) {
        if (entry.state == state) last = &entry;
    }
    return last;
}

const PopupConfig* RolesActionPopupConfig::GetPopupConfig(TeamsideRole side) const {
    // Compares the side exactly and has no frame to fall back on for a side that is not listed.
    return FindIf(popupConfigs, [side](const PopupConfig& frame) { return frame.side == side; });
}

}  // namespace dezaz::classic
