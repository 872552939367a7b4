#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>

// A real web server on this machine, for as long as it lives. What it doesn't know is gone (404).
class WebServer {
public:
    WebServer();
    ~WebServer();

    std::string Address() const;  // "http://127.0.0.1:…/"
    void Serve(const std::string& path, std::string body);

    // How it misbehaves.
    void ServeCutOff(const std::string& path);   // half of what it has promised
    void ServeEndless(const std::string& path);  // until nobody listens any more
    void ServeNever(const std::string& path);    // takes the question and falls silent

    int Asked() const { return _asked; }

private:
    using Answer = std::function<void(int connection)>;
    void Set(const std::string& path, Answer answer);
    void Listen();
    void Reply(int connection);

    std::mutex _guard;
    std::map<std::string, Answer> _answers;
    std::atomic<int> _asked = 0;
    std::atomic<bool> _isOver = false;
    int _socket;
    int _port;
    std::thread _thread;
};
