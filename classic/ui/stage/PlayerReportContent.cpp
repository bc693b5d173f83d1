/*
 * Fits the report button of one board to its player: the callback, the picture and its side, a
 * dimmed start and a cooldown of its own.
 */
#include "classic/ui/stage/PlayerReportContent.h"

#include "classic/ui/PresenterUtilities.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/util/CooldownOption.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PlayerReportContent, Base(BasePlayerOptionContent), image, As(_cooldownOption, "cooldownOption"),
        Operation(OnReport))

void PlayerReportContent::Setup(const PlayerOptionDataHolder& holder) {
    onReport = holder.onReport;
    image->SetSprite(holder.configs->report);
    Mirror(image->GetObject(), holder.IsOptionInRight(IsOpposite()));
    SetDim(true);
    // The player's id is part of the key, so player 3 rests under REPORT_COOLDOWN_PLAYER_3 and the
    // others can still be reported.
    _cooldownOption->SetKey(Format("REPORT_COOLDOWN_PLAYER_{0}", holder.playerId));
    // Nobody gets the button on his own board.
    SetActive(!holder.isThisMe);
}

// Changes the tint only, so a dimmed button isn't blocked by this.
void PlayerReportContent::SetDim(bool state) {
    Tweens::Tint(*image, state ? PresenterUtility::gray : Color::White(), 0.5f);
}

}  // namespace dezaz::classic
