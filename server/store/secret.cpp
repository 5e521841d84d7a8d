/*
 * Makes hex digests, random ids and codes, and a certificate for a host, using OpenSSL for all but
 * the random text. Ids and codes draw from the same generator as every other use of a Chance, so
 * with a seed they depend on how many numbers were drawn before. The certificate's key comes from
 * OpenSSL and does not follow the seed.
 */
#include "server/store/secret.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509.h>

#include <cstdio>
#include <memory>

namespace server {

std::string digest(const std::string& text) {
    unsigned char bytes[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), bytes, &size, EVP_sha256(), nullptr);
    std::string hex;
    for (unsigned int i = 0; i < size; ++i) {
        char digits[3];
        // Two digits even for small bytes, so 5 gives "05" and the 32 bytes of SHA-256 always give
        // 64 digits.
        std::snprintf(digits, sizeof digits, "%02x", bytes[i]);
        hex += digits;
    }
    return hex;
}

std::string Chance::id() {
    std::string id;
    for (int part = 0; part < 4; ++part) {
        char digits[9];
        // Padded with zeros to eight digits, so that four draws make 32: 0x1f gives "0000001f".
        std::snprintf(digits, sizeof digits, "%08x", (*this)());
        id += digits;
    }
    return id;
}

// Each digit is the remainder of one draw by ten: 4207 gives '7'. The code is text because it may
// begin with zeros.
std::string Chance::moveCode() {
    std::string code;
    while (code.size() < 12) code += static_cast<char>('0' + (*this)() % 10);
    return code;
}

namespace {

template <class Write>
std::string pem(Write write) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> memory(BIO_new(BIO_s_mem()), BIO_free);
    write(memory.get());
    char* text = nullptr;
    // The pointer leads into the BIO's own memory, so the bytes are copied into the result before
    // the BIO is freed.
    const long size = BIO_get_mem_data(memory.get(), &text);
    return {text, static_cast<size_t>(size)};
}

}

Certificate Certificate::selfSigned(const std::string& host) {
    constexpr long kDay = 24 * 3600;
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> paper(X509_new(), X509_free);
    ASN1_INTEGER_set(X509_get_serialNumber(paper.get()), 1);
    // Valid from a day before now until a day after, so a clock that is some hours off still
    // accepts a new certificate.
    X509_gmtime_adj(X509_getm_notBefore(paper.get()), -kDay);
    X509_gmtime_adj(X509_getm_notAfter(paper.get()), kDay);
    X509_set_pubkey(paper.get(), key.get());
    X509_NAME* name = X509_get_subject_name(paper.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(host.c_str()), -1, -1,
                               0);
    X509_set_issuer_name(paper.get(), name);
    // The signature covers the fields set above, so nothing may be changed after it.
    X509_sign(paper.get(), key.get(), EVP_sha256());
    return {pem([&](BIO* out) { PEM_write_bio_X509(out, paper.get()); }),
            pem([&](BIO* out) { PEM_write_bio_PrivateKey(out, key.get(), nullptr, nullptr, 0, nullptr, nullptr); })};
}

} // namespace server
