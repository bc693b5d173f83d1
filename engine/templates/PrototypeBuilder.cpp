/*
 * Builds the scene objects of a template from its plan in two passes. The first creates the whole
 * tree with placements and components, and the second fills the components' fields, first from the
 * written settings and then by matching field names to object names. The passes stay apart because
 * a field may refer to an object that comes later in the tree. BuiltObject ties each plan to its
 * object and points into the plan, so the planner and the plan must live until both passes are
 * done.
 */
#include "engine/templates/PrototypeBuilder.h"

#include <set>

#include "engine/reflect/Json.h"
#include "engine/templates/BuiltObject.h"
#include "engine/templates/Placement.h"

namespace dezaz {
namespace {

// The addresses of the fields that settings have filled.
using GivenFields = std::set<const void*>;

std::shared_ptr<Component> CreateComponent(const PlannedComponent& planned) {
    std::vector<const TypeInfo*> types = TypesNamed(planned.className);
    // Only component classes compete for the name, so another reflected class of the same name
    // does not make it ambiguous.
    std::erase_if(types, std::not_fn(IsComponentClass));
    const SourcePlace& place = planned.element->place;
    if (types.empty()) place.Fail("{} is neither a template nor a reflected component", planned.className);
    if (types.size() > 1) place.Fail("{} components are named {}", types.size(), planned.className);
    return types.front()->Create<Component>();
}

void CreateObjects(BuiltObject& built, SceneObject& parent) {
    const ObjectPlan& plan = *built.plan;
    built.object = &SceneObject::Create(plan.name, &parent);
    Placement placement;
    for (const Setting& setting : plan.settings) {
        if (!Placement::IsAttribute(setting.name)) continue;
        const Result<> set = placement.Set(setting.name, setting.value.AsString());
        if (!set) setting.element->place.Fail("{}: {}", setting.name, set.Message());
    }
    placement.ApplyTo(*built.object);
    for (const PlannedComponent& planned : plan.components) built.object->AddComponent(CreateComponent(planned));
    for (const ObjectPlan& child : plan.children) {
        CreateObjects(built.children.emplace_back(BuiltObject{&child, nullptr, &built}), *built.object);
    }
}

void* FieldIn(Component& component, const FieldInfo& field) {
    // The cast to void yields the address of the complete object, which can differ from that of
    // its Component base. These addresses also serve as keys in GivenFields, so reading and lookup
    // must both go through here.
    return field.In(dynamic_cast<void*>(&component));
}

// "Graphic.color" also reaches an Image.
bool IsOrDerivesFrom(const TypeInfo& type, std::string_view name) {
    return type.Name() == name || std::any_of(type.Bases().begin(), type.Bases().end(),
                                              [name](const auto& base) { return IsOrDerivesFrom(*base.type, name); });
}

void ReadSetting(const Codec& codec, void* value, const Setting& setting, const BuiltObject& built) {
    // Names inside the value are looked up in the scope where it was written, which for a
    // parameter is the user's file and not the part's.
    NameResolver resolver(built, *setting.scope);
    Reading reading(&resolver);
    if (codec.Read(value, setting.value, reading)) return;
    reading.FailedIn(setting.name);
    setting.element->PlaceOf(reading.Problem()).Fail("{}", reading.Problem());
}

void ApplySetting(const Setting& setting, const BuiltObject& built, GivenFields& given) {
    // "Graphic.color" splits at 7 into the class Graphic and the field color. Without a dot, npos
    // + 1 wraps to 0, so the whole name is the field and a component of any class may match.
    const std::size_t dot = setting.name.find('.');
    const std::string fieldName = setting.name.substr(dot + 1);
    // This name needs no reflected field: it fits any component that the class prefix allows, and
    // is set through SetEnabled.
    const bool isEnabledFlag = fieldName == "enabled";
    Component* component = built.FindComponent(*setting.scope, [&](const TypeInfo& type) {
        return (dot == setting.name.npos || IsOrDerivesFrom(type, setting.name.substr(0, dot))) &&
               (isEnabledFlag || type.FindField(fieldName));
    });
    if (!component) {
        setting.element->place.Fail("no component of \"{}\" has the field {}", built.plan->name, setting.name);
    }

    if (isEnabledFlag) {
        bool enabled = true;
        ReadSetting(codecOf<bool>, &enabled, setting, built);
        component->SetEnabled(enabled);
        return;
    }
    const FieldInfo& field = *TypeOf(*component).FindField(fieldName);
    ReadSetting(*field.codec, FieldIn(*component, field), setting, built);
    // Marks the field as written, so that FillRemainingFields neither links it by name nor reports
    // it as missing.
    given.insert(FieldIn(*component, field));
}

// Links a Ref, or a list of them, to the objects that bear the field's name. Says whether there were any.
Result<bool> FillByName(const FieldInfo& field, void* value, const BuiltObject& built, const TemplateScope& scope) {
    // A list takes every object of that name, a single link only the nearest. Fields that hold no
    // links return false, as do links for which no object was found, and the caller then decides
    // whether the field was required.
    const ListCodec* list = field.codec->AsList();
    const LinkCodec* link = (list ? list->ItemCodec() : *field.codec).AsLink();
    if (!link) return false;
    std::vector named = built.FindAll(field.name, scope, BuiltObject::Reach::SharedBySlots);
    if (!list && !named.empty()) {
        const Result<const BuiltObject*> nearest = BuiltObject::Nearest(named);
        if (!nearest) return nearest.GetFailure();
        named = {*nearest};
    }
    for (const BuiltObject* each : named) {
        const Result<Object*> target = each->TargetFor(*link);
        if (!target) return target.GetFailure();
        link->Set(list ? list->Append(value) : value, *target);
    }
    return !named.empty();
}

void FillRemainingFields(Component& component, const PlannedComponent& planned, const BuiltObject& built,
                         const GivenFields& given) {
    for (const FieldInfo& field : TypeOf(component).Fields()) {
        // Fields are compared by address and not by name, because two components of one object may
        // have fields of the same name.
        if (given.contains(FieldIn(component, field))) continue;
        const Result<bool> filled = FillByName(field, FieldIn(component, field), built, *planned.scope);
        const SourcePlace& place = planned.element->place;
        if (!filled) place.Fail("{}.{}: {}", planned.className, field.name, filled.Message());
        if (!*filled && MustBeAuthored(field)) place.Fail("{}.{} is required", planned.className, field.name);
    }
}

void FillFields(const BuiltObject& built) {
    GivenFields given;
    for (const Setting& setting : built.plan->settings) {
        // All settings of the object must be applied before the loop below, which treats each
        // field not yet in given as unwritten.
        if (!Placement::IsAttribute(setting.name)) ApplySetting(setting, built, given);
    }
    for (std::size_t index = 0; index < built.plan->components.size(); ++index) {
        // One index serves both lists because CreateObjects adds the components in the plan's
        // order.
        FillRemainingFields(*built.object->Components()[index], built.plan->components[index], built, given);
    }
    for (const BuiltObject& child : built.children) FillFields(child);
}

}  // namespace

void BuildPrototype(const std::string& path, SampleData sampleData, SceneObject& holder) {
    TemplatePlanner planner(sampleData);
    const ObjectPlan plan = planner.Plan(path);
    BuiltObject root{&plan};
    CreateObjects(root, holder);
    FillFields(root);
}

// By making one, so that a REFLECT line need not name its bases all the way up to Component.
bool IsComponentClass(const TypeInfo* type) {
    // The instance is destroyed at once, but its constructor and destructor do run on each call.
    return dynamic_cast<Component*>(type->CreateUnique().get()) != nullptr;
}

}  // namespace dezaz
