// Calls that come later. Time counts from the next frame on, so a call after 0 seconds fires in the next frame; those
// due together fire in the order in which they were asked for. A call whose owner is gone is dropped.
#pragma once

#include <cstdint>

#include "engine/base/callback.h"

namespace eng {

using CallId = uint64_t;  // 0 is no call

CallId After(float seconds, Callback<> call);      // game time
CallId AfterReal(float seconds, Callback<> call);  // real time
CallId AfterFrames(int frames, Callback<> call);
void Cancel(CallId id);
bool Pending(CallId id);  // false inside the call itself

// Runs once on the main thread in the next frame, in order of arrival. From any thread.
void Post(Callback<> call);

}  // namespace eng
