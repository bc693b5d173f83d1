#pragma once

#include <memory>

#include "engine/base/Log.h"
#include "engine/reflect/Json.h"

namespace dezaz::foundation {

// An event to send: ISocketEmitter<> has no argument, ISocketEmitter<T> has one.
template <class T = void>
struct ISocketEmitter;

template <>
struct ISocketEmitter<void> {
    explicit ISocketEmitter(std::string eventName) : EventName(std::move(eventName)) {}
    virtual ~ISocketEmitter() = default;
    virtual std::vector<JsonNode> Arguments() const { return {}; }

    std::string EventName;
};

template <class T>
struct ISocketEmitter : ISocketEmitter<> {
    ISocketEmitter(std::string eventName, T arg) : ISocketEmitter<>(std::move(eventName)), Arg(std::move(arg)) {}
    std::vector<JsonNode> Arguments() const override { return {ToJson(Arg)}; }

    T Arg;
};

// Hears one event. Derive from ISocketListener<T> for its argument, else from ISocketListenerNonGeneric.
template <class T = void>
struct ISocketListener;

template <>
struct ISocketListener<void> {
    explicit ISocketListener(std::string eventName) : EventName(std::move(eventName)) {}
    virtual ~ISocketListener() = default;
    virtual void Receive(const JsonNode& argument) = 0;

    std::string EventName;
};

template <class T>
struct ISocketListener : ISocketListener<> {
    using ISocketListener<>::ISocketListener;
    virtual void DoAction(const T& response) = 0;

    void Receive(const JsonNode& argument) final {
        const Result<T> response = FromJson<T>(argument);
        response ? DoAction(*response) : Log::Warning("[Socket]: Dropped an unreadable \"{}\"", EventName);
    }
};

struct ISocketListenerNonGeneric : ISocketListener<> {
    using ISocketListener<>::ISocketListener;
    virtual void DoAction() = 0;

    void Receive(const JsonNode&) final { DoAction(); }
};

struct LoggingSocketListener : ISocketListener<JsonNode> {
    using ISocketListener<JsonNode>::ISocketListener;
    void DoAction(const JsonNode& response) override { Log::Info("{}", response.Dump()); }
};
struct SocketConnectSocketListener final : LoggingSocketListener {
    SocketConnectSocketListener() : LoggingSocketListener("Connect") {}
};
struct SocketErrorSocketListener final : LoggingSocketListener {
    SocketErrorSocketListener() : LoggingSocketListener("error") {}
};

class ISocket {
public:
    virtual ~ISocket() = default;

    virtual void Open() = 0;
    // For good: ask the service for a new one.
    virtual void Close() = 0;
    virtual void Emit(const ISocketEmitter<>& emitter) = 0;
    // "Connect" and "error" also stand for the connection's own two notices.
    virtual void RegisterListener(std::shared_ptr<ISocketListener<>> listener) = 0;
    // Takes off every listener of that event.
    virtual void UnregisterListener(const ISocketListener<>& listener) = 0;
};

}  // namespace dezaz::foundation
