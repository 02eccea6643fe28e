// The connections of the server: reads requests, of the game's line, the chat and the web alike, has them answered, and brings
// pushes to their players. For tests it can be told to be a bad line.
#pragma once

#include <poll.h>

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "proto/Frame.h"
#include "server/Habits.h"
#include "server/Handler.h"
#include "server/World.h"
#include "server/chat/Chat.h"

namespace server {

class Server {
 public:
    explicit Server(World& world);
    ~Server();

    int listen(int port);  // on loopback, to any number of ports; gives back the port, or 0
    void acceptCommands(std::function<std::string(const std::string&)> run) { runCommand = std::move(run); }
    void run();                                  // until the input of the orders ends
    size_t pushCount() const { return pushes; }  // how often any player was told something

    void adopt(Habit other) { habit = other; }

    // --- a bad line
    void refuse(int requestId, int result) { refusals[requestId] = result; }  // the next one
    std::string unmetRefusals() const;                                        // their names
    void dropAnswer() { dropping = true; }   // the next request is carried out, but its answer gets lost
    bool drops() const { return dropping; }  // ... and has not yet
    void loseAnswer(int nth) { losing = nth; }
    int loses() const { return losing; }
    void dieAnswering() { dies = true; }     // ... and the server dies with half of the answer on the line
    void stall(bool yes) { stalled = yes; }  // nothing is read or sent
    void cut();                              // all connections end
    void cutChat();                          // those of the chat alone
    void pushToAll(int notifyId, const std::string& body);
    void sendRaw(const std::string& bytes);  // to all players

 private:
    struct Client {
        enum Protocol { unknown, game, web } protocol = unknown;
        int64_t userId = 0;
        ChatSession session;  // of a line of the chat, which has no `userId`
        msg::FrameReader reader;
        std::string request, outgoing;  // `request`: what came so far of one from the web
        bool ends = false;              // when all is sent
        bool replaced = false;          // the player came back over another connection
    };
    void accept(int listener);
    std::vector<pollfd> socketsToWatch() const;
    void receive(int socket);
    void sendWaiting();
    bool read(int socket, Client& client);  // false when the connection has ended
    void answer(int socket, Client& client, const msg::Frame& request);
    size_t serve(Client& client, const Handler::Raw& answer, std::string_view question, msg::Frame& frame);
    void tell(Client& client, uint32_t notifyId, std::string body);
    void replaceOthers(const Client& client);
    void answerChat(Client& client, const msg::Frame& request);
    void answerWeb(Client& client);
    bool losesThisAnswer() { return losing && --losing == 0; }  // the answer that is about to go out
    bool readCommands();

    World& world;
    std::vector<int> listeners;
    std::map<int, Client> clients;  // by socket
    std::map<int, int> refusals;
    size_t pushes = 0;
    Habit habit = Habit::own;
    bool dropping = false, dies = false, stalled = false;
    int losing = 0;  // answers until one gets lost
    std::function<std::string(const std::string&)> runCommand;
    std::string commandInput;
};

}  // namespace server
