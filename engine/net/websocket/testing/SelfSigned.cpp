/*
 * Makes a fresh P-256 key and a certificate signed with that same key, and returns both as PEM
 * text in a server's options.
 */
#include "engine/net/websocket/testing/SelfSigned.h"

#include <openssl/pem.h>
#include <openssl/x509v3.h>

namespace dezaz {
namespace {

template <class Write>
std::string PemText(Write write) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> memory(BIO_new(BIO_s_mem()), BIO_free);
    write(memory.get());
    char* text = nullptr;
    // The text still belongs to the BIO, so it is copied into the returned string before the BIO
    // is freed.
    const size_t size = BIO_get_mem_data(memory.get(), &text);
    return {text, size};
}

}  // namespace

WebSocketServer::Options SelfSignedFor(const char* subjectNames) {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    X509* raw = certificate.get();
    X509_set_version(raw, X509_VERSION_3);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(raw), "O", MBSTRING_ASC, reinterpret_cast<const uint8_t*>("Test"),
                               -1, -1, 0);
    // Issuer and subject are the same, so a client can be given this very certificate as its
    // authority.
    X509_set_issuer_name(raw, X509_get_subject_name(raw));
    X509_gmtime_adj(X509_getm_notBefore(raw), -3600);
    X509_gmtime_adj(X509_getm_notAfter(raw), 3600);
    X509_set_pubkey(raw, key.get());
    X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, subjectNames);
    // This adds a copy, so the extension is still ours to free.
    X509_add_ext(raw, names, -1);
    X509_EXTENSION_free(names);
    // Signing comes last because the signature covers all the fields set above.
    X509_sign(raw, key.get(), EVP_sha256());
    return {.certificate = PemText([&](BIO* out) { PEM_write_bio_X509(out, raw); }),
            .privateKey = PemText([&](BIO* out) { PEM_write_bio_PrivateKey(out, key.get(), {}, {}, 0, {}, {}); })};
}

}  // namespace dezaz
