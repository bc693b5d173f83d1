/*
 * Keeps an index of the XML resources by path and makes everything else on demand: the parsed
 * document, the prototypes with and without sample data, and the configuration asset. Each result
 * is stored with its file and handed out again on later requests. Replacing a defined file or
 * noticing a newer one on disk drops all these results at once, so references from Document and
 * Prototype must not be kept beyond that point. The folders are listed only in the constructor, so
 * files added to the disk later are not found.
 */
#include "engine/templates/ResourceLibrary.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Files.h"
#include "engine/base/Global.h"
#include "engine/reflect/RecordCodecs.h"
#include "engine/scene/Scene.h"
#include "engine/templates/DeveloperResources.h"
#include "engine/templates/PrototypeBuilder.h"

namespace dezaz {
namespace {

constexpr std::string_view resourceExtension = ".xml";

std::vector<std::string>& DeveloperFolders() {
    // A local static is made on first use, so folders can be registered during static
    // initialization in any order.
    static std::vector<std::string> names;
    return names;
}

std::int64_t SavedAt(const std::string& pathOnDisk) {
    std::error_code missing;
    // With an error code the call does not throw for a missing file but returns the minimum time,
    // so a file deleted after it was read counts as changed.
    return std::filesystem::last_write_time(pathOnDisk, missing).time_since_epoch().count();
}

class AssetSource final : public AuthoredSource {
    Result<Object*> FindLink(std::string_view, const LinkCodec&) override {
        return Failure{"a configuration asset has no objects to refer to"};
    }
    // Nested assets go through the same library, so they are shared and a cycle among them is
    // noticed.
    Result<Instance> LoadAsset(std::string_view path) override { return ResourceLibrary::Get().Asset(path); }
};

Instance ReadAsset(const TypeInfo& type, const XmlElement& root) {
    if (!type.CanCreate()) root.place.Fail("a {} cannot be created", type.Name());
    const Instance asset = type.CreateInstance();
    AssetSource source;
    Reading reading(&source);
    if (!ReadRecord(type, asset.address.get(), root.ToValue(), reading)) {
        root.PlaceOf(reading.Problem()).Fail("{}", reading.Problem());
    }
    return asset;
}

}  // namespace

ResourceLibrary& ResourceLibrary::Get() {
    return Global<ResourceLibrary>();
}

DeveloperResources::DeveloperResources(std::string folderName) {
    // The library reads this list once, in its constructor; a name added after that has no effect.
    DeveloperFolders().push_back(std::move(folderName));
}

bool DeveloperResources::Holds(std::string_view path) {
    const std::string pathOnDisk = ResourceLibrary::Get().PathOnDisk(path);
    // A file that exists only through Define has an empty path on disk and so does not count.
    return !pathOnDisk.empty() && !pathOnDisk.starts_with(AssetsFolder());
}

ResourceLibrary::ResourceLibrary() {
    AddFolder(AssetsFolder() + "/resources");
    for (const std::string& name : DeveloperFolders()) AddFolder(ProgramFolder() + "/" + name);
}

void ResourceLibrary::AddFolder(const std::string& folder) {
    for (const std::string& name : ListFiles(folder)) {
        if (!name.ends_with(resourceExtension)) continue;
        File& file = Add(name.substr(0, name.size() - resourceExtension.size()));
        // Add returns the existing entry for a known path, so a filled pathOnDisk means that an
        // earlier folder had the same relative path.
        Expect(file.pathOnDisk.empty(), "Two folders have the resource {}", name);
        file.pathOnDisk = folder + "/" + name;
    }
}

std::string ResourceLibrary::PathOnDisk(std::string_view path) const {
    const auto found = files_.find(path);
    return found == files_.end() ? std::string() : found->second.pathOnDisk;
}

ResourceLibrary::File& ResourceLibrary::Add(const std::string& path) {
    const auto [entry, isNew] = files_.try_emplace(path);
    // A scene often shares its name with a class, whose template the bare name then means.
    if (isNew && !path.starts_with(scenesFolder)) pathsByFileName_.emplace(path.substr(path.rfind('/') + 1), path);
    return entry->second;
}

std::vector<std::string> ResourceLibrary::Paths() const {
    std::vector<std::string> paths;
    for (const auto& [path, file] : files_) paths.push_back(path);
    return paths;
}

std::string ResourceLibrary::Resolve(std::string_view name) const {
    // A full path wins over bare names, so a file "Main" at the top is found even if "Menus/Main"
    // exists.
    if (files_.contains(name)) return std::string(name);
    const auto [first, end] = pathsByFileName_.equal_range(name);
    if (first == end) return {};
    if (const auto second = std::next(first); second != end) {
        Fail("Both {} and {} are named {}", first->second, second->second, name);
    }
    return first->second;
}

const XmlElement& ResourceLibrary::Document(const std::string& path) {
    File& file = files_.at(path);
    if (file.document) return *file.document;
    // The time is taken before the reading, so a save that falls in between still shows as a
    // change. Defined text gets no time and is never compared with the disk.
    if (!file.definedText) file.savedAtWhenRead = SavedAt(file.pathOnDisk);
    const std::optional<std::string> text = file.definedText ? file.definedText : ReadFile(file.pathOnDisk);
    Expect(text, "{} cannot be read", file.pathOnDisk);
    // Resources::CheckAll recognizes a file's own errors by this name at the start of the message.
    return file.document.emplace(XmlElement::Parse(*text, Format("{}{}", path, resourceExtension)));
}

const SceneObject& ResourceLibrary::Prototype(const std::string& path, SampleData sampleData) {
    std::shared_ptr<SceneObject>& holder = files_.at(path).prototypeHolders[sampleData == SampleData::With];
    if (!holder) {
        const std::shared_ptr<SceneObject> fresh = Scene::CreateDormantRoot();
        BuildPrototype(path, sampleData, *fresh);
        // Stored only once the build has succeeded: if it throws, the next request builds again
        // instead of finding half a tree.
        holder = fresh;
    }
    return *holder->Children().front();
}

const TypeInfo* ResourceLibrary::AssetType(const std::string& path) {
    const XmlElement& root = Document(path);
    const std::vector<const TypeInfo*> types = TypesNamed(root.tag);
    // A root tag that names no class, or at least one component class, marks a template.
    if (types.empty() || std::any_of(types.begin(), types.end(), IsComponentClass)) return nullptr;
    if (types.size() > 1) root.place.Fail("{} classes are named {}; use the full name", types.size(), root.tag);
    return types.front();
}

Result<Instance> ResourceLibrary::Asset(std::string_view name) {
    const std::string path = Resolve(name);
    if (!path.empty() && files_.at(path).asset.address) return files_.at(path).asset;
    const TypeInfo* type = path.empty() ? nullptr : AssetType(path);
    if (!type) return Failure{Format("there is no configuration asset \"{}\"", name)};

    File& file = files_.at(path);
    // If A refers to B and B to A, the second request for A finds the flag set and fails instead
    // of recursing forever. The flag stays set then, and the outer call clears it.
    if (std::exchange(file.isAssetBeingRead, true)) return Failure{Format("\"{}\" refers to itself", name)};
    try {
        file.asset = ReadAsset(*type, Document(path));
    } catch (...) {
        // Otherwise a later request, after the file was mended, would be taken for a cycle.
        file.isAssetBeingRead = false;
        throw;
    }
    file.isAssetBeingRead = false;
    return file.asset;
}

void ResourceLibrary::Define(const std::string& path, std::string xml) {
    // Must be asked before Add, which creates the entry.
    const bool replaces = files_.contains(path);
    Add(path).definedText = std::move(xml);
    if (replaces) ForgetAll();
}

bool ResourceLibrary::ReloadIfChanged() {
    const bool changed = std::any_of(files_.begin(), files_.end(), [](const auto& entry) {
        return entry.second.savedAtWhenRead && entry.second.savedAtWhenRead != SavedAt(entry.second.pathOnDisk);
    });
    if (changed) ForgetAll();
    return changed;
}

// Any file may be a part of any other, so none is spared.
void ResourceLibrary::ForgetAll() {
    for (auto& [path, file] : files_)
        file = {.pathOnDisk = std::move(file.pathOnDisk), .definedText = std::move(file.definedText)};
}

}  // namespace dezaz
