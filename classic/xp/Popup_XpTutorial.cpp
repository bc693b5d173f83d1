/*
 * Fills the popup with a row for each act that the repository counts, or adds none while the
 * experience system is off.
 */
#include "classic/xp/Popup_XpTutorial.h"

#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpReportRowPresentation.h"
#include "classic/xp/XpRepository.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

REFLECT(Popup_XpTutorial, Base(foundation::BasePopup), rows)

void Popup_XpTutorial::Setup() {
    if (!IsXpSystemActive()) return;
    for (const ActXpDto& entry : foundation::ServiceLocator::Find<XpRepository>().GetServerActData()) {
        auto& row = *Instantiate<XpReportRowPresentation>(rows);
        // The act needs no null check, because GetServerActData leaves out rows without one.
        row.Setup({entry.act->name, entry.maturity});
        // The animation is not awaited, so the loop goes straight on to the next row.
        row.StartOpeningAnimation();
    }
}

}  // namespace dezaz::classic
