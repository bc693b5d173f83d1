/*
 * Collects the options that constants all over the program declare, and reads the arguments
 * against them. Each option enters itself into one shared map when it is constructed, so it must
 * exist before Parse or Help runs. Parse stores the values by name, and Has, Text and Number look
 * them up by the option's own name.
 */
#include "engine/host/CommandLine.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/Error.h"

namespace dezaz {
namespace {

// A static inside a function exists as soon as the first option registers, whatever order the
// source files are initialised in.
auto& RegisteredOptions() {
    static std::map<std::string_view, const CommandLineOption*> options;
    return options;
}

}  // namespace

CommandLineOption::CommandLineOption(std::string_view name, std::string_view valueName, std::string_view help)
    : name(name), valueName(valueName), help(help) {
    // The map keeps the address and a view of the name, so an option must outlive its use.
    RegisteredOptions()[name] = this;
}

CommandLine CommandLine::Parse(std::span<const std::string> arguments) {
    CommandLine line;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const auto found = RegisteredOptions().find(arguments[i]);
        Expect(found != RegisteredOptions().end(), "There is no option {}; --help lists them.", arguments[i]);
        const CommandLineOption& option = *found->second;
        // This makes an entry for a switch too, which is what Has finds. A repeated option keeps
        // its last value.
        std::string& value = line.values_[arguments[i]];
        if (option.valueName.empty()) continue;
        Expect(++i < arguments.size(), "Write {} {}.", option.name, option.valueName);
        value = arguments[i];
    }
    return line;
}

std::string CommandLine::Help() {
    constexpr size_t helpColumn = 24;
    std::string text;
    for (const auto& [name, option] : RegisteredOptions()) {
        std::string usage = Format("  {} {}", name, option->valueName);
        usage.resize(std::max(helpColumn, usage.size() + 2), ' ');
        text += usage;
        for (const char letter : option->help) {
            text += letter;
            if (letter == '\n') text.append(helpColumn, ' ');
        }
        text += '\n';
    }
    return text;
}

bool CommandLine::Has(const CommandLineOption& option) const {
    return values_.contains(option.name);
}

std::string CommandLine::Text(const CommandLineOption& option, std::string_view fallback) const {
    const auto found = values_.find(option.name);
    return found == values_.end() ? std::string(fallback) : found->second;
}

double CommandLine::Number(const CommandLineOption& option, double fallback) const {
    if (!Has(option)) return fallback;
    const std::string text = Text(option);
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character it cannot use and accepts "inf", so "1.5s" fails on
    // the end and "inf" on isfinite.
    Expect(error == std::errc() && end == text.data() + text.size() && std::isfinite(number),
           "{} needs a number, not \"{}\".", option.name, text);
    return number;
}

}  // namespace dezaz
