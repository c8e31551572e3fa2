/*
 * Chooses the index of the next or previous track and appends each choice to a history that all
 * playlists share, whose end marks the current position. Take compares the new tracks with those
 * heard last and clears the history only if they differ, so a list taken again in another scene
 * goes on where it stopped.
 */
#include "audio/music_playlist.h"

#include "engine/objects/class_table.h"

MODULE(MusicPlaylist)
    .field("tracks", &MusicPlaylist::tracks)
    .field("loop", &MusicPlaylist::loop)
    .field("shuffle", &MusicPlaylist::shuffle);

bool MusicPlaylist::Take(const List<std::string>& newTracks) {
    const bool sameAsBefore = newTracks == heardTracks;
    tracks = heardTracks = newTracks;
    loop = true;
    shuffle = false;
    if (!sameAsBefore) StartOver();
    return sameAsBefore;
}

int MusicPlaylist::Next(RandomSource& random) {
    const int next = shuffle && tracks.Count() > 1 ? NextShuffled(random) : NextInOrder();
    if (next >= 0) history.Add(next);
    return next;
}

int MusicPlaylist::NextInOrder() const {
    const int count = tracks.Count();
    if (count == 0) return -1;
    if (count == 1 || history.empty()) return 0;
    const int next = history.back() + 1;
    return next < count ? next : loop ? 0 : -1;
}

// Shuffles the list without repeats. In an endless playlist the tracks heard last are left out, so that none
// returns soon.
int MusicPlaylist::NextShuffled(RandomSource& random) const {
    int count = tracks.Count();
    int heard = history.Count();
    if (loop) {
        int free = Clamp(count / 4, 2, 10);
        // Leaves at least `free` tracks to draw from, or one in a list of two. With 12 tracks,
        // `free` is 3 and the last 9 heard are excluded; with 2 tracks, just the last one is.
        heard = std::min(heard, std::max(1, count - free));
    } else if (heard >= count) {
        return -1;
    }
    List<int> left;
    for (int i = 0; i < count; ++i) {
        if (std::find(history.end() - heard, history.end(), i) == history.end()) left.Add(i);
    }
    return left.empty() ? -1 : left[random.Below(left.Count())];
}

int MusicPlaylist::Previous() {
    int count = tracks.Count();
    if (count == 0) return -1;
    int previous = 0;
    if (count > 1 && history.Count() < 2) {
        previous = loop && !shuffle ? count - 1 : -1;
    } else if (count > 1) {
        previous = shuffle ? history[history.Count() - 2] : history.back() - 1;
        // Drops the current track and the one before it, since the latter is added again below: 0,
        // 1, 2 becomes 0, 1.
        history.resize(history.size() - 2);
        if (previous < 0) previous = loop ? count - 1 : -1;
    }
    if (previous >= 0) history.Add(previous);
    return previous;
}
