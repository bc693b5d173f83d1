#pragma once

#include <map>

#include "data/assets/records/DynamicAssetConverter.h"

namespace dezaz::data {

class DynamicAssetMapper {
public:
    static DynamicAssetMapper CreateWithAllConverters();

    // By the converter of the record's class or of its nearest base; a NullAsset when there is none, or no record.
    std::shared_ptr<BaseAsset> Map(const records::DynamicAsset* record) const;

private:
    std::map<const TypeInfo*, std::shared_ptr<const DynamicAssetConverter<>>> converters_;
};

}  // namespace dezaz::data
