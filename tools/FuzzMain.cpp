// libFuzzer's side of the program dezaz_fuzz. tools/fuzz starts it as: dezaz_fuzz --target=NAME CORPUS [-option...]
// Without a target it lists them.

#include <net/if.h>
#include <sched.h>
#include <sys/ioctl.h>
#include <unistd.h>

#include <cstdio>

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/fuzz/JsonMutator.h"

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t maxSize);

namespace {

using namespace dezaz;

// Never destroyed: libFuzzer ends the process while the target's threads still run.
FuzzTarget* target = nullptr;

// A mutated address must not reach a real host, so the process gets a network that has nothing but loopback.
void LeaveTheNetwork() {
    Expect(unshare(CLONE_NEWNET) == 0 || unshare(CLONE_NEWUSER | CLONE_NEWNET) == 0,
           "Fuzzing needs a network namespace: allow user namespaces, or run it as root");
    ifreq loopback{};
    std::snprintf(loopback.ifr_name, sizeof loopback.ifr_name, "lo");
    loopback.ifr_flags = IFF_UP;
    const int control = socket(AF_INET, SOCK_DGRAM, 0);
    Expect(ioctl(control, SIOCSIFFLAGS, &loopback) == 0, "Loopback cannot be brought up");
    close(control);
}

std::string MutateBytes(std::string text) {
    const size_t size = text.size();
    text.resize(size + 32);
    text.resize(LLVMFuzzerMutate(reinterpret_cast<uint8_t*>(text.data()), size, text.size()));
    return text;
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int* argc, char*** argv) {
    constexpr std::string_view option = "--target=";
    const std::vector<std::string> arguments(*argv + 1, *argv + *argc);
    if (arguments.size() < 2 || !arguments[0].starts_with(option)) {
        for (const auto& [name, make] : FuzzRegistration::All()) std::puts(name.c_str());
        std::exit(0);
    }
    LeaveTheNetwork();
    Log::SetEnabled(false);
    target = FuzzRegistration::All().at(arguments[0].substr(option.size()))().release();
    if (!target->IsSearchedForLeaks()) {
        static std::vector<char*> extended(*argv, *argv + *argc);
        static char leakOption[] = "-detect_leaks=0";
        extended.push_back(leakOption);
        *argc = static_cast<int>(extended.size());
        *argv = extended.data();
    }
    // A file in the place of the corpus is a finding to run again.
    if (!arguments[1].ends_with('/')) return 0;
    int number = 0;
    for (const std::string& seed : target->Seeds())
        Expect(WriteFileAtomically(Format("{}seed-{}", arguments[1], ++number), seed), "A seed cannot be written");
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    target->Run({reinterpret_cast<const char*>(data), size});
    return 0;
}

extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t maxSize, unsigned seed) {
    const std::string_view input(reinterpret_cast<const char*>(data), size);
    const auto mutated = seed % 8 == 0 ? std::nullopt : JsonMutator(seed, MutateBytes).Mutate(input);
    if (!mutated || mutated->size() > maxSize) return LLVMFuzzerMutate(data, size, maxSize);
    return mutated->copy(reinterpret_cast<char*>(data), maxSize);
}
