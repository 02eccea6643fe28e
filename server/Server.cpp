/*
 * Serves game, chat and web clients from a single poll loop. Each round settles the world, reads
 * the sockets that have news, runs the handlers inside world transactions and then sends what is
 * waiting. Answers and pushes collect in each client's outgoing buffer, so their order there is
 * the order the client sees. The world reaches the connections through the two callbacks set in
 * the constructor, which match players by the ids stored with each client.
 */
#include "server/Server.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <signal.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <iostream>

#include "proto/ChatLine.h"
#include "proto/Names.h"
#include "proto/Notifies.h"
#include "proto/common.pb.h"
#include "server/Route.h"

namespace server {

Server::Server(World& world) : world(world) {
    world.deliver = [this](int64_t userId, int notifyId, std::string body) {
        for (auto& [socket, client] : clients) {
            // Chat goes by the session's user and channel, other pushes by the game login. Several
            // connections can match, and each one adds to the count of pushes.
            if (client.session.userId == userId && notifyId == chatChannelOf(client.session))
                tell(client, msg::CHAT_MESSAGE, chatMessageOf(body));
            else if (client.userId == userId && !client.replaced && !isChatChannel(notifyId))
                tell(client, uint32_t(notifyId), body);
            else continue;
            ++pushes;
        }
    };
    world.isConnected = [this](int64_t userId) {
        return std::any_of(clients.begin(), clients.end(),
                           [userId](auto& each) { return each.second.userId == userId && !each.second.replaced; });
    };
}

Server::~Server() {
    for (auto& [socket, client] : clients) ::close(socket);
    for (int listener : listeners) ::close(listener);
}

int Server::listen(int port) {
    int listener = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), on = 1;
    ::setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    // Only programs on this machine can connect.
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(uint16_t(port));
    socklen_t length = sizeof address;
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    // getsockname overwrites the address, so with port 0 the caller learns which port the system
    // picked. A result of 0 means failure.
    if (::bind(listener, plain, length) != 0 || ::listen(listener, 16) != 0 || ::getsockname(listener, plain, &length) != 0) {
        ::close(listener);
        return 0;
    }
    listeners.push_back(listener);
    return ntohs(address.sin_port);
}

void Server::accept(int listener) {
    int socket = ::accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC), on = 1;
    if (socket < 0) return;
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    clients[socket];
}

void Server::run() {
    for (bool going = true, settled = true; going;) {
        std::vector<pollfd> watched = socketsToWatch();
        constexpr double longest = 1000;  // milliseconds
        double due = world.nextDue(), wait = longest;
        // With 0.25 seconds left, this waits 251 ms; the extra millisecond makes up for the
        // fraction that int cuts off. After settle returns false the wait is the full second, so
        // that work still due does not make the loop spin.
        if (due > 0 && settled) wait = std::clamp((due - world.now()) * 1000 + 1, 1., longest);
        ::poll(watched.data(), watched.size(), int(wait));
        settled = world.settle();
        for (auto& [socket, asked, happened] : watched) {
            if (!happened) continue;
            // At the end of the input the loop stops, but only after the rest of this round,
            // including sendWaiting.
            if (socket == STDIN_FILENO) going = readCommands();
            else if (std::ranges::count(listeners, socket)) accept(socket);
            else if (happened & ~POLLOUT) receive(socket);
        }
        if (!stalled) sendWaiting();
    }
}

std::vector<pollfd> Server::socketsToWatch() const {
    std::vector<pollfd> watched;
    if (runCommand) watched.push_back({STDIN_FILENO, POLLIN, 0});
    // While stalled, nothing is accepted, read or sent, and only commands get in.
    if (stalled) return watched;
    for (int listener : listeners) watched.push_back({listener, POLLIN, 0});
    // POLLOUT is asked for only while bytes wait. An idle socket is nearly always writable and
    // would wake poll at once, every round.
    for (auto& [socket, client] : clients)
        watched.push_back({socket, short(POLLIN | (client.outgoing.empty() ? 0 : POLLOUT)), 0});
    return watched;
}

void Server::receive(int socket) {
    auto client = clients.find(socket);
    // The entry can be gone already if the connection was closed after the list of sockets was
    // made.
    if (client == clients.end() || read(socket, client->second)) return;
    ::close(socket);
    clients.erase(client);
}

void Server::sendWaiting() {
    for (auto at = clients.begin(); at != clients.end();) {
        auto& [socket, client] = *at;
        std::string& bytes = client.outgoing;
        // MSG_NOSIGNAL turns a write to a closed connection into an error; otherwise SIGPIPE would
        // end the process. A partial send leaves the rest for a later round.
        ssize_t sent = bytes.empty() ? 0 : ::send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent > 0) bytes.erase(0, size_t(sent));
        // A connection marked as ending is closed only once its last byte has been handed over.
        if (client.ends && bytes.empty()) {
            ::close(socket);
            at = clients.erase(at);
        } else {
            ++at;
        }
    }
}

bool Server::read(int socket, Client& client) {
    char buffer[16384];
    ssize_t got = ::recv(socket, buffer, sizeof buffer, 0);
    // EAGAIN only means that there is nothing to read yet. On 0, when the peer has closed, or on
    // another error, false makes receive close the socket.
    if (got <= 0) return got < 0 && errno == EAGAIN;
    // A frame starts with its length, whose first byte is 0; a web request starts with a letter.
    if (client.protocol == Client::unknown) client.protocol = std::isalpha(buffer[0]) ? Client::web : Client::game;
    if (client.protocol == Client::web) {
        client.request.append(buffer, size_t(got));
        answerWeb(client);
        return true;
    }
    client.reader.feed({buffer, size_t(got)});
    while (auto frame = client.reader.next()) answer(socket, client, *frame);
    return !client.reader.broken();
}

void Server::tell(Client& client, uint32_t notifyId, std::string body) {
    if (const msg::Name* channel = msg::findPush(int(notifyId))) body = inHabit(habit, channel->message, std::move(body));
    std::string bytes = msg::encodeFrame({msg::Frame::Kind::Push, notifyId, 0, std::move(body)});
    // An empty result means that the body does not fit a frame. Appending it below adds nothing,
    // so the push is left out.
    if (bytes.empty()) std::cerr << "push " << notifyId << " is larger than a frame\n";
    client.outgoing += bytes;
}

void Server::answer(int socket, Client& client, const msg::Frame& request) {
    if (client.replaced || request.kind != msg::Frame::Kind::Request) return;
    if (msg::isChatFrame(request.id)) return answerChat(client, request);
    msg::Frame reply{msg::Frame::Kind::Answer, request.id, request.serial, {}};
    size_t place = std::string::npos;
    const Handler::Raw* known = Handler::find(int(request.id));
    // extract removes the entry, so a planned refusal is used once. The handler is not called for
    // it.
    if (auto refused = refusals.extract(int(request.id))) {
        reply.body = plainAnswer(refused.mapped()).bytes;
    } else if (known) {
        place = serve(client, *known, request.body, reply);
        if (const msg::Name* name = msg::findRequest(int(request.id))) reply.body = inHabit(habit, name->answer, reply.body);
        // npos stands for the end of the buffer, which puts the answer after the pushes.
        if (habit == Habit::newsFirst) place = std::string::npos;
    } else {
        const msg::Name* name = msg::findRequest(int(request.id));
        std::cerr << "request " << request.id << (name ? std::string(" (") + name->name + ")" : "") << " is not known here\n";
        reply.body = plainAnswer(badRequest).bytes;
    }
    std::string bytes = msg::encodeFrame(reply);
    // The client gets half of the answer, then the process is killed without running destructors.
    // The transaction has already ended by this point.
    if (dies) {
        [[maybe_unused]] ssize_t half = ::send(socket, bytes.data(), bytes.size() / 2, MSG_NOSIGNAL);
        ::raise(SIGKILL);
    }
    if (losesThisAnswer()) return;
    // If 40 bytes were waiting and the request added 25 bytes of pushes, place is 40 and the
    // answer goes in ahead of those 25. The exchange resets dropping, so just one answer is lost.
    if (!std::exchange(dropping, false)) client.outgoing.insert(std::min(place, client.outgoing.size()), bytes);
}

// Calls the handler. Returns where to insert the answer in `outgoing`: before the pushes that the request causes.
size_t Server::serve(Client& client, const Handler::Raw& answer, std::string_view question, msg::Frame& frame) {
    int64_t userId = client.userId, before = userId;
    size_t place = std::string::npos;
    Reply reply;
    bool kept = world.transaction("request " + std::to_string(frame.id), [&] {
        reply = answer(world, userId, question);
        frame.body = std::move(reply.bytes);
        // Checked inside the transaction, so that changes are not kept when their answer cannot be
        // sent. The result is still done then, which is the case that becomes serverError below.
        if (msg::encodeFrame(frame).empty()) throw std::length_error("the answer is larger than a frame");
        place = client.outgoing.size();
        if (reply.result == done) client.userId = userId;  // so that this request's pushes reach the client
        return reply.result == done;
    });
    // Undoes a login whose transaction failed. A login that was kept shows as a changed id.
    if (!kept) client.userId = before;
    else if (userId != before) replaceOthers(client);
    if (!kept && reply.result == done) frame.body = plainAnswer(serverError).bytes;
    return place;
}

// Notifies the player's other connections of the new login, and ignores their requests afterwards.
void Server::replaceOthers(const Client& client) {
    for (auto& [other, old] : clients) {
        if (&old == &client || old.userId != client.userId || old.replaced) continue;
        tell(old, uint32_t(msg::REQUEST_NOTIFY_ID::LOGIN_CONFILCT.id), msg::CommonResp().SerializeAsString());
        // This also hides the connection from isConnected and from pushes other than chat. The
        // socket stays open.
        old.replaced = true;
    }
}

void Server::answerChat(Client& client, const msg::Frame& request) {
    ChatAnswer answer;
    bool kept = world.transaction("chat", [&] {
        answer = server::answerChat(world, client.session, request.id, request.body);
        return true;
    });
    // Replaces the whole answer, including a push that the handler may have filled in, so a failed
    // chat request announces nothing.
    if (!kept) answer = {R"({"code": 2, "error": "failed"})"};
    if (!answer.push.empty()) tell(client, msg::CHAT_MESSAGE, answer.push);
    client.outgoing += msg::encodeFrame({msg::Frame::Kind::Answer, request.id, request.serial, answer.body});
}

void Server::answerWeb(Client& client) {
    ReadRequest read = readWebRequest(client.request);
    // An incomplete request waits for more bytes and is then parsed again from the start. A broken
    // one is answered at once.
    if (!read.whole && !read.broken) return;
    WebReply reply{"", read.foreign ? 403 : 400};
    if (read.whole && !read.foreign) {
        const Route::Answer* known = Route::find(read.request.method, read.request.path);
        // The path comes decoded from the client, so control characters are replaced before it
        // reaches the log.
        std::string name = printable(read.request.method + " " + read.request.path);
        if (!known) std::cerr << name << " is not known here\n";
        // Stands if the handler throws before it returns a reply. The test after the transaction
        // covers a reply of 200 whose changes were not kept.
        reply = {"", 500};
        bool kept = world.transaction(name, [&] {
            reply = known ? (*known)(world, read.request) : WebReply{"", 404};
            return reply.status == 200;
        });
        if (!kept && reply.status == 200) reply = {"", 500};
    }
    if (!losesThisAnswer()) client.outgoing = writeWebReply(reply);
    // sendWaiting closes the connection once the reply is out. If the answer was lost, nothing is
    // waiting and it closes without a reply.
    client.ends = true;
}

std::string Server::unmetRefusals() const {
    std::string names;
    for (auto [id, result] : refusals) names += msg::findRequest(id)->name + std::string(" ");
    return names;
}

void Server::cut() {
    // Closes at once, so bytes still waiting are lost.
    for (auto& [socket, client] : clients) ::close(socket);
    clients.clear();
}

void Server::cutChat() {
    // The predicate closes the socket itself, and the && limits this to connections with a chat
    // user.
    std::erase_if(clients, [](const auto& each) { return each.second.session.userId && ::close(each.first) == 0; });
}

void Server::sendRaw(const std::string& bytes) {
    for (auto& [socket, client] : clients)
        if (client.userId) client.outgoing += bytes;
}

void Server::pushToAll(int notifyId, const std::string& body) {
    // Every logged-in client gets the same bytes, without the changes that tell makes for the
    // habit.
    sendRaw(msg::encodeFrame({msg::Frame::Kind::Push, uint32_t(notifyId), 0, body}));
}

bool Server::readCommands() {
    char buffer[4096];
    ssize_t got = ::read(STDIN_FILENO, buffer, sizeof buffer);
    if (got <= 0) return false;
    commandInput.append(buffer, size_t(got));
    // A read can stop in the middle of a line: from "a\nb\nc", this runs a and b and keeps c for
    // the next read.
    for (size_t end; (end = commandInput.find('\n')) != std::string::npos; commandInput.erase(0, end + 1)) {
        std::string reply;
        bool kept = world.transaction("command", [&] {
            reply = runCommand(commandInput.substr(0, end));
            return true;
        });
        // endl flushes, so a program that waits for the reply on a pipe gets it right away.
        std::cout << (kept ? reply : "failed") << std::endl;
    }
    return true;
}

}  // namespace server
