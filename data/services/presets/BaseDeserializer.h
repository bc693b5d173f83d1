#pragma once

#include "server/request/IData.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::data {

// A parser of a reply that describes the player. Building it on the reply is what stores the reply: the constructor
// ends by calling CacheData.
class BaseDeserializer : public server::IData {
public:
    virtual ~BaseDeserializer() = default;
    virtual void CacheData() const = 0;
};

}  // namespace dezaz::data
