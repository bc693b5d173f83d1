/*
 * Works out the art theme from stored fields and records the player's choice in them. The service
 * holds no state of its own, so a choice made through SelectArtTheme counts at the next query.
 */
#include "data/services/GamePlayThemeSelectionService.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(GamePlayThemeSelectionService_Installer, GamePlayThemeSelectionService)

bool GamePlayThemeSelectionService::ShouldShowNewArtThemeForGamePlay() const {
    using namespace data;
    return Field<HasUserSelectedGamePlayTheme>().value ? Field<UserSelectedThemeIsNew>().value
                                                       : Field<DefaultThemeFromServerIsNew>().value;
}

bool GamePlayThemeSelectionService::ShouldAskToSelectTheme() const {
    using namespace data;
    // The comparison is strict: with a threshold of 50, a player who came from version 49 is asked
    // and one from 50 is not.
    return Field<IsNewArtSelectionByServer>().value && !Field<HasUserSelectedGamePlayTheme>().value &&
           Field<LastVersionBeforeUpdate>().value < Field<AskNewArtForUsersBeforeThisVersion>().value;
}

void GamePlayThemeSelectionService::SelectArtTheme(GamePlayTheme theme) {
    // This flag tells a chosen old theme from no choice at all, which the second field alone could
    // not.
    data::Field<data::HasUserSelectedGamePlayTheme>().SetValue(true);
    data::Field<data::UserSelectedThemeIsNew>().SetValue(theme == GamePlayTheme::New);
}

}  // namespace dezaz::data
