/*
 * Marks the container's layout stale before running the layout at once, so that this run includes
 * it.
 */
#include "data/assets/views/SectionContainerView.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz::data {

REFLECT(SectionContainerTransformView, Base(Component), transform)

void SectionContainerTransformView::RebuildContainer() {
    transform->MarkLayoutStale();
    Layout::Now();
}

}  // namespace dezaz::data
