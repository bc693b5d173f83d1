#pragma once

#include "app/testing/ClientTest.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz::meta {

// The whole client on its home page, with a play button that asks no questions of its own.
class MatchEntryTest : public ClientTest {
protected:
    void StartAtHome() {
        StartAsGuest();
        backend.Lock()->players.Find(PlayerId())->Set("age_range", 2);
        data::Field<data::AgeClassificationCode>().SetValue(2);
        RunFor(3.1);
    }
    // Taps the play button, and then these.
    void Choose(std::initializer_list<std::string_view> choices) {
        Player().Tap("شروع بازی");
        Play(choices);
    }
    void SearchClassicMatch() { Choose({"withoutGodButton", "nakamaModeButton"}); }
    static foundation::GamePages Page() {
        return static_cast<foundation::GamePages>(foundation::PagesHolderAndNavigator::CurrentPageIndex());
    }
    int PlayerId() const { return data::OwnPlayerId(); }
    int Coins() { return backend.Lock()->holdings.Amount(PlayerId(), "coin"); }
    size_t Tickets() {
        return service.With([](auto& it) { return it.TicketCount(); });
    }

    standin::RealtimeServer& service = standIns.Companion<standin::RealtimeServer>("realtime");
};

}  // namespace dezaz::meta
