/*
 * Installs the mocks, loads the match's scene and lays the table there. OnStart marks its object
 * as kept before it loads the scene, because the routine has to go on running after the change.
 * LayTheTable then waits for the presenters, sends the sample start, adds the simulator and
 * removes the rig.
 */
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/feature_mocks/MockedMatchItemFeature.h"
#include "devtools/feature_mocks/MockedWalletFeature.h"
#include "devtools/ingame/DevTools.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"

namespace dezaz::devtools {

// Goes on to the match's scene on the mocks, seats the sample players, and puts the simulator's buttons below them.
class SpecialChallengeTestRig final : public Component {
public:
    int myLogicalId = 1;

private:
    using MatchRoot = match::ServerAuthoritativeGameInitializer;

    // The adjacent literals join into one string that is split at spaces, so each line but the
    // last has to end in one. Without it "cake" and "fly_swatter" would become a single name.
    static constexpr const char* emoteNames =
        "bomb egg heart butter soda tomato shake boxing slipper axe bullet fan tape ladle salt mixer kettle m4 cake "
        "fly_swatter cash_money white_flag balloon noob_spray fire_extinguisher open_book_spray 100_white_spray "
        "my_target_spray torshi_spray clown_spray shush_spray knot_spray wtf_spray 100_dezaz_spray";

    void OnStart() override {
        GetObject().KeepAcrossScenes();
        FeatureMockerInitializer::Install();
        MockedWalletFeature::Initialize(10000);
        MockedMatchItemFeature::Initialize(Split(emoteNames, " "), 50);
        Scene::Load(MatchRoot::sceneName);
        StartRoutine(LayTheTable());
    }

    Routine LayTheTable() {
        co_await Until([] { return match::PresenterRegistry::IsReady(); });
        auto start = SampleStart();
        // The id has to be replaced before Rejoin receives the sample.
        start.playerLogicalId = myLogicalId;
        Rejoin(start);
        Instantiate(Template::Find("SpecialChallengeSimulator"));
        Log::Info("[SpecialChallengeTestRig] Presenter registered. Use the simulator to dispatch events.");
        // The object was kept across scenes, so it would stay on after its work if it weren't
        // destroyed here.
        GetObject().Destroy();
    }
};

REFLECT(SpecialChallengeTestRig, Base(Component), myLogicalId)

}  // namespace dezaz::devtools
