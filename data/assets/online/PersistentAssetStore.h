#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace dezaz::data {

// Keeps downloaded payloads as they came. Nothing expires.
class PersistentAssetStore {
public:
    virtual ~PersistentAssetStore() = default;
    virtual std::optional<std::string> TryRead(const std::string& id) const = 0;
    virtual void Write(const std::string& id, std::string_view bytes) = 0;
    virtual void Remove(const std::string& id) = 0;
};

// One file for each id, in a sub-folder of the data folder.
class FilePersistentAssetStore final : public PersistentAssetStore {
public:
    explicit FilePersistentAssetStore(std::string_view subFolder);

    std::optional<std::string> TryRead(const std::string& id) const override;
    void Write(const std::string& id, std::string_view bytes) override;
    void Remove(const std::string& id) override;

private:
    std::string PathFor(const std::string& id) const;

    std::string root_;
};

}  // namespace dezaz::data
