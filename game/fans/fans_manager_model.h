// The player's fans.
#pragma once

#include "net/base_model.h"

namespace Velmark {
class PlayerFansInfo;
}
namespace eng {
class Image;
}

class FansManagerModel final : public BaseModel {
public:
    const Velmark::PlayerFansInfo* GetPlayerFansInfo() const { return nullptr; }  // none until the server has sent it

    void SetFansLabelGrade(eng::Image*) const {}                        // the badge for so many fans
    void SetFansBigGradeByFansNum(int fansNum, eng::Image* img) const;  // the large one, of any player
    void ShowFansRegiest() {}                                           // until the player has a contract with the fans
};
