/*
 * Signs a player in against account and session tables reached through LocalCloud. Begin finds or
 * makes the account, then a random token; the table gets only the token's digest, while the token
 * itself goes into the session file on this device. VerifiedUser digests the kept token again to
 * learn whose session it is. Signing out removes the session's row and the file; deleting the
 * account also removes the player's records.
 */
#include "engine/services/SignIn.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <sys/stat.h>

#include <memory>

#include "engine/core/Json.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/services/LocalCloud.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"

namespace {

using LocalCloud::Ask;
using SignIn::Answer;

constexpr int kHashRounds = 210'000;
constexpr size_t kLongestAddress = 254, kIdLength = 20;

struct Session {
  std::string id, address, token;
  FIELDS(Session, id, address, token)
};

std::filesystem::path SessionFile() { return Files::In(Files::Folder::Data, "session.json"); }

// Reads the session file when it is made, so a Reset of kept brings in what the file holds now; no
// file means nobody is signed in.
struct KeptSession : Session {
  KeptSession() { FromJson<Session>(Files::Read(SessionFile()).value_or("{}"), *this); }
};
StaticObject<KeptSession> kept;

bool Keep(const Session& session) {
  mode_t before = umask(S_IRWXG | S_IRWXO);  // nobody else may read the token
  bool isWritten = Files::Write(SessionFile(), ToJson(session));
  umask(before);
  kept.Reset();
  return isWritten;
}

std::string Secret() {
  std::string bytes(32, 0);
  if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), 32) != 1) throw std::runtime_error("no randomness");
  return Digest(DigestKind::Sha256, bytes);
}

// Email alone brings a password; for the other providers FindAccount hands in none, and the slow
// derivation is skipped.
std::string HashOf(const std::string& password, const std::string& salt) {
  if (password.empty()) return "";
  std::string hash(64, 0);
  PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                    reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()), kHashRounds,
                    EVP_sha512(), static_cast<int>(hash.size()), reinterpret_cast<unsigned char*>(hash.data()));
  return ToBase64(hash);
}

bool AreEqual(const std::string& a, const std::string& b) {
  // CRYPTO_memcmp takes as long whether the first byte differs or the last. It reads the same
  // length from both, hence the size check before it.
  return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

// Fills the session's id when the answer is Done.
Answer FindAccount(const SignIn::Credential& credential, Session& session) {
  bool isEmail = credential.provider == SignIn::Provider::Email;
  std::string provider = ToName(credential.provider), password = isEmail ? credential.password : "";
  if (isEmail && (!SignIn::IsAddress(session.address) || password.size() < SignIn::kShortestPassword)) {
    return Answer::Wrong;
  }
  // Begin fills the address for Email only, so each other provider has a single account here.
  auto rows = Ask("select id, salt, hash from accounts where provider = ? and name = ?", {provider, session.address});
  if (rows.empty()) {
    if (isEmail && !credential.isNew) return Answer::Wrong;
    session.id = Secret().substr(0, kIdLength);
    std::string salt = Secret();
    Ask("insert into accounts values(?, ?, ?, ?, ?)",
        {session.id, provider, session.address, salt, HashOf(password, salt)});
    return Answer::Done;
  }
  if (isEmail && credential.isNew) return Answer::Taken;
  auto column = [&](int place) { return std::get<std::string>(rows[0][place]); };
  if (!AreEqual(HashOf(password, column(1)), column(2))) return Answer::Wrong;
  session.id = column(0);
  return Answer::Done;
}

}  // namespace

std::string LocalCloud::VerifiedUser() {
  auto rows = Ask("select id from sessions where digest = ?", {Digest(DigestKind::Sha256, kept->token)});
  return rows.empty() ? "" : std::get<std::string>(rows[0][0]);
}

// Wants exactly one @ with something before it, and a last dot that ends neither the text nor
// directly follows the @. In a text of six characters with the @ at 1, a dot at 3 passes and a dot
// at 2 fails.
bool SignIn::IsAddress(std::string_view text) {
  size_t at = text.find('@'), dot = text.rfind('.');
  return text.size() <= kLongestAddress && text.find_first_of(" \t\n<>") == text.npos && at != text.npos && at > 0 &&
         at == text.rfind('@') && dot != text.npos && dot > at + 1 && dot + 1 < text.size();
}

void SignIn::Begin(const Credential& credential, std::function<void(Answer)> answer) {
  // The answer comes after this call has returned, so it shares these two; work only borrows the
  // locals and has to be done by then.
  auto session = std::make_shared<Session>();
  if (credential.provider == Provider::Email) session->address = Lowered(Trimmed(credential.address));
  auto found = std::make_shared<Answer>();
  auto work = [&] {
    *found = FindAccount(credential, *session);
    // True also for Wrong and Taken: the cloud did its work, and found carries the outcome.
    if (*found != Answer::Done) return true;
    session->token = Secret();
    Ask("insert into sessions values(?, ?)", {Digest(DigestKind::Sha256, session->token), session->id});
    return true;
  };
  LocalCloud::Serve(work, [session, found, answer = std::move(answer)](Cloud::Answer served) {
    if (served == Cloud::Answer::Offline) return answer(Answer::Offline);
    if (served == Cloud::Answer::Cancelled) return answer(Answer::Cancelled);
    if (served == Cloud::Answer::Failed) return answer(Answer::Failed);
    // Keep runs only after Done. When the file can't be written the sign-in would not last, so the
    // answer is Failed.
    answer(*found != Answer::Done || Keep(*session) ? *found : Answer::Failed);
  });
}

std::string SignIn::UserId() { return kept->id; }
std::string SignIn::Address() { return kept->address; }

void SignIn::End() {
  if (UserId().empty()) return;
  auto forget = [] {
    Ask("delete from sessions where digest = ?", {Digest(DigestKind::Sha256, kept->token)});
    return true;
  };
  // Asked for before the Reset, because forget reads the token from kept. The player is signed out
  // here whatever the cloud answers.
  LocalCloud::Serve(forget, [](Cloud::Answer) {});
  Files::Delete(SessionFile());
  kept.Reset();
}

void SignIn::DeleteAccount(std::function<void(bool)> answer) {
  auto work = [] {
    std::string id = LocalCloud::VerifiedUser();
    if (id.empty()) return true;  // another device has deleted it
    // In ASCII "0" comes right after "/", so the range holds just the paths below this player: for
    // the id ab it takes in ab/x but not abc.
    Ask("delete from nodes where path > ?1 || '/' and path < ?1 || '0'", {"/player/Players/" + id});
    Ask("delete from sessions where id = ?", {id});
    Ask("delete from accounts where id = ?", {id});
    return true;
  };
  LocalCloud::Serve(work, [answer = std::move(answer)](Cloud::Answer served) {
    if (served == Cloud::Answer::Done) End();
    answer(served == Cloud::Answer::Done);
  });
}
