#pragma once

#include <deque>
#include <string>

#include "engine/base/Object.h"

namespace dezaz::match {

class MatchScene;

// Short notices that do not hold up the match: five at a time, the others in the order of their coming.
class ToastViewManager final : public Object {
public:
    explicit ToastViewManager(MatchScene& scene) : scene_(scene) {}

    void Show(std::string text, float duration);

private:
    struct ToastRequestModel {
        std::string content;
        float duration;
    };

    void DrainQueue();

    MatchScene& scene_;
    std::deque<ToastRequestModel> queue_;
    int activeCount_ = 0;
};

}  // namespace dezaz::match
