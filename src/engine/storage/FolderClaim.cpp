#include "engine/storage/FolderClaim.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <utility>

namespace Engine {

namespace {

// Two bytes of one file: who holds the first writes here, who holds the second plays.
constexpr off_t writes = 0, plays = 1;
int file = -1;
pid_t player = 0;

volatile std::sig_atomic_t isCalled = 0;
void HandleCall(int) { isCalled = 1; }

struct flock Part(off_t place, short type) {
    struct flock part {};
    part.l_type = type;
    part.l_whence = SEEK_SET;
    part.l_start = place;
    part.l_len = 1;
    return part;
}

bool Take(off_t place) {
    struct flock part = Part(place, F_WRLCK);
    const bool isRefused = fcntl(file, F_SETLK, &part) != 0 && (errno == EACCES || errno == EAGAIN);
    return !isRefused;
}

void LetGo(off_t place) {
    struct flock part = Part(place, F_UNLCK);
    if (file >= 0) fcntl(file, F_SETLK, &part);
}

}  // namespace

FolderClaim::Answer FolderClaim::Ask(const std::string& folder) {
    Release();
    file = open((folder + "/game.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) return Answer::Ours;
    if (Take(writes)) {
        Take(plays);
        // Usual programs ignore this signal, so that a call that goes astray does no harm.
        std::signal(SIGURG, &HandleCall);
        return Answer::Ours;
    }
    struct flock part = Part(plays, F_WRLCK);
    const bool isPlayed = fcntl(file, F_GETLK, &part) == 0 && part.l_type != F_UNLCK;
    player = isPlayed ? part.l_pid : 0;
    return isPlayed ? Answer::Playing : Answer::Ending;
}

void FolderClaim::CallPlayer() {
    if (player > 0) kill(player, SIGURG);
}

bool FolderClaim::WasCalled() { return std::exchange(isCalled, 0) != 0; }

void FolderClaim::BeginEnd() { LetGo(plays); }

void FolderClaim::Release() {
    if (file >= 0) close(std::exchange(file, -1));
}

}  // namespace Engine
