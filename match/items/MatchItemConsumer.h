/*
 * Pays for one use of a named item, at its base cost or in a currency that the caller picks,
 * coupon first.
 */
#pragma once

#include "match/items/api/MatchItemServices.h"

namespace dezaz::match {

class MatchItemConsumer final : public Object, public MatchItemConsumeService {
public:
    void Consume(std::string_view name) override;
    void Consume(std::string_view name, std::string_view currencyName) override;
};

}  // namespace dezaz::match
