#pragma once

#include <vector>

// What the form of every mini-game can do.
class IMiniGameLogic {
public:
    virtual void InitGame(int levelID) = 0;  // prepares the board
    virtual void StartMiniGame() = 0;
    virtual void EndMiniGame(const std::vector<int>& endResults) = 0;  // closes the form and hands in the result
    virtual void ExitMiniGame() = 0;                                   // stops and closes it, and tells nobody

protected:
    ~IMiniGameLogic() = default;
};
