/*
 * Resolves a template's name to its full path once, when the Template is made; an empty name
 * parses as an absent template, an unknown one fails.
 */
#include "engine/templates/Template.h"

#include "engine/templates/ResourceLibrary.h"

namespace dezaz {

Template Template::Find(std::string_view name) {
    Template found;
    found.path_ = ResourceLibrary::Get().Resolve(name);
    return found;
}

Result<Template> CodecFor<Template>::Parse(std::string_view name) const {
    const Template found = Template::Find(name);
    if (!found && !name.empty()) return Failure{Format("there is no template \"{}\"", name)};
    return found;
}

}  // namespace dezaz
