// The player's comments and answers are chosen among those that a row offers. Without any, nothing happens.
#pragma once

#include <cstdint>

#include "engine/base/callback.h"
#include "proto/messages_fwd.h"

namespace WeiboChoices {

bool CanComment(const Velmark::WeiboMessageInfo& post);  // of a character
void ChooseComment(const Velmark::WeiboMessageInfo& post);

// To a character's comment. The callback runs before the request goes out.
void ChooseReply(uint64_t postUid, int commentId, const eng::Callback<>& onChosen = {});

}  // namespace WeiboChoices
