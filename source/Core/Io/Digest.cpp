/*
 * Computes MD5 digests and Base64 text with OpenSSL; Md5InBase64 encodes the 16 raw digest bytes,
 * not their hexadecimal form, into 24 characters.
 */
#include "Core/Io/Digest.h"

#include "Core/Base/Error.h"

#include <openssl/evp.h>

namespace Core {

std::array<std::byte, 16> Md5(std::span<const std::byte> data) {
    std::array<std::byte, 16> digest;
    auto* out = reinterpret_cast<unsigned char*>(digest.data());
    if (EVP_Digest(data.data(), data.size(), out, nullptr, EVP_md5(), nullptr) != 1)
        Fail(ErrorKind::NotSupported, "MD5 is not available");
    return digest;
}

std::string ToBase64(std::span<const std::byte> data) {
    // 16 bytes give 18 / 3 * 4 + 1 = 25 places; the returned length, 24, then cuts off the zero.
    std::string text((data.size() + 2) / 3 * 4 + 1, '\0'); // with room for the zero that the library adds
    const auto* in = reinterpret_cast<const unsigned char*>(data.data());
    text.resize(
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), in, static_cast<int>(data.size())));
    return text;
}

std::string Md5InBase64(std::string_view text) {
    return ToBase64(Md5(std::as_bytes(std::span(text))));
}

} // namespace Core
