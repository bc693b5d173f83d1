/*
 * Turns the backend's answer to a join question into the addresses and keys of the match and voice
 * servers, or into the ban behind a refusal. CanJoinResponseData reads the whole answer while it
 * is built, and its MatchServers member walks the server list and lets ReadSetting pick out the
 * settings it knows. Nothing reaches the data store until Store is called, so an answer can be
 * read and dropped without touching the values of the session.
 */
#include "meta/matchentry/JoinRequests.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"

namespace dezaz::meta {

using data::Field;
using server::GetBoolean;
using server::GetInt;
using server::GetString;

MatchServers::MatchServers(const JsonNode& servers) {
    // Entries of an unknown type change nothing, and of two entries with the same type the later
    // one wins.
    for (const JsonNode& entry : servers.Items()) {
        const std::string type = GetString(entry["type"], "name");
        if (type == "nakama2") {
            nakamaIP = GetString(entry, "ip");
            nakamaPort = GetInt(entry, "port");
        }
        for (const JsonNode& setting : entry["config"].Items())
            ReadSetting(type, GetString(setting, "name"), setting["config"]);
    }
}

void MatchServers::ReadSetting(std::string_view serverType, std::string_view name, const JsonNode& config) {
    constexpr char unset[] = "~";
    if (serverType == "nakama2" && name == "nakama2_client_key") {
        nakamaServerKey = GetString(config, "key");
        scheme = GetString(config, "scheme");
    } else if (serverType == "vivox" && name == "vivox_creds") {
        vivoxActive = GetBoolean(config, "active");
        vivoxDomain = GetString(config, "domain", unset);
        vivoxIssuer = GetString(config, "issuer", unset);
        vivoxServerURI = GetString(config, "server", unset);
        vivoxSecretKey = GetString(config, "secret_key", unset);
    } else if (serverType == "photon_voice" && name == "photon_voice_creds") {
        photonVoiceActive = GetBoolean(config, "active");
        photonVoiceUrl = GetString(config, "url", unset);
        photonVoicePort = GetInt(config, "port");
    }
}

void MatchServers::Store() const {
    Field<data::NakamaIP>().SetValue(nakamaIP);
    Field<data::NakamaPort>().SetValue(nakamaPort);
    Field<data::NakamaScheme>().SetValue(scheme);
    // The answer carries no query, so this empties whatever an earlier match left in the field.
    Field<data::NakamaMatchmakingQuery>().SetValue("");
    Field<data::NakamaServerKey>().SetValue(nakamaServerKey);
    Field<data::VivoxServerURI>().SetValue(vivoxServerURI);
    Field<data::VivoxIssuer>().SetValue(vivoxIssuer);
    Field<data::VivoxDomain>().SetValue(vivoxDomain);
    Field<data::VivoxSecretKey>().SetValue(vivoxSecretKey);
    Field<data::VivoxActive>().SetValue(vivoxActive);
    Field<data::PhotonVoiceActive>().SetValue(photonVoiceActive);
    Field<data::PhotonVoiceUrl>().SetValue(photonVoiceUrl);
    Field<data::PhotonVoicePort>().SetValue(photonVoicePort);
}

CanJoinResponseData::CanJoinResponseData(const JsonNode& node)
    : canJoin(node.Contains("servers")), servers(node["servers"]), code(node["code"].AsString()) {
    // Ban times are read only under this one code, so any other refusal leaves both optionals
    // empty.
    if (canJoin || code != "you_are_blocked") return;
    unblockTime = node["block_info"]["un_block_time"].AsLong();
    if (const JsonNode& ban = node["god_block_info"]; ban["is_blocked"].AsBool()) {
        godUnblockTime = ban["un_block_time"].AsLong();
        godBlockReason = ban["block_reason"].AsString();
    }
}

}  // namespace dezaz::meta
