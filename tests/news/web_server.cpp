#include "tests/news/web_server.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <vector>

namespace {

bool Send(int connection, const std::string& text) {
    return send(connection, text.data(), text.size(), MSG_NOSIGNAL) == static_cast<ssize_t>(text.size());
}

std::string Head(std::size_t length) {
    return "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " + std::to_string(length) + "\r\n\r\n";
}

}  // namespace

WebServer::WebServer() : _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
    listen(_socket, 16);
    getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
    _port = ntohs(address.sin_port);
    _thread = std::thread([this] { Listen(); });
}

WebServer::~WebServer() {
    _isOver = true;
    shutdown(_socket, SHUT_RDWR);
    _thread.join();
    close(_socket);
}

std::string WebServer::Address() const { return "http://127.0.0.1:" + std::to_string(_port) + "/"; }

void WebServer::Set(const std::string& path, Answer answer) {
    const std::lock_guard lock(_guard);
    _answers[path] = std::move(answer);
}

void WebServer::Serve(const std::string& path, std::string body) {
    Set(path, [body = std::move(body)](int connection) { Send(connection, Head(body.size()) + body); });
}

void WebServer::ServeCutOff(const std::string& path) {
    Set(path, [](int connection) { Send(connection, Head(1000) + std::string(500, ' ')); });
}

void WebServer::ServeEndless(const std::string& path) {
    Set(path, [this](int connection) {
        bool isHeard = Send(connection, "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n");
        while (isHeard && !_isOver) isHeard = Send(connection, std::string(4096, ' '));
    });
}

void WebServer::ServeNever(const std::string& path) {
    Set(path, [this](int connection) {
        pollfd gone{.fd = connection, .events = POLLIN};
        while (!_isOver && poll(&gone, 1, 20) == 0) {
        }
    });
}

// Each question has a thread, as one may never be answered.
void WebServer::Listen() {
    std::vector<std::thread> replies;
    for (int connection; (connection = accept(_socket, nullptr, nullptr)) >= 0;)
        replies.emplace_back([this, connection] { Reply(connection); });
    for (std::thread& reply : replies) reply.join();
}

void WebServer::Reply(int connection) {
    std::string question;
    char bytes[4096];
    while (question.find("\r\n\r\n") == std::string::npos) {
        const ssize_t count = recv(connection, bytes, sizeof bytes, 0);
        if (count <= 0) break;
        question.append(bytes, static_cast<std::size_t>(count));
    }
    ++_asked;
    const std::size_t start = question.find('/') + 1;
    Answer answer;
    {
        const std::lock_guard lock(_guard);  // another one may be set meanwhile
        const auto found = _answers.find(question.substr(start, question.find(' ', start) - start));
        if (found != _answers.end()) answer = found->second;
    }
    if (answer)
        answer(connection);
    else
        Send(connection, "HTTP/1.1 404 Not Found\r\nConnection: close\r\nContent-Length: 0\r\n\r\n");
    close(connection);
}
