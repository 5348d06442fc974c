#include "game/star_video/star_video_model.h"

#include "proto/game_message.pb.h"

std::vector<Velmark::AVWorkInfo> StarVideoModel::GetAVList(
    const std::function<bool(const Velmark::AVWorkInfo&)>&) const {
    return {};
}
