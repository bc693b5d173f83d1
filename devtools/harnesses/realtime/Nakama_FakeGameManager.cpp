#include "devtools/harnesses/TestServices.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/NakamaManager.h"

namespace dezaz::devtools {

// Sets up the connection that the two realtime test scenes share, and logs the commands that arrive on it.
class Nakama_FakeGameManager final : public Component {
    void OnCreated() override {
        GetObject().KeepAcrossScenes();
        TestServices::Install();
        realtime::NakamaManager& connection = TestServices::Connection();
        connection.RegisterMatchStateOutsideNakamaSecondaryCallback(FakeCallbackForNakamaMatchState);
        // The service cuts a host who does not answer.
        connection.RegisterSpecificOpcodesCallback([&connection](int opCode, const std::string&) {
            if (opCode == realtime::opcode::hostProbe)
                connection.SendMessage_AsMatchState(realtime::opcode::hostIsAlive, {});
        });
        Log::Info("[Nakama_FakeGameManager]: Initiated ServiceLocator and NakamaManager");
    }

    static void FakeCallbackForNakamaMatchState(int opCode, const std::string& msg, const std::string&) {
        Log::Info("[Nakama_FakeGameManager]: ReceivedMessage // {}~~ {}", opCode, Log::OneLine(msg));
    }
};

REFLECT(Nakama_FakeGameManager)

}  // namespace dezaz::devtools
