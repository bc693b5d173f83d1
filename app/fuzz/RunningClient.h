#pragma once

#include "app/fuzz/ScriptedConnection.h"
#include "engine/base/Ref.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "standin/backend/StandIns.h"

namespace dezaz {

// The whole client at its main menu, on stand-ins of its own. Starting it takes too long to do for every input, so
// a finding may depend on the inputs before it.
class RunningClient {
public:
    RunningClient();

    Engine& GetEngine() { return engine_; }
    standin::Backend& GetBackend() { return standIns_->GetBackend(); }
    ScriptedConnection& Connection() { return *connection_; }
    // Lets requests be answered and that much time pass, and closes the popups that came up.
    void Settle(float seconds);

private:
    Engine engine_;
    std::optional<standin::StandIns> standIns_;
    Ref<ScriptedConnection> connection_;
};

// A target that holds one.
class ClientFuzzTarget : public FuzzTarget {
public:
    bool IsSearchedForLeaks() const final { return false; }

protected:
    RunningClient client_;
};

}  // namespace dezaz
