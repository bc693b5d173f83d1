/*
 * Keeps at most one outstanding code for each contact in the world's "codes" state, together with
 * its expiry time and a count of misses. Sending writes the entry and prints the code; checking
 * compares against it and then counts a miss, reports expiry or uses the code up. Each access goes
 * through NormalContact, so different spellings of a number meet in the same entry. The state
 * belongs to the World, so short-lived OneTimeCodes objects can share it.
 */
#include "server/account/standin/OneTimeCodes.h"

#include "engine/base/Strings.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/SecureRandom.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

constexpr int codeLifetimeSeconds = 300;
constexpr int triesForACode = 5;
constexpr size_t subscriberDigits = 10;

std::string DrawCode() {
    // The remainder lies in 0 to 8999, so the code lies in 1000 to 9999 and has four digits
    // without a leading zero.
    return ToText(1000 + Crc32(SecureRandomBytes(4)) % 9000);
}

}  // namespace

void OneTimeCodes::Send(std::string_view recipient, std::string_view fixedCode) {
    const std::string code = fixedCode.empty() ? DrawCode() : std::string(fixedCode);
    const std::int64_t expiresAt = world_.Now().ToUnixSeconds() + codeLifetimeSeconds;
    world_.State("codes").Set(NormalContact(recipient), {{"code", code}, {"expires_at", expiresAt}});
    world_.Print(Format("The code for {} is {}", NormalContact(recipient), code));
}

OneTimeCodes::Verdict OneTimeCodes::Check(std::string_view recipient, std::string_view code) {
    const std::string sent = LastFor(recipient);
    if (sent.empty()) return Verdict::Wrong;
    JsonNode& codes = world_.State("codes");
    if (sent != code) {
        JsonNode& entry = *codes.Find(NormalContact(recipient));
        // The fifth miss removes the entry, after which even the right code is Wrong until a new
        // one is sent.
        if (entry.Set("misses", entry["misses"].AsInt() + 1).AsInt() >= triesForACode)
            codes.Remove(NormalContact(recipient));
        return Verdict::Wrong;
    }
    // Only a matching code can be Expired. One sent at second 1000 still works at 1300 and expires
    // at 1301; its entry stays, so trying again gives the same verdict.
    if (codes[NormalContact(recipient)]["expires_at"].AsLong() < world_.Now().ToUnixSeconds()) return Verdict::Expired;
    codes.Remove(NormalContact(recipient));
    return Verdict::Right;
}

std::string OneTimeCodes::LastFor(std::string_view recipient) const {
    return world_.State("codes")[NormalContact(recipient)]["code"].AsString();
}

void OneTimeCodes::Expire(std::string_view recipient) {
    if (JsonNode* sent = world_.State("codes").Find(NormalContact(recipient))) sent->Set("expires_at", 0);
}

std::string NormalContact(std::string_view contact) {
    if (Contains(contact, "@")) return ToLower(Trim(contact));
    const std::string number = ReplaceAll(ToAsciiDigits(contact), " ", "");
    if (number.size() < subscriberDigits || number.find_first_not_of("+0123456789") != number.npos) return {};
    // "+98 912 123 4567" loses its spaces, keeps its last ten characters, 9121234567, and becomes
    // 09121234567.
    return "0" + number.substr(number.size() - subscriberDigits);
}

}  // namespace dezaz::standin
