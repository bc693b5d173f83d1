/*
 * Lists the rows of the match's phases, each made and registered when the initializer reaches it.
 * The list order decides three things: which presenter exists when the next is constructed, which
 * hears a shared message first, and, in reverse, which is destroyed first. Moving a row can
 * therefore change behaviour even though the rows look independent.
 */
#include "match/bootstrap/FeatureTable.h"
#include "match/panels/auction/SpecialChallengePresenter.h"
#include "match/phases/PhaseAnnouncerPresenter.h"
#include "match/phases/day/AnnounceEliminatedPlayersPresenter.h"
#include "match/phases/day/AnnouncePlayerConnectionPresenter.h"
#include "match/phases/day/ChaosPresenter.h"
#include "match/phases/day/DayAnnouncerPresenter.h"
#include "match/phases/day/RotationalCosmeticItemsPresenter.h"
#include "match/phases/lastmove/LastMoveCardPresenter.h"
#include "match/phases/lastmove/LastMoveEffectsPresenter.h"
#include "match/phases/night/AnnounceIntroNightPresenter.h"
#include "match/phases/night/AnnounceNightEventsPresenter.h"
#include "match/phases/night/AnnounceStartNightPresenter.h"
#include "match/phases/night/NightPartsPresenter.h"
#include "match/phases/night/TransitionsPresenter.h"
#include "match/phases/votes/AnnounceStartVotingPresenter.h"
#include "match/phases/votes/EliminationVotingResultPresenter.h"
#include "match/phases/votes/InquiryVotePresenter.h"
#include "match/phases/votes/LotteryOfDeathPresenter.h"
#include "match/phases/votes/VotingTurnPresenter.h"

namespace dezaz::match {

// Days, nights, votes, last moves and chaos.
MatchFeatures PhaseFeatures() {
    // A presenter is not made on demand: without its row, Get of it fails and Find gives null. One
    // that fetches another while being constructed or while listening must stand below it; one
    // that fetches it later, in a handler, may stand anywhere.
    return {
        Presenter<PhaseAnnouncerPresenter>(),
        Presenter<AnnounceIntroNightPresenter>(),
        Presenter<DayAnnouncerPresenter>(),
        Presenter<RotationalCosmeticItemsPresenter>(),
        Presenter<AnnounceStartVotingPresenter>(),
        Presenter<VotingTurnPresenter>(),
        Presenter<EliminationVotingResultPresenter>(),
        Presenter<InquiryVotePresenter>(),
        Presenter<AnnounceEliminatedPlayersPresenter>(),
        Presenter<AnnouncePlayerConnectionPresenter>(),
        Presenter<AnnounceStartNightPresenter>(),
        Presenter<TransitionsPresenter>(),
        Presenter<NightPartsPresenter>(),
        Presenter<AnnounceNightEventsPresenter>(),
        Presenter<LastMoveCardPresenter>(),
        Presenter<LastMoveEffectsPresenter>(),
        Presenter<ChaosPresenter>(),
        Presenter<LotteryOfDeathPresenter>(),
        Presenter<SpecialChallengePresenter>(),
    };
}

}  // namespace dezaz::match
