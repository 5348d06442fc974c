// A partner drops in.
#pragma once

#include "ui/framework/base_pop.h"

class PartnerVisitPop : public BasePop {
public:
    void SetPlotData(int) {}  // a row of PartnerEventCfg
};
