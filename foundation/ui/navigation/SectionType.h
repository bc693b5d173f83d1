#pragma once

#include <memory>

namespace dezaz::foundation {

// Names a section of a page by its class alone; what it means is the page's affair.
struct SectionType {
    virtual ~SectionType() = default;
};

using Section = std::shared_ptr<const SectionType>;

}  // namespace dezaz::foundation
