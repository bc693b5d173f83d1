#pragma once

#include "engine/net/websocket/WebSocketServer.h"

namespace dezaz {

// A server's options with a fresh certificate that is its own authority, for names such as "IP:127.0.0.1".
WebSocketServer::Options SelfSignedFor(const char* subjectNames);

}  // namespace dezaz
