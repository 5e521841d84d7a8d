/*
 * Makes sure that the game can write its data, and locks the folder against a second run. The
 * writable path must be set before, as Options::apply does, because that folder is made and tested
 * here too.
 */
#include "program/data_folder.h"

#include "engine/files/files.h"
#include "platform/disk_room.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

std::string claimDataFolder(const std::string& folder) {
    for (const std::string& part : {folder, Files::get().getWritablePath()}) {
        if (!Files::get().makeFolder(part) || access(part.c_str(), W_OK) != 0)
            return "The game can't write to " + part + ": choose another folder with --data.";
    }
    // Never closed: the system takes the lock back when the program ends, however it ends.
    const int lock = open((folder + "/running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (lock < 0) return "The game can't write to " + folder + ": choose another folder with --data.";
    // The lock, not the file, marks a running game, so a file left behind does no harm.
    if (flock(lock, LOCK_EX | LOCK_NB) != 0) return "The game is running already, with the data in " + folder + ".";
    if (!isRoomOnDisk()) return "There is no room left for the game's data in " + folder + ".";
    return "";
}
