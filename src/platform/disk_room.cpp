#include "platform/disk_room.h"

#include "engine/files/files.h"

#include <fcntl.h>
#include <unistd.h>

// Asked by taking it, as quotas and limits count too.
bool isRoomOnDisk() {
    constexpr off_t kNeeded = 16 << 20;
    const std::string file = Files::get().getWritablePath() + "room";
    const int handle = open(file.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0600);
    if (handle < 0) return false;
    const bool isTaken = posix_fallocate(handle, 0, kNeeded) == 0;
    close(handle);
    Files::get().removeFile(file);
    return isTaken;
}
