/*
 * Makes the PEM text with which the services prove over HTTPS who they are, and the seal that
 * identifies them. The constructor makes sure that a private key is stored among the secrets,
 * reads it back and puts a newly made, self-signed certificate behind it. Seal hashes just the
 * public key, so it stays the same as long as the key does, although the certificate is made anew
 * each time.
 */
#include "services/program/Certificate.h"

#include <array>
#include <ctime>
#include <filesystem>
#include <gnutls/abstract.h>
#include <gnutls/crypto.h>
#include <gnutls/x509.h>
#include <memory>
#include <optional>

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Files.h"
#include "engine/data/Secrets.h"
#include "engine/web/Web.h"

namespace services {

namespace {

void Check(int result) {
    if (result < 0)
        throw engine::Error(std::string("The services' certificate can't be made: ") + gnutls_strerror(result));
}

template <class T>
using Owned = std::unique_ptr<std::remove_pointer_t<T>, void (*)(T)>;

// Check comes before the owner is built, so an object that couldn't be made isn't freed.
template <class T>
Owned<T> Made(int (*make)(T*), void (*end)(T)) {
    T made = nullptr;
    Check(make(&made));
    return {made, end};
}

// Copies a buffer that GnuTLS allocated and frees it, so call it once and don't use the bytes
// afterwards.
std::string Taken(gnutls_datum_t& bytes) {
    std::string text(reinterpret_cast<const char*>(bytes.data), bytes.size);
    gnutls_free(bytes.data);
    return text;
}

// Borrows the text's memory, so the text must outlive the result. The cast is there because the
// struct has no const pointer; the imports just read the bytes.
gnutls_datum_t Bytes(const std::string& text) {
    return {reinterpret_cast<unsigned char*>(const_cast<char*>(text.data())), static_cast<unsigned>(text.size())};
}

using Key = Owned<gnutls_x509_privkey_t>;

Key DrawnKey() {
    Key key = Made(gnutls_x509_privkey_init, gnutls_x509_privkey_deinit);
    Check(
        gnutls_x509_privkey_generate(key.get(), GNUTLS_PK_ECDSA, GNUTLS_CURVE_TO_BITS(GNUTLS_ECC_CURVE_SECP256R1), 0));
    return key;
}

// Null if the text is damaged.
Key KeyIn(const std::string& text) {
    Key key = Made(gnutls_x509_privkey_init, gnutls_x509_privkey_deinit);
    const gnutls_datum_t from = Bytes(text);
    if (gnutls_x509_privkey_import(key.get(), &from, GNUTLS_X509_FMT_PEM) < 0)
        key.reset();
    return key;
}

std::string TextOf(const Key& key) {
    gnutls_datum_t text{};
    Check(gnutls_x509_privkey_export2(key.get(), GNUTLS_X509_FMT_PEM, &text));
    return Taken(text);
}

std::string CertificateFor(const Key& key) {
    // 100 * 31,622,400 seconds are 3,162,240,000, too many for a 32-bit int, so the product is
    // computed in time_t.
    constexpr std::time_t years = 100, year = 366 * 24 * 3600;
    const auto certificate = Made(gnutls_x509_crt_init, gnutls_x509_crt_deinit);
    gnutls_x509_crt_t made = certificate.get();
    Check(gnutls_x509_crt_set_version(made, 3));
    Check(gnutls_x509_crt_set_serial(made, "\1", 1));
    Check(gnutls_x509_crt_set_dn(made, "CN=castles", nullptr));
    // the beginning of 1970, because this machine's clock may be wrong today
    Check(gnutls_x509_crt_set_activation_time(made, 0));
    Check(gnutls_x509_crt_set_expiration_time(made, std::time(nullptr) + years * year));
    Check(gnutls_x509_crt_set_key(made, key.get()));
    // The certificate is its own issuer. Signing comes last, because the signature covers the
    // fields set above.
    Check(gnutls_x509_crt_sign2(made, made, key.get(), GNUTLS_DIG_SHA256, 0));
    gnutls_datum_t text{};
    Check(gnutls_x509_crt_export2(made, GNUTLS_X509_FMT_PEM, &text));
    return Taken(text);
}

// Older services kept the key in a file of its own. Returns that key, or a new one if there is no such file.
Key OlderKey(const std::filesystem::path& file) {
    const std::optional<std::string> text = engine::Files::Read(file);
    Key key = text ? KeyIn(*text) : DrawnKey();
    if (!key)  // a new key would lock out all players on other computers
        throw engine::Error(file.string() +
                            " is damaged. Restore it from a copy of the folder. If you have none, remove it: players "
                            "on other computers then need the new invitation, and start again.");
    return key;
}

}  // namespace

Certificate::Certificate(engine::Secrets& keys) {
    const std::string name = "certificate";
    if (!keys.Has(name)) {
        keys.Keep({{name, TextOf(OlderKey(keys.File().parent_path() / "certificate.pem"))}});
        // Reads the file again through a fresh object, to learn whether the key has reached the
        // disk. A key that existed only in memory would be lost at the next start, and the seal in
        // players' invitations would no longer fit.
        if (!engine::Secrets(keys.File()).Has(name))
            throw engine::Error(keys.File().string() + " can't be written.");
    }
    const Key key = KeyIn(keys.Of(name));
    if (!key)
        throw engine::Error(keys.File().string() + ": \"" + name + "\" is damaged. Restore the file from a copy.");
    // Key and certificate can share one text, because a reader finds the PEM block that it needs
    // by its header, as Seal does with the certificate.
    text = keys.Of(name) + CertificateFor(key);
}

std::string Certificate::Seal() const {
    const auto certificate = Made(gnutls_x509_crt_init, gnutls_x509_crt_deinit);
    const auto key = Made(gnutls_pubkey_init, gnutls_pubkey_deinit);
    const gnutls_datum_t from = Bytes(text);
    Check(gnutls_x509_crt_import(certificate.get(), &from, GNUTLS_X509_FMT_PEM));
    Check(gnutls_pubkey_import_x509(key.get(), certificate.get(), 0));
    gnutls_datum_t bytes{};
    Check(gnutls_pubkey_export2(key.get(), GNUTLS_X509_FMT_DER, &bytes));
    const std::string told = Taken(bytes);
    // SHA-256 gives 32 bytes. Some may be zero, so ToBase64 gets the length too.
    std::array<char, 32> hash;
    Check(gnutls_hash_fast(GNUTLS_DIG_SHA256, told.data(), told.size(), hash.data()));
    return std::string(engine::Web::sealBegin) + engine::ToBase64({hash.data(), hash.size()});
}

}  // namespace services
