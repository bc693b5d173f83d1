/*
 * Keeps the artwork of the match screen in one plain record, with small lookups that translate the
 * game's enums into its fields. Pictures and effects start empty, while the clip names start with
 * the defaults given below. The lookups read the fields at each call, so a changed field shows in
 * the next answer. Different fields may hold the same clip name, so a name can't be traced back to
 * one field.
 */
#pragma once

#include <string>
#include <utility>

#include "classic/model/Enums.h"
#include "classic/views/ViewEnums.h"
#include "engine/gfx/Sprite.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {

// The pictures, clip names and effects of the match screen. The lookups give none where nothing is shown.
struct InGameStaticConfigs {
    // Knows six roles and five hats, as Bomber shares the hat of NormalDezaz.
    Sprite GetDezazHat(RoleList role) const;
    // A side it doesn't know is answered with kestruneRole, so the result can't be used to detect
    // an unset side.
    Sprite GetPublicRole(TeamsideRole side) const;
    // The name of a clip.
    std::string GetSelectorSprite(PlayerSelectorType type) const;
    // Default and unknown types get the white glow.
    Template GetPlayerGlow(PlayerGlowType type) const;
    Sprite GetButton(ButtonSpriteType type) const;
    // The frame and its text.
    std::pair<Sprite, Sprite> GetFinalResult(bool isWin) const;
    std::string GetBloodSpine(Side side) const;
    // This getter and the two after it return a reference into the record, which holds only while
    // the record lives; the lookups above return copies.
    const std::string& GetCrossSignOnDeadSpine() const { return crossOnDead; }
    const std::string& GetGhostAnxiousSpine() const { return anxiousGhost; }
    // Hands out the happy ghost with wings, "Soul_2" by default.
    const std::string& GetGhostLaughSpine() const { return happyGhostWithAngleWing; }

    // The players' boards
    Sprite playerIdBack, playerAvatarBack, playerDezazIdBack, playerKestruneIdBack, playerNameBack, playerRoleBack,
        speaker, emojiBack, emojiBackFlip, challengeBack, challengeBackFlip, nextIconLeft, nextIconRight, voteBack,
        myEmoteBack, drHalvenorHat, pemberlowDezazHat, normalDezazHat, dravokHat, murrovaneHat, publicRoleCity,
        publicRoleDezaz, kestruneRole, numBoxSuggestPointBack, disconnect, finalVoteBack, report, emoteGiftIcon,
        greenPath, redCarpet, finalShot;
    // The table
    Sprite hud, footer, myTurnFooter, spectatorFooter, day, night, timer, timerGlow, micOn, micOff, ownVoteBack;
    // Buttons
    Sprite green, red, yellow, gray;
    // The result
    Sprite winFrame, loseFrame, winText, loseText, moderatorText;
    // The game master's tools
    Sprite godKick, godBanVoting, godSilence, godSkip, godSpeakReserve, godWarn, iconFrame, godMicOff, godMicOn;
    // Around a player
    Template greenPlayerGlow, yellowPlayerGlow, whitePlayerGlow, clocheFinishEffect, cyanPlayerGlow;

    // Clips of the selector, and of a player's death and soul
    std::string shotTarget = "Shot";
    std::string heal = "Heal";
    std::string inquirySelector = "Selfless";
    // The same clip as shotTarget by default, but a field of its own, so either can change without
    // the other.
    std::string silence = "Shot";
    std::string applyLastMove = "Shot";
    std::string defaultSelector = "Shot";
    std::string kestruneTarget = "Select";
    std::string tavroskTarget = "Shot";
    std::string crossOnDead = "Dead_0_1";
    std::string deadComplete = "Dead_1";
    std::string anxiousGhost = "Soul_0";
    std::string anxiousGhostWithAngleWing = "Soul_1";
    std::string happyGhostWithAngleWing = "Soul_2";
    std::string fastWings = "Soul_3";
    // GetSelectorSprite also uses this for Revive. The numbering skips from "Soul_3" to "Soul_5",
    // so the names can't be built by counting.
    std::string slowWings = "Soul_5";
    std::string slaughter = "Slaughter";
    std::string negotiation = "Negotiator";
    std::string juggling = "Magician";

    // Clips of reactions and of the table
    std::string challengeSpine = "Challange";
    std::string likeSpine = "Like";
    std::string dislikeSpine = "Dislike";
    std::string handshakeSpine = "Hand-shake";
    std::string pointSpine = "Point";
    std::string voteSpine = "ra'ay";
    std::string sorvantiAskSpine = "Ask";
    std::string sorvantiLikeSpine = "Like";
    // Differs from the "Dislike" of dislikeSpine, although the two likes share one name, so the
    // sets can't stand in for each other.
    std::string sorvantiDislikeSpine = "Unlike";
    std::string sorvantiNormalSpine = "Normal";
    // These stand in another order than the enumerators of Side; GetBloodSpine matches them by
    // name, not by position.
    std::string bloodDownSpine = "Blood_Down";
    std::string bloodLeftSpine = "Blood_Left";
    std::string bloodRightSpine = "Blood_Right";
    std::string bloodUpSpine = "Blood_Up";
    std::string showCardSpine = "Ro";
    std::string afterShowCardSpine = "Ro2";
    std::string showCardBackSpine = "in_stop";
};

}  // namespace dezaz::classic
