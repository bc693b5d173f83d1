#pragma once

namespace dezaz::match::MatchDataCleaner {

// For every way out of a match that is not to be rejoined: forgets the stored ids and empties the registry.
void CleanMatch();

}  // namespace dezaz::match::MatchDataCleaner
