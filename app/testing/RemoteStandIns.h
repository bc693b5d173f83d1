#pragma once

#include "app/testing/RemoteProcess.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {

namespace standin {
class AgentCrew;
class RealtimeServer;
class StandIns;
}  // namespace standin

// What dezaz_standin runs, with its samples and agents, in a process that a test can look into. The backend's clock
// begins just after a full hour, so that no day ends under the test, and the realtime service's clock stands.
class RemoteStandIns : public RemoteProcess {
public:
    RemoteStandIns();
    // The process must end before its folder goes.
    ~RemoteStandIns() { process_.reset(); }

    std::string Address();
    // Kills them, and starts them again on their data and at another address.
    void Restart();

    // Inside the process.
    static standin::StandIns& Services();
    static standin::RealtimeServer& Realtime();
    static standin::AgentCrew& Agents();

private:
    TemporaryFolder folder_;
    double clockLead_;
};

}  // namespace dezaz
