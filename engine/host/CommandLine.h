#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>

namespace dezaz {

// An option of the client. Any folder adds its own, as a constant at file scope:
//
//   const CommandLineOption matchOption("--match", "SEED", "play an offline match dealt from SEED");
struct CommandLineOption {
    // An option whose valueName is empty is a switch and takes no value.
    CommandLineOption(std::string_view name, std::string_view valueName, std::string_view help);

    std::string_view name;
    std::string_view valueName;
    std::string_view help;
};

class CommandLine {
public:
    // Fails, saying what to do, on an unknown option or a missing value.
    static CommandLine Parse(std::span<const std::string> arguments);
    static std::string Help();

    bool Has(const CommandLineOption& option) const;
    std::string Text(const CommandLineOption& option, std::string_view fallback = {}) const;
    // Fails when the value is not a number.
    double Number(const CommandLineOption& option, double fallback = 0) const;

private:
    std::map<std::string, std::string, std::less<>> values_;
};

}  // namespace dezaz
