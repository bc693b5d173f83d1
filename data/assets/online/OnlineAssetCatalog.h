#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace dezaz::data {

// Where each asset can be downloaded.
class OnlineAssetCatalog {
public:
    using Links = std::map<std::string, std::string>;

    virtual ~OnlineAssetCatalog() = default;
    virtual std::optional<std::string> TryGetLink(const std::string& id) const = 0;
    // The map is shared, not copied; null is an empty one.
    virtual void SetLinks(std::shared_ptr<const Links> links) = 0;
};

class OnlineAssetCatalogImplementation final : public OnlineAssetCatalog {
public:
    std::optional<std::string> TryGetLink(const std::string& id) const override {
        return links_ && links_->contains(id) ? std::optional(links_->at(id)) : std::nullopt;
    }
    void SetLinks(std::shared_ptr<const Links> links) override { links_ = std::move(links); }

private:
    std::shared_ptr<const Links> links_;
};

}  // namespace dezaz::data
