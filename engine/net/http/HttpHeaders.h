#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace dezaz {

// Header fields in the order they were set. Names are compared without regard to case.
class HttpHeaders {
public:
    using Field = std::pair<std::string, std::string>;

    HttpHeaders() = default;
    HttpHeaders(std::initializer_list<Field> fields) : fields_(fields) {}

    // Replaces the value of a field that is already there.
    void Set(std::string_view name, std::string value);
    void SetAll(const HttpHeaders& others);

    bool Contains(std::string_view name) const;
    // Empty when the field is absent.
    std::string Get(std::string_view name) const;

    auto begin() const { return fields_.begin(); }
    auto end() const { return fields_.end(); }

private:
    std::vector<Field> fields_;
};

}  // namespace dezaz
