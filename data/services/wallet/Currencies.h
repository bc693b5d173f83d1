#pragma once

#include <string>

#include "engine/reflect/Enum.h"

namespace dezaz::data {

// As text, these find the currencies of the wallet.
enum class CurrencyName { Gem, Coin, Cash };
REFLECT_ENUM(CurrencyName, Gem, Coin, Cash)

// So much of a currency: what the player holds, or a price. Its name is its identity; the id is the backend's.
class CurrencyImplementation {
public:
    CurrencyImplementation(int id, std::string name, int amount) : id_(id), name_(std::move(name)), amount_(amount) {}

    int GetID() const { return id_; }
    const std::string& GetName() const { return name_; }
    int GetAmount() const { return amount_; }

    // Neither looks at the sign; the amount stops at the limits of its type.
    void IncreaseAmount(int amount) { ChangeAmount(amount); }
    void DecreaseAmount(int amount) { ChangeAmount(-static_cast<long long>(amount)); }

private:
    void ChangeAmount(long long change);

    int id_;
    std::string name_;
    int amount_;
};

using CurrencyReadAccess = CurrencyImplementation;
using CurrencyWriteAccess = CurrencyImplementation;

}  // namespace dezaz::data
