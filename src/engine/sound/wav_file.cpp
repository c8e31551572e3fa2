/*
 * Writes a header, appends samples, and on Close returns to the start to write the header again
 * with the final sizes. The frame count gives these sizes and also tells the mixer how much has
 * been written.
 */
#include "engine/sound/wav_file.h"

#include "engine/sound/audio_clip.h"

bool WavFile::Open(const std::string& path) {
    Close();
    // Only after Close, which still needs the count of the previous file.
    frames = 0;
    file.open(path, std::ios::binary);
    if (!file) return false;
    WriteHeader();
    return true;
}

void WavFile::Write(const std::vector<std::int16_t>& samples) {
    file.write(reinterpret_cast<const char*>(samples.data()),
               static_cast<std::streamsize>(samples.size() * sizeof(std::int16_t)));
    frames += static_cast<long>(samples.size() / 2);
}

// Writes the sizes into the header, which are known only now.
void WavFile::Close() {
    if (!file.is_open()) return;
    file.seekp(0);
    WriteHeader();
    file.close();
}

void WavFile::WriteHeader() {
    auto number = [this](std::uint32_t value, int bytes) {
        // Lowest byte first, as WAV demands: 44,100 is 0xAC44 and becomes 44 AC 00 00.
        for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(value >> 8 * i));
    };
    constexpr std::uint32_t Channels = 2, SampleBytes = 2, Rate = AudioClip::Rate;
    auto dataBytes = static_cast<std::uint32_t>(frames) * Channels * SampleBytes;
    file << "RIFF";
    // The 44 bytes of header without the first 8; one second of sound gives 36 + 176,400.
    number(36 + dataBytes, 4);
    file << "WAVEfmt ";
    number(16, 4);
    number(1, 2); // format: uncompressed samples
    number(Channels, 2);
    number(Rate, 4);
    number(Rate * Channels * SampleBytes, 4);
    number(Channels * SampleBytes, 2);
    number(8 * SampleBytes, 2);
    file << "data";
    number(dataBytes, 4);
}
