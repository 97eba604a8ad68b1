// A web server on this machine, for tests: answers one connection after the other.
#pragma once

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <openssl/ssl.h>
#include <signal.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <cstdlib>
#include <functional>
#include <string>
#include <thread>

#include "engine/core/Str.h"

class SmallServer {
 public:
  // The whole answer to a request's text, on the server's thread; an empty one keeps the other side waiting.
  using Answer = std::function<std::string(std::string_view request)>;

  // With a file that holds a key and its certificate it answers secure connections only.
  explicit SmallServer(Answer answer, const std::string& certificate = "") : answer_(std::move(answer)) {
    if (!certificate.empty()) {
      secure_ = SSL_CTX_new(TLS_server_method());
      EXPECT_EQ(SSL_CTX_use_certificate_file(secure_, certificate.c_str(), SSL_FILETYPE_PEM), 1);
      EXPECT_EQ(SSL_CTX_use_PrivateKey_file(secure_, certificate.c_str(), SSL_FILETYPE_PEM), 1);
    }
    listener_ = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    EXPECT_EQ(bind(listener_, reinterpret_cast<sockaddr*>(&address), size), 0);
    EXPECT_EQ(listen(listener_, 8), 0);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    port_ = ntohs(address.sin_port);
    thread_ = std::thread([this] { Serve(); });
  }
  ~SmallServer() {
    shutdown(listener_, SHUT_RDWR);
    thread_.join();
    close(listener_);
    SSL_CTX_free(secure_);
  }
  std::string Url(std::string_view path, std::string_view host = "127.0.0.1") const {
    return Str(secure_ ? "https://" : "http://", host, ":", port_, path);
  }

  std::atomic<bool> stalls = false;  // after an answer it keeps the line open, as if more would come

  // Makes two files in the folder: "server", for a server at 127.0.0.1, and the "authority" that vouches for it.
  static bool MakeCertificates(const std::string& folder) {
    std::string make = "openssl req -x509 -days 2 -nodes -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 ";
    std::string command =
        Str("cd ", folder, " && (", make, "-subj /CN=Authority -keyout authority.key -out authority && ", make,
            "-CA authority -CAkey authority.key -subj /CN=Server -addext ",
            "subjectAltName=IP:127.0.0.1 -keyout key -out server && cat key >>server) 2>log || { cat log; exit 1; }");
    return std::system(command.c_str()) == 0;
  }

 private:
  void Serve() {
    sigset_t broken;  // a client that has hung up is no reason to die
    sigemptyset(&broken);
    sigaddset(&broken, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &broken, nullptr);
    for (int client; (client = accept(listener_, nullptr, nullptr)) >= 0; close(client)) {
      SSL* line = secure_ ? SSL_new(secure_) : nullptr;
      if (line) SSL_set_fd(line, client);
      if (!line || SSL_accept(line) == 1) Talk(client, line);
      SSL_free(line);
    }
  }
  void Talk(int client, SSL* line) {
    char bytes[4096];
    auto hear = [&] { return line ? SSL_read(line, bytes, sizeof bytes) : recv(client, bytes, sizeof bytes, 0); };
    ssize_t count = hear();
    std::string answer = answer_(std::string_view(bytes, std::max<ssize_t>(count, 0)));
    if (line) {
      SSL_write(line, answer.data(), static_cast<int>(answer.size()));
    } else {
      send(client, answer.data(), answer.size(), 0);
    }
    if (answer.empty() || stalls) hear();  // until the other side gives up
  }
  Answer answer_;
  SSL_CTX* secure_ = nullptr;
  int listener_, port_;
  std::thread thread_;
};
