/*
 * Declares the toast call as virtual, so that another implementation can take its place.
 */
#pragma once

#include <string>

namespace dezaz::rooms {

enum class ToastType { Info, Success, Error };

struct ToastService {
    virtual ~ToastService() = default;
    virtual void Show(const std::string& message, ToastType type);
};

}  // namespace dezaz::rooms
