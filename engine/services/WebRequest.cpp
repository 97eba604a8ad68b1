/*
 * Runs web requests through curl on one worker thread and hands their results to the main thread.
 * Start checks the address and gives a Transfer to the Worker, whose loop drives the running
 * transfers together. A finished transfer's result is posted to the main thread and stored in the
 * Request, which the WebRequest methods read. While a request is on its way the two threads share
 * its Traffic: the worker writes the byte counts, the main thread sets aborted.
 */
#include "engine/services/WebRequest.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/services/Device.h"
#include "engine/services/MainThread.h"

namespace {

constexpr size_t kLargestBody = 512 << 20;
using Headers = std::map<std::string, std::string>;  // names in small letters

struct Result {
  WebError error = WebError::None;
  std::string errorText;
  int status = 0;
  Headers headers;
  std::string body;
};

Result Failure(std::string text) { return {WebError::Connection, std::move(text), 0, {}, {}}; }

// An answer of 400 or above, such as 404, becomes a Protocol error but keeps its body and headers;
// an error found earlier stays as it is.
Result Checked(Result result) {
  if (result.error == WebError::None && result.status >= 400) {
    result.error = WebError::Protocol;
    result.errorText = Str("the server answered with status ", result.status);
  }
  return result;
}

// What both threads see of a request on its way.
struct Traffic {
  std::atomic<int64_t> received{0}, expected{0};
  std::atomic<bool> aborted{false};
};

using Address = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

std::string PartOf(const Address& address, CURLUPart part) {
  char* text = nullptr;
  std::string copy = curl_url_get(address.get(), part, &text, 0) == CURLUE_OK ? text : "";
  curl_free(text);
  return copy;
}

bool IsOwnMachine(const Address& address) {
  std::string host = PartOf(address, CURLUPART_HOST);
  return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

// One request in the hands of the worker thread.
struct Transfer {
  Address address{nullptr, curl_url_cleanup};
  bool headOnly;
  int timeout;
  std::string authority;
  std::shared_ptr<Traffic> traffic;
  std::function<void(Result)> done;  // called on the worker thread

  CURL* handle = nullptr;
  char errorText[CURL_ERROR_SIZE] = "";
  Result result{};

  // Runs before the address is freed, which the handle still refers to.
  ~Transfer() { curl_easy_cleanup(handle); }

  // curl keeps pointers to this object and its errorText, so the object must stay at one place in
  // memory: it is handed on by unique_ptr and not moved itself.
  void Prepare() {
    handle = curl_easy_init();
    bool secure = PartOf(address, CURLUPART_SCHEME) == "https";
    curl_easy_setopt(handle, CURLOPT_CURLU, address.get());
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    // Start lets plain http through for this machine only; a redirection may lead to https alone,
    // from either.
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, secure ? "https" : "http");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 10L);
    if (!secure) curl_easy_setopt(handle, CURLOPT_PROXY, "");
    if (!authority.empty()) curl_easy_setopt(handle, CURLOPT_CAINFO, authority.c_str());
    curl_easy_setopt(handle, CURLOPT_NOBODY, headOnly ? 1L : 0L);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT, static_cast<long>(timeout));
    // Without this curl may use signals for time-outs, which does not go with threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);  // a slow name look-up doesn't hold up the program's end
    curl_easy_setopt(handle, CURLOPT_USERAGENT, "bubbles");
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, errorText);
    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, &TakeHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &TakeBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, &TakeProgress);
    curl_easy_setopt(handle, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
  }

  // Gets one header line a call. Names are stored in small letters, so that Header finds them in
  // any spelling; of a repeated name the last value stays.
  static size_t TakeHeader(char* bytes, size_t, size_t count, void* self) {
    Headers& headers = static_cast<Transfer*>(self)->result.headers;
    std::string_view line(bytes, count);
    size_t colon = line.find(':');
    if (line.starts_with("HTTP/")) {
      headers.clear();  // the answer after a redirection
    } else if (colon != line.npos) {
      headers[Lowered(line.substr(0, colon))] = Trimmed(line.substr(colon + 1));
    }
    return count;
  }

  static size_t TakeBody(char* bytes, size_t, size_t count, void* self) {
    std::string& body = static_cast<Transfer*>(self)->result.body;
    // Taking fewer bytes than offered makes curl stop with CURLE_WRITE_ERROR, which Finish reports
    // as DataProcessing.
    if (body.size() + count > kLargestBody) return 0;
    body.append(bytes, count);
    return count;
  }

  static int TakeProgress(void* self, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
    Traffic& traffic = *static_cast<Transfer*>(self)->traffic;
    traffic.expected = expected;
    traffic.received = received;
    return traffic.aborted ? 1 : 0;
  }

  // Ends the transfer on the worker thread with either curl's error or the server's status. A
  // broken transfer loses its partial body; its text is curl's detailed one if there is any, else
  // the general one for the code.
  void Finish(CURLcode code) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    result.status = static_cast<int>(status);
    if (code != CURLE_OK) {
      bool unusable = code == CURLE_WRITE_ERROR || code == CURLE_BAD_CONTENT_ENCODING;
      result.error = unusable ? WebError::DataProcessing : WebError::Connection;
      result.errorText = *errorText ? errorText : curl_easy_strerror(code);
      result.body.clear();
    }
    done(Checked(std::move(result)));
  }
};

void StopWorker();

// Carries all requests in one thread, made with the first of them.
class Worker {
 public:
  Worker() {
    // At the program's end the thread must stop before the libraries under it close: they have just asked for that.
    [[maybe_unused]] static const int prepared = (curl_global_init(CURL_GLOBAL_DEFAULT), std::atexit(StopWorker));
    multi_ = curl_multi_init();
    thread_ = std::thread([this] { Run(); });
  }
  ~Worker() {
    // The order matters: the flag, then the wake-up so that the poll doesn't sleep out its second,
    // then the join, and only then may multi_ go.
    stopping_ = true;
    Wake();
    thread_.join();
    curl_multi_cleanup(multi_);
  }

  void Add(std::unique_ptr<Transfer> transfer) {
    {
      std::lock_guard guard(lock_);
      fresh_.push_back(std::move(transfer));
    }
    Wake();
  }
  void Wake() { curl_multi_wakeup(multi_); }

 private:
  // Each round takes in new transfers, lets curl do what it can without blocking, ends the
  // finished and the aborted ones, and sleeps until there is traffic, a Wake or a second has
  // passed.
  void Run() {
    std::vector<std::unique_ptr<Transfer>> running;
    while (!stopping_) {
      for (auto& transfer : TakeFresh()) {
        transfer->Prepare();
        curl_multi_add_handle(multi_, transfer->handle);
        running.push_back(std::move(transfer));
      }
      int count = 0;
      curl_multi_perform(multi_, &count);
      while (CURLMsg* message = curl_multi_info_read(multi_, &count)) {
        if (message->msg == CURLMSG_DONE) End(running, message->easy_handle, message->data.result);
      }
      // Backwards, because End erases from the list: with the one at 1 gone, the one from 2 moves
      // to 1 and has been looked at already. A silent connection is thus ended soon after the
      // Wake, without waiting for its next progress call.
      for (size_t i = running.size(); i-- > 0;) {
        if (running[i]->traffic->aborted) End(running, running[i]->handle, CURLE_ABORTED_BY_CALLBACK);
      }
      curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
    }
    // Transfers stopped here get no done. Their handles must leave multi_ before running destroys
    // them.
    for (auto& transfer : running) curl_multi_remove_handle(multi_, transfer->handle);
  }

  std::vector<std::unique_ptr<Transfer>> TakeFresh() {
    std::lock_guard guard(lock_);
    return std::exchange(fresh_, {});
  }

  void End(std::vector<std::unique_ptr<Transfer>>& running, CURL* handle, CURLcode code) {
    auto found = std::find_if(running.begin(), running.end(), [&](auto& one) { return one->handle == handle; });
    // Finish still needs the transfer, so erasing it, which frees the handle, comes last.
    curl_multi_remove_handle(multi_, handle);
    (*found)->Finish(code);
    running.erase(found);
  }

  CURLM* multi_;
  std::mutex lock_;
  std::vector<std::unique_ptr<Transfer>> fresh_;
  std::atomic<bool> stopping_{false};
  std::thread thread_;
};
StaticObject<Worker> worker;

void StopWorker() { worker.Reset(); }

}  // namespace

// Touched on the main thread only, the traffic apart.
struct WebRequest::Request {
  std::shared_ptr<Traffic> traffic = std::make_shared<Traffic>();
  bool over = false;
  Result result;

  ~Request() { Abort(); }

  void Abort() {
    if (over) return;
    // The request is over at once; what the worker still reports finds over set and is dropped.
    End(Failure("the request was aborted"));
    traffic->aborted = true;
    if (worker.Exists()) worker->Wake();
  }

  void End(Result outcome) {
    if (over) return;
    over = true;
    result = std::move(outcome);
  }

  static WebRequest Start(const std::string& url, int timeoutSeconds, bool headOnly) {
    auto request = std::make_shared<Request>();
    // The weak pointer lets a request go that nobody holds any longer; its result is then dropped.
    // The result is shared so that copies of the posted call don't copy a large body.
    auto done = [weak = std::weak_ptr(request)](Result outcome) {
      auto shared = std::make_shared<Result>(std::move(outcome));
      MainThread::Post([=] {
        if (auto alive = weak.lock()) alive->End(std::move(*shared));
      });
    };
    Address address(curl_url(), curl_url_cleanup);
    bool readable = curl_url_set(address.get(), CURLUPART_URL, url.c_str(), 0) == CURLUE_OK;
    std::string scheme = readable ? PartOf(address, CURLUPART_SCHEME) : "";
    // This machine may be asked by plain http and also while offline; any other host needs https
    // and a connection.
    bool own = readable && IsOwnMachine(address);
    const Answers& pretended = Pretend();
    // A pretended page comes before these checks, also for an address that would be refused.
    if (auto page = pretended.pages.find(url); page != pretended.pages.end()) {
      Headers headers;
      for (auto& [name, value] : page->second.headers) headers[Lowered(name)] = value;
      done(Checked({WebError::None, "", page->second.status, headers, headOnly ? "" : page->second.body}));
    } else if (!readable || (scheme != "https" && !(scheme == "http" && own))) {
      done(Failure(Str("only secure addresses are asked, not \"", url, "\"")));
    } else if (!own && (pretended.offline || Device::Pretend().reachable == false)) {
      done(Failure("there is no connection"));
    } else {
      worker->Add(std::unique_ptr<Transfer>(
          new Transfer{std::move(address), headOnly, timeoutSeconds, pretended.authority, request->traffic, done}));
    }
    return WebRequest(request);
  }
};

WebRequest::Answers& WebRequest::Pretend() {
  static Answers answers;
  return answers;
}

WebRequest WebRequest::Get(const std::string& url, int timeoutSeconds) {
  return Request::Start(url, timeoutSeconds, false);
}
WebRequest WebRequest::Head(const std::string& url, int timeoutSeconds) {
  return Request::Start(url, timeoutSeconds, true);
}

bool WebRequest::IsOver() const { return request_->over; }
int64_t WebRequest::ReceivedBytes() const { return request_->traffic->received; }
void WebRequest::Abort() { request_->Abort(); }

float WebRequest::Progress() const {
  // Only success counts as whole. Otherwise it is the share so far, 300 of 1200 bytes giving 0.25,
  // and 0 while the size is unknown.
  if (request_->over && Error() == WebError::None) return 1;
  int64_t expected = request_->traffic->expected;
  return expected > 0 ? static_cast<float>(ReceivedBytes()) / static_cast<float>(expected) : 0;
}

WebError WebRequest::Error() const { return request_->result.error; }
std::string WebRequest::ErrorText() const { return request_->result.errorText; }
int WebRequest::Status() const { return request_->result.status; }
const std::string& WebRequest::Body() const { return request_->result.body; }

std::string WebRequest::Header(std::string_view name) const {
  auto found = request_->result.headers.find(Lowered(name));
  return found == request_->result.headers.end() ? "" : found->second;
}

std::optional<DateTime> WebRequest::Date() const {
  std::string text = Header("date");
  // curl_getdate gives -1 for a text it can't read, so a missing header takes the same way.
  std::time_t seconds = text.empty() ? -1 : curl_getdate(text.c_str(), nullptr);
  if (seconds == -1) return std::nullopt;
  return DateTime::UnixEpoch().AddSeconds(static_cast<double>(seconds));
}
