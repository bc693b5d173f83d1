/*
 * Checks which service a lookup finds, how long one lives after it leaves, and in which order the
 * rest are released. Two classes share the Clock interface: the tests give WallClock to the
 * locator to own, while SceneClock belongs to a scene object and is registered by plain pointer.
 */
#include "foundation/locator/ServiceLocator.h"

#include "engine/base/Error.h"
#include "engine/base/Ref.h"
#include "engine/scene/Component.h"
#include "engine/testing/EngineTest.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::foundation {
namespace {

struct Clock : Service {};
struct WallClock : Object, Clock {};
struct SceneClock : Component, Clock {};

struct ServiceLocatorTest : EngineTest {
    ServiceLocatorTest() { ServiceLocator::Init(); }
};

TEST_F(ServiceLocatorTest, FindsTheEarliestLivingServiceOfAnInterface) {
    auto& inScene = SceneObject::Create("clock").AddComponent<SceneClock>();
    ServiceLocator::Register(&inScene);
    ServiceLocator::Register(std::make_shared<WallClock>());
    ServiceLocator::Register(std::make_shared<WallClock>());
    // A second Init must not drop what is registered.
    ServiceLocator::Init();
    EXPECT_EQ(&ServiceLocator::Find<Clock>(), &inScene);

    inScene.GetObject().Destroy();
    // Once the component is dead its entry no longer counts, and the first WallClock is the
    // earliest.
    Step();
    // A Ref empties when its object dies, so the test can watch the end without delaying it.
    const Ref<Clock> first = &ServiceLocator::Find<Clock>();
    ServiceLocator::UnRegister<Clock>();
    EXPECT_TRUE(first) << "a service must survive the call that unregisters it";
    EXPECT_NE(first, &ServiceLocator::Find<Clock>());
    Step();
    EXPECT_FALSE(first);

    ServiceLocator::UnRegisterAll<Clock>();
    EXPECT_THROW(ServiceLocator::Find<Clock>(), Error);
}

TEST_F(ServiceLocatorTest, AServiceStillFindsEarlierOnesWhileTheClientEnds) {
    struct Alarm : Object {
        // Runs during RestartEngine. The alarm was registered last and is released first, so the
        // clock must still be there.
        ~Alarm() override { EXPECT_TRUE(ServiceLocator::TryFind<Clock>()); }
    };
    ServiceLocator::Register(std::make_shared<WallClock>());
    ServiceLocator::Register(std::make_shared<Alarm>());
    RestartEngine();
    EXPECT_FALSE(ServiceLocator::IsInited());
}

TEST_F(ServiceLocatorTest, AnInstallerTakesBackOnlyWhatIsThere) {
    struct Almanac : Object, Service {};
    struct Installer : PlainServiceInstaller<Almanac> {
        void TakeBack() { Uninstall<Almanac>(); }
    } installer;
    installer.Install();
    installer.TakeBack();
    EXPECT_EQ(ServiceLocator::TryFind<Almanac>(), nullptr);
    // With nothing to find, this logs an error and does not throw, unlike
    // ServiceLocator::UnRegister by type.
    installer.TakeBack();
    EXPECT_TRUE(WasLogged("Service locator didn't find the requested service."));
}

}  // namespace
}  // namespace dezaz::foundation
