/*
 * Writes the blind day's name into the header as a day, not a night, through one handler
 * registered with Both, since the name has to stand however the announcement arrives.
 */
#include "match/scene/HeaderDayIndicatorPresenter.h"

#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/scene/HeaderViewManagers.h"

namespace dezaz::match {

void HeaderDayIndicatorPresenter::Listen(Handlers& handlers) {
    handlers.Both<BlindDayAnnouncementResponse>([this](const BlindDayAnnouncementResponse&) {
        scene.Get<HeaderDayIndicatorViewManager>().PresentHeaderDayIndicator("ناآگاهی", false);
    });
}

}  // namespace dezaz::match
