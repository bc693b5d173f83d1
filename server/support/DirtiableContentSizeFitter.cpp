#include "server/support/DirtiableContentSizeFitter.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(DirtiableContentSizeFitter, Base(ContentFitter))

void DirtiableContentSizeFitter::UpdateDirty() {
    GetObject().MarkLayoutStale();
}

}  // namespace dezaz::server
