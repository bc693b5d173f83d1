#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace dezaz {

// Hands generated inputs to one reader of outside text; tools/fuzz runs it. A crash, a hang, a sanitizer's report
// and an exception that leaves Run are findings. It is registered by a constant at file scope:
//
//   const FuzzRegistration jsonTree("json_tree", MakeFuzzTarget<JsonTreeFuzz>);
class FuzzTarget {
public:
    virtual ~FuzzTarget() = default;

    // Sound inputs to begin with. Those that are JSON are mutated value by value as well as byte by byte.
    virtual std::vector<std::string> Seeds() = 0;
    virtual void Run(std::string_view input) = 0;
    // The search for leaks that follows a run which kept memory takes many times as long as the run, when there is much
    // to look through. Without it, a leak is still reported at the end.
    virtual bool IsSearchedForLeaks() const { return true; }
};

template <class T>
std::unique_ptr<FuzzTarget> MakeFuzzTarget() {
    return std::make_unique<T>();
}

struct FuzzRegistration {
    using Make = std::unique_ptr<FuzzTarget> (*)();

    FuzzRegistration(const std::string& name, Make make) { All()[name] = make; }

    static std::map<std::string, Make>& All() {
        static std::map<std::string, Make> targets;
        return targets;
    }
};

}  // namespace dezaz
