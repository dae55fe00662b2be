/*
 * Answers HTTP requests on the loopback address with a reply that can be changed at run time. One
 * thread accepts connections and starts another for each, which reads one request, records it,
 * sends the current reply and closes. The mutex guards the reply and the recorded requests; the
 * waits are short, so that the threads soon notice the end.
 */
#include "HttpServer.h"

#include <QByteArray>

#include <arpa/inet.h>
#include <chrono>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

HttpServer::HttpServer(HttpReply first)
{
    setReply(std::move(first));
    socket = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The zeroed address asks for port 0, which lets the system pick a free one; getsockname()
    // then tells which.
    if (bind(socket, reinterpret_cast<sockaddr*>(&address), size) || ::listen(socket, 64)) std::abort();
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    itsPort = ntohs(address.sin_port);
    listener = std::thread(&HttpServer::listen, this);
}

HttpServer::~HttpServer()
{
    // The order matters: the listener adds to the connections, so it must have ended before they
    // are joined, and the socket is closed when nobody polls it any more.
    ending = true;
    listener.join();
    for (std::thread& connection : connections) connection.join();
    close(socket);
}

void HttpServer::setReply(HttpReply next)
{
    std::lock_guard lock(mutex);
    // The old reply isn't altered but replaced, so a connection that is still sending it keeps it
    // alive unchanged.
    reply = std::make_shared<const HttpReply>(std::move(next));
}

std::vector<std::string> HttpServer::requests() const
{
    std::lock_guard lock(mutex);
    return received;
}

void HttpServer::listen()
{
    while (!ending) {
        pollfd ready{socket, POLLIN, 0};
        if (poll(&ready, 1, 20) <= 0) continue;
        const int connection = accept(socket, nullptr, nullptr);
        if (connection >= 0) connections.emplace_back(&HttpServer::serve, this, connection);
    }
}

std::string HttpServer::readRequest(int connection)
{
    std::string request;
    // The length is unknown until the blank line after the headers has come, so no size is enough
    // yet.
    std::size_t wanted = std::string::npos;
    while (!ending && request.size() < wanted) {
        pollfd ready{connection, POLLIN, 0};
        if (poll(&ready, 1, 20) <= 0) continue;
        char data[4096];
        const auto count = recv(connection, data, sizeof data, 0);
        if (count <= 0) return {};
        request.append(data, std::size_t(count));
        const auto head = request.find("\r\n\r\n");
        if (head == std::string::npos) continue;
        const auto length = request.find("Content-Length: ");
        // With the blank line at 80 and "Content-Length: 5" before it, 80 + 4 + 5 = 89 bytes are
        // wanted. A match that lies in the body doesn't count.
        wanted = head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
    }
    return request;
}

void HttpServer::send(int connection, std::string_view data) const
{
    while (!data.empty() && !ending) {
        // Without MSG_NOSIGNAL a client that hangs up would end the process with SIGPIPE.
        // MSG_DONTWAIT keeps a full buffer from blocking past the end.
        const auto count = ::send(connection, data.data(), data.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        if (count < 0 && errno != EAGAIN) return;
        if (count > 0) data.remove_prefix(std::size_t(count));
        pollfd ready{connection, POLLOUT, 0};
        if (count < 0) poll(&ready, 1, 20);
    }
}

void HttpServer::serve(int connection)
{
    const std::string request = readRequest(connection);
    std::shared_ptr<const HttpReply> now;
    {
        std::lock_guard lock(mutex);
        now = reply;
        if (!request.empty()) received.push_back(request);
    }
    const std::string login =
        "Authorization: Basic " + QByteArray::fromStdString(now->login).toBase64().toStdString();
    std::string head = "Connection: close\r\n";
    if (!now->login.empty() && request.find(login) == std::string::npos) {
        now = std::make_shared<const HttpReply>(HttpReply{401, "<html>Log in first</html>"});
        head += "WWW-Authenticate: Basic realm=\"device\"\r\n";
    }
    const std::string_view body = now->body;
    if (now->tellsLength) head += "Content-Length: " + std::to_string(body.size()) + "\r\n";
    send(connection, "HTTP/1.1 " + std::to_string(now->status) + " Answer\r\n" + head + "\r\n");

    // For a body of 1000 bytes that breaks after 100, 100 are sent and the connection closes,
    // though the head promised 1000. If it stalls after 100 instead, the other 900 follow upon
    // release().
    const std::size_t pause = std::min({now->stallsAfter, now->breaksAfter, body.size()});
    send(connection, body.substr(0, pause));
    while (now->stallsAfter < body.size() && !released && !ending)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    if (now->breaksAfter >= body.size()) send(connection, body.substr(pause));
    close(connection);
}
