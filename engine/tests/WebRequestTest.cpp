#include "engine/services/WebRequest.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/core/Str.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"
#include "engine/tests/support/SmallServer.h"

namespace {

// What its path asks for.
std::string AnswerTo(std::string_view request) {
  std::string answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone";
  if (request.find(" /whole") != request.npos)
    answer = "HTTP/1.1 200 OK\r\nDate: Sun, 06 Nov 1994 08:49:37 GMT\r\nContent-Length: 5\r\n\r\nhello";
  if (request.starts_with("HEAD")) answer.resize(answer.size() - 5);
  if (request.find(" /cut") != request.npos) answer = "HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nhalf";
  if (request.find(" /elsewhere") != request.npos)
    answer = "HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1/\r\nContent-Length: 0\r\n\r\n";
  return request.find(" /silent") != request.npos ? "" : answer;
}

void Await(const WebRequest& request) {
  for (int i = 0; i < 1000 && !request.IsOver(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    MainThread::Step();
  }
  ASSERT_TRUE(request.IsOver());
}

}  // namespace

TEST(WebRequest, AnswersAndFailures) {
  SmallServer server(AnswerTo);
  struct Case {
    std::string url;
    int timeout;
    WebError error;
    int status;
    const char* body;
  };
  for (const Case& c : {
           Case{server.Url("/whole"), 5, WebError::None, 200, "hello"},
           Case{server.Url("/nothing"), 5, WebError::Protocol, 404, "gone"},
           Case{server.Url("/cut"), 5, WebError::Connection, 200, ""},
           Case{server.Url("/silent"), 1, WebError::Connection, 0, ""},
           Case{server.Url("/elsewhere"), 5, WebError::Connection, 302, ""},
           Case{"http://example.com/", 5, WebError::Connection, 0, ""},
           Case{"http://127.0.0.1.example.com/", 5, WebError::Connection, 0, ""},
           Case{"file:///etc/hostname", 5, WebError::Connection, 0, ""},
           Case{"", 5, WebError::Connection, 0, ""},
       }) {
    SCOPED_TRACE(c.url);
    WebRequest request = WebRequest::Get(c.url, c.timeout);
    EXPECT_FALSE(request.IsOver());
    Await(request);
    EXPECT_EQ(request.Error(), c.error) << request.ErrorText();
    EXPECT_EQ(request.ErrorText().empty(), c.error == WebError::None);
    EXPECT_EQ(request.Status(), c.status);
    EXPECT_EQ(request.Body(), c.body);
  }

  WebRequest head = WebRequest::Head(server.Url("/whole"));
  Await(head);
  EXPECT_EQ(head.Header("content-LENGTH"), "5");
  EXPECT_EQ(head.Date(), DateTime(1994, 11, 6, 8, 49, 37));
  EXPECT_EQ(head.Body(), "");

  WebRequest silent = WebRequest::Get(server.Url("/silent"));
  silent.Abort();
  EXPECT_TRUE(silent.IsOver());
  EXPECT_EQ(silent.Error(), WebError::Connection);
}

TEST(WebRequest, OnlyServersOfAKnownAuthorityAreBelieved) {
  std::string folder = Files::PathOf(Files::Folder::Data);
  ASSERT_TRUE(SmallServer::MakeCertificates(folder));
  SmallServer server(AnswerTo, folder + "/server");
  WebRequest stranger = WebRequest::Get(server.Url("/whole"), 5);
  Await(stranger);
  EXPECT_EQ(stranger.Error(), WebError::Connection);

  WebRequest::Pretend().authority = folder + "/authority";
  WebRequest known = WebRequest::Get(server.Url("/whole"), 5);
  Await(known);
  EXPECT_EQ(known.Error(), WebError::None) << known.ErrorText();
  EXPECT_EQ(known.Body(), "hello");
  WebRequest otherName = WebRequest::Get(server.Url("/whole", "localhost"), 5);
  Await(otherName);
  EXPECT_EQ(otherName.Error(), WebError::Connection);
  EXPECT_EQ(otherName.Body(), "");
}
