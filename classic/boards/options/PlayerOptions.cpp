/*
 * Registers the option types for reflection and adds the extra setup that three of them need. Each
 * override calls the base first, which sets up the content and hangs it on its anchor, and then
 * makes its own change. The next icon and the vote number cast their content to PlayerImageContent
 * by reference, so their templates must hold that type or one derived from it; any other makes the
 * cast throw std::bad_cast.
 */
#include "classic/boards/options/PlayerOptions.h"

#include "classic/boards/options/PlayerOptionContents.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PlayerNameIdOption, Base(BasePlayerOption))
REFLECT(PlayerReportOption, Base(BasePlayerOption))
REFLECT(PlayerSpeakerOption, Base(BasePlayerOption))
REFLECT(PlayerEmojiOption, Base(BasePlayerOption))
REFLECT(PlayerDefenceOption, Base(BasePlayerOption))
REFLECT(PlayerHandshakeSelectedOption, Base(BasePlayerOption))
REFLECT(PlayerStickerOption, Base(BasePlayerOption))
REFLECT(PlayerVoteOption, Base(BasePlayerOption))
REFLECT(PlayerLastmoveOption, Base(BasePlayerOption))
REFLECT(PlayerChallengeAcceptedOption, Base(BasePlayerOption))
REFLECT(PlayerChallengeOption, Base(BasePlayerOption))
REFLECT(PlayerRoleOption, Base(BasePlayerOption))
REFLECT(PlayerNextIconOption, Base(BasePlayerOption))
REFLECT(PlayerVoteNumberOption, Base(BasePlayerOption))

// The hat lies behind the other marks.
void PlayerRoleOption::Setup(const PlayerOptionDataHolder& holder) {
    BasePlayerOption::Setup(holder);
    GetObject().SetAsFirstSibling();
}

void PlayerNextIconOption::Setup(const PlayerOptionDataHolder& holder) {
    BasePlayerOption::Setup(holder);
    // The base picks the anchor by the same test, so the picture matches the side it hangs on. An
    // opposite content of a player at the right gives false and takes the left icon.
    const bool isInRight = holder.IsOptionInRight(presenter->IsOpposite());
    dynamic_cast<PlayerImageContent&>(*presenter)
        .SetImage(isInRight ? holder.configs->nextIconRight : holder.configs->nextIconLeft);
}

void PlayerVoteNumberOption::Setup(const PlayerOptionDataHolder& holder) {
    BasePlayerOption::Setup(holder);
    // A PlayerImageTextContent passes this cast too, as it derives from PlayerImageContent.
    dynamic_cast<PlayerImageContent&>(*presenter).SetImage(holder.configs->finalVoteBack);
}

}  // namespace dezaz::classic
