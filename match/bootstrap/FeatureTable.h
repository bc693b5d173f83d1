#pragma once

#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

struct MatchFeature {
    std::string name;
    void (*build)(MatchScene&);
};
using MatchFeatures = std::vector<MatchFeature>;

// The row of a presenter that takes messages.
template <class T>
MatchFeature Presenter() {
    return {ReadableName(typeid(T)), [](MatchScene& scene) { scene.Add<T>(); }};
}

// The row of something that only other features, or the developer tools, call.
template <class T>
MatchFeature Unregistered() {
    return {ReadableName(typeid(T)), [](MatchScene& scene) { scene.Keep<T>(); }};
}

// The sections of the table, in the order in which they are built; each has its file in features/.
MatchFeatures SharedFeatures();
MatchFeatures BoardFeatures();
MatchFeatures PhaseFeatures();
MatchFeatures RoleFeatures();
MatchFeatures GameMasterFeatures();
MatchFeatures TableActionFeatures();
MatchFeatures EndingFeatures();
MatchFeatures LinkFeatures();

// The whole table.
MatchFeatures AllMatchFeatures();

}  // namespace dezaz::match
