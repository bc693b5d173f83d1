#pragma once

#include <string>

#include "classic/model/Enums.h"
#include "classic/views/ViewEnums.h"
#include "data/services/sound/SoundType.h"
#include "engine/gfx/Sprite.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {

struct TextButtonModel {
    ButtonSpriteType spriteType = ButtonSpriteType::Green;
    std::string text;
    data::SoundType soundType = data::SoundType::ButtonClick;

    // Fails for a sound that no button makes.
    ButtonSoundType GetSoundType() const;
};

struct NightActionOptionModel {
    NightActionState state = NightActionState::Default;
    std::vector<TextButtonModel> buttons;
    Sprite abilityImage;
    Sprite moderatorMaskImage;
    std::string firstMessage;
};

struct ToggleEntity {
    ToggleId id = ToggleId::Default;
    Sprite icon;
    std::string title;
};

struct ToggleConfig {
    Template toggleReference;
    std::vector<ToggleEntity> entities;
};

struct GunnerNightActionOptionModel {
    NightActionState state = NightActionState::Default;
    classic::ToggleConfig ToggleConfig;
    std::vector<TextButtonModel> buttons;
    std::string firstMessage;
};

// What each dialogue of the night says and offers. The lookups give null for a state without an entry.
struct NightActionOptionConfig {
    std::vector<NightActionOptionModel> nightActionOptionModels;
    std::vector<GunnerNightActionOptionModel> gunnerNightActionOptionModels;

    // Of two entries for one state the first counts, but among the Gunner's the last.
    const NightActionOptionModel* GetStateOptions(NightActionState state) const;
    const GunnerNightActionOptionModel* GetGunnerStateOptions(NightActionState state) const;
};

struct PopupConfig {
    TeamsideRole side = TeamsideRole::Default;
    Sprite headerImage;
    Sprite middleImage;
    Sprite footerImage;
    Sprite timerBGImage;
};

// The frame of a dialogue, by the side of the role that it asks.
struct RolesActionPopupConfig {
    std::vector<PopupConfig> popupConfigs;

    const PopupConfig* GetPopupConfig(TeamsideRole side) const;
};

}  // namespace dezaz::classic
