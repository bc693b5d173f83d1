#pragma once

#include "engine/base/Error.h"
#include "engine/reflect/Json.h"
#include "social/composition/api/Facade.h"

namespace dezaz::social {

// Base of what the registry of live components can hold.
class ActionComponent : public Component {
public:
    // False once it is destroyed, and before it is configured.
    virtual bool HasVariant() const = 0;

protected:
    // That of the action which the class is named after: KickComponent has the facade of "Kick".
    Facade& GetFacade();
    // The widgets that only the present variant needs.
    virtual std::any VariantFields() const { return {}; }

private:
    std::shared_ptr<Facade> facadeService;
};

// A screen element that performs one action, in the variant that its identifier names. An heir lists `identifier`
// in its REFLECT line, fills baseFields, and calls OnDestroyed here if it overrides it.
template <NamedEnum TIdentifier, class TDto = Empty, class TBaseFields = Empty>
class ComponentAbstract : public ActionComponent {
public:
    void Execute(TDto dto = {}) {
        GetFacade()
            .Find(identifier)
            ->Execute({.Fields = VariantFields(), .BaseFields = baseFields, .Dto = std::move(dto), .component = this});
    }

    // For buttons that share a component. The letter case must match.
    void ExecuteAs(const std::string& variant, TDto dto = {}) {
        const std::optional<TIdentifier> parsed = ParseEnum<TIdentifier>(variant);
        Expect(parsed.has_value(), "There is no variant {}", variant);
        identifier = *parsed;
        Execute(std::move(dto));
    }

    // For buttons that carry their data: {"identifier": "group", "dto": {...}}, both optional.
    void ExecuteJson(const std::string& text) {
        const Result<JsonNode> json = JsonNode::Parse(text);
        Expect(static_cast<bool>(json), "A button's data is no JSON: {}", text);
        if (const Result<std::string> variant = FromJson<std::string>((*json)["identifier"]);
            variant && !variant->empty())
            identifier = ParseEnum<TIdentifier>(*variant, LetterCase::Ignore).value_or(TIdentifier::Null);
        TDto dto{};
        if constexpr (!std::is_empty_v<TDto>) {
            if (!(*json)["dto"].IsNull())
                Expect(static_cast<bool>(FromJsonInto((*json)["dto"], dto)), "A button's data does not fit: {}", text);
        }
        Execute(std::move(dto));
    }

    bool HasVariant() const override { return identifier != TIdentifier::Null; }

    TIdentifier identifier = TIdentifier::Null;
    TBaseFields baseFields{};

protected:
    void OnDestroyed() override {
        if (HasVariant()) GetFacade().ResetField(EnumName(identifier));
        identifier = TIdentifier::Null;
    }
};

}  // namespace dezaz::social
