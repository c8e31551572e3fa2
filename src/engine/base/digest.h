// Digests of texts, for requests to the web services.
#pragma once

#include <string>

// MD5 of the text as 32 lower-case hexadecimal digits.
std::string HashText(const std::string& text);
