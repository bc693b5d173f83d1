/*
 * Parses XML text with expat into a tree of elements, then finds attributes and places in it and
 * converts it to JSON. The expat handlers share a stack of open elements: a start tag pushes one,
 * text goes to the top one, and an end tag moves the top one into the children of the one below.
 * Each parsed element keeps its file and line, so that a later error about a field can still name
 * its place.
 */
#include "engine/templates/Xml.h"

#include <expat.h>

#include <algorithm>
#include <memory>

#include "engine/base/Strings.h"

namespace dezaz {
namespace {

struct XmlTreeBuilder {
    XML_Parser parser;
    const std::string& file;
    // The elements that are still open, below one that stands for the document.
    std::vector<XmlElement> open{1};

    // The line is wherever the parser stands now, so this is meaningful only inside a handler or
    // right after a failed parse.
    SourcePlace Place() const { return {file, static_cast<int>(XML_GetCurrentLineNumber(parser))}; }

    static void OnStart(void* self, const char* tag, const char** attributes) {
        auto& builder = *static_cast<XmlTreeBuilder*>(self);
        XmlElement& element = builder.open.emplace_back(XmlElement{tag, builder.Place()});
        // Expat passes names and values in turn, ended by a null pointer.
        for (; *attributes; attributes += 2) element.attributes.push_back({attributes[0], attributes[1]});
    }

    static void OnText(void* self, const char* text, int length) {
        // Expat may deliver one run of text in several pieces, so the text is appended and not
        // assigned.
        static_cast<XmlTreeBuilder*>(self)->open.back().text.append(text, length);
    }

    static void OnEnd(void* self, const char*) {
        std::vector<XmlElement>& open = static_cast<XmlTreeBuilder*>(self)->open;
        // The element is moved out before the pop destroys it. The document's own entry stays at
        // the bottom, so there is a parent even for the root.
        XmlElement closed = std::move(open.back());
        open.pop_back();
        open.back().children.push_back(std::move(closed));
    }
};

}  // namespace

XmlElement XmlElement::Parse(std::string_view xml, const std::string& file) {
    const std::unique_ptr<XML_ParserStruct, void (*)(XML_Parser)> parser(XML_ParserCreate("UTF-8"), XML_ParserFree);
    XmlTreeBuilder builder{parser.get(), file};
    XML_SetUserData(parser.get(), &builder);
    XML_SetElementHandler(parser.get(), XmlTreeBuilder::OnStart, XmlTreeBuilder::OnEnd);
    XML_SetCharacterDataHandler(parser.get(), XmlTreeBuilder::OnText);
    if (XML_Parse(parser.get(), xml.data(), static_cast<int>(xml.size()), true) != XML_STATUS_OK) {
        builder.Place().Fail("{}", XML_ErrorString(XML_GetErrorCode(parser.get())));
    }
    // A document that parsed without error has exactly one root element, so front() exists.
    return std::move(builder.open.front().children.front());
}

const std::string* XmlElement::Find(std::string_view attribute) const {
    for (const XmlAttribute& candidate : attributes) {
        if (candidate.name == attribute) return &candidate.value;
    }
    return nullptr;
}

// For "leaves[1].page: is required" the steps are the child "leaves", then its second child. If
// that one has "page" only as an attribute or not at all, the search ends there and its own place
// is returned.
const SourcePlace& XmlElement::PlaceOf(std::string_view path) const {
    if (path.starts_with('.')) path.remove_prefix(1);
    for (std::size_t index = 0; index < children.size(); ++index) {
        const std::string step = path.starts_with('[') ? Format("[{}]", index) : children[index].tag;
        // A step must be followed by a dot, a bracket or a colon, so a child "tab" does not match
        // "tabs[2]".
        if (path.starts_with(step) && path.find_first_of(".[:", step.size()) == step.size()) {
            return children[index].PlaceOf(path.substr(step.size()));
        }
    }
    return place;
}

JsonNode XmlElement::ToValue() const {
    if (attributes.empty() && children.empty()) return IsBlank(text) ? "" : text;
    if (!IsBlank(text)) place.Fail("<{}> holds both text and fields", tag);

    JsonNode value;
    const auto isItem = [](const XmlElement& child) { return child.tag == "item"; };
    // With an attribute present, items are ordinary fields, and a second one then fails as given
    // twice.
    if (attributes.empty() && std::all_of(children.begin(), children.end(), isItem)) {
        for (const XmlElement& item : children) value.Add(item.ToValue());
        return value;
    }
    for (const auto& [name, written] : attributes) value.Set(name == "class" ? "$type" : name, written);
    for (const XmlElement& child : children) {
        // This also catches a child that repeats an attribute, as in <a b="1"><b/></a>.
        if (value.Contains(child.tag)) child.place.Fail("\"{}\" is given twice", child.tag);
        value.Set(child.tag, child.ToValue());
    }
    return value;
}

}  // namespace dezaz
