/*
 * Works on the player that is handed in and keeps nothing between calls. ChangeSpineAuto is the
 * one that also writes into the skeleton data: it fetches a picture through LGetAttachment, adds
 * it to the present skin and then shows it.
 */
#include "res/spine/skin_model.h"

#include "core/log.h"

constexpr float kSettled = 0.5f;  // seconds that the figure moves on after a change

void SkinModel::ChangeAllSpineSkin(eng::SkeletonPlayer& skeleton, const std::string& newSkinStr) {
    if (!skeleton.data || !skeleton.data->FindSkin(newSkinStr)) return Log::Error("no this skin:{0}", newSkinStr);
    // Reset gets no name, so the skin has to be written down before it.
    skeleton.firstSkin = newSkinStr;
    skeleton.Reset();
}

void SkinModel::ChangeSpineSkin(eng::SkeletonPlayer& skeleton, const std::string& slotName,
                                const std::string& attachmentName) {
    skeleton.SetAttachment(slotName, attachmentName);
    skeleton.Advance(kSettled);
}

void SkinModel::ChangeSpineAuto(eng::SkeletonPlayer& skeleton, const std::string& curSkinName,
                                const std::string& otherSkinName, const std::string& otherSlotName,
                                const std::string& otherAttachmentName) {
    if (!skeleton.data) return;
    const auto skin = skeleton.data->FindSkin(curSkinName);
    const int slot = skeleton.data->FindSlot(otherSlotName);
    const auto picture =
        skin && slot >= 0 ? LGetAttachment(skeleton, slot, otherAttachmentName, otherSkinName) : nullptr;
    // SetAttachment below gets names alone, so the picture must be in the skin under this name
    // first.
    if (picture) skin->Add(slot, otherAttachmentName, picture);
    skeleton.SetSkin(skin);
    if (picture) skeleton.SetAttachment(otherSlotName, otherAttachmentName);
}

// slotName is the picture's name within the skin, as ChangeSpineAuto passes it; the slot itself
// comes as its index.
eng::FigurePictureRef SkinModel::LGetAttachment(const eng::SkeletonPlayer& skeleton, int slotIndex,
                                                const std::string& slotName, const std::string& skinName) const {
    const auto skin = skeleton.data ? skeleton.data->FindSkin(skinName) : nullptr;
    return skin ? skin->Get(slotIndex, slotName) : nullptr;
}
