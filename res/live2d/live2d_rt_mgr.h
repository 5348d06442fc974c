// The stages on which live figures act.
#pragma once

class Live2dRTMgr {
public:
    static void MgrClear() {}
};
