#pragma once

#include <atomic>
#include <list>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

/** What a device answers to one request, and how the connection behaves meanwhile. */
struct HttpReply
{
    int status = 200;
    std::string body = {};
    bool tellsLength = true;
    /** The connection breaks off after so many bytes of the body. */
    std::size_t breaksAfter = std::string::npos;
    /** After so many bytes nothing more comes until release(). */
    std::size_t stallsAfter = std::string::npos;
    /** Asked for before anything is sent, as "user:password". */
    std::string login = {};
};

/** A small HTTP server on 127.0.0.1, as a device has one. */
class HttpServer
{
public:
    explicit HttpServer(HttpReply reply = {});
    ~HttpServer();

    int port() const { return itsPort; }
    void setReply(HttpReply reply);
    void release() { released = true; }

    /** Each request as it came: line, headers and body. */
    std::vector<std::string> requests() const;

private:
    void listen();
    void serve(int connection);
    std::string readRequest(int connection);
    void send(int connection, std::string_view data) const;

    int socket = -1;
    int itsPort = 0;
    std::atomic<bool> ending = false;
    std::atomic<bool> released = false;
    mutable std::mutex mutex;
    std::shared_ptr<const HttpReply> reply;
    std::vector<std::string> received;
    std::list<std::thread> connections;
    std::thread listener;
};
