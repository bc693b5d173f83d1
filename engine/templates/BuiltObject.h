#pragma once

#include "engine/scene/Component.h"
#include "engine/templates/ObjectPlan.h"
#include "engine/templates/OperationSource.h"

namespace dezaz {

// An object of a prototype beside its plan, while the fields are being filled.
struct BuiltObject {
    enum class Reach { OwnFile, SharedBySlots, Anywhere };

    const ObjectPlan* plan;
    SceneObject* object;
    const BuiltObject* parent;
    std::list<BuiltObject> children;

    // Those of the name at or below this one, in order, from the nearest reach that has any.
    std::vector<const BuiltObject*> FindAll(std::string_view name, const TemplateScope& scope, Reach furthest) const;
    // The least deep of them. Null when there are none; it fails when that is not one.
    static Result<const BuiltObject*> Nearest(const std::vector<const BuiltObject*>& candidates);

    // The object itself, or the first of its components, that the link can hold.
    Result<Object*> TargetFor(const LinkCodec& link) const;
    // The first component that passes the test, where those written in the scope come first.
    Component* FindComponent(const TemplateScope& scope, const std::function<bool(const TypeInfo&)>& test) const;
};

// Says what the names in one setting of one object mean.
class NameResolver final : public OperationSource {
public:
    NameResolver(const BuiltObject& origin, const TemplateScope& scope) : origin_(origin), scope_(scope) {}

    Result<Object*> FindLink(std::string_view path, const LinkCodec& wanted) override;
    Result<Instance> LoadAsset(std::string_view path) override;
    Result<Object*> FindOperationOwner(std::string_view objectName, std::string_view operation) override;

private:
    Result<const BuiltObject*> FindObject(std::string_view path) const;
    std::vector<const BuiltObject*> FindAround(std::string_view name) const;

    const BuiltObject& origin_;
    const TemplateScope& scope_;
};

}  // namespace dezaz
