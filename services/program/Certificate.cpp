#include "services/program/Certificate.h"

#include <array>
#include <ctime>
#include <gnutls/abstract.h>
#include <gnutls/crypto.h>
#include <gnutls/x509.h>
#include <memory>
#include <optional>

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Files.h"

namespace services {

namespace {

void Check(int result) {
    if (result < 0)
        throw engine::Error(std::string("The services have no certificate: ") + gnutls_strerror(result));
}

template <class T>
using Owned = std::unique_ptr<std::remove_pointer_t<T>, void (*)(T)>;

template <class T>
Owned<T> Made(int (*make)(T*), void (*end)(T)) {
    T made = nullptr;
    Check(make(&made));
    return {made, end};
}

std::string Taken(gnutls_datum_t& bytes) {
    std::string text(reinterpret_cast<const char*>(bytes.data), bytes.size);
    gnutls_free(bytes.data);
    return text;
}

std::string Drawn() {
    constexpr std::time_t years = 100, year = 366 * 24 * 3600;
    const auto key = Made(gnutls_x509_privkey_init, gnutls_x509_privkey_deinit);
    const auto certificate = Made(gnutls_x509_crt_init, gnutls_x509_crt_deinit);
    gnutls_x509_crt_t made = certificate.get();
    Check(
        gnutls_x509_privkey_generate(key.get(), GNUTLS_PK_ECDSA, GNUTLS_CURVE_TO_BITS(GNUTLS_ECC_CURVE_SECP256R1), 0));
    Check(gnutls_x509_crt_set_version(made, 3));
    Check(gnutls_x509_crt_set_serial(made, "\1", 1));
    Check(gnutls_x509_crt_set_dn(made, "CN=castles", nullptr));
    Check(gnutls_x509_crt_set_activation_time(made, 0));  // this machine's clock may be wrong today
    Check(gnutls_x509_crt_set_expiration_time(made, std::time(nullptr) + years * year));
    Check(gnutls_x509_crt_set_key(made, key.get()));
    Check(gnutls_x509_crt_sign2(made, made, key.get(), GNUTLS_DIG_SHA256, 0));
    gnutls_datum_t text{};
    Check(gnutls_x509_privkey_export2(key.get(), GNUTLS_X509_FMT_PEM, &text));
    std::string all = Taken(text);
    Check(gnutls_x509_crt_export2(made, GNUTLS_X509_FMT_PEM, &text));
    return all + Taken(text);
}

gnutls_datum_t Bytes(const std::string& text) {
    return {reinterpret_cast<unsigned char*>(const_cast<char*>(text.data())), static_cast<unsigned>(text.size())};
}

// Does the key belong to the certificate?
bool IsWhole(const std::string& text) {
    const auto key = Made(gnutls_x509_privkey_init, gnutls_x509_privkey_deinit);
    const auto certificate = Made(gnutls_x509_crt_init, gnutls_x509_crt_deinit);
    const gnutls_datum_t from = Bytes(text);
    std::array<unsigned char, 64> one{}, other{};
    std::size_t oneSize = one.size(), otherSize = other.size();
    return gnutls_x509_privkey_import(key.get(), &from, GNUTLS_X509_FMT_PEM) >= 0 &&
           gnutls_x509_crt_import(certificate.get(), &from, GNUTLS_X509_FMT_PEM) >= 0 &&
           gnutls_x509_privkey_get_key_id(key.get(), 0, one.data(), &oneSize) >= 0 &&
           gnutls_x509_crt_get_key_id(certificate.get(), 0, other.data(), &otherSize) >= 0 && one == other;
}

}  // namespace

Certificate::Certificate(const std::filesystem::path& folder) {
    const std::filesystem::path file = folder / "certificate.pem";
    const std::optional<std::string> known = engine::Files::Read(file);
    text = known ? *known : Drawn();
    if (!known)
        engine::Files::Replace(file, text, ".tmp", engine::Readers::Owner);
    if (!IsWhole(text))  // friends know the services by it
        throw engine::Error(file.string() +
                            " is damaged. Take it from a copy of the folder. If there is none, remove it: all who play "
                            "from other computers need the new invitation then.");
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
    std::array<char, 32> hash;
    Check(gnutls_hash_fast(GNUTLS_DIG_SHA256, told.data(), told.size(), hash.data()));
    return "sha256//" + engine::ToBase64({hash.data(), hash.size()});
}

}  // namespace services
