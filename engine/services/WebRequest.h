// A request to a web server, on its way from the moment it is made. A routine awaits it: `co_await request`. Secure
// connections only, with the server's certificate checked; plain ones reach this machine alone.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/time/DateTime.h"

enum class WebError {
  None,
  Connection,     // no answer, or one that was cut off; also aborted and timed out
  Protocol,       // the server answered with an error status
  DataProcessing  // the answer can't be used
};

// Copies are one request. It is aborted when the last of them has gone.
class WebRequest {
 public:
  static WebRequest Get(const std::string& url, int timeoutSeconds = 0);   // 0: as long as it takes
  static WebRequest Head(const std::string& url, int timeoutSeconds = 0);  // the headers alone

  // Changes between two frames only.
  bool IsOver() const;
  float Progress() const;  // 0 to 1; 0 while the length is unknown
  int64_t ReceivedBytes() const;

  // ----- once it is over
  WebError Error() const;
  std::string ErrorText() const;
  int Status() const;                               // 200; 0 without an answer
  std::string Header(std::string_view name) const;  // in any letter case; empty when absent
  std::optional<DateTime> Date() const;             // the server's clock, in UTC
  const std::string& Body() const;                  // empty unless all of it arrived

  // Pages that a test gives an answer, by address. With `offline` all others are out of reach, but for this machine's.
  struct Page {
    int status = 200;
    std::map<std::string, std::string> headers;
    std::string body;
  };
  struct Answers {
    std::map<std::string, Page> pages;
    bool offline = false;
    std::string authority;  // a file with the certificates that secure servers are checked by; empty: the system's
  };
  static Answers& Pretend();

  // Nothing in the game calls these.
  void Abort();

 private:
  struct Request;
  explicit WebRequest(std::shared_ptr<Request> request) : request_(std::move(request)) {}
  std::shared_ptr<Request> request_;
};
