#pragma once

#include "data/assets/records/DynamicAssets.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::data {

// Turns one kind of stored record into its resolved asset. The mapper finds every converter whose REFLECT line
// names DynamicAssetConverter<> as a base.
template <class TSource = void>
class DynamicAssetConverter;

template <>
class DynamicAssetConverter<void> : public Object {
public:
    virtual const TypeInfo& SourceType() const = 0;
    // Fails for a record that is not of the source type.
    virtual std::shared_ptr<BaseAsset> Convert(const records::DynamicAsset& record) const = 0;
};

template <class TSource>
class DynamicAssetConverter : public DynamicAssetConverter<> {
public:
    const TypeInfo& SourceType() const final { return TypeOf<TSource>(); }
    std::shared_ptr<BaseAsset> Convert(const records::DynamicAsset& record) const final {
        const auto* source = dynamic_cast<const TSource*>(&record);
        Expect(source, "A {} is not a {}", TypeOf(record).Name(), SourceType().Name());
        return Convert(*source);
    }

private:
    virtual std::shared_ptr<BaseAsset> Convert(const TSource& record) const = 0;
};

}  // namespace dezaz::data
