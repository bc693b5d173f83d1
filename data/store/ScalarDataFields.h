#pragma once

#include <cstdint>
#include <type_traits>

#include "data/store/DataField.h"

namespace dezaz::data {

class StringDataField : public DataField {
public:
    explicit StringDataField(const FieldDescription& description);

    void SetValue(std::string_view text);
    const std::string& GetValue() const { return value; }

    void WritePersistentData() override;
    // Unlike the other kinds, keeps the value in memory when nothing is stored.
    void ReadPersistentData() override;
    std::string GetValueAsJson() const override;

    std::string value;

private:
    void AssignInitialValue() override;
    void AssignText(std::string_view text) override;
};

// Booleans count as 1 and 0. A number that does not fit, or a text that is no number, fails and changes nothing.
template <class Value>
class NumberDataField : public DataField {
public:
    explicit NumberDataField(const FieldDescription& description);

    template <class Number>
        requires std::is_integral_v<Number> || std::is_enum_v<Number> ||
                 (std::is_floating_point_v<Number> && std::is_floating_point_v<Value>)
    void SetValue(Number number) {
        SetNumber(static_cast<Wide>(number));
    }
    void SetValue(std::string_view text);
    Value GetValue() const { return value; }

    void WritePersistentData() override;
    void ReadPersistentData() override;
    std::string GetValueAsJson() const override;

    Value value{};

private:
    using Wide = std::conditional_t<std::is_floating_point_v<Value>, double, std::int64_t>;

    void SetNumber(Wide number);
    Value Narrow(Wide number) const;
    void AssignInitialValue() override;
    void AssignText(std::string_view text) override;
};

extern template class NumberDataField<int>;
extern template class NumberDataField<std::int64_t>;
extern template class NumberDataField<float>;
extern template class NumberDataField<bool>;

// With nothing stored, the numbers read -1 and a boolean false.
using IntegerDataField = NumberDataField<int>;
using LongDataField = NumberDataField<std::int64_t>;
using FloatDataField = NumberDataField<float>;
using BooleanDataField = NumberDataField<bool>;

class FlagDataField : public IntegerDataField {
public:
    using IntegerDataField::IntegerDataField;

    bool GetBool() const { return value == 1; }
};

}  // namespace dezaz::data
