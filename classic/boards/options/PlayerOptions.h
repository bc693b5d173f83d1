/*
 * Gives each kind of mark around a board a type of its own, so that code and templates can tell
 * them apart. The work is done by the base, whose Setup fills the content and hangs it on an
 * anchor. Three of the types override Setup to add a step.
 */
#pragma once

#include "classic/boards/options/BasePlayerOption.h"

// The options of a board. Each has a template of its name, which says what it holds and where that hangs.

namespace dezaz::classic {

class PlayerNameIdOption final : public BasePlayerOption {};
class PlayerReportOption final : public BasePlayerOption {};
class PlayerSpeakerOption final : public BasePlayerOption {};
class PlayerEmojiOption final : public BasePlayerOption {};
class PlayerDefenceOption final : public BasePlayerOption {};
class PlayerHandshakeSelectedOption final : public BasePlayerOption {};
class PlayerStickerOption final : public BasePlayerOption {};
class PlayerVoteOption final : public BasePlayerOption {};
class PlayerLastmoveOption final : public BasePlayerOption {};
class PlayerChallengeAcceptedOption final : public BasePlayerOption {};
class PlayerChallengeOption final : public BasePlayerOption {};

// Also moves itself to the front of its parent's child list.
class PlayerRoleOption final : public BasePlayerOption {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
};

// Also picks its picture by the side on which the content ends up.
class PlayerNextIconOption final : public BasePlayerOption {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
};

// Also sets the background of the final vote, which needs a content that shows an image.
class PlayerVoteNumberOption final : public BasePlayerOption {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
};

}  // namespace dezaz::classic
