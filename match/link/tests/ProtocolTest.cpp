/*
 * Pins down the text that travels between the client and the game server. A packet is a JSON
 * object of an assembly name, a type name and the payload's JSON in Base64. The helpers put such
 * packets together from plain strings, so the expected text does not come from Protocol's own
 * writer. The tests compare that text letter by letter, send the types found by reflection there
 * and back, read some looser forms, and list packets that must be refused.
 */
#include "match/link/Protocol.h"

#include <gtest/gtest.h>

#include "engine/crypto/Encoding.h"
#include "engine/reflect/Json.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/LinkMessages.h"
#include "match/link/contract/StartResponses.h"

namespace dezaz::match {
namespace {

const std::string adapters = "InterfaceAdapters.Contract";
const std::string requests = "GameRules.Application.Contract.Boundary.Input.Requests";
const std::string responses = "GameRules.Application.Contract.Boundary.Output.Responses";
// It has no braces of its own, so a payload puts them around it and adds its request after a
// comma. The one zeroGuid fills both places.
const std::string noIds = Format(R"("matchGuid":"{0}","requesterGuid":"{0}")", zeroGuid);

// Builds .NET's name for a generic type with one argument: the 1 after the backquote is the number
// of arguments, and the double brackets hold the argument with its assembly. The envelope ".E" and
// the record "R" give a name that starts with InterfaceAdapters.Contract.E, then the backquote,
// and then 1[[R, GameRules.Application.Contract.
std::string Wrapped(const std::string& envelope, const std::string& record) {
    return adapters + envelope + "`1[[" + record +
           ", GameRules.Application.Contract, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null]]";
}

std::string LiveName(const std::string& record) {
    return Wrapped(".GameResponse.GeneralResponseModel", responses + record);
}

std::string PacketText(const std::string& typeName, const std::string& payload, const std::string& library = adapters) {
    return Format(R"({"assemblyName":"{}","typeName":"{}","rawData":"{}"})", library, typeName, ToBase64(payload));
}

TEST(Protocol, WritesPacketsAsTheServerExpectsThem) {
    const std::string requestEnvelope = ".GameRequest.GeneralGameRequestModel";
    const std::string zero = zeroGuid;
    // The vote request is named in the type argument itself. The game master's warning goes under
    // the base name Request instead, so its payload needs a "$type" to tell which request it is.
    // In the last case the number 3 becomes the text key "3", and the role becomes an object that
    // has only a "$type".
    const std::pair<Message, std::string> cases[] = {
        {Message::Bare(AuthInfo{"abc"}), PacketText(adapters + ".Authentication.AuthInfo", R"({"authToken":"abc"})")},
        {Message::Bare(Pong()),
         PacketText("Frameworks.Contract._Shared.Pong", R"({"MatchId":")" + zero + R"("})", "Frameworks.Contract")},
        {Message::Of(Envelope::Request, DefenseVoteDemandRequest{{2}, 3}),
         PacketText(Wrapped(requestEnvelope, requests + ".Vote.DefenseVoteDemandRequest"),
                    "{" + noIds + R"(,"request":{"requesterId":2,"Candidate":3}})")},
        {Message::Of(Envelope::Request, GameMasterPublicWarningRequest{{11}, 4}),
         PacketText(Wrapped(requestEnvelope, requests + ".Request"),
                    "{" + noIds + R"(,"request":{"$type":")" + requests +
                        R"(.GameMaster.GameMasterPublicWarningRequest, GameRules.Application.Contract",)"
                        R"("requesterId":11,"Target":4}})")},
        {Message::CatchUp(GameMasterPlayerRoleBinding{{}, {{3, RoleType::Doctor}}}),
         PacketText(Wrapped(".GameResponse.RejoinResponseModel", responses + ".GameMaster.GameMasterPlayerRoleBinding"),
                    R"({"response":{"MatchId":")" + zero + R"(","PlayerRoles":{"3":{"$type":")" + responses +
                        R"(.Roles.DoctorRoleType, GameRules.Application.Contract"}}}})")},
    };
    for (const auto& [message, text] : cases) {
        EXPECT_EQ(Protocol::PackMessage(message), text);
        // Reading the text and writing it again must change nothing, so whatever the writer needs
        // has to survive the reader.
        EXPECT_EQ(Protocol::PackMessage(*Protocol::UnpackMessage(text)), text);
    }
}

TEST(Protocol, EveryRequestAndResponseSurvivesTheWire) {
    // Responses appear twice because they travel in two envelopes, Live and CatchUp, and each has
    // its own type name to write and read.
    const std::pair<Envelope, const TypeInfo*> families[] = {{Envelope::Request, &TypeOf<Request>()},
                                                             {Envelope::Live, &TypeOf<Response>()},
                                                             {Envelope::CatchUp, &TypeOf<Response>()},
                                                             {Envelope::None, &TypeOf<GeneralGameRequestModel>()}};
    for (const auto& [envelope, base] : families) {
        for (const TypeInfo* type : TypesOfKind(*base)) {
            const Message sent(envelope, type->CreateInstance());
            const Result<Message> received = Protocol::UnpackMessage(Protocol::PackMessage(sent));
            // An assertion and not an expectation, because the next lines look into the result.
            // The first type that fails therefore ends the whole test.
            ASSERT_TRUE(received) << received.Message();
            EXPECT_EQ(received->Name(), sent.Name());
            EXPECT_EQ(Protocol::PlainJson(*received), Protocol::PlainJson(sent));
        }
    }
}

TEST(Protocol, ReadsWhatOnlyTheServerWrites) {
    const std::string wizard =
        R"({"$type":")" + responses + R"(.Roles.WizardRoleType, GameRules.Application.Contract"})";
    // The role list comes as an object with its items under "$values", the form Json.NET gives to
    // collections with type names. The list's own "$type" names nothing real and must not matter,
    // and null must be accepted where a profile has no clan or items.
    const std::string start = R"({"response":{"playerLogicalId":1,"profiles":[{"name":"A","clan":null,
        "inventoryItems":null}],"roles":{"$type":"Some.List, Somewhere","$values":[)" +
                              wizard + "]}}}";
    // Another version number, and no culture or key token: the type must be found without
    // comparing these parts.
    const std::string otherVersion = adapters + ".GameResponse.GeneralResponseModel`1[[" + responses +
                                     ".StartGameSuccessResponseModel, GameRules.Application.Contract, Version=9.0]]";
    const Message started = *Protocol::UnpackMessage(PacketText(otherVersion, start));
    EXPECT_EQ(started.As<StartGameSuccessResponseModel>()->roles, std::vector{RoleType::Wizard});
    EXPECT_EQ(started.As<StartGameSuccessResponseModel>()->profiles.at(0).name, "A");

    // The form is days.hours:minutes:seconds.fraction. The second text is 2 * 86400 + 3 * 3600 +
    // 0.25 = 183600.25 seconds, which a double holds exactly, so comparing without a tolerance
    // works.
    for (const auto& [text, seconds] : {std::pair{"00:01:05", 65.0}, {"2.03:00:00.2500000", 183600.25}}) {
        const Duration duration = *FromJson<Duration>(text);
        EXPECT_EQ(duration.TotalSeconds(), seconds);
        EXPECT_EQ(ToJson(duration).AsString(), text);
    }
}

TEST(Protocol, RefusesWhatIsBrokenOrOutsideTheContract) {
    // This name is a good one, so the packets that use it have to be refused for their payload.
    const std::string roleMessage = LiveName(".RoleDistributionResponse");
    // The first four break the packet itself, the next three its type name, and the rest the
    // payload: no response, a role without a type or with a type of another kind, a foreign type
    // for the whole response, arrays 500 deep, and a text as long as the largest packet.
    const std::string packets[] = {
        "",
        "[1]",
        R"({"typeName":"Frameworks.Contract._Shared.Pong"})",
        R"({"typeName":"Frameworks.Contract._Shared.Pong","rawData":"***"})",
        PacketText("Frameworks.Contract._Shared.Pang", "{}"),
        PacketText("Pong", "{}"),
        PacketText(Wrapped(".GameResponse.GeneralResponseModel", "GameConfigDto"), R"({"response":{}})"),
        PacketText(roleMessage, "{}"),
        PacketText(roleMessage, R"({"response":{"Role":{}}})"),
        PacketText(roleMessage, R"({"response":{"Role":{"$type":")" + responses + R"(.LastMoveCard.FaceOffType"}}})"),
        PacketText(roleMessage, R"({"response":{"$type":"Frameworks.Contract._Shared.Pong"}})"),
        PacketText(roleMessage, R"({"response":{"x":)" + std::string(500, '[') + std::string(500, ']') + "}}"),
        PacketText(roleMessage, R"({"response":{"x":")" + std::string(Protocol::largestPacket, 'a') + R"("}})"),
    };
    // Refusal means a failed result; an exception would fail the test too. The cut keeps the
    // oversized packet from flooding the output.
    for (const std::string& packet : packets) EXPECT_FALSE(Protocol::UnpackMessage(packet)) << packet.substr(0, 300);
}

}  // namespace
}  // namespace dezaz::match
