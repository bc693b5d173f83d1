/*
 * Fetches the shared scene services for the presenters of phases. The bodies that need the full
 * types of the seats, the announcer or the sounds are kept here, so the header can do without
 * those includes.
 */
#include "match/phases/PhasePresenter.h"

#include "match/board/seats/Seats.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {

Seats& PhasePresenter::Table() const {
    return scene.Get<Seats>();
}

PhaseAnnouncerViewManager& PhasePresenter::Announcer() const {
    return scene.Get<PhaseAnnouncerViewManager>();
}

void PhasePresenter::StartTimer(DateTime startTime, DateTime endTime) const {
    scene.Get<HeaderTimerViewManager>().StartTimer(startTime, endTime);
}

Task<> PhasePresenter::Play(Sound sound) const {
    return scene.Get<SFXViewManager>().PlaySFXSound(sound);
}

}  // namespace dezaz::match
