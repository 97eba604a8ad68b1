// A web server on this machine, for tests: answers one connection after the other.
#pragma once

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>

#include "engine/core/Str.h"

class SmallServer {
 public:
  // The whole answer to a request's text, on the server's thread; an empty one keeps the other side waiting.
  using Answer = std::function<std::string(std::string_view request)>;

  explicit SmallServer(Answer answer) : answer_(std::move(answer)) {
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
  }
  std::string Url(std::string_view path) const { return Str("http://127.0.0.1:", port_, path); }

 private:
  void Serve() {
    for (int client; (client = accept(listener_, nullptr, nullptr)) >= 0; close(client)) {
      char bytes[4096];
      ssize_t count = recv(client, bytes, sizeof bytes, 0);
      std::string answer = answer_(std::string_view(bytes, std::max<ssize_t>(count, 0)));
      if (answer.empty()) {
        recv(client, bytes, sizeof bytes, 0);  // until the other side gives up
      } else {
        send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
      }
    }
  }
  Answer answer_;
  int listener_, port_;
  std::thread thread_;
};
