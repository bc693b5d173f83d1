#pragma once

namespace dezaz::standin {

class World;

// One of the group's sample members writes a line, if it has any. The number picks both.
void AnswerAsSampleMember(World& world, int groupId, int number);

}  // namespace dezaz::standin
