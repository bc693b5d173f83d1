#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/reflect/TypeInfo.h"

// The XML files of all resources folders: configuration assets, templates and scenes. A path has no ".xml", and a
// file's name alone serves where only one file has it. A broken file throws an Error that names file and line.
namespace dezaz::Resources {

// The untyped forms of Load and LoadAll.
std::shared_ptr<void> Load(std::string_view path, const TypeInfo& type);
std::vector<std::shared_ptr<void>> LoadAll(std::string_view folder, const TypeInfo& type);

// The configuration asset, which all callers share. Null when there is none, or when it is not a T.
template <class T>
std::shared_ptr<T> Load(std::string_view path) {
    return std::static_pointer_cast<T>(Load(path, TypeOf<T>()));
}

// Every asset below the folder that is a T, in the order of their paths.
template <class T>
std::vector<std::shared_ptr<T>> LoadAll(std::string_view folder) {
    std::vector<std::shared_ptr<T>> assets;
    for (const auto& asset : LoadAll(folder, TypeOf<T>())) assets.push_back(std::static_pointer_cast<T>(asset));
    return assets;
}

// Adds or replaces a file until the engine ends, without touching the disk.
void Define(std::string_view path, std::string xml);

// Forgets all that was read if a file has been saved since, and says so. Objects made earlier stay as they are.
bool ReloadIfChanged();

// The paths of the templates that can be shown by themselves: no parts and no scenes.
std::vector<std::string> ListTemplates();

// Reads every file against its classes, with and without sample data, and returns the errors. Nothing wakes.
std::vector<std::string> CheckAll();

}  // namespace dezaz::Resources
