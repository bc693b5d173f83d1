#pragma once

#include <type_traits>

#include "engine/reflect/Json.h"
#include "server/request/IData.h"
#include "server/request/ServerRequest.h"

namespace dezaz::server {

template <class T>
class NetworkRequest {
public:
    virtual ~NetworkRequest() = default;

    // Returns before either callback runs. Either may be empty.
    virtual void SendRequest(Callback<const T&> onSucceed, FailureCallback onFailure) = 0;
};

// The typed face of a request. Unless ManageSucceedResponse is overridden, the reply becomes a T in the first of these
// ways that fits: by T's constructor from a JsonNode; unread, when T has no members; by reflection.
template <class T, class Untyped = ServerRequest>
class MainServerRequest : public Untyped, public NetworkRequest<T> {
public:
    using Response = T;

    void SendRequest(Callback<const T&> onSucceed, FailureCallback onFailure) override {
        onSucceed_ = std::move(onSucceed);
        this->SetOnFailure(std::move(onFailure));
        this->BuildAndSend();
    }

    const Callback<const T&>& GetOnSucceed() const { return onSucceed_; }

protected:
    using Untyped::SendRequest;
    using Untyped::Untyped;

    void ManageSucceedResponse([[maybe_unused]] const JsonNode& node) override {
        if constexpr (isBuiltFromNode) {
            OnSucceed(T(node));
        } else if constexpr (std::is_empty_v<T>) {
            OnSucceed(T());
        } else if constexpr (std::is_default_constructible_v<T>) {
            OnSucceed(*FromJson<T>(node));
        } else {
            Fail("{} must override ManageSucceedResponse", ReadableName(typeid(*this)));
        }
    }

    bool ReadsReplyBody() const override { return isBuiltFromNode || !std::is_empty_v<T>; }

    void OnSucceed(const T& response) {
        this->MarkAnswered();
        Call(onSucceed_, response);
    }

private:
    static constexpr bool isBuiltFromNode = std::is_constructible_v<T, const JsonNode&>;

    Callback<const T&> onSucceed_;
};

}  // namespace dezaz::server
