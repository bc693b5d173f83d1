#pragma once

#include "engine/host/Driver.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/seats/Seats.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/scene/MatchFeatureSwitches.h"
#include "match/testing/MatchTest.h"
#include "match/testing/RecordingVoiceChat.h"

namespace dezaz::match {

// A match with a voice chat that records, and with the action panel, pings and notebook switched on.
class TableTest : public MatchTest {
protected:
    TableTest() {
        using foundation::ServiceLocator;
        ServiceLocator::Register(voice);
        ServiceLocator::Find<ButtomActionPanelActivationService>().SetFeatureActivationState(true);
        ServiceLocator::Find<PingingActivationService>().SetFeatureActivationState(true);
        ServiceLocator::Find<NotebookActivationService>().SetFeatureActivationState(true);
    }

    static Seats& Table() { return Match().Get<Seats>(); }
    static void Eliminate(int id) {
        Match().Model().Edit<EliminatedPlayersAttribute>().eliminatedPlayerLogicalIds.insert(id);
    }
    // At once, as after a return.
    static void BeginTurn(int speaker, int next = noPlayer) {
        CatchUp(DayPlayerSpeakingResponse{{}, Turn(speaker, next, 60)});
    }
    // Taps a view of that seat, such as "AvatarIconView".
    void TapSeat(int id, std::string_view view) { Player().Tap(Format("seats/Seat{}/{}", id, view)); }

    std::shared_ptr<RecordingVoiceChat> voice = std::make_shared<RecordingVoiceChat>();
};

}  // namespace dezaz::match
