/*
 * Declares the settings popup, whose public methods are the operations its buttons call and whose
 * private ones do the saving.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Slider;
}
namespace dezaz::data {
class ToggleButton;
}
namespace dezaz::server {
class SingleUserDataResponseData;
}

namespace dezaz::foundation {

struct SettingManagerConfig;

// Every change is saved as it is made; closing saves nothing more.
class Popup_UserCostumeSettings_Settings final : public BasePopup {
public:
    // Call once after opening: it fills the widgets and connects the sliders.
    Popup_UserCostumeSettings_Settings* Setup();

    void SoundChange(float value);
    void MusicChange(float value);
    // Sound and music share soundStep, and the limits are applied in StepSound and StepMusic.
    void MinusSound() { StepSound(-soundStep); }
    void AddSound() { StepSound(soundStep); }
    void MinusMusic() { StepMusic(-soundStep); }
    void AddMusic() { StepMusic(soundStep); }
    // Does not mute; it only brings slider and icon in line with the stored volume again.
    void SoundButton() { UpdateSoundButton(); }
    void MusicButton() { UpdateMusicButton(); }
    void UpdateSoundButton() { StepSound(0); }
    void UpdateMusicButton() { StepMusic(0); }

    void ShowPlayerNumberToggleButton();
    void RavisVoiceToggleButton();
    // The switch shows the server's answer, not the tap.
    void SearchableToggleButton();

    void OpenGameplayThemeInfoPopup();
    void CreditButton();
    void SupoprtButton();
    void OpenDeleteAccountURL();
    void ClosePopup() { Dismiss(); }

    static std::string GetAndroidTimeZone();

private:
    REFLECTED(Popup_UserCostumeSettings_Settings)

    void StepSound(float step);
    void StepMusic(float step);
    void ShowPlayerNumberButton(bool isOn);
    void RavisVoiceButton(bool isOn);
    void SearchableButton(bool isOn);
    void OnSucced(const server::SingleUserDataResponseData& response);
    void OnFailure(const std::string& reason);
    bool OffersAccountDeletion() const;

    // At 0.1, ten steps lead from full volume to silence.
    float soundStep = 0.1f;
    Ref<SceneObject> musicIcon, musicIconDisable, sfxIcon, sfxIconDisable;
    std::shared_ptr<SettingManagerConfig> settingConfig;
    Ref<Slider> musicSlider, soundSlider;
    Ref<data::ToggleButton> raviVoiceToggleButton, searchableToggleButton, showRondamNameToggleButton;
    // The last state known from the data field or the server, never a wish still under way.
    bool searchable = true;
    // False from the sending of a request until its reply has been handled.
    bool canSearchableToggle = true;
    // Filled by Setup; when empty, account deletion is neither offered nor opened.
    std::string anonymizeAccountURL;
    Ref<SceneObject> deleteAccountSection, selectThemeGamePlay;
    std::string supportAddress;
};

}  // namespace dezaz::foundation
