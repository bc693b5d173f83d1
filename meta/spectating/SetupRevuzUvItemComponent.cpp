/*
 * Fills one row of the list with a match and lets the player watch it. Show keeps the id, the kind
 * and the callback, because SpectateGame runs later, on a tap, when the match itself is no longer
 * at hand. When the match turns out to have ended, the callback gets its id and the popup takes it
 * off the list.
 */
#include "meta/spectating/SetupRevuzUvItemComponent.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/app/MicroEvents.h"
#include "meta/main/State_Main.h"
#include "meta/spectating/RevuzUvStrings.h"
#include "meta/spectating/SetupPlayerComponent.h"
#include "realtime/client/Protocol.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupPictures.h"

namespace dezaz::meta {

REFLECT(SetupRevuzUvItemComponent, time, minimumOld, totalCup, spectators, groupLevel, manager, type, groupTitleTxt,
        groupLevelObj, groupTitle, groupAvatar, specialPlayer, player, ageColor, upper13Color, godTitleColor,
        managerTitleColor, Operation(SpectateGame))

void SetupRevuzUvItemComponent::Show(const RevuzUvItemDto& match, Callback<const std::string&> onEnded) {
    gameId_ = match.GameId;
    isGroup_ = match.GameType == RevuzUvGameType::Group;
    onEnded_ = std::move(onEnded);
    time->SetText(RevuzUvStrings::Time(match.Time));
    totalCup->SetText(PersianNumber(match.TotalCup));
    spectators->SetText(PersianNumber(match.Spectators));
    ShowKind(match);
    ShowPlayers(match);
}

void SetupRevuzUvItemComponent::ShowKind(const RevuzUvItemDto& match) {
    constexpr int adultAgeRange = 2;
    // Rows are used again for other matches, so each part is switched both on and off; otherwise a
    // group's title would stay on a random match.
    type->SetActive(!isGroup_);
    minimumOld->SetActive(!isGroup_);
    groupTitle->SetActive(isGroup_);
    groupLevelObj->SetActive(isGroup_);
    if (isGroup_) {
        groupTitleTxt->SetText(match.GroupName);
        groupAvatar->SetSprite(social::GroupPicture(social::GroupPictureKind::Avatar, match.GroupAvatar));
        // A position below 0 counts as the first, so -1 and 0 both show level 1, and 4 shows level
        // 5.
        groupLevel->SetText(PersianNumber(std::max(social::GroupLevelPosition(match.GroupXp), 0) + 1));
    } else {
        // Every other code, 0 for a missing one included, reads as 13 to 18.
        const bool isForAdults = match.MinimumOld == adultAgeRange;
        type->SetText(match.GameType == RevuzUvGameType::God ? RevuzUvStrings::God : RevuzUvStrings::Random);
        minimumOld->SetText(ToPersianDigits(RevuzUvStrings::AgeLimit(isForAdults)));
        // Despite its name, upper13Color marks the matches for adults.
        minimumOld->SetColor(isForAdults ? upper13Color : ageColor);
    }
}

void SetupRevuzUvItemComponent::ShowPlayers(const RevuzUvItemDto& match) {
    manager->SetText(isGroup_ ? RevuzUvStrings::Manager : RevuzUvStrings::GodTitle);
    manager->SetColor(isGroup_ ? managerTitleColor : godTitleColor);
    specialPlayer->Show(match.SpecialPlayer ? &*match.SpecialPlayer : nullptr);
    // Places beyond the last player get null and hide: with two players, the third place is empty.
    for (size_t index = 0; index < player.size(); ++index)
        player[index]->Show(index < match.Players.size() ? &match.Players[index] : nullptr);
}

void SetupRevuzUvItemComponent::SpectateGame() {
    // The answer may come when the list has given this row to another match.
    const Action onEnded = [onEnded = onEnded_, gameId = gameId_] { Call(onEnded, gameId); };
    auto* mainPage = Scene::Find<State_Main>();
    // Without the main page there is no way to join, so the match is treated as ended.
    if (!mainPage) return onEnded();
    mainPage->JoinAsSpectator(gameId_ + std::string(realtime::nodeSuffix), onEnded);
    // Raised as soon as the join has been asked for; a match that proves to be over is reported
    // through onEnded.
    isGroup_ ? foundation::Events().Propagate(foundation::micro_events::RevuzUvGroupSpectator(), this)
             : foundation::Events().Propagate(foundation::micro_events::RevuzUvRandomSpectator(), this);
}

}  // namespace dezaz::meta
