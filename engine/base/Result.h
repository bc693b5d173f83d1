/*
 * Carries either a value or a failure message back to the caller, who can test it as a bool before
 * reading it. Both constructors convert implicitly, so a function can return a plain T or a
 * Failure. Result<void> has no value to test and keeps a flag instead.
 */
#pragma once

#include <optional>
#include <string>
#include <utility>

#include "engine/base/Error.h"

namespace dezaz {

// A type of its own, so that a Result<std::string> can tell a failure from a value.
struct Failure {
    std::string message;
};

// A value or the reason why there is none:  return Failure{Format("no member {}", name)};
template <class T = void>
class [[nodiscard]] Result {
public:
    Result(T value) : value_(std::move(value)) {}
    Result(Failure failure) : failure_(std::move(failure)) {}

    explicit operator bool() const { return value_.has_value(); }
    const Failure& GetFailure() const { return failure_; }
    const std::string& Message() const { return failure_.message; }

    // These throw the failure as an Error.
    T& operator*() { return Expect(value_, "{}", failure_.message), *value_; }
    const T& operator*() const { return Expect(value_, "{}", failure_.message), *value_; }
    // Goes through operator*, so it checks as well.
    T* operator->() { return &**this; }
    const T* operator->() const { return &**this; }

    T ValueOr(T fallback) const { return value_ ? *value_ : std::move(fallback); }

private:
    std::optional<T> value_;
    // Its message stays empty on success.
    Failure failure_;
};

// Success is  return {};
template <>
class [[nodiscard]] Result<void> {
public:
    Result() = default;
    Result(Failure failure) : succeeded_(false), failure_(std::move(failure)) {}

    explicit operator bool() const { return succeeded_; }
    const Failure& GetFailure() const { return failure_; }
    const std::string& Message() const { return failure_.message; }

private:
    bool succeeded_ = true;
    Failure failure_;
};

}  // namespace dezaz
