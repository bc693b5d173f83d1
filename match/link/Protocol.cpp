/*
 * Turns messages into packets and back. PackMessage writes the record as JSON, puts it under its
 * envelope's member and stores the payload in Base64 beside a type name. UnpackMessage goes the
 * other way: the type name's prefix gives the envelope, the rest gives the record's type, and only
 * then is the payload read. One table of wrappings serves both directions. Packing throws for a
 * type outside the contract, while unpacking returns a Failure for input it cannot read.
 */
#include "match/link/Protocol.h"

#include "engine/base/Strings.h"
#include "engine/crypto/Encoding.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match::Protocol {
namespace {

struct Wrapping {
    Envelope envelope;
    // The type's name up to its argument.
    std::string_view prefix;
    // The key under which the payload holds the record.
    std::string_view member;
};

// Envelope::None has no row: such a message travels under its own type name, with its record as
// the whole payload.
constexpr Wrapping wrappings[] = {
    {Envelope::Live, NS_ADAPTERS ".GameResponse.GeneralResponseModel`1[[", "response"},
    {Envelope::CatchUp, NS_ADAPTERS ".GameResponse.RejoinResponseModel`1[[", "response"},
    {Envelope::Request, NS_ADAPTERS ".GameRequest.GeneralGameRequestModel`1[[", "request"},
};

// Empty for a name outside the contract.
std::string_view LibraryOf(std::string_view fullName) {
    // The dot is part of the match, so a namespace that merely begins with the same letters does
    // not pass. The name returned leaves it out.
    for (const std::string_view library : {NS_GAME_RULES ".", NS_ADAPTERS ".", NS_FRAMEWORKS "."}) {
        if (fullName.starts_with(library)) return library.substr(0, library.size() - 1);
    }
    return {};
}

// What follows a comma (library, version, culture, key) does not count.
const TypeInfo* FindContractType(std::string_view name) {
    name = name.substr(0, name.find_first_of(",]"));
    if (LibraryOf(name).empty()) return nullptr;
    const std::vector<const TypeInfo*> types = TypesNamed(name);
    return types.empty() ? nullptr : types.front();
}

// The server expects the game master's tools in an envelope of their base class.
bool TravelsAsPlainRequest(const TypeInfo& type) {
    return type.IsA<GameMasterInstantEliminationRequest>() || type.IsA<GameMasterNightEliminationRequest>() ||
           type.IsA<GameMasterPrivateWarningRequest>() || type.IsA<GameMasterPublicWarningRequest>() ||
           type.IsA<GameMasterRevokeVotePermissionRequest>() || type.IsA<GameMasterSkipTurnRequest>();
}

JsonNode WithTypeName(const TypeInfo& type, const JsonNode& record) {
    std::vector<JsonNode::Member> members = record.Members();
    // Goes ahead of the record's own members, as "full name, library".
    members.emplace(members.begin(), "$type", Format("{}, {}", type.FullName(), LibraryOf(type.FullName())));
    return JsonNode::Object(std::move(members));
}

std::string Packet(std::string_view library, std::string_view typeName, const JsonNode& payload) {
    return JsonNode{{"assemblyName", library}, {"typeName", typeName}, {"rawData", ToBase64(payload.Dump())}}.Dump();
}

// The server writes a list that it holds by an interface as {"$type": ..., "$values": [...]}.
JsonNode WithPlainLists(const JsonNode& json) {
    // The wrapper gives way to its list, at any depth: {"a": {"$type": "L", "$values": [1, 2]}}
    // becomes {"a": [1, 2]}. A "$type" without "$values" stays, since ReadMessage needs it.
    if (const JsonNode* values = json.Find("$values")) return WithPlainLists(*values);
    if (json.IsArray()) {
        std::vector<JsonNode> items;
        for (const JsonNode& item : json.Items()) items.push_back(WithPlainLists(item));
        return JsonNode::Array(std::move(items));
    }
    if (!json.IsObject()) return json;
    std::vector<JsonNode::Member> members;
    for (const auto& [key, value] : json.Members()) members.emplace_back(key, WithPlainLists(value));
    return JsonNode::Object(std::move(members));
}

Result<JsonNode> ReadPayload(const JsonNode& rawData) {
    const std::optional<std::string> text = FromBase64(rawData.AsString());
    if (!rawData.IsString() || !text) return Failure{"the packet has no readable rawData"};
    Result<JsonNode> payload = JsonNode::Parse(*text);
    // The text search spares payloads without such lists a rebuild of the whole tree.
    if (payload && Contains(*text, "\"$values\"")) return WithPlainLists(*payload);
    return payload;
}

Result<Message> ReadMessage(Envelope envelope, const TypeInfo& declared, const JsonNode& json) {
    const JsonNode* named = json.Find("$type");
    // A "$type" in the record wins over the declared type, but must name that type or one derived
    // from it. So a declared Request may arrive as a GameMasterSkipTurnRequest, while an unrelated
    // type of the contract is refused.
    const TypeInfo* type = named ? FindContractType(named->AsString()) : &declared;
    if (!type || !type->IsA(declared)) return Failure{Format("\"$type\" names no kind of {}", declared.Name())};

    Instance record = type->CreateInstance();
    Reading reading;
    if (!ReadRecord(*type, record.address.get(), json, reading)) {
        return Failure{Format("{}: {}", type->Name(), reading.Problem())};
    }
    return Message(envelope, std::move(record));
}

}  // namespace

std::string PackMessage(const Message& message) {
    const TypeInfo& type = message.Type();
    const std::string_view library = LibraryOf(type.FullName());
    Expect(!library.empty(), "{} is no message of the game server", type.Name());
    JsonNode record = WriteRecord(type, message.Record());

    for (const Wrapping& wrapping : wrappings) {
        if (wrapping.envelope != message.GetEnvelope()) continue;
        const bool isRequest = wrapping.envelope == Envelope::Request;
        const TypeInfo& declared = isRequest && TravelsAsPlainRequest(type) ? TypeOf<Request>() : type;
        JsonNode payload = JsonNode::Object();
        // The sender's fields stand beside the record in the payload. Without a sender they go out
        // with their default values.
        if (isRequest) payload = ToJson(message.sender ? *message.sender : GeneralGameRequestModel());
        // Where the envelope names only the base class, the record must name its real type itself,
        // or the receiver could not tell which request it is.
        payload.Set(wrapping.member, declared == type ? std::move(record) : WithTypeName(type, record));
        // The closing brackets match the two that end the prefix. The library inside them is the
        // record's own, while the packet as a whole names the adapters' library, where the
        // envelope's class lives.
        const std::string typeName = Format("{}{}, {}, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null]]",
                                            wrapping.prefix, declared.FullName(), library);
        return Packet(NS_ADAPTERS, typeName, payload);
    }
    return Packet(library, type.FullName(), record);
}

Result<Message> UnpackMessage(std::string_view bytes) {
    // Checked before any parsing, so an oversized packet costs no more than this. Exactly
    // 1,048,576 bytes still pass.
    if (bytes.size() > largestPacket) return Failure{Format("the packet has {} bytes", bytes.size())};
    const Result<JsonNode> packet = JsonNode::Parse(bytes);
    if (!packet) return packet.GetFailure();

    const std::string_view typeName = (*packet)["typeName"].AsString();
    const Wrapping* wrapping = nullptr;
    for (const Wrapping& each : wrappings) {
        // No prefix begins another, so at most one row fits.
        if (typeName.starts_with(each.prefix)) wrapping = &each;
    }
    // Past the prefix the name starts with the record's type. Without a wrapping it is the whole
    // name.
    const std::string_view recordName = typeName.substr(wrapping ? wrapping->prefix.size() : 0);
    const TypeInfo* type = FindContractType(recordName);
    // Cut to 200 characters and written as JSON, so that a long or odd name stays readable in the
    // log.
    if (!type) return Failure{Format("the type {} is unknown", JsonNode(recordName.substr(0, 200)).Dump())};

    const Result<JsonNode> payload = ReadPayload((*packet)["rawData"]);
    if (!payload) return payload.GetFailure();
    if (!wrapping) return ReadMessage(Envelope::None, *type, *payload);

    Result<Message> message = ReadMessage(wrapping->envelope, *type, (*payload)[wrapping->member]);
    // The sender is read from the payload itself, not from the record's member, just as
    // PackMessage wrote it.
    if (message && wrapping->envelope == Envelope::Request) {
        const Result<GeneralGameRequestModel> sender = FromJson<GeneralGameRequestModel>(*payload);
        if (!sender) return sender.GetFailure();
        message->sender = std::make_shared<GeneralGameRequestModel>(*sender);
    }
    return message;
}

std::string PlainJson(const Message& message) {
    return WriteRecord(message.Type(), message.Record()).Dump();
}

}  // namespace dezaz::match::Protocol
