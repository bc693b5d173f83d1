/*
 * Lists the board's rows; nothing is built until the initializer runs them against the scene.
 * Presenter rows are made and registered, while Unregistered rows are only made, for others to
 * call.
 */
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/board/seats/SeatMenuPresenter.h"
#include "match/board/shop/InGameShopPresenter.h"
#include "match/board/sponsors/SponsorshipPresenter.h"
#include "match/board/turns/PlayerDefendSpeakPresenter.h"
#include "match/board/turns/PlayerSpeakPresenter.h"
#include "match/board/turns/VoiceChatPresenter.h"
#include "match/bootstrap/FeatureTable.h"
#include "match/panels/player/InGameProfilePresenter.h"
#include "match/panels/player/InGameReportPresenter.h"

namespace dezaz::match {

// The seats and what hangs on them, then the speaking turns and the defence speeches.
MatchFeatures BoardFeatures() {
    // The row order is also the order of hearing: if two presenters here take the same message,
    // the upper one gets it first.
    return {
        Presenter<PlayerInfoPresenter>(),      Unregistered<InGameProfilePresenter>(),
        Unregistered<InGameReportPresenter>(), Unregistered<SeatMenuPresenter>(),
        Unregistered<SponsorshipPresenter>(),  Unregistered<InGameShopPresenter>(),
        Presenter<PlayerSpeakPresenter>(),     Presenter<PlayerDefendSpeakPresenter>(),
        Presenter<VoiceChatPresenter>(),
    };
}

}  // namespace dezaz::match
