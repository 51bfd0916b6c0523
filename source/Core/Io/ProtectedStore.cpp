/*
 * Keeps a map of texts in memory and writes it to one file, as JSON sealed with AES-256-GCM. The
 * constructor needs the key before it can unseal that file, so it reads or makes the key first.
 * Get answers from the map alone, while Set and Delete go through Save, which seals the whole map
 * again.
 */
#include "Core/Io/ProtectedStore.h"

#include "Core/Base/Error.h"
#include "Core/Base/Guard.h"

#include <nlohmann/json.hpp>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace Core {

namespace {

constexpr auto StoreFile = "credentials";
constexpr auto KeyFile = "credentials.key";
constexpr size_t KeySize = 32;
constexpr size_t NonceSize = 12;
constexpr size_t TagSize = 16;

using Block = std::vector<std::byte>;

struct FreeCipher {
    void operator()(EVP_CIPHER_CTX* context) const { EVP_CIPHER_CTX_free(context); }
};
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, FreeCipher>;

const unsigned char* Bytes(const std::byte* data) {
    return reinterpret_cast<const unsigned char*>(data);
}
unsigned char* Bytes(std::byte* data) {
    return reinterpret_cast<unsigned char*>(data);
}

void Check(int result) {
    if (result != 1) Fail(ErrorKind::InvalidData, "The protected store can't be opened");
}

Block Random(size_t size) {
    Block block(size);
    Check(RAND_bytes(Bytes(block.data()), static_cast<int>(size)));
    return block;
}

/// Nonce, tag, and the sealed text.
Block Seal(const Block& key, std::string_view text) {
    const Cipher cipher(EVP_CIPHER_CTX_new());
    // GCM must not use a nonce twice under one key, so each sealing draws a new one.
    Block sealed = Random(NonceSize);
    // GCM adds no padding: a text of 5 bytes gives 12 + 16 + 5 = 33 bytes, with the sealed text
    // from offset 28.
    sealed.resize(NonceSize + TagSize + text.size());
    int size = 0;
    Check(EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key.data()),
                             Bytes(sealed.data())));
    Check(EVP_EncryptUpdate(cipher.get(), Bytes(sealed.data() + NonceSize + TagSize), &size,
                            reinterpret_cast<const unsigned char*>(text.data()),
                            static_cast<int>(text.size())));
    Check(EVP_EncryptFinal_ex(cipher.get(), Bytes(sealed.data() + NonceSize + TagSize + size), &size));
    Check(EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, TagSize, sealed.data() + NonceSize));
    return sealed;
}

std::string Unseal(const Block& key, Block sealed) {
    // Shorter input would make the subtraction below wrap around to a huge size, and a shorter key
    // would be read past its end.
    if (sealed.size() < NonceSize + TagSize || key.size() != KeySize) Check(0);
    const Cipher cipher(EVP_CIPHER_CTX_new());
    std::string text(sealed.size() - NonceSize - TagSize, '\0');
    auto* out = reinterpret_cast<unsigned char*>(text.data());
    int size = 0;
    Check(EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key.data()),
                             Bytes(sealed.data())));
    Check(EVP_DecryptUpdate(cipher.get(), out, &size, Bytes(sealed.data() + NonceSize + TagSize),
                            static_cast<int>(text.size())));
    // The tag must be set before the final step, which compares it and fails when the key is wrong
    // or a byte has changed. The text is handed out only after that.
    Check(EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, TagSize, sealed.data() + NonceSize));
    Check(EVP_DecryptFinal_ex(cipher.get(), out + size, &size));
    return text;
}

} // namespace

ProtectedStore::ProtectedStore(Files files)
    : _files(std::move(files))
    , _key(_files.Read(KeyFile).value_or(Block())) {
    // A missing key file and one of the wrong length both lead to a new key, with which an older
    // store no longer opens.
    if (_key.size() != KeySize) {
        _key = Random(KeySize);
        Guarded("protected store", [this] { _files.WritePrivate(KeyFile, _key); });
    }
    // What can't be opened is lost; the player signs in anew.
    const auto sealed = _files.Read(StoreFile);
    // The map is assigned only after unsealing and parsing have succeeded, so a failure leaves it
    // empty.
    if (sealed) Guarded("protected store", [&] { _values = nlohmann::json::parse(Unseal(_key, *sealed)); });
}

std::optional<std::string> ProtectedStore::Get(const std::string& key) const {
    const auto found = _values.find(key);
    return found != _values.end() ? std::optional(found->second) : std::nullopt;
}

void ProtectedStore::Set(const std::string& key, std::string value) {
    _values[key] = std::move(value);
    Save();
}

void ProtectedStore::Delete(const std::string& key) {
    if (_values.erase(key) > 0) Save();
}

void ProtectedStore::Save() const {
    const auto text = nlohmann::json(_values).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    // When sealing or writing fails, the change still stands in memory for this run.
    Guarded("protected store", [&] { _files.WritePrivate(StoreFile, Seal(_key, text)); });
}

} // namespace Core
