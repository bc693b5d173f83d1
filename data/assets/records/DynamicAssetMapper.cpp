/*
 * Chooses a converter for a stored record by walking from its class up through first bases until
 * one is registered, so a derived record without its own converter takes its base's.
 */
#include "data/assets/records/DynamicAssetMapper.h"

namespace dezaz::data {

DynamicAssetMapper DynamicAssetMapper::CreateWithAllConverters() {
    DynamicAssetMapper mapper;
    for (const TypeInfo* type : TypesOfKind(TypeOf<DynamicAssetConverter<>>())) {
        if (const auto converter = type->Create<DynamicAssetConverter<>>())
            mapper.converters_[&converter->SourceType()] = converter;
    }
    return mapper;
}

std::shared_ptr<BaseAsset> DynamicAssetMapper::Map(const records::DynamicAsset* record) const {
    const TypeInfo* kind = record ? &TypeOf(*record) : nullptr;
    // Only the first base is followed; a converter for a second base is not reached.
    for (; kind; kind = kind->Bases().empty() ? nullptr : kind->Bases().front().type) {
        if (const auto found = converters_.find(kind); found != converters_.end())
            return found->second->Convert(*record);
    }
    return std::make_shared<NullAsset>();
}

}  // namespace dezaz::data
