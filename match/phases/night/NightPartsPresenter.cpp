/*
 * Stores the time window of each night part in the model and starts its timer. It also takes the
 * night microphone away at part three and gives two dezaz decisions a title and a sound, live
 * only.
 */
#include "match/phases/night/NightPartsPresenter.h"

#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::match {

// A part that is already over on a catch-up sets neither attribute nor timer.
template <class Announcement, class Attribute>
void NightPartsPresenter::FollowPart(Handlers& handlers) {
    handlers.LiveAndUntil<Announcement>(&Announcement::EndTime, [this](const Announcement& part) {
        Model().Set(Attribute{{part.StartTime, part.EndTime}});
        StartTimer(part.StartTime, part.EndTime);
    });
}

void NightPartsPresenter::Listen(Handlers& handlers) {
    FollowPart<NightPartOneAnnouncementResponse, NightPartOneAttribute>(handlers);
    FollowPart<NightPartTwoAnnouncementResponse, NightPartTwoAttribute>(handlers);
    // Registered apart from FollowPart because the microphone must go even when part three has
    // already ended.
    handlers.Both<NightPartThreeAnnouncementResponse>([this] { Clean({DezazNightSpeakState}); });
    FollowPart<NightPartThreeAnnouncementResponse, NightPartThreeAttribute>(handlers);

    handlers.Live<DravokSixthsenseAnnounceResponse>([this] {
        Header().SetTitle("دراوک از سلاخی استفاده کرد");
        Play(Sound::DravokSlaughterPlayerSoundAsset);
    });
    handlers.Live<DravokNegotiatorAnnounceResponse>([this] {
        Header().SetTitle("تیم دزاز تصمیم به مذاکره گرفتند");
        Play(Sound::DezazNegotiatorAbilitySoundAsset);
    });
}

}  // namespace dezaz::match
