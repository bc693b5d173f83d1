/*
 * Adds a set of test commands to the console: popups, stored switches, analytics events, the time
 * scale, a dump of the data fields and the sending of the persistent cache. The manager finds the
 * class by its REFLECT line, creates it and calls Declare once. The commands are static functions,
 * so they go on working after that object is gone.
 */
#include "classic/model/TimersConfig.h"
#include "data/analytics/PersistentCacheDataCollector.h"
#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "devtools/console/DevelopmentConsoleManager.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/screens/Popup_AgeConsent.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::devtools {

// Each Add gives a group and a name. Groups appear in the order in which they are first named, so
// moving a line can move a group in the panel.
class QCDevOptions final : public DevelopmentOptionsDefinition {
    void Declare(DevelopmentConsoleManager& console) const override {
        console.Add({"Popups", "Age Consent Popup"}, AgeConsentPopup);
        console.Add({"Last Move", "Enable LastMove Inside out"}, Switch<data::ShowLastMoveInsideOut, true>);
        console.Add({"Last Move", "Disable LastMove Inside out"}, Switch<data::ShowLastMoveInsideOut, false>);
        console.Add({"OneSpeaker", "Enable"}, Switch<data::OneSpeaker, true>);
        console.Add({"OneSpeaker", "Disable"}, Switch<data::OneSpeaker, false>);
        console.Add({"Analytics", "Metrix Revenue Event"}, MetrixRevenueEvent);
        // The one command here that takes input. The parameter's type comes from SetTimeScale's
        // signature, its name from the list; the panel opens the prompt instead of running it at
        // once.
        console.Add({"Popups", "Time Scale"}, {"timeScale"}, SetTimeScale);
        console.Add({"Analytics", "Test Flurry Event without Payload"}, FlurryEventTestWithoutPayload);
        console.Add({"Analytics", "Test Flurry Event"}, FlurryEventTest);
        console.Add({"Data Fields", "Print All Data Fields"}, PrintDataFields);
        console.Add({"Persistent Cache", "Write Persistent Cache"}, WritePersistentCache);
    }

    // A command without input can't be told which way to switch, so field and value are fixed by
    // the template: one instance turns the flag on, another turns it off.
    template <class Flag, bool isOn>
    static void Switch() {
        data::Field<Flag>().SetValue(isOn);
    }

    static void AgeConsentPopup() {
        // OpenPopup may give no popup, and then there is nothing to set up.
        if (auto* popup = foundation::Popups().OpenPopup<meta::Popup_AgeConsent>())
            popup->Setup([] { OnAgeConfirmationPressed(true); }, [] { OnAgeConfirmationPressed(false); });
    }

    static void OnAgeConfirmationPressed(bool isOverAge) {
        // Yes is sent as 2 and no as 1. The answer comes later and is only logged.
        foundation::ServiceLocator::Find<server::UserAccountManager>().ChangeUserProfileAgeRange(
            isOverAge ? 2 : 1, [] { Log::Info("AgeConsentPopup req success"); },
            [] { Log::Info("AgeConsentPopup req fail"); });
    }

    // Sends the event of a successful purchase through the common event manager without buying
    // anything, so whatever listens for that event reacts to it.
    static void MetrixRevenueEvent() {
        foundation::Events().Propagate(foundation::micro_events::ShopPurchaseSuccessEvent(2000, "test_sku", false),
                                       nullptr);
    }

    // A match copies its timers when it begins, so this holds from the next one on.
    static void SetTimeScale(float timeScale) {
        // Changes the loaded configuration itself, not a copy. The clamp keeps the scale above
        // zero and at most 1: 0 is stored as 0.01 and 5 as 1.
        Resources::Load<classic::TimersConfig>("Classic/TimersConfig")->timeScale = std::clamp(timeScale, 0.01f, 1.f);
    }

    // Goes to the flurry member directly, past the event manager. The payload is an empty object.
    static void FlurryEventTestWithoutPayload() {
        data::Analytics().flurry->LogEvent("devtestwopayload", JsonNode::Object());
    }

    static void FlurryEventTest() {
        data::Analytics().flurry->LogEvent("devtest", {{"payload1", "1"}, {"payload2", "2"}});
    }

    static void PrintDataFields() { foundation::ServiceLocator::Find<data::DataManager>().PrintAllFields(); }

    static void WritePersistentCache() {
        // A failure is logged as an error, so it also raises the panel's onErrorDetected; a
        // success is plain information.
        data::PersistentCacheDataCollector::SendCachedData([] { Log::Info("PERSISTENT CACHE WAS SENT"); },
                                                           [] { Log::Error("PERSISTENT CACHE SENDING ERROR!!! "); });
    }
};

// FullName is the name by which a configuration or a scene excludes this set. If it changes, the
// lists that hold it must change too, as an unknown name excludes nothing.
REFLECT(QCDevOptions, Base(DevelopmentOptionsDefinition), FullName("Features.Core.Lowlevel.QCDevOptions"))

}  // namespace dezaz::devtools
