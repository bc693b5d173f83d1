/*
 * Pins down the delivery rules of three separate ways to send events. BasicEventManager takes one
 * living listener of a class, EventPropagatorImplementation refuses only the same listener twice,
 * and Subject counts each attachment. The listeners count what they hear, so a test reads the rule
 * off a number.
 */
#include "engine/base/Error.h"
#include "engine/reflect/TypeInfo.h"
#include "engine/testing/EngineTest.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/BasicEventManager.h"
#include "foundation/app/EventPropagator.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/app/Subject.h"

namespace dezaz::foundation {
namespace {

// The parameter is not used in the body. It makes Ear<1>, Ear<2> and Ear<3> different classes,
// which the bus needs to take them side by side.
template <int distinctClass>
struct Ear : Object, EventListener {
    int heard = 0;
    Action reaction;

    void OnEvent(const GameEvent&, Object*) override {
        ++heard;
        Call(reaction);
    }
};

struct EventBusTest : EngineTest {
    BasicEventManager bus;
    void Raise() { bus.Propagate(UserLogout(), nullptr); }
};

TEST_F(EventBusTest, TakesOneLivingListenerOfAClass) {
    auto first = std::make_unique<Ear<1>>();
    Ear<1> second;
    bus.Register(first.get());
    bus.Register(&second);
    Raise();
    EXPECT_EQ(second.heard, 0);
    // The first ear dies without unregistering; the bus must notice that by itself and give the
    // place of the class to the second.
    first.reset();
    bus.Register(&second);
    Raise();
    EXPECT_EQ(second.heard, 1);
}

TEST_F(EventBusTest, AnEventGoesToThoseWhoListenedWhenItWasRaised) {
    Ear<1> changing;
    Ear<2> leaving;
    Ear<3> joining;
    changing.reaction = [&] {
        bus.UnRegister(&leaving);
        bus.Register(&joining);
    };
    bus.Register(&changing);
    bus.Register(&leaving);
    Raise();
    // Both changes happen in the middle of the first Raise, so `leaving` still hears that event
    // and `joining` does not.
    EXPECT_EQ(std::pair(leaving.heard, joining.heard), std::pair(1, 0));

    changing.reaction = [] { Fail("broken"); };
    EXPECT_THROW(Raise(), Error);
    // `joining` is registered by now, but the error leaves Propagate at `changing`, which comes
    // before it.
    EXPECT_EQ(joining.heard, 0);
}

TEST_F(EventBusTest, EventsOfOneShortNameKeepTheirOwnAnalyticsNames) {
    const GameEvent& micro = micro_events::MatchFinished();
    EXPECT_EQ(TypeOf(micro).FullName(), "Features.Global.MicroEvents.MatchFinished");
    EXPECT_NE(TypeOf<MatchFinished>().FullName(), TypeOf(micro).FullName());
}

struct FeatureEar : Object, propagators::EventListener, IObserver {
    int heard = 0;
    void OnEvent(const propagators::Event&) override { ++heard; }
    void UpdateInfo(ISubject&) override { ++heard; }
};

TEST_F(EventBusTest, AFeaturesOwnBusTakesEachListenerOnceWhateverItsClass) {
    propagators::EventPropagatorImplementation own;
    FeatureEar staying, leaving;
    for (FeatureEar* ear : {&staying, &staying, &leaving}) own.RegisterListener(*ear);
    own.Propagate({});
    own.UnregisterListener(leaving);
    own.Propagate({});
    EXPECT_EQ(std::pair(staying.heard, leaving.heard), std::pair(2, 1));
}

TEST_F(EventBusTest, ASubjectTellsAnObserverAsOftenAsItIsAttached) {
    Subject subject;
    FeatureEar ear;
    subject.Attach(ear);
    subject.Attach(ear);
    subject.Notify();
    // Detach takes away one attachment of the two, so the count is 2 + 1 = 3.
    subject.Detach(ear);
    subject.Notify();
    EXPECT_EQ(ear.heard, 3);
}

}  // namespace
}  // namespace dezaz::foundation
