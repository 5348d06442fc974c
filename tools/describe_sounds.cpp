// Writes the description of the sound banks, from which the game learns their events: describe_sounds FILE BANK...
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include "engine/media/sound_bank.h"

int main(int count, char** arguments) {
    if (count < 2) {
        std::cerr << "describe_sounds FILE BANK...\n";
        return 2;
    }
    try {
        std::vector<eng::SoundBank> banks;
        for (int i = 2; i < count; ++i) {
            std::stringstream text;
            text << std::ifstream(arguments[i]).rdbuf();
            banks.push_back(eng::ReadSoundBank(arguments[i], text.str()));
        }
        std::filesystem::create_directories(std::filesystem::path(arguments[1]).parent_path());
        std::ofstream(arguments[1]) << eng::DescribeBanks(banks);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
