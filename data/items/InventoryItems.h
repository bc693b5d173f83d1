/*
 * Plain records of what a player owns, in four kinds that share an id, a type, a slug and an
 * expiry. They compare by value, field by field.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace dezaz::data {

struct Expiration {
    // Kept as text and separate from HasExpiry, so neither field implies the other here.
    std::optional<std::string> Time;
    bool HasExpiry = false;

    // The items' own defaulted comparisons need this one.
    bool operator==(const Expiration&) const = default;
};

struct Sticker {
    int Id = 0;
    int CurrencyId = 0;
    std::string CurrencyName;
    std::string Slug;
    int Type = 0;
    int Priority = 0;
    Expiration Expiry;

    bool operator==(const Sticker&) const = default;
};

struct Decorative {
    int Id = 0;
    int Type = 0;
    std::string SubType;
    std::string Slug;
    bool IsSelected = false;
    int SelectionId = 0;
    Expiration Expiry;

    bool operator==(const Decorative&) const = default;
};

struct Coupon {
    int Id = 0;
    int Type = 0;
    std::string Slug;
    int Priority = 0;
    int Quantity = 0;
    Expiration Expiry;

    bool operator==(const Coupon&) const = default;
};

struct TableItem {
    int Id = 0;
    int Type = 0;
    std::string Slug;
    // Order counts in a comparison: 1, 2 differs from 2, 1.
    std::vector<int> Indexes;
    std::vector<int> SelectionIds;
    Expiration Expiry;

    bool operator==(const TableItem&) const = default;
};

}  // namespace dezaz::data
