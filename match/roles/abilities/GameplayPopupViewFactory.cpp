/*
 * Builds popups from templates and fills them from assets and the caller's setup. Create takes its
 * texts, pictures and buttons from the asset of the identifier, while CreateGuessRolePopup makes
 * its buttons from a list of roles. Both turn the window into the seconds left at this moment, so
 * a popup made late gets a shorter countdown. Opening the result is left to the caller.
 */
#include "match/roles/abilities/GameplayPopupViewFactory.h"

#include <cmath>

#include "engine/templates/Instantiate.h"
#include "match/assets/AuthoredAssets.h"
#include "match/assets/RoleConfigsAssetContainer.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/MatchPanels.h"
#include "match/panels/dialogs/PopupButtonView.h"
#include "match/phases/RoleMappings.h"

namespace dezaz::match {
namespace {

// With a window of 30 seconds of which 10 have passed, this gives 20. A window that is over gives
// a negative number, which SetTimer treats as no time.
double SecondsLeftOf(const PopupWindow& window) {
    return window.EndTime > window.StartTime ? (window.EndTime - MatchScene::Now()).TotalSeconds() : 0;
}

}  // namespace

GameplayPopupView& GameplayPopupViewFactory::Create(GameplayPopupIdentifier identifier,
                                                    GameplayPopupSetup setup) const {
    const GameplayPopupAsset& asset = scene_.Assets<GameplayPopupAssetContainer>().GetAsset(identifier);
    auto& popup =
        *Instantiate<GameplayPopupView>(Template::Find("Popup_GameplayDialog"), scene_.Get<MatchPanels>().prompts);
    popup.SetTitle(asset.title);
    popup.SetMessage(setup.message.empty() ? asset.message : setup.message);
    popup.SetModeratorExpression(asset.moderatorExpression);
    popup.SetAbilityImage(asset.abilityImage);
    // Makes one action per asset button, so the loop can index safely by button: missing actions
    // become empty ones and surplus ones are dropped.
    setup.buttonsActions.resize(asset.buttons.size());
    for (size_t index = 0; index < asset.buttons.size(); ++index) {
        PopupButtonView& button = popup.AddButton(std::move(setup.buttonsActions[index]));
        button.SetText(asset.buttons[index].text);
        button.SetSkin(asset.buttons[index].skin);
    }
    popup.SetTimer(SecondsLeftOf(setup.window), std::move(setup.timeoutAction));
    return popup;
}

GameplayPopupView& GameplayPopupViewFactory::CreateGuessRolePopup(GuessRolePopupSetup setup) const {
    auto& popup = *Instantiate<GameplayPopupView>(Template::Find("GuessRolePopup"), scene_.Get<MatchPanels>().dialogs);
    popup.SetMessage(setup.message);
    for (RoleType role : setup.roles) {
        // All the role buttons share onGuess, so each takes a copy.
        PopupButtonView& button = popup.AddButton([role, onGuess = setup.onGuess] { Call(onGuess, role); });
        button.SetText(RoleMappings::GetRoleName(role));
        button.SetSkin(
            scene_.Assets<RevealedRoleCosmeticAssetContainer>().GetAsset(RoleMappings::GetSide(role)).buttonSkin);
        button.SetIcon(scene_.Assets<RoleConfigsAssetContainer>().GetRoleConfig(role).roleFace);
    }
    // Rounded down, so 12.7 seconds left time out after 12, where a popup from Create would run
    // for 13. With less than one second left there is no countdown.
    popup.SetTimer(std::floor(SecondsLeftOf(setup.window)), std::move(setup.timeoutAction));
    return popup;
}

}  // namespace dezaz::match
