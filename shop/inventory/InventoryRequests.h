/*
 * Pairs each inventory endpoint with the type that reads its reply. A GET request names its
 * response type as the template argument, and that type's constructor takes the reply's JSON.
 * Updates share one POST request without a response type of their own, whose static functions
 * choose the path and build the body. The player's items stay JSON until ToItems or Section is
 * called on the response.
 */
#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/inventory/InventoryRecords.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::shop {

// In the order of their priorities, without those of unknown kinds.
struct InventorySectionGetterResponse : server::IData {
    explicit InventorySectionGetterResponse(const JsonNode& reply);
    std::vector<InventoryTab> tabs;
};

struct GetInventorySubSectionResponse : server::IData {
    explicit GetInventorySubSectionResponse(const JsonNode& reply);
    std::vector<InventorySubTab> subTabs;
};

// Being a RepositoryConfig itself, the response can be used directly wherever the limits are
// wanted.
struct GetInventoryConfigResponse : server::IData, RepositoryConfig {
    explicit GetInventoryConfigResponse(const JsonNode& reply);
};

struct PlayerInventoryGetterResponse : server::IData {
    explicit PlayerInventoryGetterResponse(const JsonNode& reply);
    // Null when the reply has none of that slug.
    const JsonNode& Section(std::string_view slug) const;
    // Also notes where each item's picture can be downloaded.
    PlayerInventory ToItems() const;

    // Section returns references into this node, so the response must outlive them.
    JsonNode sections;
};

struct InventorySectionGetterRequest final : server::GeneralPurposeMainServerRequest<InventorySectionGetterResponse> {
    InventorySectionGetterRequest() : GeneralPurposeMainServerRequest(Get("/api/inventory-section/")) {}
};

struct GetInventorySubSectionRequest final : server::GeneralPurposeMainServerRequest<GetInventorySubSectionResponse> {
    GetInventorySubSectionRequest()
        : GeneralPurposeMainServerRequest(Get("/api/inventory-section/decorative/secondary-type/")) {}
};

struct GetInventoryConfigRequest final : server::GeneralPurposeMainServerRequest<GetInventoryConfigResponse> {
    GetInventoryConfigRequest() : GeneralPurposeMainServerRequest(Get("/api/inventory-config/")) {}
};

struct PlayerInventoryGetterRequest final : server::GeneralPurposeMainServerRequest<PlayerInventoryGetterResponse> {
    // The query is appended as it stands, so it must bring its own question mark, as in
    // "?sections=sticker".
    explicit PlayerInventoryGetterRequest(const std::string& query = {})
        : GeneralPurposeMainServerRequest(Get("/api/player/inventory/" + query)) {}
};

struct InventoryUpdateRequest final : server::GeneralPurposeMainServerRequest<> {
    using Shared = std::shared_ptr<InventoryUpdateRequest>;

    // The section's name serves twice, as the start of the path and as the prefix of the key in
    // the body.
    static Shared UpdatePriorities(const std::string& section, const SlugPriorities& order);
    static Shared PrioritizeStickers(const IdPriorities& order);
    static Shared Select(InventoryKind kind, const std::vector<ItemSelection>& selections);
    static Shared DeselectTableItems(const std::vector<int>& selectionIds);

    // Public because std::make_shared calls it. The path is relative to the section address and
    // has no leading slash, as in "sticker/prioritize-items/".
    InventoryUpdateRequest(const std::string& path, JsonNode body)
        : GeneralPurposeMainServerRequest(Post("/api/player/inventory/section/" + path, std::move(body))) {}
};

}  // namespace dezaz::shop
