// Decides which backend the client talks to: the one on the command line, else the configured one, else its own.
#include "engine/base/Global.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/host/DevMode.h"
#include "engine/host/Launch.h"
#include "engine/net/http/Url.h"
#include "engine/templates/Resources.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "standin/backend/StandIns.h"

namespace dezaz::server {
namespace {

const CommandLineOption backendOption("--backend", "ADDRESS",
                                      "use the backend at ADDRESS instead of the client's own stand-in");
const CommandLineOption noSamplesOption("--no-samples", "",
                                        "keep sample players and their content out of that stand-in");

std::string BaseUrlOf(std::string address) {
    if (address.find("://") == address.npos) address.insert(0, "http://");
    while (address.ends_with('/')) address.pop_back();
    Expect(Url::Parse(address), "--backend needs an address such as 127.0.0.1:8700, not \"{}\"", address);
    return address;
}

// On the port of the last run if that is free, since the client has stored addresses of pictures and sounds there.
standin::Backend& StartOwnBackend(standin::BackendOptions options) {
    constexpr char portKey[] = "StandInPort";
    // Held globally, so the backend outlives this call and the returned reference does not dangle.
    auto& embedded = Global<std::optional<standin::StandIns>>();
    try {
        options.port = Device::Preferences().GetInt(portKey);
        embedded.emplace(options);
    } catch (const std::runtime_error&) {
        // Port 0 lets the system pick a free one; a failure of this second attempt goes on to the
        // caller.
        options.port = 0;
        embedded.emplace(options);
    }
    // Stores the port in actual use, which after the second attempt is not the 0 in the options.
    Device::Preferences().SetInt(portKey, embedded->GetBackend().Lock()->EndpointOf("backend").port);
    return embedded->GetBackend();
}

void ChooseBackend(Launch& launch) {
    if (launch.commandLine.Has(backendOption)) {
        // Comes first, so that it wins over a configured address too.
        return ServerConnectionConfigurer::OverrideUrl(BaseUrlOf(launch.commandLine.Text(backendOption)));
    }
    if (!Resources::Load<ServerConnectionConfigurer>("Configuration/ServerConnectionConfigurer")->url.empty()) return;
    // The folder lies in the client's data folder, so accounts are still there at the next start.
    ServerConnectionConfigurer::OverrideUrl(StartOwnBackend({.folder = Device::DataFolder() + "/StandIn",
                                                             .console = standin::PrintToTerminal,
                                                             .hasSamples = !launch.commandLine.Has(noSamplesOption),
                                                             .isDev = IsDevMode()})
                                                .Address());
}

// Has to run before the connection manager is built, because that takes its base address in its
// constructor.
const LaunchStep chooseBackendStep(LaunchPhase::BeforeFirstScene, ChooseBackend);

}  // namespace
}  // namespace dezaz::server
