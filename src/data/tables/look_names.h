// The names of figures that talk, by the look that ends their record.
#pragma once

#include <string>
#include <unordered_map>

const std::unordered_map<std::string, std::string>& LookNames();
// An unknown look has the name of the first figure, whose picture it shows.
const std::string& NameOfLook(const std::string& look);
