/*
 * Keeps setting values encrypted under a random key held in a file of its own in the writable
 * folder. Writing fetches that key, or makes one at the first need, seals the value with its
 * setting's name and stores it as marked hex text. Reading looks for the mark: a marked value is
 * opened with the same key and name, an unmarked one is returned as stored. Failures come back as
 * empty strings, so a caller can't tell a spoilt value from an absent one.
 */
#include "network/files/SecretSettings.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include <sodium.h>

namespace Files = engine::Files;
namespace Settings = engine::Settings;

namespace SecretSettings {

// Tells sealed values from plain ones. Changing it would make the values already stored come back
// as their raw sealed text.
static const std::string kMark = "sealed:";
static constexpr size_t kKey = crypto_aead_xchacha20poly1305_ietf_KEYBYTES;
static constexpr size_t kNonce = crypto_aead_xchacha20poly1305_ietf_NPUBBYTES;
static constexpr size_t kTag = crypto_aead_xchacha20poly1305_ietf_ABYTES;

static unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
static const unsigned char* bytes(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }

static std::string keyFile() { return Files::writablePath() + "installation.key"; }

static std::string installationKey() {  // "" when there is none
  std::string key;
  // sodium_init may be called repeatedly; only a negative result is a failure. A file of the wrong
  // length counts as no key, because the cipher reads exactly kKey bytes.
  if (sodium_init() < 0 || !Files::exists(keyFile()) || !Files::read(keyFile(), key) || key.size() != kKey) return "";
  return key;
}

static std::string makeInstallationKey() {
  if (sodium_init() < 0) return "";
  std::string key(kKey, '\0');
  randombytes_buf(key.data(), kKey);
  // A key that could not be written is not used: what it sealed could not be opened after a
  // restart.
  return Files::write(keyFile(), key) ? key : "";
}

// The setting's name is authenticated, too: a sealed value opens only in its own place.
static std::string seal(const std::string& installation, const std::string& name, const std::string& value) {
  // Layout: nonce, encrypted value, tag. A value of 5 bytes takes 24 + 5 + 16 = 45 bytes, which
  // become 90 hex digits behind the mark.
  std::string sealed(kNonce + value.size() + kTag, '\0');
  // Each sealing draws a fresh nonce, as one key serves all values. It is no secret and is stored
  // in front, where open() finds it.
  randombytes_buf(sealed.data(), kNonce);
  crypto_aead_xchacha20poly1305_ietf_encrypt(bytes(sealed) + kNonce, nullptr, bytes(value), value.size(), bytes(name), name.size(),
                                             nullptr, bytes(sealed), bytes(installation));
  // sodium_bin2hex also writes a closing zero, hence the extra character, which pop_back() takes
  // off again.
  std::string hex(2 * sealed.size() + 1, '\0');
  sodium_bin2hex(hex.data(), hex.size(), bytes(sealed), sealed.size());
  hex.pop_back();
  return kMark + hex;
}

static std::string open(const std::string& installation, const std::string& name, const std::string& stored) {
  // Needs a text that starts with the mark, which text() has checked; otherwise the subtraction
  // could wrap around.
  std::string sealed((stored.size() - kMark.size()) / 2, '\0');
  size_t length = 0;
  if (installation.empty()
      || sodium_hex2bin(bytes(sealed), sealed.size(), stored.data() + kMark.size(), stored.size() - kMark.size(), nullptr, &length, nullptr) != 0
      || length < kNonce + kTag)
    return "";
  // Sized only after the length check above, since a shorter text would make this subtraction wrap
  // around.
  std::string value(length - kNonce - kTag, '\0');
  const int opened = crypto_aead_xchacha20poly1305_ietf_decrypt(bytes(value), nullptr, nullptr, bytes(sealed) + kNonce, length - kNonce,
                                                                bytes(name), name.size(), bytes(sealed), bytes(installation));
  return opened == 0 ? value : "";
}

std::string text(const std::string& key) {
  const std::string stored = Settings::text(key);
  // The key file is read for marked values only, so plain ones can be read without it.
  return stored.compare(0, kMark.size(), kMark) == 0 ? open(installationKey(), key, stored) : stored;
}

void setText(const std::string& key, const std::string& value) {
  std::string installation = installationKey();
  if (installation.empty()) installation = makeInstallationKey();
  if (installation.empty()) engine::warn("no key for secret settings: nothing is kept");
  // Without a key the setting is emptied, not written in plain text, and its former value is gone.
  Settings::setText(key, installation.empty() ? "" : seal(installation, key, value));
}

}
