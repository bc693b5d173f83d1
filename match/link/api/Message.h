#pragma once

#include "engine/reflect/TypeInfo.h"
#include "match/link/contract/GeneralGameRequestModel.h"

namespace dezaz::match {

// What a record is wrapped in on the wire.
enum class Envelope {
    None,
    // GeneralGameRequestModel<T>: a player's request.
    Request,
    // GeneralResponseModel<T>: something that happens now.
    Live,
    // RejoinResponseModel<T>: something that happened before this client looked.
    CatchUp,
};

// A record of the contract, of any type, in its envelope. Copies share the record.
class Message {
public:
    Message(Envelope envelope, Instance record) : envelope_(envelope), record_(std::move(record)) {}

    template <class T>
    static Message Of(Envelope envelope, T record) {
        return {envelope, {std::make_shared<T>(std::move(record)), &TypeOf<T>()}};
    }
    template <class T>
    static Message Live(T response) {
        return Of(Envelope::Live, std::move(response));
    }
    template <class T>
    static Message CatchUp(T response) {
        return Of(Envelope::CatchUp, std::move(response));
    }
    template <class T>
    static Message Bare(T record) {
        return Of(Envelope::None, std::move(record));
    }

    Envelope GetEnvelope() const { return envelope_; }
    Message In(Envelope envelope) const { return {envelope, record_}; }
    const TypeInfo& Type() const { return *record_.type; }
    const void* Record() const { return record_.address.get(); }
    // For the log: "GeneralResponseModel<DayAnnouncementResponse>".
    std::string Name() const;

    // Null unless the record is a T, or derived from it.
    template <class T>
    const T* As() const {
        return static_cast<const T*>(record_.As(TypeOf<T>()).get());
    }
    // Only for the sender, before anybody else has seen the message.
    template <class T>
    T* Edit() {
        return const_cast<T*>(As<T>());
    }

    // The members of a request's envelope.
    std::shared_ptr<const GeneralGameRequestModel> sender;

private:
    Envelope envelope_;
    Instance record_;
};

// The name of the generic class on the wire, without its namespace; empty for None.
std::string_view EnvelopeName(Envelope envelope);

}  // namespace dezaz::match
