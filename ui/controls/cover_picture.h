#pragma once

#include "engine/ui/image.h"

// A place behind a screen. It covers its node in the shape of the picture; what does not fit lies outside, on the sides
// away from the pivot.
class CoverPicture final : public eng::RawImage {
protected:
    void BuildMesh(eng::Mesh& mesh) override;
};
