// Files without which the game can't go on. Each is asked for three times, with growing pauses. Then an alert tells the
// player, and its OK asks again for all that is missing.
//
//     NeededFiles::Get(address, Bind<&GameSet::ReadConfig>(this));
#pragma once

#include <string>
#include <vector>

#include "core/singleton_class.h"
#include "engine/base/callback.h"

class NeededFiles final : public SingletonClass<NeededFiles> {
public:
    using Reader = eng::Callback<const std::string&>;

    // The reader gets the whole file. One that it can't read (it raises an error) counts as missing.
    static void Get(const std::string& url, const Reader& read);

    // Each try has a new number behind the address, so that no cache on the way answers with an old file.
    static void GetPastCaches(const std::string& url, const Reader& read);

private:
    struct File {
        std::string url;
        Reader read;
        bool pastCaches = false;
        int tries = 0;
    };

    void Ask(File file);
    void OnFailed(const File& file);
    void AskAgain();

    std::vector<File> m_Missing;  // until the player's OK
};
