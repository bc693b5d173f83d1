/*
 * Gives test scenes a client root and one shared realtime connection. Install comes first,
 * FetchServers then stores the servers' data, and ApplyRealtimeSettings hands the fields to the
 * connection, so it has to follow the fetch. The connection is kept in the service locator, where
 * later calls find it again.
 */
#include "devtools/harnesses/TestServices.h"

#include "classic/session/GamePlayManager.h"
#include "data/store/DataFields.h"
#include "data/store/ScratchStorage.h"
#include "engine/base/Log.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/device/Device.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/JoinRequests.h"
#include "realtime/link/NakamaManager.h"
#include "server/request/Send.h"

namespace dezaz::devtools {
namespace {

using data::Field;
using foundation::ServiceLocator;

struct TestServersRequest final : meta::JoinRequest {
    TestServersRequest() : meta::JoinRequest(Get("/api/dev/servers/")) {}
};

}  // namespace

void TestServices::Install() {
    if (ServiceLocator::IsInited()) return;
    // Chosen before the root is instantiated, so that whatever the root starts already works on
    // the scratch store.
    data::UseScratchStorage();
    Instantiate(Template::Find("ApplicationRoot"));
    Log::SetEnabled(true);
    classic::InitializeApplicationSettings();
}

Task<bool> TestServices::FetchServers() {
    const auto reply = co_await server::Send<TestServersRequest>();
    if (reply) reply->servers.Store();
    if (!reply) Log::Error("[TestServices]: The backend has not named its realtime and voice services");
    co_return static_cast<bool>(reply);
}

realtime::NakamaManager& TestServices::Connection() {
    // A connection that someone else registered is returned as it is, without the tester's name.
    if (auto* registered = ServiceLocator::TryFind<realtime::NakamaManager>()) return *registered;
    const auto connection = std::make_shared<realtime::NakamaManager>(/*isFriendly=*/false);
    // Eight hex digits of the digest keep the name short, and it stays the same as long as the
    // folder's path does.
    connection->SetCredentials("tester-" + ToHex(Sha256(Device::DataFolder())).substr(0, 8));
    ServiceLocator::Register(connection);
    return *connection;
}

void TestServices::ApplyRealtimeSettings() {
    Connection().SetClientSettings({Field<data::NakamaScheme>().value, Field<data::NakamaIP>().value,
                                    Field<data::NakamaPort>().value, Field<data::NakamaServerKey>().value});
}

}  // namespace dezaz::devtools
