/*
 * Passes the art on to the top bar and its day counter, writes the player count, and keeps the
 * moderator's last line so that the text writer knows what to erase.
 */
#include "classic/ui/hud/HudPresenter.h"

#include "classic/ui/hud/DayCounterPresenter.h"
#include "classic/ui/stage/TextAnimateWriter.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(HudPresenter, Base(Component), dayCounterPresenter, gameStateText, playersInGame, image, inquiryTip,
        textAnimate)

void HudPresenter::Setup(Sprite hud, Sprite dayHud, Sprite nightHud) {
    image->SetSprite(std::move(hud));
    dayCounterPresenter->Setup(std::move(dayHud), std::move(nightHud));
}

// The exchange stores the new line and hands over the old one, which is empty on the first call.
// The old line lives only until the call ends, which is enough because the writer decodes its own
// copy.
int HudPresenter::UpdateModerator(const std::string& message, float writeSpeed) {
    return textAnimate->AnimateText(*gameStateText, message, writeSpeed, std::exchange(PrevMessage, message));
}

void HudPresenter::SetPlayersInGame(int inGame, int seated) {
    playersInGame->SetText(Format("{} از {}", PersianNumber(inGame), PersianNumber(seated)));
}

}  // namespace dezaz::classic
