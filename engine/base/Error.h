#pragma once

#include <stdexcept>
#include <typeinfo>

#include "engine/base/Format.h"

namespace dezaz {

// A broken expectation. It ends the callback, routine or task it was thrown in; the frame loop logs it and goes on.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

template <class... Arguments>
[[noreturn]] void Fail(std::string_view pattern, const Arguments&... arguments) {
    throw Error(Format(pattern, arguments...));
}

template <class Condition, class... Arguments>
void Expect(const Condition& condition, std::string_view pattern, const Arguments&... arguments) {
    if (!condition) Fail(pattern, arguments...);
}

// The class as the source spells it, for messages: "dezaz::Button".
std::string ReadableName(const std::type_info& type);

}  // namespace dezaz
