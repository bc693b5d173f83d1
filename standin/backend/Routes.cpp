#include "standin/backend/Routes.h"

#include <algorithm>
#include <optional>
#include <set>
#include <vector>

#include "engine/base/Error.h"
#include "engine/net/http/Url.h"

namespace dezaz::standin {
namespace {

using PathParameters = std::map<std::string, std::string>;

// Filled before main starts and only read afterwards.
std::vector<Route>& RegisteredRoutes() {
    static std::vector<Route> routes;
    return routes;
}

std::string_view TakeSegment(std::string_view& path) {
    const std::string_view segment = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(segment.size() + 1, path.size()));
    return segment;
}

std::optional<PathParameters> MatchPattern(std::string_view pattern, std::string_view asked) {
    if (pattern.ends_with('/') != asked.ends_with('/')) return std::nullopt;
    PathParameters parameters;
    while (!pattern.empty() || !asked.empty()) {
        const std::string_view expected = TakeSegment(pattern);
        const std::string_view segment = TakeSegment(asked);
        if (expected.starts_with('{') && !segment.empty()) {
            parameters.emplace(expected.substr(1, expected.size() - 2), Url::Unescape(segment));
        } else if (expected != segment) {
            return std::nullopt;
        }
    }
    return parameters;
}

}  // namespace

Routes::Routes(std::initializer_list<Route> routes) {
    RegisteredRoutes().insert(RegisteredRoutes().end(), routes);
}

const Route* Routes::Match(Request& request) {
    const std::string asked = request.method + " " + request.path;
    const Route* best = nullptr;
    for (const Route& route : RegisteredRoutes()) {
        auto parameters = MatchPattern(route.pattern, asked);
        if (!parameters || (best && parameters->size() >= request.parameters.size())) continue;
        best = &route;
        request.parameters = std::move(*parameters);
    }
    return best;
}

void Routes::CheckAll() {
    std::set<std::string_view> patterns;
    for (const Route& route : RegisteredRoutes()) {
        Expect(patterns.insert(route.pattern).second, "The stand-in backend has two routes for \"{}\"", route.pattern);
    }
}

}  // namespace dezaz::standin
