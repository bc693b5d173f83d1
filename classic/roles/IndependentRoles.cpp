/*
 * Runs the night turns of the Murrovane and the Kestrune. Each turn checks whether it is open,
 * offers a seat or a letter through the selection port and sends the answer under an opcode of its
 * own.
 */
#include "classic/roles/IndependentRoles.h"

#include "classic/model/GameModel.h"
#include "engine/base/Bind.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

void MurrovaneRole::WaitForIntroNightAction(const NightPart& part) {
    if (OpensChoice(part)) OfferCurse(part);
}

void MurrovaneRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    const MurrovaneInfo& info = gameModel.murrovaneInfo;
    // Until he is exposed the choice is open whatever the curse; afterwards it opens only if the
    // cursed id is marked expired.
    if (OpensChoice(part, !info.hasMurrovaneBeenExposed || info.murrovaneCursedId == expired)) OfferCurse(part);
}

void MurrovaneRole::OfferCurse(const NightPart& part) {
    SelectionPort().WaitForSelectMurrovaneTarget(part.spentTime, gameModel.GetAvailablePlayersForMurrovane(), true,
                                                 SendsTarget(MessageOpcodes::MurrovaneCursed, part), part.timer, false);
}

void KestruneRole::WaitForFirstPartOfTheNightAction(const NightPart& part) {
    if (!part.canAction) return WaitWithoutChoice(part);
    auto onWritten = Bind(this, [this, doneAction = part.doneAction](const std::string& letter) {
        // A letter is aimed at no seat: the record holds nobody and the number 1, and the text
        // travels as its message.
        RoleActionsData record = GenerateRoleActionData(nobody, 1);
        record.message = letter;
        SendNightAction(MessageOpcodes::KestruneLetter, record, doneAction);
    });
    SelectionPort().WaitForKestruneLetter(part.spentTime, gameModel.GetPartOfTheNightTime(NightNumber::Dezaz),
                                          server::Utility::GetDateTimeUtc(), std::move(onWritten), part.timer);
}

void KestruneRole::WaitForSecondPartOfTheNightAction(const NightPart& part) {
    // The shot comes on even values of dayCounter: 2 and 4 open it, 1 and 3 do not.
    if (!OpensChoice(part, gameModel.dayCounter % 2 == 0)) return;
    SelectionPort().WaitForSelectKestruneTarget(part.spentTime, OthersPlaying(), true,
                                                SendsTarget(MessageOpcodes::KestruneShot, part), part.timer);
}

}  // namespace dezaz::classic
