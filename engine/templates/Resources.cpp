/*
 * Offers the shared resource library to the rest of the engine: loading configuration assets,
 * defining and reloading files, listing templates and checking everything. Whether a file is an
 * asset, a part or a whole template is decided from its document, so listing and checking parse
 * each file they have to classify. Checking reads assets and builds whole templates in both sample
 * data forms, while parts are only covered through the templates that use them.
 */
#include "engine/templates/Resources.h"

#include <algorithm>

#include "engine/templates/ResourceLibrary.h"

namespace dezaz::Resources {
namespace {

bool HoldsSlot(const XmlElement& element) {
    return element.tag == "Slot" || std::any_of(element.children.begin(), element.children.end(), HoldsSlot);
}

// A part may leave parameters and operations to its user, so by itself it is not whole.
bool IsPart(const std::string& path) {
    const XmlElement& root = ResourceLibrary::Get().Document(path);
    return path.starts_with("Parts/") || root.Find("params") || HoldsSlot(root);
}

void Check(const std::string& path) {
    ResourceLibrary& library = ResourceLibrary::Get();
    if (library.AssetType(path)) {
        const Result<Instance> asset = library.Asset(path);
        Expect(asset, "{}", asset.Message());
    } else if (!IsPart(path)) {
        library.Prototype(path, SampleData::Without);
        library.Prototype(path, SampleData::With);
    }
}

}  // namespace

std::shared_ptr<void> Load(std::string_view path, const TypeInfo& type) {
    // A failure, such as an unknown name, becomes an empty Instance and so null, whereas a broken
    // file still throws.
    return ResourceLibrary::Get().Asset(path).ValueOr({}).As(type);
}

std::vector<std::shared_ptr<void>> LoadAll(std::string_view folder, const TypeInfo& type) {
    // The added slash keeps "Enemies" from also matching "EnemiesOld/Boss"; an empty folder gives
    // an empty prefix, which every path matches.
    const std::string prefix = Format(folder.empty() || folder.ends_with('/') ? "{}" : "{}/", folder);
    std::vector<std::shared_ptr<void>> assets;
    for (const std::string& path : ResourceLibrary::Get().Paths()) {
        if (!path.starts_with(prefix)) continue;
        // Reading an asset loads its pictures, figures and sounds, so the class is asked first.
        const TypeInfo* assetType = ResourceLibrary::Get().AssetType(path);
        if (!assetType || !assetType->IsA(type)) continue;
        if (std::shared_ptr<void> asset = Load(path, type)) assets.push_back(std::move(asset));
    }
    return assets;
}

void Define(std::string_view path, std::string xml) {
    ResourceLibrary::Get().Define(std::string(path), std::move(xml));
}

bool ReloadIfChanged() {
    return ResourceLibrary::Get().ReloadIfChanged();
}

std::vector<std::string> ListTemplates() {
    std::vector<std::string> paths = ResourceLibrary::Get().Paths();
    std::erase_if(paths, [](const std::string& path) {
        // Scenes are ruled out by path first, so they are not parsed here.
        return path.starts_with(ResourceLibrary::scenesFolder) || ResourceLibrary::Get().AssetType(path) ||
               IsPart(path);
    });
    return paths;
}

std::vector<std::string> CheckAll() {
    std::vector<std::string> errors;
    for (const std::string& path : ResourceLibrary::Get().Paths()) {
        // Catching inside the loop lets the remaining files be checked after one fails.
        try {
            Check(path);
        } catch (const Error& error) {
            // An error in a part shows in every template that uses it.
            errors.push_back(std::string_view(error.what()).starts_with(path + ".xml:")
                                 ? error.what()
                                 : Format("{} (used by {})", error.what(), path));
        }
    }
    return errors;
}

}  // namespace dezaz::Resources
