#pragma once

#include "app/testing/ClientTest.h"

namespace dezaz::devtools {

class DevToolsTest : public ClientTest {
protected:
    void AwaitLogLine(std::string_view piece) {
        EXPECT_TRUE(RunUntil([&] { return WasLogged(piece); })) << piece;
    }

    void ExpectNoErrorWasLogged() {
        for (const LogEntry& line : logLines) EXPECT_NE(line.kind, LogKind::Error) << line.text;
    }
};

}  // namespace dezaz::devtools
