#include "engine/base/digest.h"

#include "engine/base/failures.h"

#include <openssl/evp.h>

std::string HashText(const std::string& text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    if (!EVP_Digest(text.data(), text.size(), digest, &length, EVP_md5(), nullptr)) {
        throw Failure("the cipher library offers no MD5 digest");
    }
    std::string hexadecimal;
    for (unsigned i = 0; i < length; ++i) {
        hexadecimal += "0123456789abcdef"[digest[i] >> 4];
        hexadecimal += "0123456789abcdef"[digest[i] & 15];
    }
    return hexadecimal;
}
