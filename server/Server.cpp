#include "server/Server.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <iostream>
#include <vector>

#include "proto/common.pb.h"
#include "server/Answer.h"

namespace server {

Server::Server(World& world) : world(world) {
    world.deliver = [this](int64_t userId, int notifyId, std::string body) {
        for (auto& [socket, client] : clients)
            if (client.userId == userId) client.outgoing += msg::encodeFrame({msg::Frame::Kind::Push, uint32_t(notifyId), 0, body});
    };
}

Server::~Server() {
    for (auto& [socket, client] : clients) ::close(socket);
    if (listener >= 0) ::close(listener);
}

int Server::listen(int port) {
    listener = ::socket(AF_INET, SOCK_STREAM, 0);
    int on = 1;
    ::setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(uint16_t(port));
    socklen_t length = sizeof address;
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    if (::bind(listener, plain, length) != 0 || ::listen(listener, 16) != 0 || ::getsockname(listener, plain, &length) != 0) return 0;
    return ntohs(address.sin_port);
}

void Server::run() {
    for (bool going = true; going;) {
        std::vector<pollfd> watched{{listener, POLLIN, 0}};
        if (orders) watched.push_back({STDIN_FILENO, POLLIN, 0});
        size_t first = watched.size();
        for (auto& [socket, client] : clients) watched.push_back({socket, short(POLLIN | (client.outgoing.empty() ? 0 : POLLOUT)), 0});
        double due = world.nextDue();
        int wait = due > 0 ? int(std::clamp((due - world.now()) * 1000 + 1, 1., 1000.)) : 1000;
        ::poll(watched.data(), watched.size(), wait);
        world.settle();

        if (watched[0].revents)
            if (int socket = ::accept(listener, nullptr, nullptr); socket >= 0) {
                int on = 1;
                ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
                clients[socket];
            }
        if (orders && watched[1].revents) going = readOrders();
        for (size_t i = first; i < watched.size(); ++i) {
            auto& [socket, client] = *clients.find(watched[i].fd);
            bool open = !(watched[i].revents & (POLLIN | POLLHUP | POLLERR)) || read(socket, client);
            if (open && !client.outgoing.empty()) {
                ssize_t sent = ::send(socket, client.outgoing.data(), client.outgoing.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
                if (sent > 0) client.outgoing.erase(0, size_t(sent));
            }
            if (!open) {
                ::close(socket);
                clients.erase(watched[i].fd);
            }
        }
    }
}

bool Server::read(int socket, Client& client) {
    char buffer[16384];
    ssize_t got = ::recv(socket, buffer, sizeof buffer, MSG_DONTWAIT);
    if (got <= 0) return false;
    client.reader.feed({buffer, size_t(got)});
    while (auto frame = client.reader.next()) answer(client, *frame);
    return !client.reader.broken();
}

void Server::answer(Client& client, const msg::Frame& request) {
    msg::Frame reply{msg::Frame::Kind::Answer, request.id, request.serial, {}};
    msg::CommonResp refusal;
    auto refused = refusals.find(int(request.id));
    const Answer::Raw* known = Answer::find(int(request.id));
    if (refused != refusals.end()) {
        refusal.set_result(refused->second);
        refusals.erase(refused);
    } else if (known) {
        reply.body = (*known)(world, client.userId, request.body);
        if (Player* player = world.player(client.userId)) world.keep(*player);
    } else {
        std::cerr << "request " << request.id << " is not known here\n";
        refusal.set_result(badRequest);
    }
    if (refusal.has_result()) reply.body = refusal.SerializeAsString();
    client.outgoing += msg::encodeFrame(reply);
}

bool Server::readOrders() {
    char buffer[4096];
    ssize_t got = ::read(STDIN_FILENO, buffer, sizeof buffer);
    if (got <= 0) return false;
    order.append(buffer, size_t(got));
    for (size_t end; (end = order.find('\n')) != std::string::npos; order.erase(0, end + 1)) std::cout << orders(order.substr(0, end)) << std::endl;
    return true;
}

}  // namespace server
