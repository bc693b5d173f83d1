#pragma once

#include <memory>

namespace dezaz::foundation {

// Names a section of a page by its class alone; what it means is the page's affair.
struct SectionType {
    virtual ~SectionType() = default;
};

using Section = std::shared_ptr<const SectionType>;

// The coin and gem packages, to which every shortage leads.
struct VirtualCurrencySectionType final : SectionType {};

}  // namespace dezaz::foundation
