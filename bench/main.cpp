#include "bench_table.h"

#include "engine/objects/resources.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <map>

namespace {

constexpr int Rounds = 60;

std::multimap<int, std::function<void(BenchTable&)>>& All() {
    static std::multimap<int, std::function<void(BenchTable&)>> all;
    return all;
}

} // namespace

bool BenchTable::Add(std::function<void(BenchTable&)> measures, int place) {
    All().emplace(place, std::move(measures));
    return true;
}

void BenchTable::RunAll() {
    std::printf("%-44s %10s   %-34s %10s %8s\n", "", "ms", "limit", "ms", "ratio");
    BenchTable table;
    for (const auto& [place, measures] : All()) measures(table);
}

double BenchTable::Milliseconds(const Work& work) {
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double BenchTable::Middle(std::vector<double> times) {
    auto middle = times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2);
    std::nth_element(times.begin(), middle, times.end());
    return *middle;
}

void BenchTable::Compare(const std::string& name, const Work& ours, const std::string& limitName,
                         const Work& limit) {
    std::vector<double> ourTimes, limitTimes;
    for (int round = 0; round < Rounds; ++round) {
        ourTimes.push_back(Milliseconds(ours));
        limitTimes.push_back(Milliseconds(limit));
    }
    Print(name, Middle(ourTimes), limitName, Middle(limitTimes));
}

void BenchTable::Limit(const std::string& name, double milliseconds, const Work& ours) {
    std::vector<double> times;
    for (int round = 0; round < Rounds; ++round) times.push_back(Milliseconds(ours));
    Print(name, Middle(times), "at most", milliseconds);
}

void BenchTable::Print(const std::string& name, double ours, const std::string& limitName, double limit) {
    std::printf("%-44s %10.3f   %-34s %10.3f %8.2f\n", name.c_str(), ours, limitName.c_str(), limit,
                ours / limit);
    std::fflush(stdout);
}

int main() {
    Resources::SetFolder(PROJECT_FOLDER "/assets");
    BenchTable::RunAll();
}
