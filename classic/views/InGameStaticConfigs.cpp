/*
 * Answers which picture, clip name or effect belongs to a role, side, selector, glow, button or
 * result, out of one record of settings. The lookups only read the record and return copies, so
 * they can be called in whatever order. They differ in what an unlisted value gives: hats,
 * selectors, buttons and blood come back empty, while public roles and glows fall back to a fixed
 * field.
 */
#include "classic/views/InGameStaticConfigs.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

// The list repeats every field of the struct under its own name, so a field added, renamed or
// removed in the header needs the same change here. Only the five glows are wrapped in Optional.
REFLECT(InGameStaticConfigs, playerIdBack, playerAvatarBack, playerDezazIdBack, playerKestruneIdBack, playerNameBack,
        playerRoleBack, speaker, emojiBack, emojiBackFlip, challengeBack, challengeBackFlip, nextIconLeft,
        nextIconRight, voteBack, myEmoteBack, drHalvenorHat, pemberlowDezazHat, normalDezazHat, dravokHat, murrovaneHat,
        publicRoleCity, publicRoleDezaz, kestruneRole, numBoxSuggestPointBack, disconnect, finalVoteBack, report,
        emoteGiftIcon, greenPath, redCarpet, finalShot, hud, footer, myTurnFooter, spectatorFooter, day, night, timer,
        timerGlow, micOn, micOff, ownVoteBack, green, red, yellow, gray, winFrame, loseFrame, winText, loseText,
        moderatorText, godKick, godBanVoting, godSilence, godSkip, godSpeakReserve, godWarn, iconFrame, godMicOff,
        godMicOn, Optional(greenPlayerGlow), Optional(yellowPlayerGlow), Optional(whitePlayerGlow),
        Optional(clocheFinishEffect), Optional(cyanPlayerGlow), shotTarget, heal, inquirySelector, silence,
        applyLastMove, defaultSelector, kestruneTarget, tavroskTarget, crossOnDead, deadComplete, anxiousGhost,
        anxiousGhostWithAngleWing, happyGhostWithAngleWing, fastWings, slowWings, slaughter, negotiation, juggling,
        challengeSpine, likeSpine, dislikeSpine, handshakeSpine, pointSpine, voteSpine, sorvantiAskSpine,
        sorvantiLikeSpine, sorvantiDislikeSpine, sorvantiNormalSpine, bloodDownSpine, bloodLeftSpine, bloodRightSpine,
        bloodUpSpine, showCardSpine, afterShowCardSpine, showCardBackSpine)

Sprite InGameStaticConfigs::GetDezazHat(RoleList role) const {
    // The fields are not all named after the roles they serve: Brontick wears dravokHat and
    // Magician drHalvenorHat.
    switch (role) {
        case RoleList::Bomber:
        case RoleList::NormalDezaz: return normalDezazHat;
        case RoleList::Brontick: return dravokHat;
        case RoleList::Magician: return drHalvenorHat;
        case RoleList::Pemberlow: return pemberlowDezazHat;
        case RoleList::Murrovane: return murrovaneHat;
        // Other roles, Doctor for one, get a default-built Sprite, so the caller has to cope with
        // having no hat to draw.
        default: return {};
    }
}

Sprite InGameStaticConfigs::GetPublicRole(TeamsideRole side) const {
    switch (side) {
        case TeamsideRole::Citizen: return publicRoleCity;
        case TeamsideRole::Dezaz: return publicRoleDezaz;
        // Whatever is neither Citizen nor Dezaz ends here, so an unset side also shows
        // kestruneRole instead of nothing.
        default: return kestruneRole;
    }
}

std::string InGameStaticConfigs::GetSelectorSprite(PlayerSelectorType type) const {
    // Several types may lead to one clip: with the default names ShotTarget, Silence, LastMove,
    // Default and Tavrosk all give "Shot".
    switch (type) {
        case PlayerSelectorType::Heal: return heal;
        case PlayerSelectorType::ShotTarget: return shotTarget;
        case PlayerSelectorType::Inquiry: return inquirySelector;
        case PlayerSelectorType::Silence: return silence;
        case PlayerSelectorType::LastMove: return applyLastMove;
        case PlayerSelectorType::Kestrune: return kestruneTarget;
        case PlayerSelectorType::Tavrosk: return tavroskTarget;
        case PlayerSelectorType::Default: return defaultSelector;
        // Borrowed from the soul clips, so a change to slowWings also changes the mark of a
        // revival.
        case PlayerSelectorType::Revive: return slowWings;
        case PlayerSelectorType::Slaughter: return slaughter;
        case PlayerSelectorType::Negotiation: return negotiation;
        case PlayerSelectorType::Juggle: return juggling;
        // Bomber is the one enumerator without a case and yields an empty name.
        default: return {};
    }
}

Template InGameStaticConfigs::GetPlayerGlow(PlayerGlowType type) const {
    switch (type) {
        case PlayerGlowType::Green: return greenPlayerGlow;
        case PlayerGlowType::Yellow: return yellowPlayerGlow;
        case PlayerGlowType::Orange: return clocheFinishEffect;
        case PlayerGlowType::Cyan: return cyanPlayerGlow;
        // Takes both White and Default, so a player without a chosen colour still gets a glow.
        default: return whitePlayerGlow;
    }
}

Sprite InGameStaticConfigs::GetButton(ButtonSpriteType type) const {
    switch (type) {
        case ButtonSpriteType::Green: return green;
        case ButtonSpriteType::Red: return red;
        case ButtonSpriteType::Yellow: return yellow;
        case ButtonSpriteType::Deactive: return gray;
        default: return {};
    }
}

std::pair<Sprite, Sprite> InGameStaticConfigs::GetFinalResult(bool isWin) const {
    // One test picks both halves, so a frame can't be paired with the text of the other result.
    return isWin ? std::pair(winFrame, winText) : std::pair(loseFrame, loseText);
}

std::string InGameStaticConfigs::GetBloodSpine(Side side) const {
    switch (side) {
        case Side::Left: return bloodLeftSpine;
        case Side::Right: return bloodRightSpine;
        case Side::Up: return bloodUpSpine;
        case Side::Down: return bloodDownSpine;
        // All four sides have a case, so this is left for a value outside the enum.
        default: return {};
    }
}

}  // namespace dezaz::classic
