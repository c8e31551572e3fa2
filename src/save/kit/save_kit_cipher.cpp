/*
 * Encrypts and decrypts texts with AES-256 in GCM mode. Both directions get their key from KeyOf,
 * which derives it from the password and keeps the latest one, so a run of values with one
 * password pays for the slow derivation once. Each block carries its own nonce and mark, so
 * Decipher needs nothing but the block and the password.
 */
#include "save/kit/save_kit_cipher.h"

#include "save/kit/save_kit_errors.h"

#include <array>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace {

// A block has a new random nonce, a mark that reveals damage, and the encrypted bytes.
constexpr int NonceLength = 12, MarkLength = 16;
// Makes guessing a password slow.
constexpr int KeyRounds = 100'000;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
using Key = std::array<unsigned char, 32>;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

void Require(bool done) {
    if (!done) throw Failure("the cipher does not work on this machine");
}

// The result refers to the one stored key, which a call with another password overwrites, so use
// it at once.
const Key& KeyOf(const std::string& password) {
    static std::string lastPassword;
    static Key key;
    static bool known = false;
    if (known && password == lastPassword) return key;
    // Salt and rounds shape the key: if either changes, blocks in old files no longer open.
    std::string_view salt = "Coverfell saves";
    Require(PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), Bytes(salt),
                              static_cast<int>(salt.size()), KeyRounds, EVP_sha256(), key.size(),
                              key.data()) == 1);
    lastPassword = password;
    known = true;
    return key;
}

} // namespace

std::string SaveKitCipher::Encipher(const std::string& password, std::string_view plain) {
    // The mode adds no padding, so 5 bytes of text give a block of 12 + 16 + 5 = 33.
    std::string block(NonceLength + MarkLength + plain.size(), '\0');
    unsigned char *nonce = Bytes(block), *mark = nonce + NonceLength, *body = mark + MarkLength;
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0;
    // The nonce must be filled before it starts the cipher, and the mark can be fetched only after
    // the final step.
    Require(
        RAND_bytes(nonce, NonceLength) == 1 &&
        EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, KeyOf(password).data(), nonce) == 1 &&
        EVP_EncryptUpdate(context.get(), body, &length, Bytes(plain), static_cast<int>(plain.size())) == 1 &&
        EVP_EncryptFinal_ex(context.get(), body + length, &length) == 1 &&
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_AEAD_GET_TAG, MarkLength, mark) == 1);
    return block;
}

std::string SaveKitCipher::Decipher(const std::string& password, std::string_view block) {
    // A block of exactly 28 bytes can be valid and holds an empty text; a shorter one goes
    // straight to the throw.
    if (block.size() >= NonceLength + MarkLength) {
        std::string mark(block.substr(NonceLength, MarkLength));
        std::string_view body = block.substr(NonceLength + MarkLength);
        std::string plain(body.size(), '\0');
        Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
        int length = 0;
        Require(EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, KeyOf(password).data(),
                                   Bytes(block)) == 1 &&
                EVP_DecryptUpdate(context.get(), Bytes(plain), &length, Bytes(body),
                                  static_cast<int>(body.size())) == 1 &&
                EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_AEAD_SET_TAG, MarkLength, mark.data()) == 1);
        // Only this step compares the mark, so a wrong password shows up here and not in the calls
        // above. Until it succeeds, `plain` may be garbage and must not be returned.
        if (EVP_DecryptFinal_ex(context.get(), Bytes(plain) + length, &length) == 1) return plain;
    }
    throw SaveKitCorruptDataException("an enciphered value is damaged or has another password");
}
