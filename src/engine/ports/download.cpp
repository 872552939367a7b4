#include "engine/ports/download.h"

#include "engine/base/clock.h"

#include <curl/curl.h>

#include <cmath>

struct Download::Connection {
    CURL* const request = curl_easy_init();
    CURLM* const line = curl_multi_init();
    const std::size_t largest;
    std::string body;

    explicit Connection(std::size_t largest) : largest(largest) {}
    Connection(const Connection&) = delete;
    ~Connection() {
        curl_multi_remove_handle(line, request);
        curl_easy_cleanup(request);
        curl_multi_cleanup(line);
    }

    static std::size_t Take(const char* bytes, std::size_t size, std::size_t count, void* own) {
        Connection& self = *static_cast<Connection*>(own);
        if (self.body.size() + size * count > self.largest) return 0;  // which ends it
        self.body.append(bytes, size * count);
        return size * count;
    }
};

Download::Download(const std::string& address, const DownloadLimits& limits) {
    [[maybe_unused]] static const CURLcode s_isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    _connection = std::make_unique<Connection>(limits.bytes);
    CURL* const request = _connection->request;
    const long milliseconds = std::lround(limits.seconds * 1000);
    curl_easy_setopt(request, CURLOPT_URL, address.c_str());
    curl_easy_setopt(request, CURLOPT_PROTOCOLS_STR, limits.scheme.c_str());
    curl_easy_setopt(request, CURLOPT_REDIR_PROTOCOLS_STR, limits.scheme.c_str());
    curl_easy_setopt(request, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(request, CURLOPT_MAXREDIRS, 3L);
    curl_easy_setopt(request, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(request, CURLOPT_TIMEOUT_MS, milliseconds);
    curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request, CURLOPT_QUICK_EXIT, 1L);  // doesn't wait for a name that can't be looked up
    curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, &Connection::Take);
    curl_easy_setopt(request, CURLOPT_WRITEDATA, _connection.get());
    curl_multi_add_handle(_connection->line, request);
    _thread = std::thread([this] { Work(); });
}

Download::~Download() {
    _isUnwanted = true;
    curl_multi_wakeup(_connection->line);
    _thread.join();
}

void Download::Work() {
    constexpr int Milliseconds = 1000;
    int isRunning = 1;
    while (!_isUnwanted && curl_multi_perform(_connection->line, &isRunning) == CURLM_OK && isRunning)
        curl_multi_poll(_connection->line, nullptr, 0, Milliseconds, nullptr);
    int left = 0;
    const CURLMsg* const end = curl_multi_info_read(_connection->line, &left);
    if (end && end->data.result == CURLE_OK)
        _body = std::move(_connection->body);
    else
        _problem = end ? curl_easy_strerror(end->data.result) : "given up";
    _isDone = true;
    _isDone.notify_all();
}

bool Download::IsDone() const {
    if (!Clock::Get().IsLive()) _isDone.wait(false);
    return _isDone;
}
