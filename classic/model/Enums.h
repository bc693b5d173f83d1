/*
 * Defines the vocabulary shared by the rules, the messages and the screen: seats, roles, stages of
 * the match, last moves and night parts. Most enumerations are followed by a REFLECT_ENUM list
 * that repeats their names, and the two have to be kept in step. SideOfRole is the one piece of
 * logic, mapping a role to the side it plays for.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "engine/reflect/Enum.h"

// The numbers of these enumerations travel between the players and must never change.
namespace dezaz::classic {

// Players are named by their seat, counted from 0; texts shown to them add 1.
using Seats = std::vector<int>;
// Outside the seats, which start at 0, so it can share an int with them. It must be tested for
// before the number is used as an index.
inline constexpr int nobody = -1;
// Stands where a seat would, for a curse or a silence that has ended.
inline constexpr int expired = -2;
// A match of twelve has a game master, and he sits last.
inline constexpr int gameMasterSeat = 11;

// New roles belong at the end, because an insertion shifts every number after it. Default is 13,
// not 0: a RoleList that is merely zeroed reads as Mayor, which is why the records initialise
// theirs explicitly.
enum class RoleList {
    Mayor,
    Bomber,
    DieHard,
    Brontick,
    NormalCitizen1,
    Doctor,
    Magician,
    Detective,
    Professional,
    Psychiatrist,
    Joker,
    Seller,
    TempDezaz,
    Default,
    Kestrune,
    Thessamar,
    Tavrosk,
    Gunner,
    NormalCitizen2,
    Pemberlow,
    NormalDezaz,
    Quillard,
    Murrovane,
    God,
};
// A role added above has to be added here too, or its name is unknown to code that looks names up.
REFLECT_ENUM(RoleList, Mayor, Bomber, DieHard, Brontick, NormalCitizen1, Doctor, Magician, Detective, Professional,
             Psychiatrist, Joker, Seller, TempDezaz, Default, Kestrune, Thessamar, Tavrosk, Gunner, NormalCitizen2,
             Pemberlow, NormalDezaz, Quillard, Murrovane, God)
using Roles = std::vector<RoleList>;

// The numbers do not follow the course of a match: EarlySleep is 13, after Finish at 12. Comparing
// two states with < therefore says nothing about which comes first.
enum class GameStates {
    StartGame,
    DayAnnouncement,
    ShowKestruneLetter,
    InquiryVote,
    DaySpeaking,
    InitialVote,
    DefenseSpeaking,
    FinalVote,
    MayorAction,
    LastMoveSelection,
    NightActions,
    Handshake,
    Finish,
    EarlySleep,
};
REFLECT_ENUM(GameStates, StartGame, DayAnnouncement, ShowKestruneLetter, InquiryVote, DaySpeaking, InitialVote,
             DefenseSpeaking, FinalVote, MayorAction, LastMoveSelection, NightActions, Handshake, Finish, EarlySleep)

enum class TeamsideRole { Dezaz, Citizen, Independent, Joker, Default, None };
REFLECT_ENUM(TeamsideRole, Dezaz, Citizen, Independent, Joker, Default, None)

constexpr TeamsideRole SideOfRole(RoleList role) {
    using enum RoleList;
    // Joker is Independent here, although TeamsideRole has a Joker value of its own; code that
    // looks for TeamsideRole::Joker will not get it from this function.
    switch (role) {
        case Brontick:
        case Bomber:
        case Magician:
        case Pemberlow:
        case NormalDezaz:
        case TempDezaz: return TeamsideRole::Dezaz;
        case Kestrune:
        case Murrovane:
        case Joker: return TeamsideRole::Independent;
        // The game master and a seat without a role belong to no side, so they must be caught
        // before the default label, which would make them citizens.
        case God:
        case Default: return TeamsideRole::None;
        // Takes in every role not named above, such as Doctor, Seller or Quillard. A new role that
        // is not a citizen needs a case of its own, and the compiler will not ask for it because
        // of this label.
        default: return TeamsideRole::Citizen;
    }
}

// Default sits between real cards, at 6, and SilenceOfLambs follows at 7. Neither zero nor the
// last number stands for "no card".
enum class LastMove { Vertigo, GreenPath, RedCarpet, BeautifulMind, FinalShot, Insomnia, Default, SilenceOfLambs };
REFLECT_ENUM(LastMove, Vertigo, GreenPath, RedCarpet, BeautifulMind, FinalShot, Insomnia, Default, SilenceOfLambs)

enum class ModeType { Offline, Online, Fake, Replay, RealOnline, Spectate };

// The fixed byte type lets a variable hold any number from 0 to 255, named or not, so a switch
// over it must cope with the rest.
enum class NightNumber : std::uint8_t { IntroNight, Dezaz, Citizen, Tavrosk };
REFLECT_ENUM(NightNumber, IntroNight, Dezaz, Citizen, Tavrosk)

enum class NightStateType { FirstPartOfTheNight, SecondPartOfTheNight, IntroTavroskNight, ThirdPartOfTheNight };

// Null is -1, so Blank is 0 and Real is 1. A zeroed value means a blank bullet, not the absence of
// one.
enum class BulletType { Null = -1, Blank, Real };

enum class GodAction {
    PublicWarning,
    PrivateWarning,
    MutePlayer,
    SkipSpeakTurn,
    InstantKick,
    EndOfNightKick,
    VotePermission,
    SpeakPermission,
};

enum class GodState {
    BlindDayGodSpeaking,
    BlindDayGodAbility,
    NormalDayGodSpeaking,
    NormalDayGodAbility,
    Defense,
    Deactive
};

// Which dialogue the match screen opens.
enum class NightActionState {
    DrHalvenor,
    Dezaz,
    Doctor,
    Detective,
    Psychiatrist,
    Professional,
    Diehard,
    MayorDecision,
    MayorConfirm,
    Vertigo,
    FinalShot,
    RedCarpet,
    GreenPath,
    BeautifulMind,
    Handshake,
    FinalVote,
    Default,
    DrHalvenorShot,
    DezazShot,
    DezazAbilities,
    DezazSixthSense,
    Magician,
    Bomber,
    Kestrune,
    DisableAbility,
    Tavrosk,
    Gunner,
    GunnerBulletsType,
    Guardian,
    GunCarrierShotAbility,
    BomberAskAction,
    PemberlowAbilities,
    Pemberlow,
    DezazAndPemberlowAbilities,
    SuccessfulNegotiationForCitizen,
    SuccessfulNegotiationForDezaz,
    FailedNegotiationForDezaz,
    QuillardModeratorElimination,
    BeautifulMindForMurrovane,
    BeautifulMindForCursed,
    SilentOfLambs,
    Thessamar,
    AnnounceGettingAliveToRevivedPlayer,
    DezazShotAbilities,
    DezazShotAndNegotiationAbilities,
};
REFLECT_ENUM(NightActionState, DrHalvenor, Dezaz, Doctor, Detective, Psychiatrist, Professional, Diehard, MayorDecision,
             MayorConfirm, Vertigo, FinalShot, RedCarpet, GreenPath, BeautifulMind, Handshake, FinalVote, Default,
             DrHalvenorShot, DezazShot, DezazAbilities, DezazSixthSense, Magician, Bomber, Kestrune, DisableAbility,
             Tavrosk, Gunner, GunnerBulletsType, Guardian, GunCarrierShotAbility, BomberAskAction, PemberlowAbilities,
             Pemberlow, DezazAndPemberlowAbilities, SuccessfulNegotiationForCitizen, SuccessfulNegotiationForDezaz,
             FailedNegotiationForDezaz, QuillardModeratorElimination, BeautifulMindForMurrovane, BeautifulMindForCursed,
             SilentOfLambs, Thessamar, AnnounceGettingAliveToRevivedPlayer, DezazShotAbilities,
             DezazShotAndNegotiationAbilities)

}  // namespace dezaz::classic
