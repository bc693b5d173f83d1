#pragma once

#include <list>
#include <map>

#include "engine/templates/ResourceLibrary.h"

namespace dezaz {

struct TemplateScope;

// An attribute or a field element, with parameters put in.
struct Setting {
    std::string name;
    JsonNode value;
    // The object's element, and the use of a file, in which the value was written.
    const XmlElement* element;
    const TemplateScope* scope;
};

struct PlannedComponent {
    std::string className;
    const XmlElement* element;
    const TemplateScope* scope;
};

// An object of a template once parts, parameters, slots and sample data have been worked in.
struct ObjectPlan {
    std::string name;
    // Whose name it is: for the root of a part, the user's.
    const TemplateScope* scope = nullptr;
    std::vector<PlannedComponent> components;
    std::vector<Setting> settings;
    std::vector<ObjectPlan> children;
};

// One use of one file. A part that is used twice has two.
struct TemplateScope {
    std::string path;
    const TemplateScope* user = nullptr;
    std::map<std::string, Setting> parameters;
    // The user's children that wait for a slot, by its name.
    std::map<std::string, std::vector<ObjectPlan>> guests;
    bool hasSlot = false;

    // Whether one lies within the other, with only parts that have a slot in between.
    bool SharesNamesWith(const TemplateScope& other) const;
};

// Works a file out into plans, which point into the planner and the library's documents.
class TemplatePlanner {
public:
    explicit TemplatePlanner(SampleData sampleData) : sampleData_(sampleData) {}

    ObjectPlan Plan(const std::string& path);

private:
    ObjectPlan PlanObject(const XmlElement& element, TemplateScope& scope);
    ObjectPlan PlanPart(const std::string& path, const XmlElement& use, TemplateScope* user,
                        std::vector<Setting>& given);
    void PlanChildren(const XmlElement& parent, TemplateScope& scope, std::vector<ObjectPlan>& plans);
    void PlanChild(const XmlElement& child, TemplateScope& scope, std::vector<ObjectPlan>& plans);
    std::vector<Setting> SettingsOf(const XmlElement& element, const TemplateScope& scope) const;

    SampleData sampleData_;
    std::list<TemplateScope> scopes_;
};

}  // namespace dezaz
