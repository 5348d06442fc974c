// A base for those who find out anew which red dots are on.
#pragma once

#include <vector>

class RedtipBase {
public:
    static inline std::vector<RedtipBase*> Redtips;

    RedtipBase() { Redtips.push_back(this); }
    virtual ~RedtipBase() { std::erase(Redtips, this); }
    RedtipBase(const RedtipBase&) = delete;

    virtual void Refresh() {}
    virtual void Prop() {}   // the player's things have changed
    virtual void Level() {}  // or the level

    static void RefreshAll() { Each(&RedtipBase::Refresh); }
    static void RefreshProp() { Each(&RedtipBase::Prop); }
    static void RefreshLevel() { Each(&RedtipBase::Level); }

private:
    static void Each(void (RedtipBase::*step)()) {
        for (RedtipBase* tip : Redtips)
            (tip->*step)();
    }
};
