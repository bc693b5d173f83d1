#pragma once

namespace dezaz::standin {

class HostedMatch;
class World;

// Brings the backend's books up to date with a classic match: the fees when its table is full, who is connected, the
// result from the host's report, and the refund when it ends without one.
void BookMatch(World& world, HostedMatch& match);

}  // namespace dezaz::standin
