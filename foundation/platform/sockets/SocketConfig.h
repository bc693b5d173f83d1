#pragma once

#include <memory>

#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"

namespace dezaz::foundation {

class ISocket;

// Makes what is sent when a connection is made.
class ISocketAuthenticator {
public:
    virtual ~ISocketAuthenticator() = default;
    virtual JsonNode GetAuthPayload(const JsonNode& payload) const = 0;
};

// Sends the stored access token.
class SocketAuthenticator final : public ISocketAuthenticator {
public:
    JsonNode GetAuthPayload(const JsonNode& payload) const override;
};

class MiddleWareAuthenticator final : public ISocketAuthenticator {
public:
    JsonNode GetAuthPayload(const JsonNode& payload) const override { return payload; }
};

struct SocketAuthenticateConfig : Object {
    virtual std::unique_ptr<ISocketAuthenticator> GetAuthenticator() const = 0;
};

template <class Authenticator>
struct SocketAuthenticateConfigOf : SocketAuthenticateConfig {
    std::unique_ptr<ISocketAuthenticator> GetAuthenticator() const final { return GetInternalAuthenticator(); }
    virtual std::unique_ptr<Authenticator> GetInternalAuthenticator() const {
        return std::make_unique<Authenticator>();
    }
};

struct SocketAuthenticatorConfig final : SocketAuthenticateConfigOf<SocketAuthenticator> {};
struct MiddleWareAuthenticatorConfig final : SocketAuthenticateConfigOf<MiddleWareAuthenticator> {};

// The settings of one class of socket, which they know how to make.
struct SocketBaseConfig : Object {
    virtual std::shared_ptr<ISocket> CreateSocket(const ISocketAuthenticator& authenticator) const = 0;

    std::string serverUri = "<Address>";
    // Not applied: a socket keeps its client's own time-out.
    float timeoutInSeconds = 20;
};

struct SocketConfig {
    std::string id;
    std::shared_ptr<const SocketAuthenticateConfig> socketAuthenticateConfig;
    std::shared_ptr<const SocketBaseConfig> socketBaseConfig;
};

}  // namespace dezaz::foundation
