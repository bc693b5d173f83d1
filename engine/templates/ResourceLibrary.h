#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "engine/reflect/TypeInfo.h"
#include "engine/templates/Xml.h"

namespace dezaz {

class SceneObject;

enum class SampleData { Without, With };

// The resource files and all that has been made of them. For engine/templates only.
class ResourceLibrary {
public:
    static constexpr std::string_view scenesFolder = "Scenes/";

    static ResourceLibrary& Get();
    ResourceLibrary();

    std::vector<std::string> Paths() const;
    // The path that a path or a bare file name stands for; empty when there is no such file.
    std::string Resolve(std::string_view name) const;
    // Empty for a file that is not on the disk.
    std::string PathOnDisk(std::string_view path) const;

    const XmlElement& Document(const std::string& path);
    const SceneObject& Prototype(const std::string& path, SampleData sampleData);
    // The class of a configuration asset; null for a template.
    const TypeInfo* AssetType(const std::string& path);
    Result<Instance> Asset(std::string_view name);

    void Define(const std::string& path, std::string xml);
    bool ReloadIfChanged();

private:
    struct File {
        std::string pathOnDisk;
        std::optional<std::string> definedText;
        std::optional<std::int64_t> savedAtWhenRead;
        std::optional<XmlElement> document;
        std::shared_ptr<SceneObject> prototypeHolders[2];
        Instance asset;
        bool isAssetBeingRead = false;
    };

    void AddFolder(const std::string& folder);
    File& Add(const std::string& path);
    void ForgetAll();

    std::map<std::string, File, std::less<>> files_;
    std::multimap<std::string, std::string, std::less<>> pathsByFileName_;
};

}  // namespace dezaz
