// The certificate of a star video.
#pragma once

#include "ui/framework/base_pop.h"

class StarVideoCertificatePop : public BasePop {
public:
    // From a link: the work's row, when it was made, and its name.
    void SetData(const std::string&, const std::string&, const std::string&) {}
};
