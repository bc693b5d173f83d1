#include "standin/backend/StandIns.h"

#include <cstdio>

#include "engine/base/Error.h"

namespace dezaz::standin {
namespace {

// Filled before main starts and only read afterwards.
std::vector<const CompanionService*>& RegisteredCompanions() {
    static std::vector<const CompanionService*> companions;
    return companions;
}

}  // namespace

CompanionService::CompanionService(std::string_view name, Start start) : name(name), start(start) {
    RegisteredCompanions().push_back(this);
}

StandIns::StandIns(BackendOptions options) : backend_(std::move(options)) {
    for (const CompanionService* companion : RegisteredCompanions()) {
        companions_[companion->name] = companion->start(backend_);
    }
}

void* StandIns::FindCompanion(std::string_view name) const {
    const auto found = companions_.find(name);
    Expect(found != companions_.end(), "No stand-in service is called \"{}\"", name);
    return found->second.get();
}

void PrintToTerminal(const std::string& line) {
    std::printf("[stand-in] %s\n", line.c_str());
    std::fflush(stdout);
}

}  // namespace dezaz::standin
