/*
 * Raises the error for a reference that can't be followed: id 0 counts as empty, others as gone.
 */
#include "engine/base/ref.h"

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace eng {

void RaiseDeadReference(ObjectId id, const char* type) {
    throw Error(
        Format(id ? "a reference was used after its object was gone: {}" : "an empty reference was used: {}", type));
}

}  // namespace eng
