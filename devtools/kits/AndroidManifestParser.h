#pragma once

#include <functional>
#include <memory>

#include "engine/templates/Xml.h"

namespace dezaz::devtools {

// One element of a manifest. Names keep their prefixes.
struct ManifestNode {
    void AddNodeAsChild(std::shared_ptr<ManifestNode> newNode);
    // Its parent lets go of it, so it ends unless somebody else holds it.
    void RemoveNode();
    // Depth first, this node included; null when none fits.
    ManifestNode* SearchNode(const std::function<bool(const ManifestNode&)>& predicate);

    std::string Name;
    std::vector<XmlAttribute> Attributes;
    std::vector<std::shared_ptr<ManifestNode>> ChildNodes;
    ManifestNode* ParentNode = nullptr;
};

namespace AndroidManifestParser {

// Keeps elements and attributes only. Fails for a file that is missing or not well-formed.
std::shared_ptr<ManifestNode> ParseAndroidManifest(const std::string& filePath);
std::string RegenerateAndroidManifest(const ManifestNode& manifestNode);

}  // namespace AndroidManifestParser

}  // namespace dezaz::devtools
