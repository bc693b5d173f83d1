#include "standin/backend/Request.h"

#include "engine/base/Strings.h"

namespace dezaz::standin {
namespace {

std::string ValueOrEmpty(const std::map<std::string, std::string>& values, const std::string& name) {
    const auto found = values.find(name);
    return found == values.end() ? std::string() : found->second;
}

}  // namespace

std::string Request::Query(const std::string& name) const {
    return ValueOrEmpty(query, name);
}

int Request::NumberQuery(const std::string& name, int fallback) const {
    return ParseInt(Query(name)).value_or(fallback);
}

std::string Request::Parameter(const std::string& name) const {
    return ValueOrEmpty(parameters, name);
}

int Request::NumberParameter(const std::string& name) const {
    return ParseInt(Parameter(name)).value_or(0);
}

}  // namespace dezaz::standin
