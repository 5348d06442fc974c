// The first write to fresh memory is slow, in a virtual machine slower than the drawing itself, and a new screen needs
// tens of megabytes. Other threads therefore have the system hand out the free end of the heap in advance. For the
// engine's own use.
#pragma once

#include "engine/gfx/crew.h"

namespace eng {

class ReadyMemory {
public:
    explicit ReadyMemory(Crew& crew);  // returns when the first is ready

    void TopUp();

private:
    Crew& m_Crew;
    char* m_End = nullptr;  // of what was asked for
    std::vector<std::shared_ptr<Crew::Work>> m_Works;
};

}  // namespace eng
