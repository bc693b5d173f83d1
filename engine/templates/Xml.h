#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz {

struct SourcePlace {
    std::string file;
    int line = 0;

    // Throws an Error that starts with file and line.
    template <class... Arguments>
    [[noreturn]] void Fail(std::string_view pattern, const Arguments&... arguments) const {
        dezaz::Fail("{}:{}: {}", file, line, Format(pattern, arguments...));
    }
};

struct XmlAttribute {
    std::string name;
    std::string value;
};

struct XmlElement {
    std::string tag;
    SourcePlace place;
    std::vector<XmlAttribute> attributes;
    std::vector<XmlElement> children;
    std::string text;

    // Throws an Error when the text is not well-formed.
    static XmlElement Parse(std::string_view xml, const std::string& file);

    const std::string* Find(std::string_view attribute) const;
    // The place of the innermost element on a path such as "tabs[2].title", whatever follows the path.
    const SourcePlace& PlaceOf(std::string_view path) const;
    // The element as codecs read it: a list of its <item>s, an object of its attributes and children, or its text.
    JsonNode ToValue() const;
};

}  // namespace dezaz
