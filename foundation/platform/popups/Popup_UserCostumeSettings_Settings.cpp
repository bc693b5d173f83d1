/*
 * Shows the player's settings in a popup and writes each change straight to where it is kept.
 * Setup reads the stored state into the widgets, and from then on the slider signals, the step
 * buttons and the switches each lead to a handler that saves. Slider moves and volume steps meet
 * in SoundChange and MusicChange, so icon and stored volume change together there. The two local
 * switches save at once, while the searchable switch waits for a server reply and holds
 * canSearchableToggle down until one arrives.
 */
#include "foundation/platform/popups/Popup_UserCostumeSettings_Settings.h"

#include <cmath>

#include "data/services/messages/GamePlayThemeSelection_Popup.h"
#include "data/services/widgets/ToggleButton.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/ApplicationMetaDataUtilities.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Slider.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/platform/SettingManagerConfig.h"
#include "foundation/platform/SettingsManager.h"
#include "foundation/platform/popups/Popup_Credits.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/account/ProfileRequests.h"

namespace dezaz::foundation {
namespace {

using SettingsPopup = Popup_UserCostumeSettings_Settings;

constexpr char homeTimeZone[] = "Asia/Tehran";

SettingsManager& Settings() {
    return ServiceLocator::Find<SettingsManager>();
}

// Only "False" counts as no, whatever its case or surrounding blanks. Empty or unknown text reads
// as searchable.
bool ReadSearchable(std::string_view text) {
    return !EqualsIgnoringCase(Trim(text), "False");
}

// Rounded, or ten steps down from 1 might stop a hair above silence.
float StepVolume(float volume, float step) {
    // With a step of 0.1, 0.95 gives 1.05, which is clamped to 1. A step of 0 gives back the
    // stored volume, rounded to thousandths.
    return Clamp01(std::round((volume + step) * 1000) / 1000);
}

}  // namespace

REFLECT(Popup_UserCostumeSettings_Settings, Base(BasePopup), soundStep, musicIcon, musicIconDisable, sfxIcon,
        sfxIconDisable, settingConfig, musicSlider, soundSlider, raviVoiceToggleButton, searchableToggleButton,
        showRondamNameToggleButton, deleteAccountSection, selectThemeGamePlay, Required(supportAddress),
        Operation(MinusSound), Operation(AddSound), Operation(MinusMusic), Operation(AddMusic), Operation(SoundButton),
        Operation(MusicButton), Operation(ShowPlayerNumberToggleButton), Operation(RavisVoiceToggleButton),
        Operation(SearchableToggleButton), Operation(OpenGameplayThemeInfoPopup), Operation(CreditButton),
        Operation(SupoprtButton), Operation(OpenDeleteAccountURL), Operation(ClosePopup))

SettingsPopup* SettingsPopup::Setup() {
    using namespace data;
    Settings().SetSettingConfig(settingConfig);
    // The switches get an empty callback here, so showing the stored state saves nothing. The
    // saving callbacks are bound when a switch is tapped.
    raviVoiceToggleButton->Setup(Settings().IsRavisVoiceOn(), true, {});
    showRondamNameToggleButton->Setup(Settings().IsShowPlayerNumber(), true, {});
    searchable = ReadSearchable(Field<IsSearchable>().value);
    searchableToggleButton->Setup(searchable, true, {});
    PlayUiSound(SoundType::OpenPopup);
    // A step of zero puts the stored volume on the slider and picks the matching icon.
    UpdateSoundButton();
    UpdateMusicButton();
    soundSlider->onValueChanged.Connect(this, &SettingsPopup::SoundChange);
    musicSlider->onValueChanged.Connect(this, &SettingsPopup::MusicChange);
    selectThemeGamePlay->SetActive(Field<IsNewArtSelectionByServer>().value);
    // Must be copied before OffersAccountDeletion is asked, because that tests this member and not
    // the data field.
    anonymizeAccountURL = Field<AnonymizeAccountURL>().value;
    deleteAccountSection->SetActive(OffersAccountDeletion());
    return this;
}

// Needs all three: a link, the one market and a zone other than home. With a link and that market,
// "Europe/Berlin" gives true, while an empty zone is taken as "Asia/Tehran" and gives false.
bool SettingsPopup::OffersAccountDeletion() const {
    const std::string timeZone = GetAndroidTimeZone();
    const auto market = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketType();
    return !anonymizeAccountURL.empty() && market == data::MarketType::Hillapay && timeZone != homeTimeZone;
}

std::string SettingsPopup::GetAndroidTimeZone() {
    const std::string id = Device::Information().CurrentTimeZone().id;
    return id.empty() ? homeTimeZone : id;
}

// Runs for slider moves and for button steps alike. The icons compare with exactly 0, which holds
// after steps because StepVolume rounds.
void SettingsPopup::SoundChange(float value) {
    sfxIcon->SetActive(value != 0);
    sfxIconDisable->SetActive(value == 0);
    Settings().SetSoundVolume(value);
}

void SettingsPopup::MusicChange(float value) {
    musicIcon->SetActive(value != 0);
    musicIconDisable->SetActive(value == 0);
    Settings().SetMusicVolume(value);
}

void SettingsPopup::StepSound(float step) {
    // Steps from the stored volume, not from the slider's position. The slider is set silently
    // because SoundChange is called on the next line; a notifying set would run it a second time.
    soundSlider->SetValueWithoutNotify(StepVolume(Settings().GetSfxSoundVolume(), step));
    SoundChange(soundSlider->Value());
}

void SettingsPopup::StepMusic(float step) {
    musicSlider->SetValueWithoutNotify(StepVolume(Settings().GetMusicVolume(), step));
    MusicChange(musicSlider->Value());
}

void SettingsPopup::ShowPlayerNumberToggleButton() {
    PlayUiSound(data::SoundType::ButtonClick);
    // Binds the saving callback and starts from the stored value, so that the flip below lands on
    // its opposite and hands that to ShowPlayerNumberButton. If the setting is on, the switch is
    // set to on, flips to off, and off is saved.
    showRondamNameToggleButton->Setup(Settings().IsShowPlayerNumber(), true,
                                      Bind(this, &SettingsPopup::ShowPlayerNumberButton));
    showRondamNameToggleButton->OnToggleButton();
}

void SettingsPopup::ShowPlayerNumberButton(bool isOn) {
    Settings().SetShowPlayerNumber(isOn);
}

void SettingsPopup::RavisVoiceToggleButton() {
    // Same pattern as the player number switch, except that the click sound is played in the
    // callback.
    raviVoiceToggleButton->Setup(Settings().IsRavisVoiceOn(), true, Bind(this, &SettingsPopup::RavisVoiceButton));
    raviVoiceToggleButton->OnToggleButton();
}

void SettingsPopup::RavisVoiceButton(bool isOn) {
    PlayUiSound(data::SoundType::ButtonClick);
    Settings().SetRavisVoice(isOn);
}

void SettingsPopup::SearchableToggleButton() {
    using server::EditProfileDataRequest;
    // Takes the permission and withdraws it in one step, so a second tap during a request returns
    // here. SearchableButton or OnFailure gives it back.
    if (!std::exchange(canSearchableToggle, false)) return;
    const std::string& playerId = data::Field<data::ID>().value;
    // Asks for the opposite of the last known state. The member searchable itself stays as it is
    // until the server has answered.
    std::make_shared<EditProfileDataRequest>(playerId, "", "", EditProfileDataRequest::noAgeRange, !searchable)
        ->SendRequest(Bind(this, &SettingsPopup::OnSucced), Bind(this, &SettingsPopup::OnFailure));
}

void SettingsPopup::OnSucced(const server::SingleUserDataResponseData& response) {
    searchable = ReadSearchable(response.GetProfileData().isSearchable);
    // The switch is first set to the opposite of the answer, so that the flip ends on the answer
    // and runs SearchableButton. For a reply of "False", it is set to on and flips to off.
    searchableToggleButton->Setup(!searchable, true, Bind(this, &SettingsPopup::SearchableButton));
    searchableToggleButton->OnToggleButton();
}

// Ignores the switch's own state and saves searchable, which OnSucced has just taken from the
// reply. The data field must be written too, as Setup reads it when the popup is next opened.
void SettingsPopup::SearchableButton(bool) {
    PlayUiSound(data::SoundType::ButtonClick);
    Settings().SetSearchable(searchable);
    data::Field<data::IsSearchable>().SetValue(searchable ? "True" : "False");
    canSearchableToggle = true;
}

// Neither searchable nor the switch was changed by the tap, so there is nothing to roll back; only
// the lock has to be lifted.
void SettingsPopup::OnFailure(const std::string&) {
    canSearchableToggle = true;
    Toast("تغییر ذخیره نشد. دوباره امتحان کن.");
}

void SettingsPopup::OpenGameplayThemeInfoPopup() {
    Popups().OpenPopup<data::GamePlayThemeSelection_Popup>();
}

void SettingsPopup::CreditButton() {
    if (auto* credits = Popups().OpenPopup<Popup_Credits>()) credits->Setup();
}

void SettingsPopup::SupoprtButton() {
    using namespace data;
    PlayUiSound(SoundType::ButtonClick);
    const std::string& customUrl = Field<SupportButtonCustomUrl>().value;
    // A blank link falls through to mail even when mail was not asked for.
    if (!Field<SupportButtonShouldOpenEmail>().GetBool() && !IsBlank(customUrl)) {
        return Device::Launcher().OpenUrl(customUrl);
    }
    const std::string device = ApplicationMetaDataUtilities::GetDeviceInfoAsRawString();
    // Link escapes the values it fills in, so a device text with blanks still makes a valid
    // address.
    Device::Launcher().OpenUrl("mailto:" + supportAddress + server::Link("?subject={}&body={}", "دراوک", device));
}

void SettingsPopup::OpenDeleteAccountURL() {
    // The section is hidden without a link, but this operation can also be called directly, so it
    // checks again.
    if (anonymizeAccountURL.empty()) return;
    Device::Launcher().OpenUrl(anonymizeAccountURL);
    SceneController().RequestToChangeSceneToIntro();
}

}  // namespace dezaz::foundation
