#pragma once

#include "data/items/InGameShopPackageDto.h"
#include "data/items/InventoryItems.h"
#include "data/store/ClassDataField.h"
#include "data/store/DataFields.h"
#include "data/store/GroupRecords.h"
#include "data/store/LoanAvatarInventory.h"
#include "foundation/startup/SocialMediaModel.h"

// The fields of Catalogue.h that hold records. A new record type also needs its line in JsonDataFields.cpp.
namespace dezaz::data {

struct SocialMedia final : ListDataField<foundation::SocialMediaModel> {
    using ListDataField::ListDataField;
};

struct AvatarWithExpirationInventory final : ClassDataField<std::vector<LoanAvatarInventory>> {
    using ClassDataField::ClassDataField;
};

// The player's items of one kind that he holds on loan.
template <class Item>
struct LoanInventoryItems final : ClassDataField<std::vector<Item>> {
    using ClassDataField<std::vector<Item>>::ClassDataField;
};

// From a starter pack's package id to whether its reminder was seen.
struct HasSeenStarterPackPackageReminderPopupDictionaryDto final : DictionaryDataField<int, bool> {
    using DictionaryDataField::DictionaryDataField;
};

struct InGameShopPerGameplayCachedResponseData final : ClassDataField<InGameShopPackageDto> {
    using ClassDataField::ClassDataField;
};

struct SocialCache final : ListDataField<SocialCacheDto> {
    using ListDataField::ListDataField;
};

struct groupThresholds final : ListDataField<GroupChunckResponse> {
    using ListDataField::ListDataField;
};

struct membersLevelsThresholds final : ListDataField<MemberChunckResponse> {
    using ListDataField::ListDataField;
};

}  // namespace dezaz::data
