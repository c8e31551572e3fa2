// Writes a WAV file piece by piece: two channels at 44,100 Hz.
#pragma once

#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

class WavFile {
public:
    ~WavFile() { Close(); }
    bool Open(const std::string& path);
    void Write(const std::vector<std::int16_t>& samples); // samples alternate between left and right
    void Close();
    bool IsOpen() const { return file.is_open(); }
    long Frames() const { return frames; }

private:
    void WriteHeader();

    std::ofstream file;
    long frames = 0;
};
