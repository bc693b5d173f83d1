#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::social {

class AcceptIgnoreButtons;

// A player who asks to join a group.
class GroupJoinRequestItem final : public Component {
public:
    // onAnswered follows an answer that the server has taken. After onFailed it may have, too.
    void setup(int groupId, const ChatUser& asker, Action onAnswered, Action onFailed);

private:
    REFLECTED(GroupJoinRequestItem)

    void Accept();
    void Ignore();

    Ref<data::OtherUserPresenter> player;
    Ref<AcceptIgnoreButtons> acceptReject;
    int groupId_ = 0;
    int requestId_ = 0;
    Action onAnswered_, onFailed_;
};

}  // namespace dezaz::social
