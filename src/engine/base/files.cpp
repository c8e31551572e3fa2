#include "engine/base/files.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fnmatch.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

[[noreturn]] void Fail(const std::string& path, int error) {
    std::string text = path + ": " + std::strerror(error);
    if (error == ENOENT || error == ENOTDIR) throw FileNotFound(text);
    if (error == EACCES || error == EPERM || error == EROFS) throw FileAccessDenied(text);
    if (error == ENOSPC || error == EDQUOT || error == EFBIG) throw DiskFull(text);
    throw FileError(text);
}

void Check(const std::string& path, const std::error_code& error) {
    if (error) Fail(path, error.value());
}

// Closes the file however its scope ends.
struct OpenFile {
    int handle;
    std::string path;

    OpenFile(const std::string& path, int flags)
        : handle(open(path.c_str(), flags | O_CLOEXEC, 0666)), path(path) {
        if (handle < 0) Fail(path, errno);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile() { close(handle); }

    // Two games may save at the same time. The second one waits here until the first has renamed its file.
    // Then the name belongs to another file or to none, and it has to be opened again.
    bool IsOursAlone() const {
        flock(handle, LOCK_EX);
        struct stat ours, again, named;
        if (fstat(handle, &ours) != 0 || fstat(handle, &again) != 0 || stat(path.c_str(), &named) != 0)
            return false;
        const bool hasNumber = ours.st_ino == again.st_ino; // on some network disks it changes all the time
        return !hasNumber || ours.st_ino == named.st_ino;
    }

    void Write(std::string_view bytes) const {
        if (ftruncate(handle, 0) != 0) Fail(path, errno);
        while (!bytes.empty()) {
            ssize_t written = write(handle, bytes.data(), bytes.size());
            if (written < 0 && errno != EINTR) Fail(path, errno);
            if (written > 0) bytes.remove_prefix(static_cast<std::size_t>(written));
        }
        if (fsync(handle) != 0) Fail(path, errno);
    }
};

// After a power cut a new name is there only if its folder was written, too. Some disks can't do that. It is
// no failure, because the file already has its new content.
void FlushFolderOf(const std::string& path) try {
    const fs::path folder = fs::path(path).parent_path();
    const OpenFile opened(folder.empty() ? "." : folder, O_RDONLY | O_DIRECTORY);
    fsync(opened.handle);
} catch (const FileError&) {
}

std::string DefaultDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && data[0] == '/') return std::string(data) + "/coverfell";
    const char* home = std::getenv("HOME");
    if (!home || !*home) {
        const passwd* user = getpwuid(getuid());
        home = user ? user->pw_dir : "/tmp";
    }
    return std::string(home) + "/.local/share/coverfell";
}

// "assets" is in the folder of the program or in one above it.
std::string DefaultAssetsFolder() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    while (!fs::is_directory(folder / "assets", error)) {
        if (folder == folder.parent_path()) return fs::current_path(error) / "assets";
        folder = folder.parent_path();
    }
    return folder / "assets";
}

std::string Absolute(const std::string& folder) {
    fs::path path = fs::absolute(folder).lexically_normal();
    return path.has_filename() ? path : path.parent_path();
}

std::string& DataFolderSetting() {
    static std::string folder = DefaultDataFolder();
    return folder;
}

std::string& AssetsFolderSetting() {
    static std::string folder = DefaultAssetsFolder();
    return folder;
}

List<std::string> ListEntries(const std::string& folder, const std::string& pattern, bool folders) {
    List<std::string> names;
    std::error_code error, gone;
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        std::string name = entry->path().filename();
        if (entry->is_directory(gone) != folders || fnmatch(pattern.c_str(), name.c_str(), 0) != 0) continue;
        names.Add(name);
    }
    Check(folder, error);
    std::sort(names.begin(), names.end());
    return names;
}

} // namespace

namespace Files {

const std::string& DataFolder() {
    return DataFolderSetting();
}
void SetDataFolder(const std::string& folder) {
    DataFolderSetting() = Absolute(folder);
}
const std::string& AssetsFolder() {
    return AssetsFolderSetting();
}
void SetAssetsFolder(const std::string& folder) {
    AssetsFolderSetting() = Absolute(folder);
}

bool Exists(const std::string& path) {
    std::error_code error;
    return fs::exists(path, error) && !fs::is_directory(path, error);
}

bool FolderExists(const std::string& path) {
    std::error_code error;
    return fs::is_directory(path, error);
}

std::string Read(const std::string& path) {
    OpenFile file(path, O_RDONLY);
    std::string bytes;
    struct stat about;
    if (fstat(file.handle, &about) == 0) bytes.reserve(static_cast<std::size_t>(about.st_size)); // 0: a pipe
    char part[1 << 16];
    while (ssize_t count = read(file.handle, part, sizeof part)) {
        if (count < 0 && errno != EINTR) Fail(path, errno);
        if (count > 0) bytes.append(part, static_cast<std::size_t>(count));
    }
    return bytes;
}

void Replace(const std::string& path, std::string_view bytes) {
    CreateFolder(fs::path(path).parent_path());
    std::string beside = path + ".new";
    // Another user, for example root, may have left an unfinished save. It can be deleted with the right to
    // write to the folder.
    if (access(beside.c_str(), W_OK) != 0 && errno == EACCES) unlink(beside.c_str());
    while (true) {
        OpenFile file(beside, O_WRONLY | O_CREAT);
        if (!file.IsOursAlone()) continue;
        try {
            file.Write(bytes);
            if (rename(beside.c_str(), path.c_str()) != 0) Fail(path, errno);
        } catch (...) {
            unlink(beside.c_str());
            throw;
        }
        return FlushFolderOf(path);
    }
}

void Move(const std::string& from, const std::string& to) {
    CreateFolder(fs::path(to).parent_path());
    if (rename(from.c_str(), to.c_str()) != 0) Fail(from, errno);
}

void Delete(const std::string& path) {
    std::error_code error;
    fs::remove_all(path, error);
    Check(path, error);
}

void CreateFolder(const std::string& path) {
    if (path.empty() || FolderExists(path)) return; // empty: the file is in the present folder
    CreateFolder(fs::path(path).parent_path());
    std::error_code error;
    fs::create_directory(path, error);
    Check(path, error);
    FlushFolderOf(path);
}

void MakePrivate(const std::string& folder, bool isItsOwn) {
    std::error_code error;
    const fs::perms now = fs::status(folder, error).permissions();
    if (error || (now & fs::perms::others_write) != fs::perms::none) return;
    umask(S_IRWXG | S_IRWXO);
    if (isItsOwn) fs::permissions(folder, now & fs::perms::owner_all, error);
}

List<std::string> ListFiles(const std::string& folder, const std::string& pattern) {
    return ListEntries(folder, pattern, false);
}

List<std::string> ListFolders(const std::string& folder, const std::string& pattern) {
    return ListEntries(folder, pattern, true);
}

} // namespace Files
