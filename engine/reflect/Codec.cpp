#include "engine/reflect/Codec.h"

#include "engine/base/Format.h"

namespace dezaz {
namespace {

std::string_view KindInWords(const JsonNode& json) {
    constexpr std::string_view words[] = {"null",   "a boolean", "a whole number", "a decimal number",
                                          "a text", "a list",    "an object"};
    return words[static_cast<std::size_t>(json.GetKind())];
}

}  // namespace

bool Reading::Fail(std::string problem) {
    problem_ = std::move(problem);
    path_.clear();
    return false;
}

bool Reading::Expected(std::string_view wanted, const JsonNode& found) {
    // A value from a server stays out of the message: it ends in a log, and may be a secret.
    if (Authored() && found.IsString()) return Fail(Format("expected {}, found \"{}\"", wanted, found.AsString()));
    return Fail(Format("expected {}, found {}", wanted, KindInWords(found)));
}

bool Reading::FailedIn(std::string_view member) {
    path_.insert(0, Format(".{}", member));
    return false;
}

bool Reading::FailedAt(std::size_t index) {
    path_.insert(0, Format("[{}]", index));
    return false;
}

std::string Reading::Problem() const {
    if (path_.empty()) return problem_;
    return Format("{}: {}", path_.substr(path_.starts_with('.') ? 1 : 0), problem_);
}

}  // namespace dezaz
