// A base for managers that begin to listen when they are first needed.
#pragma once

#include <vector>

class BaseSubSystemManager {
public:
    static inline std::vector<BaseSubSystemManager*> ListManager;  // those initialised so far

    virtual ~BaseSubSystemManager() { std::erase(ListManager, this); }

    virtual void Init() {
        if (IsFirstInited) return;
        IsFirstInited = true;
        ListManager.push_back(this);
        AddListener();
    }
    virtual void AddListener() = 0;
    virtual void Release() = 0;

    bool IsFirstInited = false;
};
