/*
 * Shows the clan tag in the profile popup, with a switch for this player's own tag and as bare
 * text for another's. Setup registers for tag data and starts the fetch, and the data arrives in
 * PropagateData, which fills tag and switch or clears both. SetupOtherUserTag stops listening and
 * fills the tag directly. Both ways use the same scene objects, so each switches the sections off
 * before it shows anything.
 */
#include "data/user/controls/ProfileTagPresenters.h"

#include "data/services/widgets/ToggleButton.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/presenters/UserPresenters.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

using foundation::ServiceLocator;

// Marks a tag that is built just to be drawn and is not put into the user model.
constexpr int displayOnlyPlayerId = -1;

// A blank name counts as no tag, and a good name still stays away while clans are inactive.
bool CanShowTag(std::string_view tagName) {
    return !IsBlank(tagName) && AreClansActive();
}

}  // namespace

REFLECT(ProfileTagPresenter, Base(Component), userTagPresenter)
REFLECT(ProfileTagToggleButtonPresenter, Base(Component), tagHiddenToggleButton, userTagPresenterGameObject)
REFLECT(ProfileHiddingTagPresenter, Base(Component), profileTagPresenter, profileTagToggleButtonPresenter,
        tagHiddenToggleButtonSection, userTagPresenterSection)

void ProfileTagPresenter::SetupProfileTag(const PlayerTagProfileData& playerTagProfileData) {
    const auto& [tagName, tagCosmetic, isTagHidden] = playerTagProfileData;
    // The constructor takes the hidden flag before the cosmetic, the reverse of their order in the
    // profile data.
    userTagPresenter->Show(UserTagImplementation(displayOnlyPlayerId, tagName, isTagHidden, tagCosmetic));
}

void ProfileTagPresenter::SetupProfileTag(const std::string& tagName) {
    // The cosmetic is empty rather than null, so a reader of its assets finds an empty list.
    SetupProfileTag({tagName, std::make_shared<TagCosmeticImplementation>()});
}

void ProfileTagToggleButtonPresenter::SetupProfileTagToggleButton(bool isTagHidden) {
    // The data says hidden while the toggle says shown, hence the negation: isTagHidden true turns
    // the tag object off and sets the toggle to off.
    ChangeTagVisibility(!isTagHidden);
    tagHiddenToggleButton->Setup(!isTagHidden, true,
                                 Bind(this, &ProfileTagToggleButtonPresenter::HideTagToggleButtonOnChange));
}

void ProfileTagToggleButtonPresenter::ChangeTagVisibility(bool isTagShown) {
    userTagPresenterGameObject->SetActive(isTagShown);
}

void ProfileTagToggleButtonPresenter::HideTagToggleButtonOnChange(bool isTagShown) {
    // Turned back to the hidden sense: switching the toggle off gives isTagShown false and passes
    // true. The tag object follows at once, without waiting for an answer.
    ServiceLocator::Find<TagAppearanceChangerService>().ChangeAppearanceStatus(!isTagShown);
    ChangeTagVisibility(isTagShown);
}

void ProfileHiddingTagPresenter::Setup() {
    DeactivateProfileHiddingTagSections();
    // Registers before the fetch starts, so data that arrives during the fetch is not missed.
    RegisterProfileHiddingTagPresenter();
    ServiceLocator::Find<ClanDataSetuperService>().RetrievePlayerTagSetupper().Setup();
}

void ProfileHiddingTagPresenter::SetupOtherUserTag(const std::string& tagName) {
    // Must stop listening first, or a later change of this player's own tag would overwrite the
    // other player's.
    UnRegisterProfileHiddingTagPresenter();
    DeactivateProfileHiddingTagSections();
    if (!CanShowTag(tagName)) return;
    userTagPresenterSection->SetActive(true);
    // This player's own tag may have been hidden in the same popup before.
    profileTagToggleButtonPresenter->ChangeTagVisibility(true);
    profileTagPresenter->SetupProfileTag(tagName);
}

void ProfileHiddingTagPresenter::PropagateData(const PlayerTagProfileData* playerTagProfileData) {
    if (!playerTagProfileData || !CanShowTag(playerTagProfileData->GetTagName()))
        return DeactivateProfileHiddingTagSections();
    // A hidden tag of this player also gets here. Both sections go on so that the switch stays
    // within reach, and the next calls turn off just the tag object.
    ActivateProfileHiddingTagSections();
    profileTagPresenter->SetupProfileTag(*playerTagProfileData);
    profileTagToggleButtonPresenter->SetupProfileTagToggleButton(playerTagProfileData->IsTagHidden());
}

void ProfileHiddingTagPresenter::OnDestroyed() {
    // The propagator was given a plain pointer to this object, which must not outlive it there.
    UnRegisterProfileHiddingTagPresenter();
}

void ProfileHiddingTagPresenter::RegisterProfileHiddingTagPresenter() {
    // The exchange sets the flag and gives its old value, so a second Setup does not register
    // twice.
    if (std::exchange(isRegistered_, true)) return;
    ServiceLocator::Find<ClanDataPropagatorService>().RetrievePlayerTagPropagator().Register(this);
}

void ProfileHiddingTagPresenter::UnRegisterProfileHiddingTagPresenter() {
    // Does nothing when not registered, as when the popup is destroyed after showing another
    // player.
    if (!std::exchange(isRegistered_, false)) return;
    ServiceLocator::Find<ClanDataPropagatorService>().RetrievePlayerTagPropagator().UnRegister(this);
}

void ProfileHiddingTagPresenter::ActivateProfileHiddingTagSections() {
    tagHiddenToggleButtonSection->SetActive(true);
    userTagPresenterSection->SetActive(true);
}

void ProfileHiddingTagPresenter::DeactivateProfileHiddingTagSections() {
    tagHiddenToggleButtonSection->SetActive(false);
    userTagPresenterSection->SetActive(false);
}

}  // namespace dezaz::data
