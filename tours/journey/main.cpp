// journey [FOLDER]: plays the whole main line and tells how it went, task by task. Pictures go into the folder.
#include <iostream>

#include "engine/base/log.h"
#include "tours/journey/newcomer.h"

int main(int count, char** arguments) {
    eng::LogToConsole(false);
    Tour tour(1280, 720, count > 1 ? arguments[1] : "");
    const auto complaints = tour.Play([](Tour& played) { tours::Newcomer(played).Play(); });
    for (const std::string& complaint : complaints)
        std::cout << "FAILED " << complaint << '\n';
    return complaints.empty() ? 0 : 1;
}
