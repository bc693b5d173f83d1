#pragma once

#include <string>

namespace dezaz::foundation {

// For developers and tests, while the intro plays: signs up a guest who has been through the choice of name and avatar,
// and holds the splash back until that is done. A device that has an account keeps it.
void SignUpNamedGuest(const std::string& profileName);

}  // namespace dezaz::foundation
