#pragma once

#include "data/user/model/UserAttributes.h"

namespace dezaz::data {

// Shows one kind of attribute, of this player or of another.
class UserPresenter {
public:
    virtual ~UserPresenter() = default;

    // Fails when the attribute is of another kind than the presenter shows.
    virtual void Setup(const UserAttribute& userAttribute) = 0;
    virtual void Present() = 0;

    void Show(const UserAttribute& userAttribute) {
        Setup(userAttribute);
        Present();
    }
};

}  // namespace dezaz::data
