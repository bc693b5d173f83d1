#pragma once

#include <string>
#include <string_view>

#include "engine/reflect/Codec.h"

namespace dezaz {

// A stored tree of objects that Instantiate copies; engine/templates/README.md describes the files.
class Template {
public:
    Template() = default;

    // By its path among the resources without ".xml", or by the file's name alone. Absent when there is none.
    static Template Find(std::string_view name);

    explicit operator bool() const { return !path_.empty(); }
    const std::string& Path() const { return path_; }
    bool operator==(const Template&) const = default;

private:
    std::string path_;
};

template <>
struct CodecFor<Template> : TextCodec<Template> {
    Result<Template> Parse(std::string_view name) const override;
    std::string Print(const Template& value) const override { return value.Path(); }
    bool IsRequiredByDefault() const override { return true; }
};

}  // namespace dezaz
