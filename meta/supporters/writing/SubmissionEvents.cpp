/*
 * Registers the submission events for reflection. Each gets an explicit full name that is
 * independent of its C++ namespace, so moving or renaming a struct leaves the registered name
 * unchanged until the string is edited too.
 */
#include "meta/supporters/writing/SubmissionEvents.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(SupportSubmissionWithReplyEvent, FullName("Features.AdvanceSupporter.SupportSubmissionWithReplyEvent"))
REFLECT(SupportSubmissionWithMentionEvent, FullName("Features.AdvanceSupporter.SupportSubmissionWithMentionEvent"))
REFLECT(SupportSubmissionFromDraftEvent, FullName("Features.AdvanceSupporter.SupportSubmissionFromDraftEvent"))
REFLECT(SupportSubmissionWithRelationSignEvent,
        FullName("Features.AdvanceSupporter.SupportSubmissionWithRelationSignEvent"))
REFLECT(SupportSubmissionWithSpecificTypeEvent,
        FullName("Features.AdvanceSupporter.SupportSubmissionWithSpecificTypeEvent"))

}  // namespace dezaz::meta
