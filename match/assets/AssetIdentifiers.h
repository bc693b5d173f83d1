/*
 * Keys for the match's authored lists: each enumeration is the id type of one asset in
 * AuthoredAssets.h, and KeyedAssetList finds entries by it. Each REFLECT_ENUM repeats the
 * enumerators by name, so a change to an enumeration has to be made in its list as well.
 */
#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::match {

enum class PlayerSelectorAssetIdentifier {
    Default,
    Doctor,
    GameMaster,
    Martyr,
    Negotiator,
    DezazShot,
    TricksterLock,
    SixthSense,
    Wizard,
    Priest
};
REFLECT_ENUM(PlayerSelectorAssetIdentifier, Default, Doctor, GameMaster, Martyr, Negotiator, DezazShot, TricksterLock,
             SixthSense, Wizard, Priest)

enum class PlayerHighLightAssetIdentifier { White, Green, Yellow };
REFLECT_ENUM(PlayerHighLightAssetIdentifier, White, Green, Yellow)

enum class GameResultAssetUniqueId { CitizenWin, CitizenLose, DezazWin, DezazLose, WizardWin, WizardLose };
REFLECT_ENUM(GameResultAssetUniqueId, CitizenWin, CitizenLose, DezazWin, DezazLose, WizardWin, WizardLose)

enum class ButtonAssetIdentifier { None, Green = 10, Red = 20, Orange = 30, LightGreen = 40, Blue = 50, Grey = 60 };
// The values go in steps of ten from None at 0 to Grey at 60, so 15, say, is no button.
REFLECT_ENUM(ButtonAssetIdentifier, None, Green, Red, Orange, LightGreen, Blue, Grey)

enum class LastMoveCardTypeEnum {
    BeautifulMindCard,
    IdentityDisclosureCard,
    SilenceOfLambsCard,
    FaceOffTypeCard,
    GreenPathCard
};
REFLECT_ENUM(LastMoveCardTypeEnum, BeautifulMindCard, IdentityDisclosureCard, SilenceOfLambsCard, FaceOffTypeCard,
             GreenPathCard)

}  // namespace dezaz::match
