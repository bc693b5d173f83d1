/*
 * Turns the morning's news into lines of text and hides the rows that have nothing to tell.
 * TellOfSeats serves the lines that list seats, while the letter row has a rule of its own. The
 * popup dismisses itself, and the follow-up is registered as its done action.
 */
#include "classic/popups/Popup_NightEventsLog.h"

#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/GeneralStaticTexts.h"

namespace dezaz::classic {

namespace {

// The line's row is hidden when it would name nobody.
void TellOfSeats(Label& line, std::string_view text, const Seats& seats) {
    std::vector<std::string> numbers;
    for (const int seat : seats) numbers.push_back(PresenterUtility::SeatNumber(seat));
    // Seats 3, 5 and 8 are joined as "3 and 5 and 8", with the static text as the joining word.
    line.SetText(Format(text, Join(numbers, Format(" {} ", foundation::GeneralStaticTexts::And))));
    line.GetObject().Parent()->SetActive(!seats.empty());
}

}  // namespace

REFLECT(Popup_NightEventsLog, Base(foundation::BasePopup), lastNightKilledPlayers, bombedPlayer, offlineDeadText,
        letterText, button)
REFLECT(Popup_GunCarrier, Base(foundation::BasePopup))
REFLECT(Popup_TavroskAwakening, Base(foundation::BasePopup))

void Popup_NightEventsLog::Setup(const MorningNews& news, int bombedId, Action onShowGunCarrierPopup) {
    using namespace PopupsStaticTexts;
    // An empty list is handled apart because TellOfSeats would hide the row, and a night without
    // deaths still has its message.
    if (news.lastNightKilledIds.empty()) {
        lastNightKilledPlayers->SetText(NightLog_NobodyWasExecuted);
    } else {
        TellOfSeats(*lastNightKilledPlayers, NightLog_PlayerWasExecuted, news.lastNightKilledIds);
    }
    TellOfSeats(*bombedPlayer, NightLog_Bomb, bombedId == nobody ? Seats{} : Seats{bombedId});
    TellOfSeats(*offlineDeadText, NightLog_PlayerWasExecutedBecauseOfBeingOffline, news.deadOfflines);

    // A missing letter and an empty one are treated alike.
    const bool hasLetter = !news.kestruneLetter.value_or("").empty();
    if (!hasLetter) letterText->SetText(NoKestruneLetter);
    // The row disappears only when there is no letter and the news reveals that Kestrune is dead.
    letterText->GetObject().Parent()->SetActive(hasLetter || !news.doesItRevealedKestruneIsDead);

    // This test must precede the move on the next line, which may leave the action empty.
    button->SetActive(onShowGunCarrierPopup != nullptr);
    SetDoneAction(std::move(onShowGunCarrierPopup));
    SetMaxScale();
    RunAfter(7, [this] { Dismiss(); });
}

}  // namespace dezaz::classic
