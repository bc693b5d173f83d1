/*
 * Reads an Android manifest into a tree of nodes that can be searched and changed, and writes such
 * a tree back as text. Parents own their children through shared pointers, while a child points
 * back with a plain pointer that AddNodeAsChild and RemoveNode keep in step with ChildNodes.
 */
#include "devtools/kits/AndroidManifestParser.h"

#include "engine/base/Files.h"
#include "engine/base/Strings.h"

namespace dezaz::devtools {
namespace {

// Children are linked through AddNodeAsChild, not pushed directly, because RemoveNode depends on
// the ParentNode it sets.
std::shared_ptr<ManifestNode> ReadManifestNode(const XmlElement& element) {
    const auto node = std::make_shared<ManifestNode>(ManifestNode{element.tag, element.attributes});
    for (const XmlElement& child : element.children) node->AddNodeAsChild(ReadManifestNode(child));
    return node;
}

// A reader turns plain line breaks and tabs in an attribute into blanks.
std::string EscapeAttribute(std::string value) {
    // The ampersand must come first. Replaced later, it would also hit the entities already
    // written: "<" would become "&lt;" and then "&amp;lt;". Single quotes can stay, since values
    // are written in double quotes.
    constexpr std::pair<const char*, const char*> entities[] = {{"&", "&amp;"},  {"<", "&lt;"},   {"\"", "&quot;"},
                                                                {"\n", "&#10;"}, {"\r", "&#13;"}, {"\t", "&#9;"}};
    for (const auto& [character, entity] : entities) value = ReplaceAll(value, character, entity);
    return value;
}

void WriteManifestNode(const ManifestNode& node, const std::string& indent, std::string& text) {
    text += indent + "<" + node.Name;
    for (const auto& [name, value] : node.Attributes) text += " " + name + "=\"" + EscapeAttribute(value) + "\"";
    // A node without children closes itself, so the end tag below depends on the same condition.
    text += node.ChildNodes.empty() ? "/>\n" : ">\n";
    for (const auto& child : node.ChildNodes) WriteManifestNode(*child, indent + "  ", text);
    if (!node.ChildNodes.empty()) text += indent + "</" + node.Name + ">\n";
}

}  // namespace

// The node must not be null. It is not taken out of an earlier parent, so call RemoveNode on it
// before moving it.
void ManifestNode::AddNodeAsChild(std::shared_ptr<ManifestNode> newNode) {
    newNode->ParentNode = this;
    ChildNodes.push_back(std::move(newNode));
}

// ParentNode is cleared first because the erase may drop the last owner and end this node; nothing
// of it may be touched afterwards. A root has no parent and is left as it is.
void ManifestNode::RemoveNode() {
    if (ManifestNode* parent = std::exchange(ParentNode, nullptr))
        std::erase_if(parent->ChildNodes, [this](const auto& child) { return child.get() == this; });
}

// A parent is tested before its children, so the outermost match on a branch wins. The pointer
// owns nothing and lasts only as long as the node does.
ManifestNode* ManifestNode::SearchNode(const std::function<bool(const ManifestNode&)>& predicate) {
    if (predicate(*this)) return this;
    for (const auto& child : ChildNodes) {
        if (ManifestNode* found = child->SearchNode(predicate)) return found;
    }
    return nullptr;
}

std::shared_ptr<ManifestNode> AndroidManifestParser::ParseAndroidManifest(const std::string& filePath) {
    const std::optional<std::string> text = ReadFile(filePath);
    Expect(text, "{} cannot be read", filePath);
    return ReadManifestNode(XmlElement::Parse(*text, filePath));
}

// Works from any node, which becomes the unindented root of the text. No XML declaration is
// written.
std::string AndroidManifestParser::RegenerateAndroidManifest(const ManifestNode& manifestNode) {
    std::string text;
    WriteManifestNode(manifestNode, "", text);
    return text;
}

}  // namespace dezaz::devtools
