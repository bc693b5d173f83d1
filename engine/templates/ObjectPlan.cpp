/*
 * Turns template files into plans: trees of object names, components and settings from which
 * prototypes can be built. PlanObject plans one element and PlanPart a use of another template,
 * and they call each other as templates nest. Each use of a file gets its own scope with its
 * parameters, its guests for slots and a link to the scope that uses it. Settings and components
 * point to the scope they were written in, so that names can later be understood from there. Hence
 * settings are gathered first, parameters taken out next, and what is left is laid over the part's
 * root.
 */
#include "engine/templates/ObjectPlan.h"

#include <algorithm>

#include "engine/base/Strings.h"

namespace dezaz {
namespace {

constexpr std::string_view samplePrefix = "sample.";

// A tag that starts with a small letter or contains a dot sets a field; the others stand for
// objects.
bool IsFieldElement(const XmlElement& element) {
    return (element.tag[0] >= 'a' && element.tag[0] <= 'z') || Contains(element.tag, ".");
}

std::string AttributeOr(const XmlElement& element, std::string_view name, std::string_view fallback = {}) {
    const std::string* value = element.Find(name);
    return value ? *value : std::string(fallback);
}

// Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole path is the name.
std::string FileNameOf(const std::string& path) {
    return path.substr(path.rfind('/') + 1);
}

// The last setting of a name wins and moves to the end of the list.
void Override(std::vector<Setting>& settings, Setting setting) {
    std::erase_if(settings, [&](const Setting& earlier) { return earlier.name == setting.name; });
    settings.push_back(std::move(setting));
}

std::optional<Setting> Take(std::vector<Setting>& settings, std::string_view name) {
    const auto found = std::find_if(settings.begin(), settings.end(), [&](auto& each) { return each.name == name; });
    if (found == settings.end()) return std::nullopt;
    Setting taken = std::move(*found);
    settings.erase(found);
    return taken;
}

// Leaves the source empty, by which PlanPart later recognizes guests that no slot has taken.
void MoveToEnd(std::vector<ObjectPlan>& plans, std::vector<ObjectPlan>& destination) {
    for (ObjectPlan& plan : std::exchange(plans, {})) destination.push_back(std::move(plan));
}

// The text must start with the dollar. The name ends at the first character that is no ASCII
// letter or digit, so "$size2-x" gives "size2".
std::string_view NameAfterDollar(std::string_view text) {
    const auto isLetter = [](unsigned char character) { return character < 0x80 && std::isalnum(character); };
    return {text.begin() + 1, std::find_if_not(text.begin() + 1, text.end(), isLetter)};
}

// With w given as 40, "$w/2" becomes "40/2". A dollar before a digit or a sign stays as it is
// unless a parameter has that name, so "$5" can be written plainly; an unknown name that starts
// with a letter fails. Inserted values are not searched for further parameters.
std::string PutParametersIn(std::string_view text, const XmlElement& element, const TemplateScope& scope) {
    std::string result;
    for (std::size_t dollar; (dollar = text.find('$')) != text.npos;) {
        const std::string name(NameAfterDollar(text.substr(dollar)));
        const auto parameter = scope.parameters.find(name);
        const bool known = parameter != scope.parameters.end();
        if (!known && !name.empty() && std::isalpha(name[0])) element.place.Fail("there is no parameter ${}", name);
        result.append(text.substr(0, dollar)).append(known ? parameter->second.value.AsString() : "$" + name);
        text.remove_prefix(dollar + 1 + name.size());
    }
    return result.append(text);
}

JsonNode PutParametersIn(const JsonNode& value, const XmlElement& element, const TemplateScope& scope) {
    if (value.IsString()) return PutParametersIn(std::string_view(value.AsString()), element, scope);
    JsonNode result;
    for (const JsonNode& item : value.Items()) result.Add(PutParametersIn(item, element, scope));
    // Parameters are replaced in the values only; the keys are kept as written.
    for (const auto& [key, member] : value.Members()) result.Set(key, PutParametersIn(member, element, scope));
    return result;
}

// A value that is just a parameter still belongs to the file that gave it: its names and operations are that file's.
void AddSetting(std::vector<Setting>& settings, Setting written) {
    const std::string& text = written.value.AsString();
    const auto& parameters = written.scope->parameters;
    // Only a text that is one parameter and nothing more is found here. "$title!" is not, and goes
    // through the replacement, which makes it text of this file.
    const auto parameter = text.starts_with('$') ? parameters.find(text.substr(1)) : parameters.end();
    if (parameter == parameters.end()) {
        written.value = PutParametersIn(written.value, *written.element, *written.scope);
        Override(settings, std::move(written));
    } else if (const Setting& given = parameter->second; given.value != "") {
        Override(settings, {written.name, given.value, given.element, given.scope});
    }
}

// With params="title,size=40", the use must give a title and may give a size. What is taken no
// longer counts as a setting of the object.
void TakeParameters(const XmlElement& root, const XmlElement& use, std::vector<Setting>& given, TemplateScope& scope) {
    for (const std::string& declared : Split(AttributeOr(root, "params"), ",")) {
        if (IsBlank(declared)) continue;
        const std::size_t equals = declared.find('=');
        const std::string name = Trim(declared.substr(0, equals));
        std::optional<Setting> value = Take(given, name);
        if (!value && equals == declared.npos) use.place.Fail("{} needs \"{}\"", FileNameOf(scope.path), name);
        // The default is worked out even if a value was given. Without an equals sign that is
        // harmless, as npos + 1 is 0. A default belongs to the part's own file, a given value to
        // the file that gave it.
        scope.parameters.emplace(name, value.value_or(Setting{name, Trim(declared.substr(equals + 1)), &root, &scope}));
    }
}

// In a template that is named after its class, that name means the class.
std::string PartNamed(const std::string& tag, const TemplateScope& scope) {
    const std::string path = ResourceLibrary::Get().Resolve(tag);
    // Looks through all the templates that are open, not just the innermost, which also ends the
    // nesting when two templates use each other.
    for (const TemplateScope* open = &scope; open; open = open->user) {
        if (open->path == path) return {};
    }
    return path;
}

// Climbs from a part to its user only while the part has a slot, since there the user's objects
// stand among its own. The slots are noted during planning, so the answer is complete only after
// it.
bool ReachesThroughSlots(const TemplateScope& inner, const TemplateScope& outer) {
    return &inner == &outer || (inner.hasSlot && inner.user && ReachesThroughSlots(*inner.user, outer));
}

}  // namespace

bool TemplateScope::SharesNamesWith(const TemplateScope& other) const {
    return ReachesThroughSlots(*this, other) || ReachesThroughSlots(other, *this);
}

ObjectPlan TemplatePlanner::Plan(const std::string& path) {
    std::vector<Setting> nothingGiven;
    // The root has no user, so the planner makes up an element that only has a place for messages.
    // Having no children, it keeps PlanPart from using the null user.
    return PlanPart(path, XmlElement{.place = ResourceLibrary::Get().Document(path).place}, nullptr, nothingGiven);
}

ObjectPlan TemplatePlanner::PlanObject(const XmlElement& element, TemplateScope& scope) {
    if (!IsBlank(element.text)) element.place.Fail("<{}> holds text; give it as an attribute", element.tag);
    std::vector<Setting> settings = SettingsOf(element, scope);
    ObjectPlan plan{.name = element.tag};
    if (const std::string part = PartNamed(element.tag, scope); !part.empty()) {
        // Replaces the plan begun above. The part brings its root's components and settings, and
        // what remains in settings is laid over them below.
        plan = PlanPart(part, element, &scope, settings);
    } else {
        if (element.tag != "Object" && element.tag != "Scene")
            plan.components.push_back({element.tag, &element, &scope});
        PlanChildren(element, scope, plan.children);
    }

    // The object's name belongs to the file that uses the part, while the components keep the
    // scope they were written in. A name passed as a parameter belongs to the file that gave it.
    plan.scope = &scope;
    if (const std::optional<Setting> name = Take(settings, "name")) {
        plan.name = name->value.AsString();
        plan.scope = name->scope;
    }
    if (const std::optional<Setting> with = Take(settings, "with")) {
        for (const std::string& className : Split(ReplaceAll(with->value.AsString(), ",", " "), " ")) {
            if (!className.empty()) plan.components.push_back({className, with->element, with->scope});
        }
    }
    // Comes last, so that the user's values win over those the part's root has set.
    for (Setting& setting : settings) Override(plan.settings, std::move(setting));
    return plan;
}

// Takes the parameters out of what is given; the rest is for the caller to lay over the part's root.
ObjectPlan TemplatePlanner::PlanPart(const std::string& path, const XmlElement& use, TemplateScope* user,
                                     std::vector<Setting>& given) {
    const XmlElement& root = ResourceLibrary::Get().Document(path);
    // Settings, components and nested scopes keep pointers to this scope, so it must stay in place
    // while further parts are added.
    TemplateScope& scope = scopes_.emplace_back(TemplateScope{path, user});
    TakeParameters(root, use, given, scope);
    for (const XmlElement& child : use.children) {
        // Guests are planned in the user's scope, since they were written there, and before the
        // part's root, whose slots take them as they are met.
        if (!IsFieldElement(child)) PlanChild(child, *user, scope.guests[AttributeOr(child, "slot")]);
    }

    ObjectPlan plan = PlanObject(root, scope);
    if (!root.Find("name")) plan.name = FileNameOf(path);
    // Guests without a slot name go to the end of the root's children if no unnamed slot took
    // them. Any others still left were meant for a slot that does not exist.
    MoveToEnd(scope.guests[""], plan.children);
    for (const auto& [slot, guests] : scope.guests) {
        if (!guests.empty()) use.place.Fail("{} has no slot \"{}\"", use.tag, slot);
    }
    return plan;
}

void TemplatePlanner::PlanChildren(const XmlElement& parent, TemplateScope& scope, std::vector<ObjectPlan>& plans) {
    for (const XmlElement& child : parent.children) {
        // Only a part has slots to fill; without this check the attribute would be ignored without
        // a word.
        if (child.Find("slot")) child.place.Fail("<{}> is no part and has no slots", parent.tag);
        if (!IsFieldElement(child)) PlanChild(child, scope, plans);
    }
}

void TemplatePlanner::PlanChild(const XmlElement& child, TemplateScope& scope, std::vector<ObjectPlan>& plans) {
    if (child.tag == "Slot") {
        scope.hasSlot = true;
        // The guests take the slot's position among its siblings. They are moved, so a second slot
        // of that name gets none.
        MoveToEnd(scope.guests[AttributeOr(child, "name")], plans);
    } else if (child.tag == "Sample") {
        const std::optional<int> count = ParseInt(AttributeOr(child, "count", "1"));
        if (!count) child.place.Fail("count must be a whole number");
        // Plans the children afresh for each copy: count="3" with two children gives six objects,
        // and none without sample data. The count is checked in both cases.
        for (int copy = 0; sampleData_ == SampleData::With && copy < *count; ++copy) PlanChildren(child, scope, plans);
    } else {
        plans.push_back(PlanObject(child, scope));
    }
}

std::vector<Setting> TemplatePlanner::SettingsOf(const XmlElement& element, const TemplateScope& scope) const {
    std::vector<Setting> written;
    for (const auto& [name, value] : element.attributes) {
        // These two steer the planner and are read elsewhere, so they must not end up as fields.
        if (name != "params" && name != "slot") written.push_back({name, value, &element, &scope});
    }
    for (const XmlElement& child : element.children) {
        // Child elements come after the attributes, so they win when both set the same field.
        if (IsFieldElement(child)) written.push_back({child.tag, child.ToValue(), &element, &scope});
    }

    std::vector<Setting> settings;
    for (const Setting& setting : written) {
        if (!setting.name.starts_with(samplePrefix)) AddSetting(settings, setting);
    }
    // A second pass, so that sample values win wherever they stand. With text="" and
    // sample.text="Ann", the text is "Ann" with sample data and empty without.
    for (Setting& setting : written) {
        if (sampleData_ == SampleData::Without || !setting.name.starts_with(samplePrefix)) continue;
        setting.name.erase(0, samplePrefix.size());
        AddSetting(settings, setting);
    }
    return settings;
}

}  // namespace dezaz
