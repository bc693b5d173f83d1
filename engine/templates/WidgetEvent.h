#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "engine/reflect/Json.h"

namespace dezaz {

// The operations that a template bound to an event.
class BoundOperations {
public:
    bool IsEmpty() const { return bindings_.empty(); }
    // The value goes to the operations that take an argument and were given no constant.
    void Invoke(const JsonNode& value) const;

    // An event without a value passes no sample of one.
    bool Read(const JsonNode& json, const JsonNode* sampleValue, Reading& reading);
    void CopyFrom(const BoundOperations& original, const Counterparts& counterparts);

private:
    struct Binding {
        Ref<Object> target;
        const OperationInfo* operation;
        JsonNode constant;
    };

    bool Add(std::string_view call, const JsonNode* sampleValue, Reading& reading);

    std::vector<Binding> bindings_;
};

// A widget's signal that a template can bind operations to, as a reflected field: onClick="Buy(3)".
// DisconnectAll removes only the listeners that code connected.
template <class... Value>
    requires(sizeof...(Value) <= 1)
class WidgetEvent : public Signal<Value...> {
public:
    void Emit(Value... value) const {
        if (!bound_.IsEmpty()) bound_.Invoke(JsonNode(ToJson(value)...));
        Signal<Value...>::Emit(value...);
    }

private:
    friend CodecFor<WidgetEvent>;

    BoundOperations bound_;
};

template <class... Value>
struct CodecFor<WidgetEvent<Value...>> : Codec {
    using Event = WidgetEvent<Value...>;

    bool Read(void* event, const JsonNode& json, Reading& reading) const override {
        const JsonNode sample = JsonNode(ToJson(std::remove_cvref_t<Value>{})...);
        return static_cast<Event*>(event)->bound_.Read(json, sizeof...(Value) ? &sample : nullptr, reading);
    }
    JsonNode Write(const void*) const override { return nullptr; }
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override {
        static_cast<Event*>(to)->bound_.CopyFrom(static_cast<const Event*>(from)->bound_, counterparts);
    }
};

}  // namespace dezaz
