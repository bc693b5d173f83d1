#pragma once

#include <string>
#include <string_view>

namespace dezaz::standin {

class World;

// The codes that the backend "sends". Its console shows them; a test reads one with
//   OneTimeCodes(*backend.Lock()).LastFor("09121234567")
class OneTimeCodes {
public:
    enum class Verdict { Right, Wrong, Expired };

    explicit OneTimeCodes(World& world) : world_(world) {}

    // A code is drawn unless one is given. It replaces the recipient's earlier one.
    void Send(std::string_view recipient, std::string_view fixedCode = {});
    // A right code is used up, and so is one that has been missed five times.
    Verdict Check(std::string_view recipient, std::string_view code);

    // Empty when none is outstanding.
    std::string LastFor(std::string_view recipient) const;
    void Expire(std::string_view recipient);

private:
    World& world_;
};

// The one spelling under which the backend knows a contact: "09121234567", or an e-mail address in lower case.
// Empty for a text that is neither.
std::string NormalContact(std::string_view contact);

}  // namespace dezaz::standin
