// Changes what figures wear.
//
//     DataAccess::skinModel->ChangeAllSpineSkin(*figure, "summer");
#pragma once

#include "engine/figures/skeleton_player.h"
#include "net/base_model.h"

class SkinModel final : public BaseModel {
public:
    // The whole skin. Pose and animation begin afresh.
    void ChangeAllSpineSkin(eng::SkeletonPlayer& skeleton, const std::string& newSkinStr);

    // One slot, to another picture of the present skin.
    void ChangeSpineSkin(eng::SkeletonPlayer& skeleton, const std::string& slotName, const std::string& attachmentName);

    // One slot, to a picture of another skin, which becomes part of the present one for all figures of the same data.
    void ChangeSpineAuto(eng::SkeletonPlayer& skeleton, const std::string& curSkinName,
                         const std::string& otherSkinName, const std::string& otherSlotName,
                         const std::string& otherAttachmentName);

    // None when the skin has none there.
    eng::FigurePictureRef LGetAttachment(const eng::SkeletonPlayer& skeleton, int slotIndex,
                                         const std::string& slotName, const std::string& skinName) const;
};
