/*
 * Writes one match into the widgets of a history row. Execute fills in the date, times, rewards
 * and the look of a win or a loss, then leaves the name, face and role to ShowPlayer. The texts
 * use Persian digits and the Persian calendar, and the pictures for face and role are looked up by
 * the numbers in the match.
 */
#include "meta/history/SetHistoryItemsData.h"

#include "classic/model/GameDataManagers.h"
#include "classic/views/CardConfigs.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/history/MatchHistoryRequest.h"
#include "server/support/DateTimeTool.h"
#include "server/support/PersianDate.h"

namespace dezaz::meta {
namespace {

// The minute comes first, since the label runs from the right.
std::string ClockText(std::string_view pattern, DateTime reading) {
    using server::DateTimeTool::AdjustHourMin;
    const CivilTime time = reading.ToCivil();
    return ToPersianDigits(Format(pattern, AdjustHourMin(time.minute), AdjustHourMin(time.hour)));
}

}  // namespace

REFLECT(SetHistoryItemsData, startTime, endTime, cup, coin, Date, result, playerName, winState, background, avatar,
        role)

void SetHistoryItemsData::Execute(const MatchHistoryResponse& dto) {
    // The row has a single date, taken from the start, so a match that runs past midnight is
    // listed under the day it began.
    const server::PersianDate day = server::PersianDate::Of(dto.startTime);
    Date->SetText(ToPersianDigits(Format("{0}/{1}/{2}", day.year, day.month, day.day)));
    startTime->SetText(ClockText("شروع:  {0} : {1}", dto.startTime));
    endTime->SetText(ClockText("پایان:  {0} : {1}", dto.endTime));
    // Cups and coins carry a plus sign after a loss too, since a lost match also has its own
    // reward figures.
    cup->SetText("+ " + PersianNumber(dto.cup));
    coin->SetText("+ " + PersianNumber(dto.coin));
    result->SetText(dto.won ? "پیروزی" : "شکست");
    winState->SetSprite(Sprite::Find(dto.won ? "icons/crown" : "icons/broken-heart"));
    background->SetSkin(dto.won ? "wonRow" : "lostRow");
    ShowPlayer(dto);
}

void SetHistoryItemsData::ShowPlayer(const MatchHistoryResponse& dto) {
    playerName->SetText(Isolate(dto.profile_name));
    // If there is no asset for this number, the image keeps the sprite it already has.
    if (const auto face = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(ToText(dto.avatar)))
        avatar->SetSprite(face->sprite);
    // A match's session takes the located set of cards away when it ends.
    const auto cards = classic::GameUIDataManager().GetRoleCardsConfig();
    // card points into cards->roles or is null, so cards has to outlive its last use below.
    const classic::RoleCard* card =
        FindIf(cards->roles, [&](const classic::RoleCard& known) { return static_cast<int>(known.role) == dto.role; });
    // A role number without a card hides the icon instead of showing a wrong one.
    role->SetActive(card);
    if (card) role->SetSprite(Sprite(card->frontImage));
}

}  // namespace dezaz::meta
